/*
 * Feeds small hand-written questions and the whole sample content through `playableQuestions` and
 * `buildRounds`, and compares the rounds with what a player should see. The tables cover one
 * reading of a question per row, where null means that the question must give no round. The later
 * tests run over real content and over faulty questions, to show that each game gets enough rounds
 * and that bad data is skipped without an exception.
 */
import { createBank } from '../../../../../service/bank';
import { library } from '../../../../../service/content/library';
import { arenaContent } from '../../../../../service/data/arena';
import type { Question } from '../../../../api/shapes/questions';
import { buildRounds, describeAnswer, type RoundOfKind } from './gameRounds';
import { playableQuestions } from './playableQuestions';
import { GAMES, getGame, type GameKind } from './questionGames';

let asked = 0;
/**
 * The right answer comes first, so `answerIndex` is 0 in every question made here. The counter
 * gives each question its own id, and "Only 9" stands in as a second option where a case needs no
 * particular one.
 */
const ask = (question: string, answer: string, ...others: string[]): Question => ({
  _id: `q${asked++}`,
  question,
  options: [answer, ...(others.length ? others : ['Only 9'])],
  answerIndex: 0,
});

/**
 * Only the first round counts, as there is one question. Null covers both a question dropped by
 * `playableQuestions` and one that its builder refuses.
 */
const roundOf = <Kind extends GameKind>(kind: Kind, question: Question) =>
  (buildRounds(getGame(kind)!, playableQuestions([question]))[0] ??
    null) as RoundOfKind<Kind> | null;

/** The keys of the statements that the cards call true. */
const trueOnes = (question: Question) =>
  roundOf('truefalse', question)
    ?.cards.flatMap(({ key, isTrue }) => (isTrue ? key : []))
    .sort()
    .join('') ?? null;

const CORRECT = 'Which of these statements are correct?';
const INCORRECT = 'Which of these statements are incorrect?';
const TWO = '\n1. One\n2. Two';
const THREE = `${TWO}\n3. Three`;
/**
 * Offers "Only 1" and "Only 2", so with two statements an answer of "Neither" can't hide a single
 * correct one. With three statements "Only 3" is lacking, and "None of the above" becomes
 * ambiguous.
 */
const FOR_TWO = ['Only 1', 'Only 2', 'Both 1 and 2'];

// An empty string is a round whose cards are all false, unlike null, which is no round. For the
// incorrect statements with the answer "1 and 3", those two are false, which leaves 2 as the true
// one.
test.each([
  ['the others are false', ask(CORRECT + THREE, '1 and 3'), '13'],
  ['the others are true', ask(INCORRECT + THREE, '1 and 3'), '2'],
  ['neither', ask(CORRECT + TWO, 'Neither 1 nor 2', ...FOR_TWO), ''],
  ['neither is incorrect', ask(INCORRECT + TWO, 'Neither 1 nor 2', ...FOR_TWO), '12'],
  ['none', ask(CORRECT + TWO, 'None of the above', ...FOR_TWO), ''],
  ['all are incorrect', ask(INCORRECT + THREE, 'All of the above', 'Only 1'), ''],
  ['breaks that arrive as two signs', ask('कोणते विधान योग्य?\\n1. एक\\n2. दोन', 'फक्त 2'), '2'],
  // No round:
  ['perhaps the third alone', ask(CORRECT + THREE, 'None of the above', ...FOR_TWO), null],
  ['an exception', ask(CORRECT + THREE, 'All except 2'), null],
  ['a negation', ask(`Which of these are not true?${TWO}`, 'Only 1'), null],
  ['a statement within another', ask(`${CORRECT}\n1. One 2. Two\n3. Three`, 'Only 1'), null],
  [
    'the question within a statement',
    ask(`Choose the correct option.${TWO} Which is it?`, '1'),
    null,
  ],
  ['one statement', ask(`${CORRECT}\n1. One`, 'Only 1'), null],
])('True or False: %s', (_, question, expected) => expect(trueOnes(question)).toBe(expected));

const ORDER = 'Arrange these events in order:';
/**
 * Each item's text is its index in the whole array, headings included. With three items on each
 * side, A to C get 2 to 4 and the right list gets 6 to 8, so A-2 reads "2 → 7". Entries longer
 * than three signs are headings and stay as they are.
 */
