import type { SampleQuestion } from '../content/format';
import type { Random } from '../random';

/** A question for content that only has to be there in great numbers. */
function sum(section: string, number: number, random: Random): SampleQuestion {
  const [a, b] = [100 + Math.floor(random() * 900), 100 + Math.floor(random() * 900)];
  const answers = [a + b, a + b + 10, a + b - 10, a + b + 100];
  const first = Math.floor(random() * answers.length);
  return {
    question: `${section}, question ${number}: what is ${a} + ${b}?`,
    options: [...answers.slice(first), ...answers.slice(0, first)].map(String),
    answer: String(a + b),
    explanation: `${a} + ${b} = ${a + b}.`,
    difficulty: (['EASY', 'MEDIUM', 'HARD'] as const)[number % 3]!,
    type: 'NUMERICAL',
  };
}

/** So many of them for one subtopic. */
export const sums = (section: string, count: number, random: Random): SampleQuestion[] =>
  Array.from({ length: count }, (_, index) => sum(section, index + 1, random));
