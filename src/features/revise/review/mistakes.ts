import type { DueReviewItem } from '../../../api/shapes/quiz';
import { pluralize } from '../../../core/pluralize';
import type { MistakesVerdicts } from '../../../questions/mistakeVerdicts';
import { windowLabel } from '../../../questions/reviewWindows';
import { featherIcon, Sparkles } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import { describeLastAttempt } from './lastAttempt';
import { daysSince, rowQuestion } from './reviewRows';
import type { ReviewRow } from './ReviewChapterCard';
import type { ReviewWords } from './reviewWords';

export const MISTAKE_WORDS: ReviewWords = {
  deck: 'Mistake Review',
  deckId: 'mistake-review',
  deckTopic: 'Mistakes',
  results: 'Session results',
  allDone: 'All caught up!',
  noneLeft: 'No more mistakes due right now. 🎉',
  someLeft: (total) => `${pluralize(total, 'more mistake')} still due for review.`,
  nothingThere: 'Nothing due right now',
  nothingIn: (chapter) =>
    `No ${chapter} mistakes are scheduled for review yet — check back when they come due.`,
  failed: "Couldn't load your mistakes",
  startAll: (count) => `Review ${pluralize(count, 'mistake')} now`,
  inTotal: (total) => `${total} due in total — next batch loads after this one`,
  startChapter: 'Review',
  chapterTitle: (key) => key,
  rule: 'Wrong again → back tomorrow · Correct → wait doubles · Twice in a row → mastered',
};

function dueNote(nextReviewAt: string, now: number): ReviewRow['notes'][number] {
  const days = daysSince(nextReviewAt, now);
  if (days === null) return { text: '' };
  return days > 0
    ? { text: `${pluralize(days, 'day')} overdue`, tint: tints.amber }
    : { text: 'due today' };
}

export const mistakeRow = (
  { question, srs, lastAttempt }: DueReviewItem,
  now: number,
): ReviewRow => ({
  id: question._id,
  badge: srs.wrongCount > 0 ? `×${srs.wrongCount}` : '🎲',
  question: rowQuestion(question),
  notes: [
    { text: describeLastAttempt(lastAttempt, { withSource: true }), tint: tints.rose },
    dueNote(srs.nextReviewAt, now),
    {
      text: srs.srsConsecutiveCorrect > 0 ? '1 more correct to master' : '',
      tint: tints.emerald,
    },
  ],
});

/** Sums up a session. `items` have the state from before it, on which each result depends. */
export function tallyMistakeVerdicts(items: DueReviewItem[], verdicts: MistakesVerdicts): string[] {
  const tally = { mastered: 0, advanced: 0, reset: 0 };
  for (const { question, srs } of items) {
    const isKnown = verdicts[question._id];
    if (isKnown === undefined) continue;
    if (!isKnown) tally.reset += 1;
    else if (srs.srsConsecutiveCorrect > 0) tally.mastered += 1;
    else tally.advanced += 1;
  }
  return [
    tally.mastered > 0 && `🏆 ${tally.mastered} mastered`,
    tally.advanced > 0 && `📅 ${tally.advanced} moved to a later review`,
    tally.reset > 0 && `🔁 ${tally.reset} reset to tomorrow`,
  ].filter((line) => line !== false);
}

const CheckIcon = featherIcon('check-circle');

/** Shown if mistakes are due, but none for as long as the chosen window. */
export const nothingSoOld = (total: number, days: number) => ({
  icon: CheckIcon,
  title: `Nothing is overdue by ${windowLabel(days)} or more`,
  message: `${pluralize(total, 'mistake')} due for a shorter time. Choose “Any” to review ${total === 1 ? 'it' : 'them'}.`,
});

/** Shown if no mistake is due. The service's counts lack answers that haven't been sent yet. */
export function nothingDue(upcoming: number, mastered: number, hasWaitingAnswers: boolean) {
  const title = 'All caught up!';
  if (upcoming > 0 || mastered > 0) {
    const next =
      upcoming > 0
        ? `${pluralize(upcoming, 'question')} scheduled for later review.`
        : 'No reviews scheduled right now.';
    const praise = mastered > 0 ? ` You've mastered ${mastered} so far. 🎉` : '';
    return { icon: CheckIcon, title, message: next + praise };
  }
  if (hasWaitingAnswers) return { icon: CheckIcon, title, message: MISTAKE_WORDS.noneLeft };
  return {
    icon: Sparkles,
    title: 'No mistakes tracked yet',
    message: 'Solve quizzes and any question you get wrong will show up here for spaced review.',
  };
}
