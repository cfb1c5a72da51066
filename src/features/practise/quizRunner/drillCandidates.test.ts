/*
 * Tests which questions qualify for a drill after the one shown. The table puts a single question
 * into the deck and expects it back or nothing; the last test mixes deck and service questions to
 * check how the two sources are merged.
 */
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { drillCandidates } from './drillCandidates';

const meta = { subTopicId: 'a'.repeat(24) } as QuizMeta;
/**
 * Drillable as it stands: answer 1 is the second of two options. Each case spoils or replaces just
 * what it is about, such as 2, which lies past the end.
 */
const question = (_id: string, more: Partial<Question> = {}): Question => ({
  _id,
  options: ['A', 'B'],
  answerIndex: 1,
  ...more,
});
const shown = question('shown');
const solved = (isCorrect: boolean) => ({
  _userStatus: { isSolved: true, isCorrect } as Question['_userStatus'],
});

// A question already answered right still counts when it comes from the deck; only those sent by
// the service are dropped for that.
test.each([
  { name: 'an open question', from: question('a'), found: true },
  { name: 'one right before, in the deck', from: question('a', solved(true)), found: true },
  { name: 'the question shown', from: shown, found: false },
  { name: 'one with a pick', from: question('picked'), found: false },
  { name: 'one without an id', from: question(''), found: false },
  {
    name: 'one of another subtopic',
    from: question('a', { _subTopicId: 'bbbbbbbbbbbbbbbbbbbbbbbb' }),
    found: false,
  },
  {
    name: 'one with the older form of options',
    from: question('a', { options: undefined, option1: 'A', option2: 'B' }),
    found: true,
  },
  { name: 'an answer beyond the options', from: question('a', { answerIndex: 2 }), found: false },
  {
    name: 'an answer given as text',
    from: question('a', { answerIndex: null, correctAnswer: 'B' }),
    found: true,
  },
  {
    name: 'no known answer',
    from: question('a', { answerIndex: null, correctAnswer: '' }),
    found: false,
  },
])('$name: drilled $found', ({ from, found }) => {
  const deck = { questions: [from], meta, isPicked: ({ _id }: Question) => _id === 'picked' };
  expect(drillCandidates(deck, shown)).toEqual(found ? [from] : []);
});

// "a" is in both sources and must come out once, "b" is mastered and "shown" is the question
// itself. A wrong answer, as for "c", doesn't rule a question out.
test('what the service sends adds what the deck lacks, but nothing known already', () => {
  const deck = { questions: [shown, question('a')], meta, isPicked: () => false };
  const sent = [
    question('a'),
    question('b', solved(true)),
    question('c', solved(false)),
    question('d'),
  ];
  // Sorted before comparing, so the test doesn't depend on the order of the candidates.
  const ids = drillCandidates(deck, shown, sent).map(({ _id }) => _id);
  expect(ids.sort()).toEqual(['a', 'c', 'd']);
});
