import { recordsOf } from '../core/fields';
import { path } from '../core/requests/path';
import { nonEmpty } from '../core/requests/query';
import type { ProfileAnswers, TestEntry } from './shapes/profile';
import type { QuizAnswers } from './shapes/quiz';
import type { WeeklySubmission } from './shapes/weekly';
import type { Ask } from '../core/requests/types';
import { hasSentValues } from './findIn';

// Whether a test has reached the service although no answer came. False if nobody can tell.

/** Start and end identify a user's test. */
export async function hasTestArrived(test: TestEntry, ask: Ask): Promise<boolean> {
  const { userId, subTopicId, testStartTime, testEndTime } = test;
  const answer = await ask({
    url: path`/profile/test-history/${userId}`,
    params: { page: 1, limit: 5, sortBy: 'createdAt', order: 'desc', ...nonEmpty({ subTopicId }) },
  });
  return recordsOf((answer.data as ProfileAnswers['getTestHistory'] | undefined)?.data).some(
    (saved) => hasSentValues(saved, { testStartTime, testEndTime }),
  );
}

/** A week's paper can be handed in only once. */
export async function hasPaperArrived(
  { weekIndex, variant }: WeeklySubmission,
  ask: Ask,
): Promise<boolean> {
  const answer = await ask({ url: '/quiz/weekly/progress', params: { weeks: 12 } });
  const progress = (answer.data as QuizAnswers['getWeeklyTestProgress'] | undefined)?.data;
  const isListed = recordsOf(progress?.series).some(
    (week) => week.weekIndex === weekIndex && Boolean(week[variant]),
  );
  if (isListed) return true;
  // The running week may not be listed yet, but a paper of it that was handed in can be read again.
  const again = await ask({
    url: '/quiz/weekly/questions',
    method: 'POST',
    body: { variant, mode: 'review' },
  });
  const paper = (again.data as QuizAnswers['getWeeklyTestQuestions'] | undefined)?.data;
  return Boolean(paper?.completed) && paper?.test?.weekIndex === weekIndex;
}
