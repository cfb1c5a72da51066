/*
 * Runs sendSeries over 45 entries and holds back the answers, so that the user, the exam or the
 * connection can be gone while the first six requests are under way. Each case then compares how
 * many entries were sent and done, and which error the series reports.
 */
import { openStore } from '../../../jest/openStore';
import { setUser } from '../session/authSlice';
import type { Outcome } from './outcome';
import { sendSeries, seriesSent } from './series';

const exam = { country: 'India', exam: 'State Services', language: 'English', dataName: 'cvn_one' };
const asha = { _id: 'asha', selectedExam: exam };
const offline: Outcome['error'] = { status: 'FETCH_ERROR', data: { offline: true } };
const refused: Outcome['error'] = { status: 400 };

const nothing = () => {};

test.each([
  ['all is sent, though some are refused', nothing, [refused], 45],
  ['nothing goes on under another user', { ...asha, _id: 'ravi' }, [], 6],
  ['nor in another exam', { ...asha, selectedExam: { ...exam, dataName: 'cvn_two' } }, [], 6],
  ['nor without a connection', nothing, [offline], 6],
  ['though another request was refused after that', nothing, [offline, refused], 6],
])('%s', async (_, next, errors, count) => {
  const { store, close } = openStore({});
  store.dispatch(setUser(asha));
  const sent: number[] = [];
  let answer = nothing;
  const answered = new Promise<void>((resolve) => (answer = resolve));
  const entries = Array.from({ length: 45 }, (_entry, index) => index);
  const series = sendSeries(entries, async (entry): Promise<Outcome> => {
    sent.push(entry);
    await answered;
    return { error: errors[entry] };
  });
  // The first six sends have passed the owner check by now, so the change stops only the 39 that
  // wait.
  if (typeof next === 'object') store.dispatch(setUser(next));
  let isOver = false;
  const over = seriesSent().then(() => (isOver = true));
  await Promise.resolve();
  expect(isOver).toBe(false);
  answer();
  const { done, error: told } = await series;
  await over;
  expect(sent).toHaveLength(count);
  // Sent entries still count: offline at entry 0 and refused at entry 1 leave 6 - 2 = 4 done.
  expect(done).toHaveLength(count - errors.length);
  expect(told).toEqual(errors[0] ?? expect.anything());
  await close();
});
