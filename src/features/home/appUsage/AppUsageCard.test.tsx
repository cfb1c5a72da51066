/*
 * Tests how the usage card words its figures and its counting state. `useAppUsage` is mocked, and
 * `draw` sets its answer before returning a new element, so that a rerender shows changed figures
 * without a store or a request.
 */
import { act, render, screen } from '@testing-library/react-native';
import { AppUsageCard } from './AppUsageCard';
import { useAppUsage, type AppUsageView } from './useAppUsage';

jest.mock('./useAppUsage', () => ({ useAppUsage: jest.fn() }));

/**
 * 7265 seconds are 2 h 1 min 5 s, hence '02:01:05'. 3725 are 1 h 2 min 5 s, shown without the
 * seconds as '1h 02m'.
 */
const usage = {
  todaySeconds: 7265,
  hasTotals: true,
  weekSeconds: 3725,
  monthSeconds: 600,
  allTimeSeconds: 59,
  streakDays: 2,
  queuedEntries: 0,
  isCounting: true,
  isLoading: false,
} as AppUsageView;

const draw = (changes: Partial<AppUsageView>) => {
  jest.mocked(useAppUsage).mockReturnValue({ ...usage, ...changes });
  return <AppUsageCard onPress={() => {}} />;
};
const has = (text: string) => expect(screen.getByText(text)).toBeTruthy();

beforeEach(() => jest.useFakeTimers());

test('figures and streak', () => {
  const card = render(draw({}));
  ['02:01:05', '1h 02m', '10m', '59s', '2d', 'Counting'].forEach(has);
  card.rerender(draw({ streakDays: 1, isCounting: false, isLoading: true }));
  ['--:--:--', 'Paused'].forEach(has);
  expect(screen.queryByText('1d')).toBeNull();
});

test('time is called waiting once its upload takes long', () => {
  // The limit is 3 seconds: after 2 the upload isn't mentioned yet, after 4 it is.
  const card = render(draw({ queuedEntries: 1 }));
  act(() => jest.advanceTimersByTime(2_000));
  has('Counting');
  act(() => jest.advanceTimersByTime(2_000));
  has('Saving when online');
  card.rerender(draw({ queuedEntries: 0 }));
  has('Counting');
});
