import type { QuizAnswers } from '../../../api/shapes/quiz';
import type { WeeklyPaper } from '../../../api/shapes/weekly';
import { pluralize } from '../../../core/pluralize';
import { variantMeta } from './weeklyVariants';

export type WeeklyStatus = NonNullable<QuizAnswers['getWeeklyTestStatus']['data']>;
export type WeeklyEntry = NonNullable<WeeklyStatus['tests']>[number];
/** How many questions are of the kind that the paper's name says, and how many unsolved ones fill it up. */
export type Sources = Pick<WeeklyPaper['poolStats'], 'fromPrimary' | 'fromFallback'>;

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

/** A paper's questions are drawn when it is first opened. Until then, this is an estimate. */
export function sourcesOf(entry: WeeklyEntry, status: WeeklyStatus): Sources {
  const { key, paper } = entry;
  if (paper?.poolStats) return paper.poolStats;
  const limit = paperLimit(status);
  const poolOf = (each: Partial<WeeklyEntry> | undefined) => each?.poolAvailable ?? limit;
  const fromPrimary = Math.min(limit, poolOf(entry));
  const unsolved = key === 'fresh' ? 0 : poolOf(status.tests?.find((each) => each.key === 'fresh'));
  return { fromPrimary, fromFallback: Math.min(limit - fromPrimary, unsolved) };
}

export function paperSize(entry: WeeklyEntry, status: WeeklyStatus): string {
  const { poolAvailable, paper } = entry;
  if (paper?.questionCount) return pluralize(paper.questionCount, 'question');
  const { fromPrimary, fromFallback } = sourcesOf(entry, status);
  const most = fromPrimary + fromFallback;
  if (!most) return 'no questions left';
  const isSure = poolAvailable >= paperLimit(status);
  return `${isSure ? '' : 'up to '}${pluralize(most, 'question')}`;
}

/** Added to a paper's name if unsolved questions fill it up. */
export function nameSuffix({ fromPrimary, fromFallback }: Sources): string {
  if (!(fromFallback > 0)) return '';
  return fromPrimary ? 'with new questions' : 'new questions';
}

/** A note for when the variant's own questions don't fill its paper; otherwise empty. */
export function poolNote(variant: string, { fromPrimary, fromFallback }: Sources): string {
  if (!(fromFallback > 0)) return '';
  const { poolNoun } = variantMeta(variant);
  return fromPrimary
    ? `${fromPrimary} of ${fromPrimary + fromFallback} questions come from your ${poolNoun}s; the rest are questions you have not solved yet.`
    : `You have no ${poolNoun}s yet, so this paper is built from questions you have not solved.`;
}
