import type { Question } from '../../../../api/shapes/questions';
import { displayText } from '../../../../core/displayText';
import { levelOf } from '../difficultyLevels';
import type { TestResultRow, TestSummary } from '../scoreTest';

const SLOWEST = 20;
const FLAGGED_CHARACTERS = 100;

export interface NumberedRow extends TestResultRow {
  /** The position in the deck, from 1. */
  number: number;
}

export const numberedRows = ({ results }: TestSummary): NumberedRow[] =>
  results.map((row, index) => ({ ...row, number: index + 1 }));

export type Status = 'correct' | 'wrong' | 'skipped';

export function statusOf({ isCorrect, isUnattempted }: TestResultRow): Status {
  if (isUnattempted) return 'skipped';
  return isCorrect ? 'correct' : 'wrong';
}

/** A wrongly answered question with its status after the test. The deck still has the one from before. */
export function missedQuestion({ question }: TestResultRow): Question {
  const { attemptCount = 0, wrongCount = 0 } = question._userStatus ?? {};
  return {
    ...question,
    _userStatus: {
      ...question._userStatus,
      isSolved: true,
      isCorrect: false,
      attemptCount: attemptCount + 1,
      wrongCount: wrongCount + 1,
    },
  };
}

/** What the rows are ordered by; nothing for the order of the deck. */
const sortValues = {
  default: undefined,
  correct: (row: TestResultRow) => Number(statusOf(row) === 'correct'),
  wrong: (row: TestResultRow) => Number(statusOf(row) === 'wrong'),
  unattempted: (row: TestResultRow) => Number(statusOf(row) === 'skipped'),
  time: (row: TestResultRow) => row.timeSpent,
};
export type SortKey = keyof typeof sortValues;

export interface ResultOrder {
  key: SortKey;
  isAscending: boolean;
}

/** Rows with equal values keep the order of the deck. */
export function sortRows<Row extends TestResultRow>(
  rows: Row[],
  { key, isAscending }: ResultOrder,
): Row[] {
  const valueOf = sortValues[key];
  if (!valueOf) return rows;
  const sign = isAscending ? 1 : -1;
  return [...rows].sort((a, b) => sign * (valueOf(a) - valueOf(b)));
}

/** Those that took the most time, the slowest first. */
export const slowestRows = (rows: NumberedRow[]): NumberedRow[] =>
  sortRows(rows, { key: 'time', isAscending: false })
    .filter(({ timeSpent }) => timeSpent > 0)
    .slice(0, SLOWEST);

export interface ResultGroup {
  label: string;
  correct: number;
  wrong: number;
  total: number;
  /** Of the answered questions, in whole percent. */
  accuracy: number;
}

export interface Breakdown {
  title: string;
  /** The weakest first. */
  groups: ResultGroup[];
  /** Groups without an answer, which are neither weak nor strong. */
  untouched: string[];
}

/** The results by topic if the deck has questions of several topics, else by difficulty. */
export function breakdown(rows: TestResultRow[]): Breakdown {
  const isMixed = rows.some(({ question }) => question._topic);
  const groups = new Map<string, ResultGroup>();
  for (const row of rows) {
    const { _topic, _mainTopic, difficulty } = row.question;
    const label = isMixed
      ? displayText(_topic || _mainTopic) || 'Other'
      : levelOf(difficulty)?.label;
    if (!label) continue;
    const group = groups.get(label) ?? { label, correct: 0, wrong: 0, total: 0, accuracy: 0 };
    const status = statusOf(row);
    group.total += 1;
    if (status !== 'skipped') group[status] += 1;
    groups.set(label, group);
  }
  const all = [...groups.values()];
  const answered = all.filter(({ correct, wrong }) => correct + wrong > 0);
  for (const group of answered) {
    group.accuracy = Math.round((100 * group.correct) / (group.correct + group.wrong));
  }
  return {
    title: isMixed ? 'Topic Breakdown' : 'Difficulty Breakdown',
    groups: answered.sort((a, b) => a.accuracy - b.accuracy),
    untouched: all.filter((group) => !answered.includes(group)).map(({ label }) => label),
  };
}

/** The beginning of a question, for a list. */
export function firstLine({ question }: TestResultRow): string {
  const [line = ''] = displayText(question.question).split('\n');
  const cut = line.slice(0, FLAGGED_CHARACTERS);
  return cut.length === FLAGGED_CHARACTERS ? `${cut}…` : cut;
}