const inLists = (left: string, right: string) =>
  ['Match the lists:', 'List I', ...left.split(' '), 'List II', ...right.split(' ')]
    .map((key, at) => (key.length > 3 ? key : `${key}. ${at}`))
    .join('\n');
/**
 * Ends in an open third row, which each case completes: R makes three different partners, Q
 * repeats the second one and must give no round.
 */
const LISTS = 'Match the lists:\nList I\nA. X\nB. Y\nC. Z\nList II\ni. P\nii. Q\niii. ';

// The last column is the text from `describeAnswer`, or null for no round. Most refused rows
// differ from an accepted one in a single point, such as "one" beside "One", which count as equal
// events, or 41 signs instead of 40.
test.each<[GameKind, string, Question, string | null]>([
  ['timeline', 'in order', ask(ORDER + THREE, '2, 3, 1'), 'Two → Three → One'],
  ['timeline', 'one is missing', ask(ORDER + THREE, '2, 3'), null],
  ['timeline', 'one twice', ask(ORDER + THREE, '2, 3, 3'), null],
  ['timeline', 'one that is not there', ask(ORDER + THREE, '2, 3, 4'), null],
  ['timeline', 'equal events', ask(`${ORDER}${TWO}\n3. one`, '2, 3, 1'), null],
  ['timeline', 'more than keys', ask(ORDER + THREE, '2 after 3 after 1'), null],
  ['timeline', 'other digits', ask(`${ORDER}\n१. एक\n२. दोन\n३. तीन`, '2-3-1'), 'दोन → तीन → एक'],
  ['timeline', 'the wrong order', ask(`Which order is incorrect?${THREE}`, '2, 3, 1'), null],
  ['pairup', 'in pairs', ask(`${LISTS}R`, 'A-ii, B-iii, C-i'), 'X → Q, Y → R, Z → P'],
  [
    'pairup',
    'arrows',
    ask(`${LISTS}R`, '(A) → (ii), (B) → (iii), (C) → (i)'),
    'X → Q, Y → R, Z → P',
  ],
  [
    'pairup',
    'letters and figures',
    ask(inLists('A B C', '1 2 3'), 'A-2, B-3, C-1'),
    '2 → 7, 3 → 8, 4 → 6',
  ],
  ['pairup', 'अ and १', ask(inLists('अ ब क', '१ २ ३'), 'अ-2, ब-3, क-1'), '2 → 7, 3 → 8, 4 → 6'],
  [
    'pairup',
    'the options repeated below the lists',
    ask(
      'Match:\nA. X  1. P\nB. Y  2. Q\nC. Z  3. R\n1. A-2, B-3, C-1\n2. A-1, B-2, C-3\n3. A-3, B-1, C-2',
      'A-2, B-3, C-1',
    ),
    'X → Q, Y → R, Z → P',
  ],
  ['pairup', 'a row without a pair', ask(inLists('A B C D', '1 2 3'), 'A-2, B-3, C-1'), null],
  ['pairup', 'an exception', ask(`${LISTS}R`, 'A-ii, B-iii, but not C-i'), null],
  ['pairup', 'one is alone', ask(`${LISTS}R`, 'A-ii, B-iii'), null],
  ['pairup', 'two share a partner', ask(`${LISTS}R`, 'A-ii, B-iii, C-ii'), null],
  ['pairup', 'equal partners', ask(`${LISTS}Q`, 'A-ii, B-iii, C-i'), null],
  ['intruder', 'a blank option', ask('Odd one?', 'D', 'A', 'B', ' '), 'D'],
  ['intruder', 'two blank options', ask('Odd one?', 'D', 'A', ' ', ''), null],
  ['intruder', 'equal options', ask('Odd one?', 'D', 'A', 'B', 'd.'), null],
  ['intruder', 'no option of its own', ask('Odd one?', 'None of these', 'A', 'B', 'C'), null],
  ['typeit', 'forty signs', ask('It is ____.', 'क'.repeat(40), 'A'), 'क'.repeat(40)],
  ['typeit', 'too long to type', ask('It is ____.', 'क'.repeat(41), 'A'), null],
  ['typeit', 'nothing to pick', ask('It is ____.', 'A', ' '), null],
])('%s: %s', (kind, _, question, answer) => {
  const round = roundOf(kind, question);
  // A null round passes through `&&` unchanged, so one assertion serves both outcomes.
  expect(round && describeAnswer(round)).toBe(answer);
});

