import { displayText } from '../../core/displayText';
import { recordsOf } from '../../core/fields';
import { ACCENT, INK, sectionHeading, TYPE } from './houseStyle';
import { escLines } from './markup';

// Cards have different field names for their sides: the first one with a text counts.
const FRONT = ['concept', 'term', 'front', 'question'] as const;
const BACK = ['detail', 'meaning', 'back', 'answer'] as const;

type SideName = (typeof FRONT | typeof BACK)[number];
type PrintedCard = Partial<Record<SideName, string>>;

/** A table in two columns, so that readers can cover the answers. */
export function flashCardsToPrintHtml(cards: PrintedCard[] | undefined): string {
  const sides = recordsOf(cards)
    .map((card) => ({ front: sideOf(card, FRONT), back: sideOf(card, BACK) }))
    .filter(({ front, back }) => front || back);
  if (!sides.length) return '';

  const { ink, tint } = ACCENT.flash;
  const cell = 'padding:6px 8px;vertical-align:top';
  const rows = sides.map(
    ({ front, back }, index) => `
  <tr style="border-bottom:1px solid ${INK.rule};${index % 2 ? `background:${tint}` : ''}">
    <td style="${cell};width:22px;padding-right:0"><b style="font-size:${TYPE.micro}px;color:${ink}">${index + 1}</b></td>
    <td style="${cell};width:32%;font-weight:700;color:${INK.text}">${escLines(front)}</td>
    <td style="${cell};color:${INK.soft}">${escLines(back)}</td>
  </tr>`,
  );
  return `${sectionHeading('Flash Cards', sides.length, ACCENT.flash)}
<p style="margin:0 0 6px;font-size:${TYPE.micro}px;color:${INK.faint};break-after:avoid">Cover the right column to test yourself.</p>
<table style="width:100%;table-layout:fixed;border-collapse:collapse;font-size:${TYPE.bodyTight}px;line-height:1.5">${rows.join('')}
</table>`;
}

const sideOf = (card: PrintedCard, names: readonly SideName[]) =>
  names.map((name) => displayText(card[name])).find(Boolean);
