import type { PowerCheckItem } from '../../../api/shapes/quiz';
import { pluralize } from '../../../core/pluralize';
import type { MistakesVerdicts } from '../../../questions/mistakeVerdicts';
import { windowLabel } from '../../../questions/reviewWindows';
import { daysSince, rowQuestion } from './reviewRows';
import { featherIcon, Sparkles } from '../../../ui/icons';
import type { ReviewRow } from './ReviewChapterCard';
import type { ReviewWords } from './reviewWords';

export const POWER_CHECK_WORDS: ReviewWords = {
  deck: 'Power Check',
  deckId: 'power-check',
  deckTopic: 'Power Check',
  results: 'Check results',
  allDone: 'All confirmed!',
  noneLeft: 'Nothing fading right now. 🎉',
  someLeft: (total) => `${pluralize(total, 'more question')} still fading.`,
  nothingThere: 'Still fresh',
  nothingIn: (chapter) =>
    `Nothing in ${chapter} is fading right now — check back when it's been a while.`,
  failed: "Couldn't load your power check pool",
  startAll: (count) => `Power-check ${pluralize(count, 'question')} now`,
  inTotal: (total) => `${total} fading in total — next batch loads after this one`,
  startChapter: 'Check',
  chapterTitle: (key) => key.toUpperCase(),
  rule: 'Correct → back to fresh · Wrong → scheduled in Mistakes for tomorrow',
};

function lastSeen(lastAttemptedAt: string, now: number): string {
  const days = daysSince(lastAttemptedAt, now);
  if (days === null) return '';
  return days > 0 ? `last seen ${pluralize(days, 'day')} ago` : 'last seen today';
}

export const powerCheckRow = ({ question, power }: PowerCheckItem, now: number): ReviewRow => ({
  id: question._id,
  badge: power.mastered ? '🏆' : `✓${power.correctCount || 0}`,
  question: rowQuestion(question),
  notes: [{ text: lastSeen(power.lastAttemptedAt, now) }],
});

/** Sums up a session. */
export function tallyPowerCheck(items: PowerCheckItem[], verdicts: MistakesVerdicts): string[] {
  const answers = items.map(({ question }) => verdicts[question._id]);
  const slipped = answers.filter((isKnown) => isKnown === false).length;
  const confirmed = answers.filter(Boolean).length;
  return [
    confirmed > 0 && `💪 ${confirmed} still strong`,
    slipped > 0 && `🔁 ${slipped} slipped — moved to Mistakes for tomorrow`,
  ].filter((line) => line !== false);
}

const ShieldIcon = featherIcon('shield');

/** Shown if no question is fading. */
export const nothingFading = (strong: number, days: number) =>
  strong > 0
    ? {
        icon: ShieldIcon,
        title: `All ${strong} confirmed strong!`,
        message: `Every question you know was seen ${days ? `within the last ${windowLabel(days)}` : 'today'}. Check back later — knowledge fades quietly.`,
      }
    : {
        icon: Sparkles,
        title: 'Nothing to power-check yet',
        message:
          "Solve quizzes — questions you answer correctly build your pool here, and we'll re-test them before they fade.",
      };
