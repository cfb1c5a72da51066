import type { ExamCountdown } from '../../../api/shapes/organisers';
import { daysBetween, localDateKey } from '../../../core/dates';
import { recordsOf } from '../../../core/fields';

/** The next exam and in how many days it is, by the calendar: 0 is today. */
export function nextExam(countdowns: ExamCountdown[] | undefined, today: string) {
  const ahead = recordsOf(countdowns)
    .map(({ name, examDateTime }) => {
      const days = daysBetween(today, localDateKey(new Date(examDateTime)));
      return { name, days };
    })
    .filter(({ days }) => days >= 0);
  return ahead.reduce<(typeof ahead)[number] | null>(
    (nearest, exam) => (nearest && nearest.days <= exam.days ? nearest : exam),
    null,
  );
}
