import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AccessibilityInfo, ScrollView } from 'react-native';
import { State, type PanGesture } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { FlashCardView } from './FlashCardView';
import { useCardFace } from './useCardFace';

jest.mock('react-native-reanimated', () => ({
  ...jest.requireActual('react-native-reanimated/mock'),
  __esModule: true,
  useAnimatedScrollHandler:
    (follow: (event: unknown) => void) =>
    ({ nativeEvent }: { nativeEvent: unknown }) =>
      follow(nativeEvent),
}));

const cards = [1, 2, 3].map((number) => ({
  _id: `c${number}`,
  concept: `Concept ${number}`,
  detail: number === 1 ? 'First line.\\nSecond line.' : '',
  answer: `Short answer ${number}`,
}));
const onSave = jest.fn();

function Deck({ showBoth = false, deck = cards }) {
  const [index, setIndex] = useState(0);
  const card = deck[index]!;
  return (
    <FlashCardView
      card={card}
      index={index}
      count={deck.length}
      isSaved={false}
      fontPx={16}
      showBoth={showBoth}
      face={useCardFace(card._id, showBoth)}
      onMove={(delta) => setIndex(index + delta)}
      onToggleBookmark={onSave}
    />
  );
}

let clock = 0;
beforeEach(() => {
  jest.useFakeTimers();
  // A phone's clock never starts again: a tap would seem to follow one of the last test.
  jest.advanceTimersByTime((clock += 10_000));
  onSave.mockClear();
});

const touch = (gesture: 'tap' | 'hold') =>
  act(async () => {
    fireGestureHandler(getByGestureTestId(gesture), [
      { state: State.BEGAN },
      { state: State.ACTIVE },
      { state: State.END },
    ]);
    jest.advanceTimersByTime(0);
  });

const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));

/** The pan's own translation begins where it became active, as on the phone. */
async function swipe(
  x: number,
  y: number,
  { from = 200, before = 0, scrolled = 0, fingers = 1 } = {},
) {
  const { handlers } = getByGestureTestId('swipe') as PanGesture;
  const at = (absoluteX: number, absoluteY: number) =>
    ({ absoluteX, absoluteY, translationX: x / 2, translationY: y / 2 }) as never;
  const scrollTo = (offset: number) =>
    fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
      nativeEvent: { contentOffset: { x: 0, y: offset } },
    });
  await act(async () => {
    handlers.onBegin!(at(from, 300));
    scrollTo(before);
    handlers.onStart!(at(from + x / 2, 300 + y / 2));
    scrollTo(before + scrolled);
    handlers.onUpdate!({ numberOfPointers: fingers } as never);
    handlers.onEnd!(at(from + x, 300 + y), true);
    jest.advanceTimersByTime(0);
  });
}

const isOn = (text: string) => screen.queryByText(text) !== null;

test('a tap turns the card to its answer, and a double tap once back', async () => {
  render(<Deck />);
  await touch('tap');
  await wait(199);
  expect(isOn('Concept 1')).toBe(true);
  await wait(1);
  expect(isOn('Concept 1')).toBe(false);
  expect(isOn('First line.\nSecond line.')).toBe(true);
  await wait(1000);
  await touch('tap');
  await wait(150);
  await touch('tap');
  await wait(200);
  expect(isOn('Concept 1')).toBe(true);
});

test('the next card shows its front, even if the last one was just turning', async () => {
  render(<Deck />);
  await touch('tap');
  await wait(100);
  await swipe(-60, 10);
  expect(isOn('Concept 2')).toBe(true);
  await wait(1000);
  expect(isOn('Concept 2')).toBe(true);

  await touch('tap');
  await wait(200);
  expect(isOn('Short answer 2')).toBe(true);
  // The card is removed from the deck, and another one follows at the same index.
  screen.rerender(<Deck deck={cards.filter(({ _id }) => _id !== 'c2')} />);
  expect(isOn('Concept 3')).toBe(true);
  await swipe(60, 10);
  await swipe(-60, 10);
  expect(isOn('Concept 3')).toBe(true);
});

test('while both sides are shown, a tap does nothing', async () => {
  render(<Deck showBoth />);
  await touch('tap');
  await wait(1000);
  expect([isOn('Concept 1'), isOn('First line.\nSecond line.')]).toEqual([true, true]);
  screen.rerender(<Deck />);
  expect([isOn('Concept 1'), isOn('First line.\nSecond line.')]).toEqual([true, false]);
});

test('a long press saves the card without turning it', async () => {
  render(<Deck />);
  await touch('hold');
  await wait(1000);
  expect(onSave).toHaveBeenCalledTimes(1);
  expect(isOn('Concept 1')).toBe(true);
});

test.each<[string, Parameters<typeof swipe>, string]>([
  ['to the left', [-60, 10], 'Concept 3'],
  ['to the right', [60, 10], 'Concept 1'],
  ['to the right from the left edge', [60, 10, { from: 23 }], 'Concept 2'],
  ['to the left from the right edge', [-60, 10, { from: 749 }], 'Concept 3'],
  ['of two fingers', [-60, 10, { fingers: 2 }], 'Concept 2'],
  ['up, where nothing scrolls', [0, -60], 'Concept 3'],
  ['up, where the text ends', [0, -60, { before: 11, scrolled: 8 }], 'Concept 3'],
  ['up, to read on', [0, -60, { before: 11, scrolled: 30 }], 'Concept 2'],
])('a swipe %s', async (_, way, concept) => {
  render(<Deck />);
  await swipe(-60, 0);
  await swipe(...way);
  expect(isOn(concept)).toBe(true);
});

test('a screen reader offers the same actions', async () => {
  render(<Deck />);
  const ask = async (actionName: string) => {
    fireEvent(screen.getByText(/^Concept \d|^Short/), 'accessibilityAction', {
      nativeEvent: { actionName },
    });
    await wait(200);
  };
  await ask('next');
  await ask('activate');
  expect(isOn('Short answer 2')).toBe(true);
  await ask('previous');
  expect(isOn('Concept 1')).toBe(true);
  await ask('save');
  expect(onSave).toHaveBeenCalledTimes(1);
});

test('with reduced motion, the answer is shown at once', async () => {
  render(<Deck />);
  const [, follow] = jest.mocked(AccessibilityInfo.addEventListener).mock.calls[0]!;
  const ask = (isStill: boolean) =>
    act(async () => {
      (follow as unknown as (value: boolean) => void)(isStill);
      jest.advanceTimersByTime(0);
    });
  await ask(true);
  await touch('tap');
  expect(isOn('First line.\nSecond line.')).toBe(true);
  await ask(false);
});
