/*
 * Checks that content waits while its tab is hidden, appears when the tab is shown, and isn't lost
 * when the tab is hidden again. `createTab` stands in for the navigator: its `wrapper` supplies
 * the navigation context, and `show` flips the focus, tells the subscribers and runs the pending
 * timers. Three kinds of late content go through the same steps.
 */
import { NavigationContext } from '@react-navigation/native';
import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import type { ComponentProps, ReactNode } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createListeners } from '../core/listeners';
import { useDeferredUntilFocused } from '../core/navigation/useDeferredUntilFocused';
import { LazyScrollProvider, LazySection, useLazyScroll } from './lazySections';
import { LongScroll } from './LongScroll';
import * as measuring from './topWithin';

jest.mock('./topWithin');

const store = configureStore({ reducer: () => null });

/** A tab's screen that can be left and shown again. */
function createTab() {
  let isShown = true;
  const changed = createListeners();
  const navigation = {
    isFocused: () => isShown,
    // Ignores the event's name, so subscribers are also called when the tab is hidden and must
    // check `isFocused` themselves.
    addListener: (_: string, on: () => void) => changed.add(on),
  };
  return {
    show(next: boolean) {
      // Set before the subscribers are called, because they read it through `isFocused`.
      isShown = next;
      act(changed.call);
      act(() => jest.runAllTimers());
    },
    wrapper: ({ children }: { children: ReactNode }) => (
      <NavigationContext
        value={navigation as unknown as ComponentProps<typeof NavigationContext>['value']}
      >
        <Provider store={store}>{children}</Provider>
      </NavigationContext>
    ),
  };
}

const drawLast = () => <Text>Last</Text>;
const isDrawn = () => screen.queryByText('Last') !== null;

function NearSection() {
  const { lazyCtx } = useLazyScroll();
  return (
    <LazyScrollProvider value={lazyCtx}>
      <LazySection>{drawLast}</LazySection>
    </LazyScrollProvider>
  );
}

const Late = ({ isDue = true }) => useDeferredUntilFocused(isDue) && drawLast();

beforeEach(() => {
  jest.useFakeTimers();
  // A section at the very top is near at its first measurement, so only the hidden tab can hold it
  // back.
  jest.mocked(measuring.topWithin).mockReturnValue(0);
  jest.mocked(measuring.onMoved).mockReturnValue(() => {});
});

test.each([
  [
    'the rest of a long page',
    <LongScroll key="">{[() => <Text>First</Text>, drawLast]}</LongScroll>,
  ],
  ['a section that is near', <NearSection key="" />],
  ['what takes long', <Late key="" />],
])(
  '%s isn’t drawn while its tab is hidden, but once the tab is shown, and then stays',
  (_, page) => {
    const tab = createTab();
    tab.show(false);
    render(page, { wrapper: tab.wrapper });
    // Hiding the tab again calls the subscribers and runs the timers of the mounted page: neither
    // may draw the content.
    tab.show(false);
    expect(isDrawn()).toBe(false);
    tab.show(true);
    expect(isDrawn()).toBe(true);
    tab.show(false);
    expect(isDrawn()).toBe(true);
  },
);

test('what was drawn before its tab was hidden can be removed and drawn again there', () => {
  const tab = createTab();
  render(<Late />, { wrapper: tab.wrapper });
  tab.show(false);
  screen.rerender(<Late isDue={false} />);
  expect(isDrawn()).toBe(false);
  // The tab is still hidden and no timers are run after this, so the content must not wait for
  // focus a second time.
  screen.rerender(<Late />);
  expect(isDrawn()).toBe(true);
});
