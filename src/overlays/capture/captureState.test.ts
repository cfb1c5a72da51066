import type { TodoItem } from '../../api/shapes/organisers';
import { captureReducer, NO_CAPTURE, type CaptureEvent } from './captureState';
import type { QuickCaptureSheetProps } from './QuickCaptureSheet';

const open = (opener: Partial<QuickCaptureSheetProps> = {}, userId?: string): CaptureEvent => ({
  type: 'open',
  opener: { visible: true, onClose() {}, ...opener },
  userId,
});
const write = (text: string): CaptureEvent => ({ type: 'change', change: { text } });
const close: CaptureEvent = { type: 'close' };
const giveUp: CaptureEvent = { type: 'giveUp' };
const save: CaptureEvent = { type: 'save', isShown: true };
const answer = (isSaved: boolean, isShown = true): CaptureEvent => ({
  type: 'answer',
  isShown,
  isSaved,
});
const task = { existingTodo: { _id: 't', text: 'Writs' } as TodoItem };
const sunday = { initialDueDate: '2026-12-27' };

const after = (...events: CaptureEvent[]) => events.reduce(captureReducer, NO_CAPTURE);

test.each<[string, CaptureEvent[], { text: string; dueDate?: string }]>([
  ['waits for the next opening', [close, open()], { text: 'Mine' }],
  ['comes along to another day', [close, open(sunday)], { text: 'Mine', dueDate: '2026-12-27' }],
  ['yields to a text that is given', [close, open({ initialText: 'Courts' })], { text: 'Courts' }],
  ['is gone once it is given up', [giveUp, close, open()], { text: '' }],
  ['is gone once it is saved', [save, answer(true), close, open()], { text: '' }],
  ['stays when its save fails', [save, answer(false)], { text: 'Mine' }],
  [
    'outlives a task that is edited and saved',
    [open(task), write('Writs, all five'), save, answer(true), close, open()],
    { text: 'Mine' },
  ],
  [
    'outlives a task whose changes are given up',
    [close, open(task), giveUp, close, open(task), close, open()],
    { text: 'Mine' },
  ],
  ['is kept for a guest who signs in', [close, open({}, 'a')], { text: 'Mine' }],
  [
    'is shown to nobody else',
    [close, open({}, 'a'), close, open(task, 'b'), close, open({}, 'b')],
    { text: '' },
  ],
])('what was written %s', (_, events, { text, dueDate = '' }) => {
  expect(after(open(), write('Mine'), ...events).fields).toMatchObject({ text, dueDate });
});

test('a save that is answered late, or tried again, leaves alone what is written by then', () => {
  const leftDuringSave = [open(), write('One'), save, giveUp, close, open()];
  expect(after(...leftDuringSave)).toMatchObject({
    saves: 1,
    isSaving: false,
    fields: { text: '' },
  });
  const tryAgain: CaptureEvent = { type: 'save', isShown: false };
  const late = [write('Two'), answer(false, false), tryAgain, answer(true, false)];
  expect(after(...leftDuringSave, ...late)).toMatchObject({ saves: 0, fields: { text: 'Two' } });
  expect(after(...leftDuringSave, ...late, close, open()).fields.text).toBe('Two');
});
