import type { QuizAnswers } from '../../api/shapes/quiz';
import { pluralize } from '../../core/pluralize';
import { twoDigits } from '../../core/duration';
import type { splitDuration } from '../../core/useServerCountdown';
import { momentText } from './momentText';

export type DailyStatus = NonNullable<QuizAnswers['getDailyQuizStatus']['data']>;

/** Such as "1d 01:01:01"; without days if none are left. */
export function countdownText(left: ReturnType<typeof splitDuration>): string {
  const clock = [left.hours, left.minutes, left.seconds].map(twoDigits).join(':');
  return left.days ? `${left.days}d ${clock}` : clock;
}

/** Whether the current window has a quiz for the signed-in user. */
export const canStart = ({ enabled, configured }: DailyStatus): boolean =>
  enabled === true && configured === true;

/** The quiz in one line. `subject` is the chosen one; empty for all. */
export function quizSummary(status: DailyStatus, subject: string): string {
  const { questionCount = 20, durationMinutes = 30, intervalMinutes, intervalHours = 24 } = status;
  const minutes = Number(intervalMinutes);
  return [
    `${questionCount} Ques`,
    `${durationMinutes} Mins`,
    subject ? `Subject: ${subject}` : 'Random from your exam DB',
    `New window every ${minutes > 0 ? pluralize(minutes, 'min') : `${intervalHours}h`}`,
  ].join(' • ');
}

interface Warning {
  text: string;
  /** Highlighted: the user can act on it, or should know. */
  isUrgent: boolean;
}

/** Why no quiz can be started, if there is a known reason. */
export function quizWarning(status: DailyStatus, isSignedIn: boolean): Warning | undefined {
  const { enabled, hasSelectedExamDb, hasQuestionPool } = status;
  if (!enabled) return { text: 'Daily quiz is turned off. Check back later.', isUrgent: true };
  if (!isSignedIn) return undefined;
  if (hasSelectedExamDb === false) {
    return {
      text: 'Choose an exam / question database in your profile so we can draw questions from it.',
      isUrgent: true,
    };
  }
  return hasSelectedExamDb && hasQuestionPool === false
    ? { text: 'This exam database has no questions yet.', isUrgent: false }
    : undefined;
}

/** Empty if the service hasn't given the start. */
export function startedText(periodStart: number | undefined): string {
  const start = momentText(periodStart ?? NaN);
  return start && `This window started ${start} (your local time).`;
}
