import { textOf } from '../../core/fields';
import { ACCENT, INK, TYPE, type Accent } from './houseStyle';
import { esc } from './markup';

/** How many letters fit on one printed line. */
const LETTERS_A_LINE = 100;

/** A table of plain texts. Rows shorter than the longest one get empty cells. */
export function table(
  headers: readonly unknown[],
  rows: readonly (readonly unknown[])[],
  accent: Accent = ACCENT.blocks,
): string {
  const width = Math.max(headers.length, ...rows.map((row) => row.length));
  if (!width) return '';

  const padding = width > 6 ? '5px 4px' : '5px 8px';
  const cells = (tag: 'th' | 'td', values: readonly unknown[], look: string) =>
    Array.from({ length: width }, (_, column) => {
      const text = textOf(values[column]);
      return `<${tag} style="padding:${padding};text-align:left;vertical-align:top;${wrapping(text, width)}${look}">${esc(text)}</${tag}>`;
    }).join('');

  const head = cells('th', headers, `font-weight:700;color:#fff;background:${accent.ink}`);
  const body = rows.map((row, index) => {
    const tint = index % 2 ? ` style="background:${accent.tint}"` : '';
    return `
    <tr${tint}>${cells('td', row, `border:1px solid ${INK.rule};color:${INK.text}`)}</tr>`;
  });
  // Collapsed borders prefer a double line to the cells' solid ones; at one pixel it looks solid too.
  return `
<table style="width:100%;margin:0 0 12px;border-collapse:collapse;border:1px double ${accent.ink};font-size:${TYPE.small}px;line-height:1.45;white-space:pre-line">
  ${headers.length ? `<thead><tr>${head}</tr></thead>` : ''}
  <tbody>${body.join('')}
  </tbody>
</table>`;
}

/**
 * Only a word longer than its column may break anywhere: it would push the table off the paper. If all
 * words could, a column would break them instead of taking room from the next column.
 */
function wrapping(text: string, columns: number): string {
  const room = LETTERS_A_LINE / columns - 2;
  const tooLong = text.split(/\s+/).some((word) => word.length > room);
  return tooLong ? 'overflow-wrap:anywhere;' : '';
}
