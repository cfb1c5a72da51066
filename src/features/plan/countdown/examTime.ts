import type { ExamCountdown } from '../../../api/shapes/organisers';
import { DAY_MS, daysLater, daysUntil } from '../../../core/dates';
import { recordsOf } from '../../../core/fields';
import { splitDuration } from '../../../core/useServerCountdown';

const CLOSE_DAYS = 7;

/** A countdown with an invalid date counts as past, where it can be deleted. */
export const isUpcoming = ({ examDateTime }: ExamCountdown, now: number): boolean =>
  Date.parse(examDateTime) > now;

/**
 * The next exam and the calendar days until then, 0 being today. With no exam ahead, the last one of
 * today, marked as over.
 */
export function nextExam(countdowns: ExamCountdown[] | undefined, now: number) {
  const exams = recordsOf(countdowns)
    .map((exam) => ({
      name: exam.name,
      days: daysUntil(exam.examDateTime, now),
      isOver: !isUpcoming(exam, now),
      at: Date.parse(exam.examDateTime),
    }))
    .filter(({ days }) => days >= 0)
    .sort((a, b) => a.at - b.at);
  const next = exams.find(({ isOver }) => !isOver) ?? exams.at(-1);
  return next ? { name: next.name, days: next.days, isOver: next.isOver } : null;
}

/** The time until the exam, in whole days, hours, minutes and seconds. */
export function timeLeft({ examDateTime }: ExamCountdown, now: number) {
  const { days, hours, minutes, seconds } = splitDuration(Date.parse(examDateTime) - now);
  return { Days: days, Hours: hours, Mins: minutes, Secs: seconds };
}

export const isClose = ({ examDateTime }: ExamCountdown, now: number): boolean =>
  Date.parse(examDateTime) - now < CLOSE_DAYS * DAY_MS;

/** The default for a new countdown: in a week, at nine in the morning. */
export function firstExamDate(now: number): Date {
  const date = daysLater(now, CLOSE_DAYS);
  date.setHours(9, 0, 0, 0);
  return date;
}
