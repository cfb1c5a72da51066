import type { QuizAnswers } from '../../../api/shapes/quiz';
import type { WeeklyPaper } from '../../../api/shapes/weekly';
import { counted } from '../../../core/counted';
import { variantMeta } from './weeklyVariants';

export type WeeklyStatus = NonNullable<QuizAnswers['getWeeklyTestStatus']['data']>;
export type WeeklyEntry = NonNullable<WeeklyStatus['tests']>[number];
type PoolStats = WeeklyPaper['poolStats'];

const DAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** When new papers come: "every Sunday at 11:00 AM (IST)". */
export function releaseSentence(status: WeeklyStatus | undefined): string {
  if (!status) return '';
  if (status.isDevCycle) return 'dev fast-cycle';
  const { releaseDayOfWeek, releaseTime = '', timezone } = status;
  const city = timezone?.split('/').at(-1);
  const zone = !city || city === 'Kolkata' ? 'IST' : city;
  return `every ${DAYS[Number(releaseDayOfWeek) || 0]} at ${releaseTime} (${zone})`;
}

const PAPER_SIZE = 100;

/** How large this week's papers can be. */
export const paperLimit = (status: WeeklyStatus | undefined): number =>
  status?.questionCount || PAPER_SIZE;

/** A paper is drawn when it is first opened: from its own pool, then from unsolved questions. */
export function paperSize(
  { key, poolAvailable, paper }: WeeklyEntry,
  status: WeeklyStatus,
): string {
  if (paper?.questionCount) return counted(paper.questionCount, 'question');
  const limit = paperLimit(status);
  const unsolved = status.tests?.find((entry) => entry.key === 'fresh')?.poolAvailable ?? limit;
  const own = (poolAvailable as number | undefined) ?? 0;
  if (own >= limit) return counted(limit, 'question');
  const most = key === 'fresh' ? unsolved : own + unsolved;
  return most ? `up to ${counted(Math.min(limit, most), 'question')}` : 'no questions left';
}

/** Says so when the variant's own questions didn't fill its paper. */
export function poolNote(variant: string, stats: Partial<PoolStats> = {}): string {
  const { requested = 0, fromPrimary = 0, fromFallback = 0 } = stats;
  if (!(fromFallback > 0)) return '';
  const { poolNoun } = variantMeta(variant);
  return fromPrimary
    ? `${fromPrimary} of ${requested} questions come from your ${poolNoun}; the rest are questions you have not solved yet.`
    : `You have no ${poolNoun} yet, so this paper is built from questions you have not solved.`;
}
