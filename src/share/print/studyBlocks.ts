import type { BlockKind, BlockOf, StudyBlock } from '../../api/shapes/blocks';
import { displayTexts } from '../../core/displayText';
import { joined, listOf, recordsOf, textOf } from '../../core/fields';
import { formatFigure } from '../../core/formatNumber';
import { pictureAddress } from '../../core/pictureAddress';
import { ACCENT, INK, panel, sectionTitle, TYPE } from './houseStyle';
import { element, esc, escLines, optionLetter } from './markup';
import { table } from './table';

const { ink, tint } = ACCENT.blocks;

/** On paper, charts become tables of figures, trees become lists, and questions show their answer. */
const PRINTERS: { [Type in BlockKind]: (block: BlockOf<Type>) => string } = {
  HEADING: ({ level, text }) =>
    level === 3
      ? blockTitle(text)
      : element(
          'p',
          `margin:18px 0 8px;padding:0 0 3px;border-bottom:2px solid ${ink};font-size:${TYPE.h2}px;font-weight:800;color:${ink};break-after:avoid`,
          esc(text),
        ),

  PARAGRAPH: ({ text }) => paragraph(esc(text), 'text-align:justify'),

  LIST: ({ title, items, style }) =>
    blockTitle(title) + list(style === 'NUMBERED' ? 'ol' : 'ul', listOf(items).map(esc)),

  TABLE: ({ title, headers, rows }) =>
    blockTitle(title) + table(listOf(headers), listOf(rows).map(listOf)),

  DEFINITION: ({ term, meaning, note }) => {
    const definition = joined([bold(term), esc(meaning)], ' — ');
    return paragraph(joined([definition, element('i', 'color:#555', esc(note))], ' '));
  },

  FORMULA: ({ title, formula, where, example }) =>
    blockTitle(title) +
    paragraph(
      esc(formula),
      `padding:8px 10px;border:1.5px solid ${ink};background:${tint};text-align:center;font-family:'Courier New',monospace;font-weight:700`,
    ) +
    list('ul', listOf(where).map(esc)) +
    paragraph(esc(example), `font-size:${TYPE.small}px;color:${INK.soft}`),

  EXAMPLE: ({ title, text, solution }) =>
    blockTitle(title || 'Example') +
    paragraph(esc(text)) +
    paragraph(
      esc(solution),
      `padding:0 0 0 10px;border-left:3px solid ${ACCENT.answer.ink};color:${INK.soft}`,
    ),

  FACT: ({ title, text }) => {
    const fact = joined([bold(title, ink), esc(text)], ': ');
    return fact && panel(paragraph(fact, 'margin:0;line-height:1.55'), ACCENT.blocks);
  },

  SUMMARY: ({ title, points }) =>
    blockTitle(title || 'Summary') + list('ul', listOf(points).map(esc)),

  MINDMAP: ({ title, center, branches }) =>
    blockTitle(title || center) +
    list(
      'ul',
      recordsOf(branches).map(({ label, children }) =>
        joined([bold(label), esc(listOf(children))], ': '),
      ),
    ),

  TREE: ({ title, nodes }) => blockTitle(title) + tree(nodes),

  FLOWCHART: ({ title, steps }) =>
    blockTitle(title) +
    list(
      'ol',
      recordsOf(steps).map(({ label, note }) => esc(joined([label, note && `(${note})`], ' '))),
    ),

  TIMELINE: ({ title, events }) =>
    blockTitle(title) +
    table(
      [],
      recordsOf(events).map(({ when, what }) => [when, what]),
    ),

  CHART: ({ title, labels, series, unit, source }) => {
    const lines = recordsOf(series);
    return (
      blockTitle(title) +
      table(
        lines.length ? ['', ...lines.map(({ name }) => name)] : [],
        listOf(labels).map((label, at) => [
          label,
          ...lines.map(({ values }) => formatFigure(listOf(values)[at])),
        ]),
      ) +
      footnote(joined([unit && `Unit: ${unit}`, source], ' · '))
    );
  },

  IMAGE: ({ url, caption, alt }) => {
    const address = pictureAddress(url);
    // A picture that is taller than the page would be cut in two.
    const picture =
      address && `<img src="${esc(address)}" alt="${esc(alt)}" style="max-height:220mm">`;
    return element(
      'figure',
      'margin:0 0 12px;text-align:center;break-inside:avoid',
      picture + footnote(caption),
    );
  },

  DIAGRAM: ({ title, parts, caption }) =>
    blockTitle(title) +
    list(
      'ol',
      recordsOf(parts).map(({ label, detail }) => esc(joined([label, detail], ' — '))),
    ) +
    footnote(caption),

  QUESTION: ({ question, options, answerIndex, answer, explanation }) =>
    paragraph(escLines(question), 'font-weight:700;break-after:avoid') +
    list(
      'ul',
      listOf(options).map((option, index) => {
        const tick = index === answerIndex ? '\u00a0 ✓' : '';
        return escLines(`${optionLetter(index)}. ${textOf(option)}${tick}`);
      }),
    ) +
    paragraph(
      escLines(joined([answer, explanation], ' — ')),
      `font-size:${TYPE.small}px;color:#333`,
    ),
};

export function studyBlocksToPrintHtml(blocks: StudyBlock[] | undefined): string {
  const printed = recordsOf(displayTexts(blocks)).map(printBlock).join('');
  return printed && sectionTitle('Visual Notes', ACCENT.blocks) + printed;
}

function printBlock(block: StudyBlock): string {
  if (!Object.hasOwn(PRINTERS, block.type)) return '';
  // The table pairs each kind with its own printer, which the compiler can't follow here.
  return (PRINTERS[block.type] as (block: StudyBlock) => string)(block);
}

const bold = (text: unknown, color = INK.text) => element('b', `color:${color}`, esc(text));

const blockTitle = (text: unknown) =>
  element(
    'p',
    `margin:12px 0 5px;font-size:${TYPE.h3}px;font-weight:700;color:${INK.text};break-after:avoid`,
    esc(text),
  );

/** `look` comes last, so it can override each of these styles. */
const paragraph = (html: string, look = '') =>
  element(
    'p',
    `margin:0 0 8px;font-size:${TYPE.bodyTight}px;line-height:1.6;white-space:pre-line;${look}`,
    html,
  );

const footnote = (text: unknown) =>
  element('p', 'margin:-4px 0 12px;font-size:10px;color:#666', esc(text));

const list = (tag: 'ol' | 'ul', items: readonly string[], look = '') =>
  element(
    tag,
    `margin:0 0 10px;padding:0 0 0 22px;font-size:12px;line-height:1.5;white-space:pre-line;${look}`,
    items.map((item) => element('li', 'margin:0 0 3px', item)).join(''),
  );

function tree(nodes: BlockOf<'TREE'>['nodes'], isTop = true): string {
  const items = recordsOf(nodes).map(
    ({ label, detail, children }) =>
      joined([isTop ? bold(label) : esc(label), esc(detail)], ' — ') + tree(children, false),
  );
  return list(
    'ul',
    items,
    isTop ? 'list-style:disc' : 'list-style:circle;margin:3px 0 0;padding:0 0 0 18px',
  );
}
