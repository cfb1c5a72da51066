import { listOf } from '../../../core/fields';

/** The sizes for a short question. All sizes here are pixels of the image. */
const QUIZ_SHARE_BASE = {
  question: 44,
  option: 38,
  letterBox: 56,
  letter: 30,
  optionGap: 18,
  optionPadY: 16,
  optionPadX: 20,
  explainTitle: 30,
  explainBody: 34,
  explainGap: 22,
  check: 40,
};

export type QuizShareSizes = typeof QUIZ_SHARE_BASE;

interface CardTexts {
  question?: string | null;
  options?: string[] | null;
  explanation?: string | null;
}

/** Added to each option's length, for its letter and padding. */
const OPTION_WEIGHT = 24;

const SCALES = [
  [320, 1],
  [520, 0.88],
  [780, 0.76],
  [1100, 0.66],
  [1500, 0.6],
  [Infinity, 0.55],
] as const;

const quizShareContentWeight = ({ question, options, explanation }: CardTexts): number =>
  (question ?? '').length +
  listOf(options).reduce((sum, option) => sum + option.length + OPTION_WEIGHT, 0) +
  (explanation ?? '').length;

const quizShareScale = (weight: number): number =>
  SCALES.find(([heaviest]) => weight <= heaviest)?.[1] as number;

/** The longer the texts, the smaller the sizes. */
export function computeQuizShareTypography(texts: CardTexts = {}) {
  const scale = quizShareScale(quizShareContentWeight(texts));
  const sizes = Object.fromEntries(
    Object.entries(QUIZ_SHARE_BASE).map(([name, size]) => [name, Math.round(size * scale)]),
  ) as QuizShareSizes;
  return { scale, ...sizes };
}

/** A table of pairs takes more room with every row. */
const pairsScale = (rows: number): number =>
  rows > 5 ? 0.72 : rows === 5 ? 0.82 : rows === 4 ? 0.92 : 1;

/** With a table, the text sizes depend on its number of rows; the paddings don't. */
export function pairsShareSizes(sizes: QuizShareSizes, rows: number): QuizShareSizes {
  const scale = pairsScale(rows);
  return {
    ...sizes,
    question: 48 * scale,
    option: 32 * scale,
    letterBox: 56 * scale,
    letter: 30 * scale,
    explainTitle: 32 * scale,
    explainBody: 30 * scale,
    check: 40 * scale,
  };
}
