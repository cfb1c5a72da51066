/*
 * Compares two views of a user's unsent work: ownWaiting, which reads the queue alone, and
 * unsentSummary, which adds the copies of writes not yet queued. The table queues writes under a
 * given user and exam, then checks both results. The session's user has chosen no exam, and writes
 * under EXAM still count as those of the exam in use.
 */
import { emptyQueue } from '../../../jest/emptyQueue';
import { kv } from '../kv';
import { attachSession } from '../session/session';
import { ownWaiting, unsentSummary } from './unsentSummary';
import { keepUnsent } from './unsentWrites';
import { enqueueMutation } from './writeQueue';

const EXAM = 'cvn_content';
const answers = (count: number) => ({
  url: '/quiz/save-attempts-batch',
  method: 'POST',
  body: { attempts: Array(count).fill({}) },
});
const takenTest = { url: '/profile/test-history', method: 'POST', body: {} };
const tick = { url: '/study-progress/toggle', method: 'POST', body: {} };

beforeEach(() => attachSession(() => ({ user: { _id: 'me' }, token: null })));
afterEach(emptyQueue);

test.each<[string, [write: typeof tick, dataName: string, userId?: string][], object, string]>([
  ['nothing', [], { count: 0, isElsewhere: false }, ''],
  [
    'answers of two exams and a test',
    [
      [answers(5), EXAM],
      [answers(3), 'other'],
      [takenTest, EXAM],
    ],
    { count: 9, name: '8 answers and 1 test', isElsewhere: false },
    '8 answers and 1 test are only on this device, which keeps them for you.',
  ],
  [
    'an answer of another exam alone',
    [[answers(1), 'other']],
    { count: 1, name: '1 answer', isElsewhere: true },
    '1 answer is only on this device, which keeps it for you.',
  ],
  [
    'what can be done again',
    [
      [tick, EXAM],
      [tick, EXAM],
    ],
    { count: 2, name: '2 updates', isElsewhere: false },
    '',
  ],
  ['what is another user’s', [[answers(4), EXAM, 'other']], { count: 0, isElsewhere: false }, ''],
])('%s', (_, writes, waiting, sentence) => {
  for (const [write, dataName, userId = 'me'] of writes) {
    enqueueMutation(write, { userId, dataName });
  }
  // 5 + 3 answers and 1 test make 9. A tick counts as 1 but has no kept name, so it becomes an
  // update here and leaves the sentence empty.
  expect(ownWaiting()).toMatchObject(waiting);
  expect(unsentSummary()).toBe(sentence);
});

test('answers in flight count as unsent, and queued ones as waiting for their exam', () => {
  const holder = {};
  keepUnsent(holder, { userId: 'me', dataName: EXAM, ...answers(2) });
  expect(unsentSummary()).toMatch(/^2 answers are/);
  // The copy is found by the identity of its holder: another object would leave it in place.
  keepUnsent(holder, null);

  enqueueMutation(answers(1), { userId: 'me', dataName: 'other' });
  expect(ownWaiting().isElsewhere).toBe(true);
  // The queue stays the same here, so ownWaiting must notice the new exam to drop its remembered
  // result.
  kv.setJSON('guestExamContext', { dataName: 'other' });
  expect(ownWaiting().isElsewhere).toBe(false);
  kv.delete('guestExamContext');
});
