import { z } from 'zod';
import { text } from '../../src/api/shapes/common';
import { questionStatus } from '../../src/api/shapes/profile';
import { pyqFilter } from '../../src/api/shapes/questions';
import type { Bank, BankQuestion } from '../bank';
import { DAY_MS, HOUR_MS } from '../days';
import { commaList } from '../input';
import { allows } from '../items';
import { isFrom } from '../questions';
import { shuffled } from '../random';
import type { ExamRecords } from '../state';
import { statusOf, type QuestionRecord } from './answers';

/** A question needs some rest before it counts as weak: right after a mistake it is only fresh. */
const REST_MS = 12 * HOUR_MS;

const amount = z.coerce.number().nonnegative().default(0);

export const questionFilters = z.object({
  filterMainTopic: text.optional(),
  filterMainTopics: commaList,
  filterTopic: text.optional(),
  notPracticedDays: amount,
  minTimeSpentSec: amount,
  minAttempts: amount,
  maxAttempts: amount,
  difficulties: commaList,
  questionFormats: commaList,
  pyq: pyqFilter.optional(),
});
export const randomAsked = questionFilters.extend({
  questionType: questionStatus,
  limit: z.coerce.number().int().positive().default(50),
  excludeIds: z.array(text).default([]),
  dataName: text.optional(),
});

type QuestionFilters = z.output<typeof questionFilters>;
type QuestionStatus = z.infer<typeof questionStatus>;

interface Pool {
  bank: Bank;
  records: ExamRecords;
  now: number;
}

export function questionsOf(
  { bank, records, now }: Pool,
  status: QuestionStatus,
  filters: QuestionFilters,
): BankQuestion[] {
  const matches = [...bank.questionById.values()].filter((entry) => {
    const record = records.questions[entry.question._id];
    if (!hasStatus(status, record, now) || !isAsked(entry, filters)) return false;
    // These speak of earlier practice, which an unsolved question has none of.
    return !record || wasPractised(record, filters, now);
  });
  if (status !== 'weak') return shuffled(matches);
  const recordOf = (entry: BankQuestion) => records.questions[entry.question._id]!;
  return matches.sort((a, b) => compareWeak(recordOf(a), recordOf(b)));
}

export const graduatedThisWeek = ({ records, now }: Pool) =>
  Object.values(records.questions).filter(
    ({ masteredAt }) => masteredAt && masteredAt > now - 7 * DAY_MS,
  ).length;

function hasStatus(status: QuestionStatus, record: QuestionRecord | undefined, now: number) {
  if (status === 'weak') return record?.review !== undefined && record.last.at < now - REST_MS;
  return statusOf(record) === (status === 'undone' ? 'unsolved' : status);
}

function isAsked({ question, unit }: BankQuestion, filters: QuestionFilters): boolean {
  const { mainTopic, topic } = unit.place;
  return (
    (!filters.filterMainTopic || mainTopic === filters.filterMainTopic) &&
    (!filters.filterTopic || topic === filters.filterTopic) &&
    allows(filters.filterMainTopics, mainTopic) &&
    allows(filters.difficulties, question.difficulty) &&
    allows(filters.questionFormats, question.type) &&
    isFrom(filters.pyq, question)
  );
}

const wasPractised = ({ last, answers }: QuestionRecord, filters: QuestionFilters, now: number) =>
  last.at <= now - filters.notPracticedDays * DAY_MS &&
  last.timeSpentMs >= filters.minTimeSpentSec * 1000 &&
  answers >= filters.minAttempts &&
  (!filters.maxAttempts || answers <= filters.maxAttempts);

/** Most mistakes, then the slowest last answer, then the one longest unseen. */
const compareWeak = (a: QuestionRecord, b: QuestionRecord) =>
  b.wrong - a.wrong || b.last.timeSpentMs - a.last.timeSpentMs || a.last.at - b.last.at;
