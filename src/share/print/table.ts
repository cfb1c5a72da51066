import { textOf } from '../../core/fields';
import { ACCENT, INK, TYPE, type Accent } from './houseStyle';
import { esc } from './markup';

/** How many letters fit on the paper side by side. */
const LETTERS_A_LINE = 100;

/** As wide as its longest row; shorter rows end in empty cells. Takes plain texts. */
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
  // Of two borders that meet, a double one wins; one pixel of it looks solid.
  return `
<table style="width:100%;margin:0 0 12px;border-collapse:collapse;border:1px double ${accent.ink};font-size:${TYPE.small}px;line-height:1.45;white-space:pre-line">
  ${headers.length ? `<thead><tr>${head}</tr></thead>` : ''}
  <tbody>${body.join('')}
  </tbody>
</table>`;
}

/**
 * A word longer than its share of the line may break anywhere, or it would push the table off the
 * paper. Other words stay whole: a column would rather break them than take room from the next.
 */
function wrapping(text: string, columns: number): string {
  const room = LETTERS_A_LINE / columns - 2;
  const tooLong = text.split(/\s+/).some((word) => word.length > room);
  return tooLong ? 'overflow-wrap:anywhere;' : '';
}
