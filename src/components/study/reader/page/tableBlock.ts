/*
 * Draws a table whose last column is passed through `answer`, while the other cells are plain
 * text. Rows may differ in length or not be lists at all, so they are brought to one width first.
 */
import type { BlockOf } from '../../../../api/shapes/blocks';
import { listOf, textOf } from '../../../../core/fields';
import { box, table } from './box';
import { answer } from './recall';

export function tableBlock({ title, headers, rows: body }: BlockOf<'TABLE'>) {
  const heads = listOf(headers);
  const lines = listOf<unknown>(body).map((cells) => (Array.isArray(cells) ? cells : [cells]));
  // The widest row counts: 2 headers with rows of 3 and 1 cells give 3 columns, and missing cells
  // are passed on as undefined.
  const width = Math.max(heads.length, ...lines.map((cells) => cells.length));
  const columns = Array.from({ length: width }, (_, column) => column);
  // A single column stays plain text, or nothing would be left to prompt the answer.
  const isAnswer = (column: number) => width > 1 && column === width - 1;
  return box(
    'indigo',
    'Table',
    title,
    table(
      heads.length ? columns.map((column) => heads[column]) : [],
      lines.map((cells) =>
        columns.map((column) => (isAnswer(column) ? answer(cells[column]) : textOf(cells[column]))),
      ),
    ),
  );
}
