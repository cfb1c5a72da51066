import { listOf, textOf } from '../../../../core/fields';
import { box, line, numberRow, rows, table, type BlockOf } from './box';
import { element } from './page';
import { answer } from './recall';

export function tableBlock({ title, headers, rows: body }: BlockOf<'TABLE'>) {
  const heads = listOf(headers);
  const lines = listOf<unknown>(body).map((cells) => (Array.isArray(cells) ? cells : [cells]));
  const width = Math.max(heads.length, ...lines.map((cells) => cells.length));
  const columns = Array.from({ length: width }, (_, column) => column);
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

export const flowchart = ({ title, steps }: BlockOf<'FLOWCHART'>) => {
  const drawn = rows(steps, ({ label, note }, index) => numberRow('sky', index, label, note));
  drawn.className = 'steps';
  return box('sky', 'Process', title, drawn);
};

export const timeline = ({ title, events }: BlockOf<'TIMELINE'>) => {
  const drawn = rows(events, ({ when, what }) =>
    element('li', '', line('when', when), textOf(when) ? answer(what) : textOf(what)),
  );
  drawn.className = 'events';
  return box('amber', 'Timeline', title, drawn);
};
