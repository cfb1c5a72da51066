/*
 * Renders the grid through a small wrapper that supplies its scroll position, then checks what the
 * cards say, which callbacks their buttons reach and when the list moves or stays put. The tests
 * share one level of nine chapters, one set of progress and one log of calls, which is emptied
 * before each test. Timing matters for double taps and highlights, so those tests run on fake
 * timers and put the real ones back. From the spy on scrollTo onwards, scrolling is judged by the
 * calls it records.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { scroll } from '../../../../jest/scroll';
import { tap } from '../../../../jest/tap';
import { DEFAULT_BROWSE_FILTERS } from './browseFilters';
import { ItemGrid, type ItemGridProps } from './ItemGrid';
import { figuresOf } from './levelFigures';
import { openLevel, type BrowseItem } from './openLevel';
import type { OwnProgress } from './ownProgress';
import { useListPosition } from './useListPosition';

/**
 * Titles end in a single digit, as cardOf matches by prefix: a "Chapter 10" would also answer to
 * "Chapter 1".
 */
const topics = Array.from({ length: 9 }, (_, at) => ({
  topicTitle: `Chapter ${at}`,
  questionCount: 10,
  subTopics: [],
}));
const open = openLevel(
  'subject',
  { subject: [{ mainTopic: 'Polity', topics }], exam: [] },
  { main: 'Polity' },
);
/**
 * Chapter 0 is pinned and has figures, Chapter 1 is ticked but has none, Chapter 2 has nothing at
 * all, and Chapter 3 has figures and a last test. The names in the figures are in lower case, so
 * they reach their cards only if case is ignored.
 */
const own: OwnProgress = {
  ticked: new Set([open.items[1]!.key]),
  pinned: new Map([[open.items[0]!.key, 1]]),
  figures: figuresOf(open, [
    { topicName: 'chapter 0', attempted: 10, correct: 4, clean: 4, totalQuestions: 10 },
    {
      topicName: 'chapter 3',
      attempted: 7,
      correct: 5,
      totalQuestions: 10,
      lastTest: { totalQuestions: 10, unattemptedCount: 4, correctCount: 6, percentageScore: 60 },
    },
  ]),
};

const called: string[] = [];
/**
 * `void` discards the new length that push returns, so the handlers return nothing.
 */
const note = (what: string) => (item: BrowseItem) => void called.push(`${what} ${item.title}`);

function Grid(props: Omit<ItemGridProps, 'position'>) {
  // Grid stays mounted when a test rerenders with another level, while a changed path remounts
  // ItemGrid below it through the key.
  const { path, position } = useListPosition(props.open);
  return <ItemGrid key={path} position={position} {...props} />;
}

const grid = (props: Partial<ItemGridProps>) => (
  <Grid
    open={open}
    items={open.items}
    filters={DEFAULT_BROWSE_FILTERS}
    own={own}
    reservesHeight={false}
    highlight={null}
    lastStudied={{ main: '', topic: '', subTopic: '' }}
    now={Date.now()}
    refreshControl={undefined}
    onOpen={note('open')}
    onTick={note('tick')}
    onPin={note('pin')}
    onShare={note('share')}
    onPractise={note('practise')}
    {...props}
  />
);

/**
 * The anchor keeps out buttons such as "Share Chapter 0", which end in the title instead of
 * starting with it.
 */
const cardOf = (title: string) => screen.getByRole('button', { name: new RegExp(`^${title}`) });

beforeEach(() => {
  // Emptied in place, because the handlers made by note push to this very array.
  called.length = 0;
});

