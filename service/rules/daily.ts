import type { Bank, BankQuestion } from '../bank';
import { DAY_MS } from '../days';
import { countRight } from '../figures';
import { seeded, shuffled } from '../random';
import type { Answer } from './answers';

/** Midnight in India of the day of the first daily quiz. */
const FIRST_WINDOW = Date.parse('2026-01-01T00:00+05:30');

export const QUESTIONS_A_DAY = 20;

export const windowAt = (now: number) => Math.floor((now - FIRST_WINDOW) / DAY_MS);

export const startOfWindow = (periodIndex: number) => FIRST_WINDOW + periodIndex * DAY_MS;

/** The questions of all subjects, or of the one that `filter` names. */
const poolOf = ({ units }: Bank, filter: string) =>
  units
    .filter(({ scope, place }) => scope === 'subject' && (!filter || place.mainTopic === filter))
    .flatMap(({ questions }) => questions);

export const dailySize = (bank: Bank, filter: string) =>
  Math.min(QUESTIONS_A_DAY, poolOf(bank, filter).length);

/** A window's set is the same for everybody; each subject has one of its own. */
export function dailyQuestions(
  bank: Bank,
  dataName: string,
  periodIndex: number,
  filter: string,
): BankQuestion[] {
  const random = seeded(`${dataName}:${periodIndex}:${filter}`);
  return shuffled(poolOf(bank, filter), random).slice(0, QUESTIONS_A_DAY);
}

interface DailyPractice {
  periodIndex: number;
  filter: string;
  /** By question: who was wrong may try again, and the quiz counts what came of it. */
  last: Map<string, Answer>;
}

/** What was answered in daily quizzes, in the order in which they were begun. */
export function dailyPractice(answers: Answer[]): DailyPractice[] {
  const practised = new Map<string, DailyPractice>();
  for (const answer of answers) {
    if (!answer.daily) continue;
    const { periodIndex, filter } = answer.daily;
    const key = `${periodIndex}:${filter}`;
    const practice = practised.get(key) ?? { periodIndex, filter, last: new Map() };
    practised.set(key, practice);
    practice.last.set(answer.questionId, answer);
  }
  return [...practised.values()];
}

export const rightIn = ({ last }: DailyPractice) => countRight([...last.values()]);
