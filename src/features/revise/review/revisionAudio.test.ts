/*
 * Checks the listening script that `buildRevisionAudio` makes: which lines are spoken, in which
 * order, and which question and language go with each chunk. `due` supplies a readable question
 * whose fields each test overrides, so a test names only what matters to it. `asOne` is the
 * chunker, and since it never splits a line, the expected positions can be counted by lines.
 */
import type { Question } from '../../../api/shapes/questions';
import type { LastAttempt } from './lastAttempt';
import { buildRevisionAudio } from './revisionAudio';

/**
 * The first and last options share a text on purpose: picking index 2 while 0 is right must not be
 * told as a wrong answer.
 */
const due = (question: Partial<Question>, lastAttempt?: LastAttempt) => ({
  question: {
    _id: 'q',
    question: 'Which\\n  river?',
    options: ['Bhima', 'Tapi', 'Bhima'],
    answerIndex: 0,
    ...question,
  },
  lastAttempt,
});
const asOne = (line: string) => [line];

test('reads each question with what was answered and what is right', () => {
  const { chunks, chunkToItemIndex, itemCount } = buildRevisionAudio(
    [due({ explanation: 'It flows\neast.' }, { selectedAnswer: '1' }), due({ answerIndex: 1 })],
    asOne,
  );
  expect(itemCount).toBe(2);
  expect(chunks).toEqual([
    "Today's revision. 2 questions you have got wrong before.",
    'Question 1 of 2.',
    'Which river?',
    'You answered: Tapi.',
    'The correct answer is: Bhima.',
    'Why. It flows east.',
    'Question 2 of 2.',
    'Which river?',
    'The correct answer is: Tapi.',
    "That's the end of today's revision. Well done.",
  ]);
  // The second question has three chunks to the first one's five, as it has neither a last attempt
  // nor an explanation.
  expect(chunkToItemIndex).toEqual([-1, 0, 0, 0, 0, 0, 1, 1, 1, -1]);
});

test.each<[string, LastAttempt, string[]]>([
  ['nothing picked', { selectedAnswer: null }, []],
  ['an empty text', { selectedAnswer: '' }, []],
  ['another option of the same text', { selectedAnswer: 2 }, []],
  ['one past the end', { selectedAnswer: 3 }, []],
  [
    'no time left',
    { selectedAnswer: 1, isTimedOut: true },
    ['Last time, you ran out of time on this one.'],
  ],
])('tells of the last answer: %s', (_, attempt, told) => {
  const { chunks } = buildRevisionAudio([due({}, attempt)], asOne);
  expect(chunks[0]).toBe("Today's revision. One question you have got wrong before.");
  // Cuts off the intro, the question's number and its text in front, and the correct answer and
  // closing line behind.
  expect(chunks.slice(3, -2)).toEqual(told);
});

test('questions without a readable answer are replaced by the next ones', () => {
  const unreadable = [undefined, null, '', -1, 0.5, 4].map((answerIndex) => due({ answerIndex }));
  // Seven unreadable questions come first, so applying the limit of 2 before filtering would leave
  // nothing to read.
  const items = [...unreadable, due({ question: ' ' }), due({}), due({}), due({})];
  const { chunks, itemCount } = buildRevisionAudio(items, asOne, { limit: 2 });
  expect(itemCount).toBe(2);
  expect(chunks).toContain('Question 2 of 2.');
  expect(buildRevisionAudio(unreadable, asOne)).toEqual({
    chunks: [],
    chunkToItemIndex: [],
    languages: [],
    itemCount: 0,
  });
});

test('each question has its own language, whatever is said around it', () => {
  const marathi = due({ question: 'सर्वात लांब नदी कोणती आहे?', options: ['गोदावरी', 'भीमा'] });
  const { languages } = buildRevisionAudio([due({}), marathi], asOne);
  // The opening takes the last question's language, and even the English "Question 2 of 2." is
  // tagged `mr`.
  expect(languages).toEqual(['mr', 'en', 'en', 'en', 'mr', 'mr', 'mr', 'mr']);
});