test('a card tells what is known and what to do next; each of its buttons does its own', () => {
  render(grid({}));
  const card = within(cardOf('Chapter 0'));
  for (const text of ['Shaky', '4 known', '→ Re-read, then retry the 6 you missed', 'PRACTISED']) {
    expect(card.getByText(text)).toBeTruthy();
  }
  // 10 attempted and 4 correct leave 6 wrong; 10 of 10 attempted leave 0.
  expect(card.getByText('✓4 ✗6 ○0 left')).toBeTruthy();
  // Ticked, but never attempted.
  expect(within(cardOf('Chapter 1')).getByText(/^→ You've read it/)).toBeTruthy();
  expect(within(cardOf('Chapter 2')).queryByText(/→/)).toBeNull();

  expect(screen.getByRole('checkbox', { name: 'Chapter 1' })).toBeChecked();
  fireEvent.press(screen.getByRole('checkbox', { name: 'Chapter 0' }));
  // Chapter 0 holds the only pin, so a single button has this name; getByRole would throw if there
  // were two.
  fireEvent.press(screen.getByRole('button', { name: 'Unpin from top' }));
  for (const name of ['Share', 'Practice', 'Test']) {
    fireEvent.press(screen.getByRole('button', { name: `${name} Chapter 0` }));
  }
  fireEvent.press(cardOf('Chapter 0'));
  // "Practice" and "Test" both end in onPractise, and the log keeps just the title, hence the same
  // entry twice.
  const actions = ['tick', 'pin', 'share', 'practise', 'practise', 'open'];
  expect(called).toEqual(actions.map((action) => `${action} Chapter 0`));
});

// The first two lenses count all answers to Chapter 3: 7 attempted less 5 correct is 2 wrong, and
// 10 less 7 is 3 left. The test lens counts the last test alone: 10 less 4 skipped and 6 correct
// is 0 wrong.
test.each([
  ['mastery', '✓5 ✗2 ○3 left'],
  ['practice', '✓5 ✗2 ○3 left'],
  ['test', '✓6 ✗0 ○4 skipped'],
] as const)('through the lens "%s", a card counts %s', (lens, counts) => {
  render(grid({ filters: { ...DEFAULT_BROWSE_FILTERS, cardLens: lens } }));
  expect(within(cardOf('Chapter 3')).getByText(counts)).toBeTruthy();
});

test('the second half of a double tap neither takes a pin back nor hits the card that follows', () => {
  jest.useFakeTimers();
  // Stands in for the new order that a pin brings about.
  const moved = [...open.items].reverse();
  const titles = () => screen.getAllByRole('checkbox').map((box) => box.props.accessibilityLabel);
  render(grid({}));
  const first = titles();
  for (const after of [1_000, 200]) {
    // Chapter 0 is pinned already, so the first "Pin to top" belongs to Chapter 1. The tap after
    // 1000 counts, the one after 200 is swallowed.
    tap(screen.getAllByRole('button', { name: 'Pin to top' })[0]!, after);
    screen.rerender(grid({ items: moved }));
  }
  expect(called).toEqual(['pin Chapter 1']);
  // The grid was given the reversed items, but a pin holds the cards in place until the user
  // scrolls.
  expect(titles()).toEqual(first);
  scroll();
  expect(titles()[0]).toBe('Chapter 8');
  jest.useRealTimers();
});

test('what is not known is not judged, and can not be flipped', () => {
  render(
    grid({
      own: { ticked: null, pinned: null, figures: null },
      filters: { ...DEFAULT_BROWSE_FILTERS, modeFilter: 'practice' },
    }),
  );
  // An unknown tick draws no checkbox, unlike a guest's, which is drawn but disabled.
  expect(screen.queryByRole('checkbox')).toBeNull();
  expect(screen.queryByRole('button', { name: /top$/ })).toBeNull();
  // The mode filter is set so that cards show their status; without it, a missing "NEW" would
  // prove nothing.
  expect(screen.queryByText(/→|NEW/)).toBeNull();
  expect(screen.getByRole('button', { name: 'Practice Chapter 0' })).toBeTruthy();
});

test('a guest can open and share', () => {
  render(grid({ own: null }));
  expect(screen.getByRole('checkbox', { name: 'Chapter 0' })).toBeDisabled();
  expect(screen.queryByRole('button', { name: /^Practice/ })).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Share Chapter 0' }));
  expect(called).toEqual(['share Chapter 0']);
});

/**
 * The spy still calls the real method and gathers calls across tests, so each count below needs a
 * mockClear first.
 */
const scrolled = jest.spyOn(ScrollView.prototype, 'scrollTo');

test('the way back leads to where the list was left, a new way down to the top', () => {
  // The two levels differ in their topic alone, and share the same items.
  const main = { ...open, topic: undefined };
  const below = { ...open, topic: { topicTitle: 'Chapter 3' } };
  // Hides the imported helper of the same name within this test, as an exact offset is needed
  // here.
  const scroll = (y: number) =>
    fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
      nativeEvent: { contentOffset: { x: 0, y } },
    });
  render(grid({ open: main }));
  scroll(700);
  scrolled.mockClear();
  screen.rerender(grid({ open: below }));
  expect(scrolled).not.toHaveBeenCalled();
  scroll(300);
  screen.rerender(grid({ open: main }));
  // Back at the upper level, its 700 is restored in one jump; the 300 belongs to the level below.
  expect(scrolled.mock.calls).toEqual([[{ y: 700, animated: false }]]);
  screen.rerender(grid({ open: below }));
  // The level below was left at 300, yet opening it anew adds no call: it starts at the top.
  expect(scrolled).toHaveBeenCalledTimes(1);
});

describe('a highlighted card', () => {
  beforeEach(() => {
    jest.useFakeTimers();
    scrolled.mockClear();
  });
  afterEach(() => jest.useRealTimers());
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  // In capitals, to show that the match with "Chapter 7" ignores case. With two columns, index 7
  // is in row 3; in the reversed list, the card has index 1 and is in row 0.
  const highlight = { title: 'CHAPTER 7' };
  const moved = [...open.items].reverse();

  test('is scrolled to where it stands once pins and figures have come', () => {
    const early = { ...own, pinned: null };
    render(grid({ highlight, own: early }));
    wait(300);
    // The card moves from row 3 to row 0, which starts the wait afresh: 600 have passed in all,
    // but just 300 since the move. The next 50 complete it.
    screen.rerender(grid({ highlight, own: early, items: moved }));
    wait(300);
    expect(scrolled).not.toHaveBeenCalled();
    wait(50);
    expect(scrolled).toHaveBeenCalledTimes(1);
    // The pins are known now and the card is back in row 3, so a second scroll corrects the first,
    // early one.
    screen.rerender(grid({ highlight }));
    wait(350);
    expect(scrolled).toHaveBeenCalledTimes(2);
    // After a touch, the list isn't scrolled until another link comes.
    screen.rerender(grid({ highlight, items: moved }));
    wait(1000);
    expect(scrolled).toHaveBeenCalledTimes(2);
    // A copy with the same title counts as a new link, since it is another object.
    screen.rerender(grid({ highlight: { ...highlight } }));
    wait(350);
    expect(scrolled).toHaveBeenCalledTimes(3);
  });

  test('is no longer scrolled to once the user touches the list', () => {
    render(grid({ highlight }));
    fireEvent(screen.UNSAFE_getByType(ScrollView), 'touchStart');
    // Far longer than the 350 after which the scroll would have come.
    wait(1000);
    expect(scrolled).not.toHaveBeenCalled();
  });
});
