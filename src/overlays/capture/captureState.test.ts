/*
 * Runs lists of events through `captureReducer` from `NO_CAPTURE`, to check that an answer to an
 * earlier save neither blocks nor clears what the sheet holds now.
 */
import { NO_FIELDS } from './captureFields';
import { captureReducer, NO_CAPTURE, type CaptureEvent } from './captureState';

const open: CaptureEvent = {
  type: 'open',
  item: { userId: 'a', formKey: 'capture', start: NO_FIELDS },
  fields: NO_FIELDS,
};
const write = (text: string): CaptureEvent => ({ type: 'change', change: { text } });
const answer = (isSaved: boolean): CaptureEvent => ({ type: 'answer', isShown: false, isSaved });

const after = (...events: CaptureEvent[]) => events.reduce(captureReducer, NO_CAPTURE);

test('a save that is answered late, or retried, leaves newer text alone', () => {
  const save: CaptureEvent = { type: 'save', isShown: true };
  // The second `open` resets `isSaving`, but the save of "One" is still counted in `saves`.
  const leftDuringSave = [open, write('One'), save, { type: 'close' }, open];
  const events = leftDuringSave as CaptureEvent[];
  expect(after(...events)).toMatchObject({ saves: 1, isSaving: false, fields: { text: '' } });
  const tryAgain: CaptureEvent = { type: 'save', isShown: false };
  // `saves` goes from 1 to 0, 1 and 0 again. Both answers have `isShown` false, so "Two" isn't
  // cleared.
  const late = after(...events, write('Two'), answer(false), tryAgain, answer(true));
  expect(late).toMatchObject({ saves: 0, fields: { text: 'Two' } });
});
