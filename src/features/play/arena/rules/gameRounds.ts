/*
 * Walks through the questions in order and hands each to the builder of the chosen game. A builder
 * parses the text and the right option, tests all its conditions together and returns either a
 * complete round or null, which `buildRounds` skips. The keys of lines and answers are brought to
 * Latin digits first, so that they can be compared. Randomness comes in through one `random`
 * argument, which makes a play repeatable, and `describeAnswer` turns a finished round back into
 * words.
 */
import type { Question } from '../../../../api/shapes/questions';
import { shuffleArray } from '../../../../core/shuffleArray';
import { parseMatchingQuestion, type MatchingItem } from '../../../../questions/matching';
import { askedStatements, asksForWrong } from './askedStatements';
import { areListed, hasWholeLines } from './listedLines';
import { namedStatements, namesKeysOnly } from './namedStatements';
import type { GameKind, QuestionGame } from './questionGames';
import type { Random } from './runProgress';
import {
  normalizeAnswerText,
  normalizeKey,
  parseKeysFromOption,
  parseLabelledLines,
  parsePairsFromOption,
  parseStem,
  unlabelledLines,
  withLatinDigits,
  type KeyPairs,
  type LabelledLine,
  type Polarity,
} from './questionStructure';
import { answerCheck, canBeRecalled, isAboutOptions } from './typedAnswers';

// Turns exam questions into rounds of the quick games. A question that lacks what a game needs, or
// could be misread, gives no round: a wrong verdict would teach a wrong fact.

interface RoundKinds {
  /**
   * `optionIndex` is the place among the question's own options, taken before blanks are dropped
   * and the rest is shuffled.
   */
  intruder: {
    /** In random order. */
    choices: { text: string; correct: boolean; optionIndex: number }[];
  };
  timeline: {
    /** Never in the question's order. */
    tiles: LabelledLine[];
    /**
     * The keys of all tiles, each once: the answer "2, 3, 1" gives 2, 3, 1.
     */
    correctOrder: string[];
  };
  pairup: {
    headerA: string;
    headerB: string;
    left: LabelledLine[];
    /** In random order; may have more rows than `left`. */
    right: LabelledLine[];
    /**
     * Leads from each key on the left to its own key on the right. Rows on the right that no pair
     * names are decoys.
     */
    correctPairs: KeyPairs;
  };
  truefalse: {
    polarity: Polarity;
    /**
     * `isTrue` is about the statement itself, whichever kind the question asks for.
     */
    cards: (LabelledLine & { isTrue: boolean })[];
  };
  typeit: {
    answer: string;
    /** In random order. */
    options: string[];
    check: (typed: string) => boolean;
  };
}

type RoundOf<Kind extends GameKind> = {
  kind: Kind;
  /** The original question, with its place in the syllabus. */
  question: Question;
  /** The part of its text that is shown above the board. */
  stem: string;
} & RoundKinds[Kind];

/**
 * A union with one member for each kind, so a test of `kind` also tells the compiler which other
 * fields exist.
 */
export type GameRound = { [Kind in GameKind]: RoundOf<Kind> }[GameKind];
export type RoundOfKind<Kind extends GameKind> = Extract<GameRound, { kind: Kind }>;

type Builder<Kind extends GameKind> = (
  question: Question,
  random: Random,
) => RoundOfKind<Kind> | null;

/**
 * Blank options stay in the list here, since dropping them would shift the others away from
 * `answerIndex`.
 */
const optionsOf = ({ options = [] }: Question) => options.map((text) => text.trim());
/**
 * Empty if the index is missing or outside the options; the builders then find no answer to work
 * with.
 */
const answerOf = (question: Question) => optionsOf(question)[Number(question.answerIndex)] ?? '';
const areDistinct = (keys: string[]) => new Set(keys).size === keys.length;
const keysOf = (lines: LabelledLine[]) => lines.map(({ key }) => key);
/** The labelled lines, their keys in Latin digits: "१" becomes "1", as in the options. */
const linesOf = ({ question }: Question): LabelledLine[] =>
  parseLabelledLines(question).map(({ key, text }) => ({ key: withLatinDigits(key), text }));
