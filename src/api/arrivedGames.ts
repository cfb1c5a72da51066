import { localDateKey, tzOffset } from '../core/dates';
import { recordsOf } from '../core/fields';
import type { ArenaSession } from './shapes/arena';
import type { BrainResult } from './shapes/brain';
import type { QuizAnswers } from './shapes/quiz';
import type { ReportAnswers } from './shapes/study';
import type { Ask } from '../core/requests/types';
import { hasSentValues } from './findIn';
import { isSentValue, recordsWith } from './sentValues';
import { wasWhileSending } from './wasWhileSending';

// Whether a game has reached the service although no answer came. False if nobody can tell.

/** `sentAt` is when the result was sent, by the phone's clock. */
export async function hasBrainResultArrived(
  { engineId, modeId, level, cleared, stars }: BrainResult,
  ask: Ask,
  sentAt: number,
): Promise<boolean> {
  const answer = await ask('/quiz/brain/profile');
  const same = recordsOf(
    (answer.data as QuizAnswers['getBrainProfile'] | undefined)?.recent,
  ).filter((played) => hasSentValues(played, { engineId, modeId, level, cleared, stars }));
  const moments = same.map(({ playedAt }) => playedAt);
  return wasWhileSending(moments, ask, sentAt);
}

/** The moment at which it ended identifies a game. */
export async function hasGameArrived({ endedAt }: ArenaSession, ask: Ask): Promise<boolean> {
  const date = localDateKey(new Date(endedAt));
  const answer = await ask({
    url: '/report',
    params: { period: 'day', date, tzOffset: tzOffset() },
  });
  const report = (answer.data as ReportAnswers['getStudyReport'] | undefined)?.data;
  const isListed = recordsOf(report?.timeline).some(
    ({ kind, at }) => kind === 'game' && isSentValue(at, endedAt),
  );
  if (isListed) return true;
  // The report may give the moment of saving in its place.
  const sessions = await ask('/quiz/games/sessions');
  return recordsWith(endedAt, sessions.data).length > 0;
}
