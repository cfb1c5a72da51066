/*
 * Checks when a page's sections change from placeholder to content. Positions are invented: the
 * mocked `topWithin` says how far a view lies below the top, and the mocked `onMoved` captures the
 * callback for moves. Changing a position does nothing by itself; a scroll, a layout or a move
 * must follow before a section measures again. The last test covers `useAfterFirstPaint` on its
 * own.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { Provider } from 'react-redux';
import { useAfterFirstPaint } from '../core/useAfterFirstPaint';
import { LazyFrame, LazyScrollProvider, LazySection, useLazyScroll } from './lazySections';
import * as measuring from './topWithin';

jest.mock('./topWithin');
const { topWithin, onMoved } = jest.mocked(measuring);

const drawCard = jest.fn(() => <Text>Card</Text>);
const isDrawn = () => screen.queryByText('Card') !== null;

function Page({ eager }: { eager?: boolean }) {
  const { onScroll, lazyCtx } = useLazyScroll();
  return (
    <LazyScrollProvider value={lazyCtx}>
      <ScrollView testID="page" onScroll={onScroll}>
        <LazySection minHeight={200} eager={eager}>
          {drawCard}
        </LazySection>
      </ScrollView>
    </LazyScrollProvider>
  );
}

const store = configureStore({ reducer: () => null });
const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);
const open = () => render(<Page />, { wrapper });

const scroll = (y: number, height: number) =>
  fireEvent.scroll(screen.getByTestId('page'), {
    nativeEvent: { contentOffset: { y }, layoutMeasurement: { height } },
  });

beforeEach(() => {
  drawCard.mockClear();
  // Out of reach of a page that isn't scrolled, so a section stays a placeholder until a test
  // moves it. This also replaces the implementation that the frame test installs.
  topWithin.mockReturnValue(10_000);
  onMoved.mockReturnValue(() => {});
});

test('a section is drawn once the page is scrolled near it, and stays', () => {
  topWithin.mockReturnValue(1130);
  open();
  // With the section at 1130, the limit is 0 + 130 here, 1000 + 130 in the next scroll, and 1001 +
  // 130 in the one that draws it.
  scroll(0, 100);
  // Exactly 1.3 heights below the top is too far.
  scroll(1000, 100);
  // A hidden page reports a height and an offset of 0.
  scroll(5000, 0);
  expect(isDrawn()).toBe(false);
  expect(drawCard).not.toHaveBeenCalled();
  scroll(1001, 100);
  expect(isDrawn()).toBe(true);
  scroll(0, 100);
  expect(isDrawn()).toBe(true);
});

test('a section is drawn without scrolling if it is laid out near the viewport, or moves there', () => {
  const stop = jest.fn();
  onMoved.mockReturnValue(stop);
  open();
  const layOut = () => fireEvent(screen.UNSAFE_getAllByType(View).at(-1)!, 'layout');
  layOut();
  topWithin.mockReturnValue(null);
  layOut();
  expect(isDrawn()).toBe(false);
  topWithin.mockReturnValue(500);
  layOut();
  expect(isDrawn()).toBe(true);
  // Once drawn, the section no longer listens for moves.
  expect(stop).toHaveBeenCalledTimes(1);

  screen.unmount();
  topWithin.mockReturnValue(10_000);
  open();
  topWithin.mockReturnValue(500);
  // The second argument of the latest `onMoved` call is the callback of the section just mounted.
  // Calling it reports a move without a layout event.
  act(() => onMoved.mock.lastCall![1]());
  expect(isDrawn()).toBe(true);
});

test('in a frame, a section is drawn by its position on the page, once that is known', () => {
  let tops: Record<string, number | null> = { outer: null, inner: 300 };
  // The placeholder has no test ID and lies 20 below the inner frame's top. `tops` is read at each
  // call, so reassigning it moves the frames.
  topWithin.mockImplementation((view) => {
    const name = (view as unknown as { props: { testID?: string } }).props.testID;
    return name ? tops[name]! : 20;
  });
  function FramedPage() {
    const { onScroll, lazyCtx } = useLazyScroll();
    return (
      <LazyScrollProvider value={lazyCtx}>
        <ScrollView testID="page" onScroll={onScroll}>
          <LazyFrame testID="outer">
            <LazyFrame testID="inner">
              <LazySection>{drawCard}</LazySection>
            </LazyFrame>
          </LazyFrame>
        </ScrollView>
      </LazyScrollProvider>
    );
  }
  render(<FramedPage />, { wrapper });
  const layOut = () => fireEvent(screen.getByTestId('outer'), 'layout');
  // The outer frame's unknown top turns the offset into -Infinity, so nothing inside counts as
  // near.
  scroll(5000, 1000);
  expect(isDrawn()).toBe(false);

  tops = { ...tops, outer: 7000 };
  layOut();
  // The section lies 7320 below the page's top: beyond 5000 + 1300.
  expect(isDrawn()).toBe(false);
  // Inside the inner frame, the offset is 6020 - 7000 - 300 = -1280, and the limit -1280 + 1300 =
  // 20, which the section's 20 isn't below. With the outer frame at 6999, the limit is 21.
  scroll(6020, 1000);
  expect(isDrawn()).toBe(false);

  tops = { ...tops, outer: 6999 };
  layOut();
  expect(isDrawn()).toBe(true);
});

test('an eager section, or one outside a lazy scroll view, is drawn wherever it lies', () => {
  open();
  expect(isDrawn()).toBe(false);
  screen.rerender(<Page eager />);
  expect(isDrawn()).toBe(true);
  // Being eager has also set the section's own state, so the placeholder doesn't come back.
  screen.rerender(<Page />);
  expect(isDrawn()).toBe(true);

  screen.rerender(<LazySection>{drawCard}</LazySection>);
  expect(isDrawn()).toBe(true);
});

test('`useAfterFirstPaint` turns true once, unless its component is unmounted by then', () => {
  jest.useFakeTimers();
  // Gets one entry per render, from both mounts.
  const frames: boolean[] = [];
  const watch = () => renderHook(() => frames.push(useAfterFirstPaint()));
  watch().unmount();
  act(() => jest.advanceTimersByTime(1000));
  expect(frames).toEqual([false]);
  watch();
  act(() => jest.advanceTimersByTime(1000));
  expect(frames).toEqual([false, false, true]);
});
