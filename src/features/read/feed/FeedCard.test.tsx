/*
 * Tests a feed card from the outside: it is drawn with a made-up item, pressed by its accessible
 * names, and judged by its texts and by what it reports to three callbacks. Small helpers build
 * the item, draw it inside a store, press a button and look for texts, and the tests combine them.
 * The callbacks are mocks shared by the tests and cleared before each one, so the calls counted in
 * a test are its own.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen, within } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { Provider } from 'react-redux';
import type { DealtCard } from './dealtCard';
import { FeedCard } from './FeedCard';

const onOpen = jest.fn();
const onAnswer = jest.fn();
const onFlip = jest.fn();
beforeEach(() => jest.clearAllMocks());

/**
 * `own` is spread last, so a test can replace a common field such as `reason` or add one such as
 * `recycled`. The cast admits incomplete payloads and unknown kinds, which some tests need.
 */
const dealt = (type: DealtCard['type'], payload: object, own: object = {}) =>
  ({
    uid: 'one',
    key: 'one',
    type,
    reason: 'fresh',
    mainTopic: 'Polity',
    topic: 'Parliament',
    subTopic: 'Sessions',
    subTopicId: 's',
    context: { summary: ['Three sessions a year'], excerpt: 'The President', truncated: true },
    payload,
    ...own,
  }) as unknown as DealtCard;

const store = configureStore({ reducer: () => ({}) });
const draw = (item: DealtCard) => (
  <Provider store={store}>
    <FeedCard {...{ item, onOpen, onAnswer, onFlip }} actions={null} fontPx={16} />
  </Provider>
);
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * `getByText` throws if a text is missing or occurs twice, so these lookups are checks without an
 * `expect`.
 */
const see = (...texts: string[]) => texts.forEach((text) => screen.getByText(text));

describe('a question', () => {
  // The strings hold a backslash and an "n", not a line break; the tests expect the card to draw a
  // real break there.
  const question = (own: object = {}) =>
    dealt('mcq', {
      question: 'Which house\\nis permanent?',
      options: ['Lok Sabha', 'Rajya\\nSabha', 'Both'],
      answerIndex: 1,
      ...own,
    });

  test('takes one answer and keeps it, even if the card is mounted again', () => {
    // Both mounts get this same object. Component state is lost with the unmount, so the answer
    // has to be kept somewhere else to pass.
    const item = question();
    const { unmount } = render(draw(item));
    see('Which house\nis permanent?', 'Tap an option to answer');
    expect(screen.queryByText('From the chapter')).toBeNull();
    press(/Lok Sabha/);
    press(/Both/);
    unmount();
    render(draw(item));
    press(/Rajya/);
    // Three presses leave one report: "Both" comes after an answer, and so does "Rajya" after the
    // second mount. Index 0 is wrong because the answer is index 1.
    expect(onAnswer.mock.calls).toEqual([[item, { selectedIndex: 0, isCorrect: false }]]);
    within(screen.getByRole('button', { name: /Lok Sabha/ })).getByLabelText('Wrong');
    within(screen.getByRole('button', { name: /Rajya/ })).getByLabelText('Right');
    see('Not quite', 'Answer: B — Rajya\nSabha', 'Three sessions a year', 'The President…');
  });

  test('that replaces an answered one can be answered', () => {
    const { rerender } = render(draw(question()));
    press(/Rajya/);
    expect(onAnswer.mock.lastCall[1]).toEqual({ selectedIndex: 1, isCorrect: true });
    see('Correct');
    // The tree stays mounted and only the item changes, so state left over from the first question
    // would show this one as answered.
    rerender(draw({ ...question({ explanation: 'It is never\\ndissolved.' }), uid: 'two' }));
    see('Tap an option to answer');
    press(/Both/);
    see('It is never\ndissolved.');
  });

  test('on a low card scrolls with all around it, and stays answered', () => {
    render(draw(question()));
    // These are functions so that each use searches the present tree: the layout event below moves
    // the line into the scroll view.
    const place = () => screen.getByText('Polity › Parliament');
    const body = () => within(screen.UNSAFE_getByType(ScrollView));
    press(/Lok Sabha/);
    press('From the chapter');
    expect(body().queryByText('Polity › Parliament')).toBeNull();
    // The event goes to the nearest `onLayout` handler at or above the text, which here learns of
    // a height of 250.
    fireEvent(place(), 'layout', { nativeEvent: { layout: { height: 250 } } });
    body().getByText('Polity › Parliament');
    see('Not quite');
    // An answer opens the chapter part, as the first test shows, and the press above closed it.
    // The move into the scroll view must not open it again.
    expect(screen.queryByText('Three sessions a year')).toBeNull();
  });

  test('to match pairs shows its lists as a table', () => {
    // The text has lettered and numbered lines but no "List I", so finding that heading proves
    // that a table was drawn.
    const text = 'Match:\\nA. Delhi\\nB. Mumbai\\ni. Maharashtra\\nii. NCT';
    render(draw(question({ question: text, options: ['A-ii, B-i', 'A-i, B-ii'] })));
    see('Match:', 'List I');
  });
});