/** Of two equal texts, both would be right, but only one would be accepted. */
const haveDistinctTexts = (entries: { text: string }[]) =>
  areDistinct(entries.map(({ text }) => normalizeAnswerText(text)));
/** All lines outside the lists: the actual question needn't be the first line. */
const stemOf = ({ question }: Question) =>
  unlabelledLines(question).join(' ') || parseStem(question);

const buildIntruderRound: Builder<'intruder'> = (question, random) => {
  const answerIndex = Number(question.answerIndex);
  const all = optionsOf(question).map((text, optionIndex) => ({
    text,
    correct: optionIndex === answerIndex,
    optionIndex,
  }));
  // Blanks go only after `correct` and `optionIndex` have been set. If the right option is itself
  // blank, no correct choice is left and the round is refused.
  const choices = shuffleArray(all, random).filter(({ text }) => text);
  const fits =
    choices.length >= 3 &&
    choices.some(({ correct }) => correct) &&
    haveDistinctTexts(choices) &&
    !isAboutOptions(answerOf(question));
  if (!fits) return null;
  return { kind: 'intruder', question, stem: question.question?.trim() ?? '', choices };
};

const SHUFFLES = 8;

/** Shuffles into another order than the given one. */
function shuffleDisplaced<Entry>(list: Entry[], random: Random): Entry[] {
  // Three entries have six orders, so a fair shuffle returns the given one once in six times, and
  // eight times in a row about once in 1.7 million. The limit keeps a constant `random` from
  // looping forever.
  for (let tries = 0; tries < SHUFFLES; tries++) {
    const shuffled = shuffleArray(list, random);
    if (shuffled.some((entry, at) => entry !== list[at])) return shuffled;
  }
  // Moves the first entry to the end: 1, 2, 3 becomes 2, 3, 1. This differs from the given order
  // for any two or more different entries.
  return [...list.slice(1), ...list.slice(0, 1)];
}

const buildTimelineRound: Builder<'timeline'> = (question, random) => {
  const lines = linesOf(question);
  const keys = keysOf(lines);
  const answer = withLatinDigits(answerOf(question));
  const correctOrder = parseKeysFromOption(answer);
  const stem = stemOf(question);
  // Equal length, no repeats and only known keys together make the answer a full reordering of the
  // lines: "2, 3", "2, 3, 3" and "2, 3, 4" each fail one of these. `namesKeysOnly` refuses answers
  // with further words, such as "2 after 3 after 1".
  const fits =
    lines.length >= 3 &&
    correctOrder.length === lines.length &&
    areListed(lines) &&
    areDistinct(correctOrder) &&
    correctOrder.every((key) => keys.includes(key)) &&
    namesKeysOnly(answer, keys) &&
    haveDistinctTexts(lines) &&
    hasWholeLines(question.question ?? '') &&
    !asksForWrong(stem);
  if (!fits) return null;
  const tiles = shuffleDisplaced(lines, random);
  return { kind: 'timeline', question, stem, tiles, correctOrder };
};

const rowsOf = (column: MatchingItem[]): LabelledLine[] =>
  column.map(({ key, value }) => ({ key: withLatinDigits(normalizeKey(key)), text: value }));

const buildPairUpRound: Builder<'pairup'> = (question, random) => {
  const columns = parseMatchingQuestion(question);
  // Arrows become hyphens, so "A → ii" is read like "A-ii".
  const answer = withLatinDigits(answerOf(question)).replaceAll('→', '-');
  const correctPairs = parsePairsFromOption(answer);
  if (!columns || !correctPairs) return null;
  const [left, right] = [rowsOf(columns.columnA), rowsOf(columns.columnB)];
  const partners = [...correctPairs.values()];
  // As the keys on the left are distinct and as many as the pairs, and each has a partner on the
  // right, no pair can name an unknown row. The right column may be longer, but no partner may
  // serve twice.
  const fits =
    left.length >= 3 &&
    right.length >= 3 &&
    areDistinct(keysOf(left)) &&
    correctPairs.size === left.length &&
    left.every(({ key }) => keysOf(right).includes(correctPairs.get(key) ?? '')) &&
    areDistinct(partners) &&
    namesKeysOnly(answer, keysOf([...left, ...right])) &&
    haveDistinctTexts(left) &&
    haveDistinctTexts(right) &&
    !asksForWrong(stemOf(question));
  if (!fits) return null;
  return {
    kind: 'pairup',
    question,
    stem: columns.stem || parseStem(question.question),
    headerA: columns.headerA,
    headerB: columns.headerB,
    left,
    right: shuffleArray(right, random),
    correctPairs,
  };
};

