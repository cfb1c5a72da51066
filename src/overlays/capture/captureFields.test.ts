/*
 * Checks which held fields survive an opening: `held` differs from `NO_FIELDS` in context, mode,
 * title, text, priority and due day, and `toEqual` lets only the differences named in a row
 * remain.
 */
import type { TodoItem } from '../../api/shapes/organisers';
import { fieldsAtOpening, NO_FIELDS, type CaptureFields } from './captureFields';

const context = { subject: 'Polity', topic: 'Courts', subtopic: 'Writs' };
const held: CaptureFields = {
  ...NO_FIELDS,
  ...context,
  mode: 'note',
  title: 'Mine',
  text: 'Five kinds',
  priority: 'high',
  dueDate: '2026-12-31',
};

test.each<[string, Partial<TodoItem> | null, Partial<CaptureFields>]>([
  ['a task to edit leaves the context as it was', { text: 'Read' }, { ...context, text: 'Read' }],
  ['a new item begins without any', null, {}],
])('of what the sheet held, %s', (_, task, expected) => {
  // The partial task has no priority, so the result must be `medium`, not the held `high`.
  const existingTodo = task as TodoItem | null;
  const fields = fieldsAtOpening({ visible: true, onClose: () => {}, existingTodo }, held);
  expect(fields).toEqual({ ...NO_FIELDS, ...expected });
});
