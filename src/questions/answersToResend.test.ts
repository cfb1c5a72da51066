import type { Attempt } from '../api/shapes/quiz';
import type { Ask } from '../core/requests/types';
import { answersToResend } from './answersToResend';

const attempt = { questionId: 'new', isCorrect: true, mainTopic: 'Polity', topic: 'Writs' };
const attempts = [attempt as Attempt];

/** A service that has the answer, and lists it as the last of a chapter with 200 known questions. */
function serviceWith(longest: number) {
  const asked: number[] = [];
  const now = Date.now();
  const known = Array.from({ length: 200 }, (_, at) => ({
    question: { _id: at === 199 ? 'new' : `q${at}` },
    power: { lastAttemptedAt: new Date(at === 199 ? now : 0).toISOString() },
  }));
  const ask: Ask = async (request) => {
    const { params } = Object(request) as { params?: { limit: number } };
    if (!params) return { data: { data: { serverTime: now } } };
    asked.push(params.limit);
    return params.limit > longest
      ? { error: { status: 400 } }
      : { data: { data: known.slice(0, params.limit) } };
  };
  return { ask, asked, now };
}

test.each([
  { longest: 1000, left: [], name: 'is found in a chapter with more than one page' },
  { longest: 120, left: attempts, name: 'is sent again if the service refuses to list so many' },
])('an answer in doubt $name', async ({ longest, left }) => {
  const { ask, asked, now } = serviceWith(longest);
  expect(await answersToResend(attempts, ask, now - 100)).toEqual(left);
  expect(asked).toEqual([120, 500]);
});