const buildTrueFalseRound: Builder<'truefalse'> = (question, random) => {
  const lines = linesOf(question);
  const keys = keysOf(lines);
  const stem = stemOf(question);
  const polarity = askedStatements(stem);
  // A question mark within a statement shows that the actual question has run into it, as in "2.
  // Two Which is it?".
  const isPlain =
    lines.length >= 2 &&
    areListed(lines) &&
    hasWholeLines(question.question ?? '') &&
    !lines.some(({ text }) => text.includes('?'));
  if (!polarity || !isPlain) return null;
  const namedIn = (option: string) => namedStatements(option, keys, polarity);
  const named = namedIn(answerOf(question));
  // If "Only 3" isn't among the options, "None of the above" may mean it.
  const offersEach = () =>
    keys.every((key) => optionsOf(question).some((option) => namedIn(option)?.join() === key));
  // Null means that the option can't be read, while an empty list means that it names no
  // statement. The latter is accepted only if every statement could have been picked alone.
  if (!named || (!named.length && !offersEach())) return null;
  // If the incorrect ones are asked for and "1 and 3" is the answer, statement 2 isn't named, and
  // false === false makes it true.
  const cards = lines.map((line) => ({
    ...line,
    isTrue: named.includes(line.key) === (polarity === 'correct'),
  }));
  return { kind: 'truefalse', question, stem, polarity, cards: shuffleArray(cards, random) };
};

const MAX_TYPED = 40;

const buildTypeItRound: Builder<'typeit'> = (question, random) => {
  const answer = answerOf(question);
  const options = optionsOf(question).filter(Boolean);
  const stem = question.question?.trim() ?? '';
  const check = answerCheck(answer, options);
  // Spreading counts code points, so a vowel sign in Devanagari counts as a sign of its own. Blank
  // options don't count towards the two that are needed.
  const fits =
    check && [...answer].length <= MAX_TYPED && options.length >= 2 && canBeRecalled(stem, answer);
  if (!fits) return null;
  return { kind: 'typeit', question, stem, answer, options: shuffleArray(options, random), check };
};

/**
 * The mapped type demands a builder for each kind, so a new game can't be added without one.
 */
const builders: { [Kind in GameKind]: Builder<Kind> } = {
  intruder: buildIntruderRound,
  timeline: buildTimelineRound,
  pairup: buildPairUpRound,
  truefalse: buildTrueFalseRound,
  typeit: buildTypeItRound,
};

/** Builds the rounds of one play, in the order of the questions; fewer if too few questions fit. */
export function buildRounds(
  game: QuestionGame,
  questions: Question[],
  random: Random = Math.random,
): GameRound[] {
  const rounds: GameRound[] = [];
  for (const question of questions) {
    // Tested before building, so no question is parsed once the play is full.
    if (rounds.length === game.rounds) break;
    const round = builders[game.id](question, random);
    if (round) rounds.push(round);
  }
  return rounds;
}

/**
 * Falls back to the key itself if no line has it.
 */
const textAt = (lines: LabelledLine[], wanted: string) =>
  lines.find(({ key }) => key === wanted)?.text ?? wanted;

/** The right answer of a round in words. */
export function describeAnswer(round: GameRound): string {
  switch (round.kind) {
    case 'intruder':
      return round.choices.find(({ correct }) => correct)?.text ?? '';
    case 'timeline':
      return round.correctOrder.map((key) => textAt(round.tiles, key)).join(' → ');
    case 'pairup':
      // Pairs come in the order in which they are stored: A-ii, B-iii, C-i gives "X → Q, Y → R, Z
      // → P".
      return [...round.correctPairs]
        .map(([left, right]) => `${textAt(round.left, left)} → ${textAt(round.right, right)}`)
        .join(', ');
    case 'truefalse':
      return round.cards.map(({ text, isTrue }) => `${text} — ${isTrue}`).join('; ');
    case 'typeit':
      return round.answer;
  }
}
