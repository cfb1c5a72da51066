import { recordsOf } from '../core/fields';
import type { ApiError, ApiMeta, ApiResult } from '../core/requests/types';
import { withAnsweredAt, type Answered } from './answeredAt';
import { MOST_ROWS } from './readRows';
import type { Question, QuizMeta } from './shapes/questions';
import { withPlace } from './withPlace';

interface DueList {
  data?: { question: Question; meta: QuizMeta }[];
  stats?: { dueNow?: number; fading?: number };
}

/**
 * Reads questions that are due to be repeated. Those that an editor has removed arrive without their content: they are
 * neither listed nor counted, since nobody can answer them.
 */
export async function readDue<Answer extends DueList>(
  limit: number,
  ask: (limit: number) => ApiResult | PromiseLike<ApiResult>,
): Promise<
  | { data: Answer & Answered; error?: undefined; meta?: ApiMeta }
  | { data?: undefined; error: ApiError; meta?: ApiMeta }
> {
  const { data, error, meta } = await ask(limit);
  if (error) return { error, meta };
  const answer = data as Answer;
  const rows = recordsOf(answer.data);
  const left = rows.filter(({ question }) => (question as Question | undefined)?._id);
  const removed = rows.length - left.length;
  // Removed questions stay due for ever, and may fill the list: others can follow behind them. Who asks for a single one
  // only needs the counts, which are worth no second request.
  if (!left.length && removed >= limit && limit > 1 && limit < MOST_ROWS) {
    const longer = await readDue<Answer>(MOST_ROWS, ask);
    if (!longer.error) return longer;
  }
  const { stats } = answer;
  const withoutRemoved = (count: number | undefined) => count && Math.max(0, count - removed);
  const counts = stats && {
    ...stats,
    dueNow: withoutRemoved(stats.dueNow),
    fading: withoutRemoved(stats.fading),
  };
  return {
    data: withAnsweredAt({ ...answer, data: left.map(withPlace), stats: counts }, meta),
    meta,
  };
}
