/*
 * Drives the tour with fake timers, because it appears only after a delay, and checks it from
 * outside: the text on screen, the mark in the key-value store, and whether the app's clocks run.
 * The mark is deleted before each test, so a tour finished in one test can't suppress the tour in
 * the next.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { fakeAppState } from '../../jest/appState';
import { tapBeside } from '../../jest/tapBeside';
import { watchAppInUse } from '../core/watchAppInUse';
import { kv } from '../core/kv';
import { OnboardingTour } from './OnboardingTour';

const KEY = 'onboarding-practice-v1';
const steps = ['One', 'Two', 'Three'].map((title) => ({ title, body: `${title}.` }));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/**
 * Subscribes and unsubscribes at once, so it relies on the listener being called during the
 * subscription itself; that first report is the current state.
 */
function doClocksRun() {
  const reported: boolean[] = [];
  watchAppInUse((isInFront) => reported.push(isInFront))();
  return reported[0];
}

beforeEach(() => {
  jest.useFakeTimers();
  fakeAppState();
  kv.delete(KEY);
});
afterEach(() => jest.useRealTimers());

// Only the exact mark '1' counts as seen, so 'true' still shows the tour. The checks at 499 and
// 500 ms pin the delay from both sides.
test.each([
  { when: 'on the first visit', seen: null, shows: true },
  { when: 'once seen', seen: '1', shows: false },
  { when: 'with an unknown mark', seen: 'true', shows: true },
  { when: 'without steps', seen: null, list: [], shows: false },
])('$when: shows $shows', ({ seen, list = steps, shows }) => {
  if (seen) kv.set(KEY, seen);
  render(<OnboardingTour steps={list} storageKey={KEY} />);
  wait(499);
  expect(screen.queryByText('One')).toBeNull();
  wait(1);
  expect(screen.queryAllByText('One')).toHaveLength(shows ? 1 : 0);
});

// Disabling after 300 ms cancels the timer, and enabling starts a full 500 ms again. Once the tour
// is up, disabling no longer hides it.
test('waits until it is enabled, then stays up', () => {
  const tour = (enabled: boolean) => (
    <OnboardingTour steps={steps} storageKey={KEY} enabled={enabled} />
  );
  render(tour(true));
  wait(300);
  screen.rerender(tour(false));
  wait(1000);
  expect(screen.queryByText('One')).toBeNull();
  screen.rerender(tour(true));
  wait(500);
  screen.rerender(tour(false));
  expect(screen.getByText('One')).toBeTruthy();
});

// The path is One, Two, back to One, Two by the tap beside the card, then Three.
test('steps forward and back, and is remembered only once it is finished', () => {
  render(<OnboardingTour steps={steps} storageKey={KEY} />);
  wait(500);
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull();
  press('Next');
  press('Back');
  tapBeside();
  press('Next');
  expect(screen.getByText('Three')).toBeTruthy();
  expect(kv.getString(KEY)).toBeNull();
  expect(doClocksRun()).toBe(false);
  press('Got it');
  expect(doClocksRun()).toBe(true);
  expect(screen.queryByText('Three')).toBeNull();
  expect(kv.getString(KEY)).toBe('1');
});

test.each([
  ['the link', () => press('Skip tour')],
  ['the close icon', () => press('Close tour')],
  ['the system back', () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose')],
])('is skipped by %s, also when the store is full', (_, skip) => {
  render(<OnboardingTour steps={steps} storageKey={KEY} />);
  wait(500);
  // The write throws here, yet the tour must still close and let the clocks go on.
  const write = jest.spyOn(kv, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  skip();
  expect(write).toHaveBeenCalledWith(KEY, '1');
  write.mockRestore();
  expect(screen.queryByText('One')).toBeNull();
  expect(doClocksRun()).toBe(true);
});

test('clocks go on if the screen is closed during the tour', () => {
  render(<OnboardingTour steps={steps} storageKey={KEY} />);
  wait(500);
  expect(doClocksRun()).toBe(false);
  screen.unmount();
  expect(doClocksRun()).toBe(true);
});
