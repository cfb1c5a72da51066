import type { Attempt } from '../api/shapes/quiz';
import type { Ask } from '../core/requests/types';
import { answersToResend } from './answersToResend';

/**
 * It has to be right, no guess and with a `mainTopic`, or `answersToResend` would return it
 * without asking.
 */
const attempt = { questionId: 'new', isCorrect: true, mainTopic: 'Polity', topic: 'Writs' };
const attempts = [attempt as Attempt];

/** A service that has the answer, and lists it as the last of a chapter's known questions. */
function serviceWith({ known, longest }: { known: number; longest: number }) {
  const now = Date.now();
  // Only the last question bears the batch's id and a current time, so a list that is cut short
  // misses it.
  const all = Array.from({ length: known }, (_, at) => ({
    question: { _id: at === known - 1 ? 'new' : `q${at}` },
    power: { lastAttemptedAt: new Date(at === known - 1 ? now : 0).toISOString() },
  }));
  const ask: Ask = async (request) => {
    const { params } = Object(request) as { params?: { limit: number } };
    // The request without `params` is the one for the service's time.
    if (!params) return { data: { data: { serverTime: now } } };
    if (params.limit > longest) return { error: { status: 400 } };
    // The first question has been deleted since: its place stays empty.
    return { data: { data: all.slice(1, params.limit) } };
  };
  return { ask, now };
}

test('a dead line is no reason to ask for a shorter list', async () => {
  const ask = jest.fn(async () => ({ error: { status: 'FETCH_ERROR' as const } }));
  expect(await answersToResend(attempts, ask, Date.now())).toEqual(attempts);
  // One call also means that the clock isn't asked for when no moments were found.
  expect(ask).toHaveBeenCalledTimes(1);
});

// The answer sits at index `known - 1`. A limit of 500 reaches index 199. The second row passes
// only if `MOST_ROWS` is 120: fewer would cut off index 119, and more would be refused. In the
// third row that limit ends long before index 199.
test.each([
  { known: 200, longest: 1000, left: [], name: 'is found in a long chapter' },
  { known: 120, longest: 120, left: [], name: 'is found although the service refuses long lists' },
  { known: 200, longest: 120, left: attempts, name: 'is sent again if it can’t be found' },
])('an answer in doubt $name', async ({ left, ...chapter }) => {
  const { ask, now } = serviceWith(chapter);
  // The batch left 100 ms before the service noted the answer, so the moment falls after the
  // sending.
  expect(await answersToResend(attempts, ask, now - 100)).toEqual(left);
});
