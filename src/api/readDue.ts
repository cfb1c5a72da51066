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

/** Those that an editor has removed arrive without their content. */
function withoutRemoved({ data }: DueList) {
  const rows = recordsOf(data);
  const left = rows.filter(({ question }) => (question as Question | undefined)?._id);
  return { left, removed: rows.length - left.length };
}

/** Reads questions that are due to be repeated. Removed ones are neither listed nor counted: nobody can answer them. */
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
  const { stats } = answer;
  // A single question is only asked for with the counts: without them, a longer list would tell nothing.
  const total = stats?.dueNow ?? stats?.fading ?? (limit > 1 ? Infinity : 0);
  let asked = limit;
  let { left, removed } = withoutRemoved(answer);
  const hasMore = () => left.length + removed >= asked && left.length + removed < total;
  // Removed questions stay due for ever, and gather at the front: others may follow, of either kind.
  while (removed && left.length < limit / 2 && asked < MOST_ROWS && hasMore()) {
    // Counts are read after every few answers, and each row that isn't removed costs data.
    asked = Math.min(limit + 3 * removed, MOST_ROWS);
    const longer = await ask(asked);
    if (longer.error) break;
    ({ left, removed } = withoutRemoved(longer.data as Answer));
    left = left.slice(0, limit);
  }
  // The first answer's counts: answers may have been saved since, and `reviewsOfDay` needs the number before them.
  const withoutThem = (count: number | undefined) => count && Math.max(0, count - removed);
  const counts = stats && {
    ...stats,
    dueNow: withoutThem(stats.dueNow),
    fading: withoutThem(stats.fading),
  };
  return {
    data: withAnsweredAt({ ...answer, data: left.map(withPlace), stats: counts }, meta),
    meta,
  };
}
