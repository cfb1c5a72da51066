import type { DueReviewItem, PowerCheckItem } from '../../../api/shapes/quiz';
import { MISTAKE_WORDS, mistakeRow, tallyMistakeVerdicts } from './mistakes';
import { POWER_CHECK_WORDS, powerCheckRow, tallyPowerCheck } from './powerCheck';
import { chaptersOf, poolWithoutKnown, poolOf, reviewDeck, sessionSummary } from './reviewPool';

const NOW = Date.parse('2026-03-10T12:00:00Z');
const hoursAgo = (hours: number) => new Date(NOW - hours * 3_600_000).toISOString();

const item = (_id: string, mainTopic = 'History', topic = 'Marathas') => ({
  question: { _id, question: `Who was\\n${_id}?` },
  meta: {
    mainTopic,
    topic,
    subTopic: 'Forts',
    subTopicId: `place-of-${_id}`,
    collectionName: '',
    type: 'exam',
  },
});
const due = (_id: string, srs: object = {}) =>
  ({ ...item(_id), srs, lastAttempt: { selectedAnswer: 1, source: 'test' } }) as DueReviewItem;
const known = (_id: string, power: object = {}) => ({ ...item(_id), power }) as PowerCheckItem;

const ids = (items: { question: { _id: string } }[]) => items.map(({ question }) => question._id);

test('questions that were just answered are neither repeated nor counted', () => {
  const sent = ['a', '', 'b', 'c'].map((id) => item(id)) as never;
  const { items, total } = poolOf(sent, 30, { a: true, c: false });
  expect([ids(items), total]).toEqual([['b'], 28]);
  expect(poolOf([item('a')] as never, 0, { a: true }).total).toBe(0);
  expect(poolOf(undefined, undefined)).toEqual({ items: [], total: 0 });
});

test('today’s correct answers are subtracted from a total that still includes them', () => {
  const answered = { a: true, b: true, c: false, d: true };
  const pool = (sent: string, total: number) => {
    const { items, ...left } = poolWithoutKnown(
      { items: [...sent].map((id) => known(id)), total },
      answered,
    );
    return [ids(items).join(''), left.total];
  };
  // The batch has only unanswered questions, some, or none.
  expect([pool('ef', 30), pool('eab', 4), pool('abd', 3)]).toEqual([
    ['ef', 27],
    ['e', 1],
    ['', 0],
  ]);
});

test('chapters are ordered by their first questions', () => {
  const items = [item('a', ''), item('b'), item('c', 'Polity'), item('d', '')] as never[];
  expect(chaptersOf(items).map((chapter) => [chapter.key, ids(chapter.items)])).toEqual([
    ['Other · Marathas', ['a', 'd']],
    ['History · Marathas', ['b']],
    ['Polity · Marathas', ['c']],
  ]);
});

test('each question of a deck has its own place in the syllabus', () => {
  const deck = reviewDeck([item('a'), item('b', 'Polity')] as never[], MISTAKE_WORDS);
  expect(
    deck.questions.map((question) => [question._subTopicId, question._collectionName]),
  ).toEqual([
    ['place-of-a', 'History'],
    ['place-of-b', 'Polity'],
  ]);
  expect(deck).toMatchObject({
    title: 'Mistake Review',
    mistakeSession: true,
    meta: {
      mainTopic: 'Mistake Review',
      topic: 'Mistakes',
      subTopic: 'Mistake Review',
      subTopicId: 'mistake-review',
      collectionName: '',
    },
  });
});

test('the summary of a session depends on the questions’ state before it', () => {
  const verdicts = { a: true, b: true, c: false, other: true };
  const mistakes = [due('a', { srsConsecutiveCorrect: 1 }), due('b'), due('c'), due('d')];
  expect(tallyMistakeVerdicts(mistakes, verdicts)).toEqual([
    '🏆 1 mastered',
    '📅 1 moved to a later review',
    '🔁 1 reset to tomorrow',
  ]);
  expect(
    tallyPowerCheck(
      ['a', 'b', 'c', 'd'].map((id) => known(id)),
      verdicts,
    ),
  ).toEqual(['💪 2 still strong', '🔁 1 slipped — moved to Mistakes for tomorrow']);
  expect(tallyPowerCheck([known('d')], verdicts)).toEqual([]);
});

const left = (total: number, count = total) => ({ total, items: Array<string>(count).fill('') });
test.each<[string, string[], ReturnType<typeof left> | undefined, [string, string] | null]>([
  ['more is left', ['A', 'B'], left(1), ['Check results', 'A\nB\n\n1 more question still fading.']],
  ['nothing was answered', [], left(25, 20), ['Keep going?', '25 more questions still fading.']],
  ['nothing is left', ['A'], left(0), ['Check results', 'A\n\nNothing fading right now. 🎉']],
  ['neither', [], left(0), ['All confirmed!', 'Nothing fading right now. 🎉']],
  ['none of the rest fits the window', ['A'], left(9, 0), ['Check results', 'A']],
  ['the rest is not known', ['A'], undefined, ['Check results', 'A']],
  ['nothing to say', [], undefined, null],
])('after a session: %s', (_case, lines, pool, told) => {
  const summary = sessionSummary(lines, pool, POWER_CHECK_WORDS, () => {});
  expect(summary && [summary.title, summary.message]).toEqual(told);
});

test('a mistake shows its last answer and for how long it has been due', () => {
  const row = (srs: object) => {
    const { badge, question, notes } = mistakeRow(due('Shivaji', srs), NOW);
    return [badge, question, ...notes.map(({ text }) => text)];
  };
  const asked = 'Who was Shivaji?';
  const last = 'You picked B · in Test';
  expect(row({ wrongCount: 3, nextReviewAt: hoursAgo(30), srsConsecutiveCorrect: 1 })).toEqual([
    '×3',
    asked,
    last,
    '1 day overdue',
    '1 more correct to master',
  ]);
  expect(row({ nextReviewAt: hoursAgo(49) })).toEqual(['🎲', asked, last, '2 days overdue', '']);
  expect(row({ nextReviewAt: hoursAgo(-5) })).toContain('due today');
  expect(row({})).toEqual(['🎲', asked, last, '', '']);
});

test('a known question shows when it was last seen', () => {
  const row = (power: object) => {
    const { badge, notes } = powerCheckRow(known('a', power), NOW);
    return `${badge} ${notes[0]?.text}`;
  };
  expect(row({ mastered: true, lastAttemptedAt: hoursAgo(80 * 24) })).toBe(
    '🏆 last seen 80 days ago',
  );
  expect(row({ correctCount: 2, lastAttemptedAt: hoursAgo(-1) })).toBe('✓2 last seen today');
  expect(row({})).toBe('✓0 ');
});