test.each([
  'List in the order of their reigns:',
  'List a few kings in order:',
  'सूची बनाइए, सबसे पुराना पहले:',
])('a timeline shows its instruction, "%s"', (instruction) => {
  // The instruction and the closing request both lie outside the numbered lines. The stem must
  // keep the first even though it begins with a word for "list", as column headings do.
  const question = ask(`${instruction}${THREE}\nChoose the correct order:`, '2, 3, 1');
  expect(roundOf('timeline', question)?.stem).toContain(instruction);
});

test('the line that asks is shown, wherever it stands', () => {
  const last = 'Arrange them, the latest first.';
  expect(roundOf('timeline', ask(`Consider:${THREE}\n${last}`, '2, 3, 1'))?.stem).toContain(last);
  // This game has no lists to cut out, so its stem is the full text with the line break kept.
  const odd = 'Consider these rivers.\nWhich does not reach the sea?';
  expect(roundOf('intruder', ask(odd, 'D', 'A', 'B'))?.stem).toBe(odd);
});

/**
 * One array of questions for each set of content, so a game must find enough rounds in every set
 * by itself and not just in all of them together.
 */
const contents = [...library, ...arenaContent()].map((content) => {
  const questions = [...createBank(content).questionById.values()].map(({ question }) => question);
  return playableQuestions(questions);
});

test.each(GAMES)('$label has rounds enough in all sample content', (game) => {
  for (const questions of contents) {
    const fitting = questions.filter(({ type }) => type === game.format);
    // With Infinity the builder never stops early, so the checks below see every round that the
    // content can give, not just the first few.
    const rounds = buildRounds({ ...game, rounds: Infinity }, fitting);
    expect(rounds.length).toBeGreaterThanOrEqual(game.rounds);
    for (const round of rounds) {
      // The check must accept the answer and none of the other options, or a wrong option would
      // count when typed.
      if (round.kind === 'typeit')
        expect(round.options.filter(round.check)).toEqual([round.answer]);
      // The sorted keys stand for the order in the question; tiles shown like that would give away
      // a starting position.
      if (round.kind === 'timeline') {
        expect(round.tiles.map(({ key }) => key).join()).not.toBe(
          round.tiles
            .map(({ key }) => key)
            .sort()
            .join(),
        );
      }
    }
  }
});

test('thin and faulty banks give fewer rounds, and no failure', () => {
  // None of these may give a round. An index of 3 among three options or a missing index finds no
  // answer, and a blank answer is dropped with the other blank options.
  const faulty: Question[] = [
    { _id: 'no-options', question: CORRECT + TWO },
    { _id: 'blank', question: ' ', options: ['A', 'B', 'C'], answerIndex: 0 },
    { _id: 'no-text', options: ['A', 'B', 'C'], answerIndex: 0 },
    { _id: 'outside', question: 'Odd one?', options: ['A', 'B', 'C'], answerIndex: 3 },
    { _id: 'unanswered', question: 'Odd one?', options: ['A', 'B', 'C'] },
    { _id: 'blank-answer', question: 'Odd one?', options: ['A', 'B', ' '], answerIndex: 2 },
  ];
  for (const game of GAMES) {
    const fitting = contents[0]!.filter(({ type }) => type === game.format);
    for (const count of [0, 1, 5, 14]) {
      const bank = fitting.slice(0, count);
      // The bank goes in twice to prove that no question is asked twice. `buildRounds` doesn't
      // look for repeats itself, so they must be gone before it runs.
      const rounds = buildRounds(game, playableQuestions([...faulty, ...bank, ...bank]));
      const ids = rounds.map(({ question }) => question._id);
      expect(new Set(ids).size).toBe(ids.length);
      expect(ids.length).toBeLessThanOrEqual(Math.min(count, game.rounds));
      // One good question is enough for a round, and the faulty ones alone give none.
      expect(ids.length > 0).toBe(count > 0);
    }
  }
});
