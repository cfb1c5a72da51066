import { recordsOf } from '../core/fields';
import { path } from '../core/requests/path';
import { nonEmpty } from '../core/requests/query';
import type { ProfileAnswers, TestEntry } from './shapes/profile';
import type { QuizAnswers } from './shapes/quiz';
import type { WeeklySubmission } from './shapes/weekly';
import type { Ask } from '../core/requests/types';

// Whether a test has reached the service although no answer came. False if nobody can tell.

/** Start and end, to the millisecond, identify a user's test. */
export async function hasTestArrived(test: TestEntry, ask: Ask): Promise<boolean> {
  const { userId, subTopicId, testStartTime, testEndTime } = test;
  const answer = await ask({
    url: path`/profile/test-history/${userId}`,
    params: { page: 1, limit: 5, sortBy: 'createdAt', order: 'desc', ...nonEmpty({ subTopicId }) },
  });
  return recordsOf((answer.data as ProfileAnswers['getTestHistory'] | undefined)?.data).some(
    (saved) => saved.testStartTime === testStartTime && saved.testEndTime === testEndTime,
  );
}

/** A week's paper can be handed in only once. */
export async function hasPaperArrived(paper: WeeklySubmission, ask: Ask): Promise<boolean> {
  const answer = await ask({ url: '/quiz/weekly/progress', params: { weeks: 12 } });
  const progress = (answer.data as QuizAnswers['getWeeklyTestProgress'] | undefined)?.data;
  return recordsOf(progress?.series).some(
    (week) => week.weekIndex === paper.weekIndex && Boolean(week[paper.variant]),
  );
}
