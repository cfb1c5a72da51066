import type { DailyProgressRow } from '../../src/api/shapes/profile';
import { percentOf } from '../../src/core/percent';
import type { Bank } from '../bank';
import { addDays, dayNumber, dayOf } from '../days';
import { countRight, meanOf } from '../figures';
import { groupBy } from '../../src/core/groupBy';
import type { ExamRecords } from '../state';
import type { Answer } from './answers';

/** One row for each of the last days in UTC, the oldest first. */
export function dailyProgress(records: ExamRecords, now: number, days: number): DailyProgressRow[] {
  const first = addDays(dayOf(now), 1 - days);
  const rows = Array.from({ length: days }, (_, index) => ({
    date: addDays(first, index),
    totalQuestions: 0,
    newQuestions: 0,
    totalCorrect: 0,
    totalWrong: 0,
    totalUnattempted: 0,
  }));
  const firstDay = dayNumber(now) + 1 - days;
  const rowAt = (at: number) => rows[dayNumber(at) - firstDay];

  for (const { at, isCorrect } of records.answers) {
    const row = rowAt(at);
    if (!row) continue;
    row.totalQuestions += 1;
    row[isCorrect ? 'totalCorrect' : 'totalWrong'] += 1;
  }
  for (const { firstAt } of Object.values(records.questions)) {
    const row = rowAt(firstAt);
    if (row) row.newQuestions += 1;
  }
  for (const { createdAt, unattemptedCount } of records.tests) {
    const row = rowAt(Date.parse(createdAt));
    if (row) row.totalUnattempted += unattemptedCount;
  }
  return rows;
}

/** How long answers take, the slowest subject first. A time-out says nothing about it. */
export function pacing(bank: Bank, { answers }: ExamRecords) {
  const timed = answers.filter(({ timeSpentMs, isTimedOut }) => timeSpentMs > 0 && !isTimedOut);
  if (!timed.length) return { topics: [] };
  const overall = paceOf(timed);
  const subjects = groupBy(
    timed,
    ({ questionId }) => bank.questionById.get(questionId)?.unit.place.mainTopic,
  );
  const topics = [...subjects].map(([mainTopic, own]) => {
    const pace = paceOf(own);
    return {
      mainTopic,
      ...pace,
      deltaMs: pace.avgMs - overall.avgMs,
      correctPct: percentOf(countRight(own), own.length),
    };
  });
  return { overall, topics: topics.sort((a, b) => b.avgMs - a.avgMs) };
}

const paceOf = (answers: Answer[]) => ({
  avgMs: meanOf(answers, ({ timeSpentMs }) => timeSpentMs),
  questions: answers.length,
});
