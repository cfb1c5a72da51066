/*
 * Draws processes and timelines as lists whose order is that of the block; nothing is sorted here.
 */
import type { BlockOf } from '../../../../api/shapes/blocks';
import { textOf } from '../../../../core/fields';
import { box, line, numberRow, rows } from './box';
import { element } from './element';
import { answer } from './recall';

export const flowchart = ({ title, steps }: BlockOf<'FLOWCHART'>) => {
  const drawn = rows(steps, ({ label, note }, index) => numberRow('sky', index, label, note));
  drawn.className = 'steps';
  return box('sky', 'Process', title, drawn);
};

export const timeline = ({ title, events }: BlockOf<'TIMELINE'>) => {
  // Without a date there is no cue to recall the event by, so its text stays uncovered, in line
  // with `hasAnswers`.
  const drawn = rows(events, ({ when, what }) =>
    element('li', '', line('when', when), textOf(when) ? answer(what) : textOf(what)),
  );
  drawn.className = 'events';
  return box('amber', 'Timeline', title, drawn);
};
