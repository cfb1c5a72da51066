import type { ComparisonTable, Mnemonic, StudyMaterial } from '../../api/shapes/books';
import { displayTexts } from '../../core/displayText';
import { listOf, recordsOf, textOf } from '../../core/fields';
import { hasDevanagari } from '../devanagari';
import { ACCENT, INK, panel, sectionHeading, sectionTitle, TYPE, type Accent } from './houseStyle';
import { element, esc, escLines } from './markup';
import { table } from './table';

type StudyAids = Pick<StudyMaterial, 'mnemonics' | 'examTraps' | 'comparisonTables'>;

export function studyAidsToPrintHtml(material: StudyAids): string {
  const { mnemonics, examTraps, comparisonTables } = displayTexts({
    mnemonics: material.mnemonics,
    examTraps: material.examTraps,
    comparisonTables: material.comparisonTables,
  });
  const panels = recordsOf(mnemonics).map(mnemonicPanel).join('');
  const traps = listOf(examTraps).map(escLines).filter(Boolean);
  const tables = recordsOf(comparisonTables).map(comparison).filter(Boolean);
  const aids =
    part('Mnemonics', listOf(mnemonics).length, ACCENT.mnemonic, panels) +
    part('Exam Traps', traps.length, ACCENT.trap, traps.map(trapRow).join('')) +
    part('Comparisons', tables.length, ACCENT.table, tables.join(''));
  return aids && sectionTitle('Study Aids', ACCENT.brand) + aids;
}

const part = (name: string, count: number, accent: Accent, html: string) =>
  html && sectionHeading(name, count, accent) + html;

function mnemonicPanel({ for: purpose, device, explanation }: Mnemonic): string {
  const line = (text: unknown, look: string) => element('p', `margin:0;${look}`, escLines(text));
  const spacing = hasDevanagari(textOf(purpose)) ? '' : 'letter-spacing:0.6px;';
  const lines =
    line(
      purpose,
      `font-size:${TYPE.micro}px;font-weight:700;text-transform:uppercase;${spacing}color:${ACCENT.mnemonic.ink}`,
    ) +
    line(device, `font-size:${TYPE.h3}px;font-weight:800;line-height:1.5;color:${INK.text}`) +
    line(explanation, `font-size:${TYPE.small}px;line-height:1.55;color:${INK.soft}`);
  return lines && panel(lines, ACCENT.mnemonic);
}

const trapRow = (trap: string, index: number) => `
<div style="display:flex;gap:8px;margin:0 0 5px;padding:6px 10px;border-left:3px solid ${ACCENT.trap.ink};background:${ACCENT.trap.tint};line-height:1.55;break-inside:avoid">
  <b style="font-size:${TYPE.small}px;font-weight:800;color:${ACCENT.trap.ink}">${index + 1}.</b>
  <span style="min-width:0;font-size:${TYPE.bodyTight}px;color:${INK.text}">${trap}</span>
</div>`;

function comparison({ title, headers, rows }: ComparisonTable): string {
  const caption = element(
    'p',
    `margin:0 0 4px;font-size:${TYPE.bodyTight}px;font-weight:700;color:${ACCENT.table.ink};break-after:avoid`,
    esc(title),
  );
  const grid = table(
    listOf(headers),
    // The service may send a row as plain text: it becomes a single cell.
    listOf(rows).map((row: unknown) => (Array.isArray(row) ? row : [row])),
    ACCENT.table,
  );
  return grid && caption + grid;
}
