import { localDateKey, tzOffset } from '../core/dates';
import { recordsOf } from '../core/fields';
import type { ArenaSession } from './shapes/arena';
import type { BrainResult } from './shapes/brain';
import type { QuizAnswers } from './shapes/quiz';
import type { ReportAnswers } from './shapes/study';
import type { Ask } from '../core/requests/types';
import { wasWhileSending } from './wasWhileSending';

// Whether a game has reached the service although no answer came. False if nobody can tell.

/** `sentAt` is when the result was sent, by the phone's clock. */
export async function hasBrainResultArrived(
  result: BrainResult,
  ask: Ask,
  sentAt: number,
): Promise<boolean> {
  const answer = await ask('/quiz/brain/profile');
  const same = recordsOf(
    (answer.data as QuizAnswers['getBrainProfile'] | undefined)?.recent,
  ).filter(
    ({ engineId, modeId, level, cleared, stars }) =>
      engineId === result.engineId &&
      modeId === result.modeId &&
      level === result.level &&
      cleared === result.cleared &&
      stars === result.stars,
  );
  const moments = same.map(({ playedAt }) => playedAt);
  return wasWhileSending(moments, ask, sentAt);
}

/** The study report of the day lists each game with the `endedAt` that the phone sent. */
export async function hasGameArrived({ endedAt }: ArenaSession, ask: Ask): Promise<boolean> {
  const date = localDateKey(new Date(endedAt));
  const answer = await ask({
    url: '/report',
    params: { period: 'day', date, tzOffset: tzOffset() },
  });
  const report = (answer.data as ReportAnswers['getStudyReport'] | undefined)?.data;
  return recordsOf(report?.timeline).some(
    ({ kind, at }) => kind === 'game' && Date.parse(at) === Date.parse(endedAt),
  );
}