test('a flash card reports each time that its back is shown', () => {
  const item = dealt('flashcard', { concept: 'Quorum\\nof a house', detail: 'A tenth\\nof it' });
  render(draw(item));
  see('Quorum\nof a house');
  expect(screen.queryByText('A tenth\nof it')).toBeNull();
  press(/Quorum/);
  see('A tenth\nof it', 'From the chapter');
  press(/Quorum/);
  see('Tap to reveal');
  press(/Quorum/);
  // Three presses make two reports, because the second press turns the card back to its front.
  expect(onFlip.mock.calls).toEqual([[item], [item]]);
});

/**
 * Shared by the mnemonic and the unknown kind, whose rows expect the same texts: a new kind is
 * drawn as a memory hook.
 */
const aid = { title: 'Money bill', device: 'LPG', explanation: 'Each letter' };
// Each row has a name, an item, the texts that must be there and those that must not. A reading
// time of 0 minutes is left out, an unknown reason reads "Discover", and an empty `pyq` object is
// enough for "Previous year".
test.each<[string, DealtCard, string[], string[]]>([
  [
    'a chapter',
    dealt('topic', { title: 'Sessions', readMinutes: 0, questionCount: 12, teaser: 'The' }),
    ['Read', '12 questions', 'The'],
    ['0 min read', 'From the chapter'],
  ],
  [
    'a block',
    dealt('block', { block: { type: 'FACT', text: 'Once a year' } }),
    ['Key fact', 'Once a year', 'From the chapter'],
    ['Three sessions a year'],
  ],
  ['a block that is not drawn', dealt('block', { block: { type: 'LIST' } }), ['Visual note'], []],
  ['a card without content', dealt('block', {}), ['Visual note'], []],
  ['a memory hook', dealt('aid', { ...aid, kind: 'mnemonic' }), ['Memory hook', 'LPG'], []],
  ['an aid of a new kind', dealt('aid', { ...aid, kind: 'song' }), ['Memory hook', 'LPG'], []],
  ['a trap', dealt('aid', { kind: 'trap', text: 'Not 12' }), ['Exam trap', 'Not 12'], []],
  ['an empty comparison', dealt('aid', { kind: 'comparison', title: 'A' }), ['Compare', 'A'], []],
  [
    'a card seen before, for an unknown reason',
    dealt('topic', {}, { reason: 'new', recycled: true, difficulty: 'HARD' }),
    ['Discover', 'Seen before', 'HARD'],
    [],
  ],
  [
    'a question of a past paper without a name',
    dealt('mcq', { question: '?', options: [], pyq: {}, format: 'ASSERTION_REASON' }),
    ['Previous year', 'ASSERTION REASON'],
    [],
  ],
])('%s says what it is', (_, item, texts, missing) => {
  render(draw(item));
  see(...texts);
  // `queryByText` gives null where `getByText` would throw, so absence can be tested.
  for (const text of missing) expect(screen.queryByText(text)).toBeNull();
});

test('the footer opens the subtopic, if the card has one', () => {
  const item = dealt('topic', { title: 'Three a year' });
  const { rerender } = render(draw(item));
  press('Polity › Parliament');
  press('Read now');
  // The line with the place and the "Read now" button both report the whole item.
  expect(onOpen.mock.calls).toEqual([[item], [item]]);
  // With no subtopic id there is nothing to open, so no button may remain. The place is still
  // named, by the one name left, "Sessions".
  rerender(draw({ ...item, subTopicId: '', mainTopic: '', topic: '' }));
  see('Sessions');
  expect(screen.queryByRole('button')).toBeNull();
});
