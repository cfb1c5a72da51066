/*
 * Renders the panel with hand-made data and reads its texts and spoken labels. The first test
 * takes it through loading, failure and an empty period, the second checks how zeros and gaps come
 * out in the tiles, the rows and the list of weeks.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { WeeklyProgressPanel } from './WeeklyProgressPanel';

/**
 * The count follows from the papers passed in, so week(2, {}) is a week with 0 attempted, which
 * the panel leaves out of its list.
 */
const week = (weekIndex: number, papers: object) => ({
  weekIndex,
  weekLabel: `${weekIndex} Nov 2026`,
  attempted: Object.keys(papers).length,
  ...papers,
});
const trend = (attempts: number, change: number) => ({
  attempts,
  avgAccuracy: 40,
  bestAccuracy: 80,
  lastAccuracy: 0,
  trend: change,
});

test('what is loading or has failed is not an empty start', () => {
  const empty = 'No weekly test in the last 12 weeks';
  const onRetry = jest.fn();
  render(<WeeklyProgressPanel data={undefined} isLoading />);
  expect(screen.getByText('Loading your progress…')).toBeTruthy();

  screen.rerender(
    <WeeklyProgressPanel
      data={undefined}
      isLoading={false}
      failure={{ message: 'No connection', onRetry }}
    />,
  );
  // There is no data here either, so this holds only because a failure is asked about before
  // emptiness.
  expect(screen.queryByText(empty)).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(onRetry).toHaveBeenCalledTimes(1);

  // A paper that was opened, but never submitted, doesn't count.
  screen.rerender(<WeeklyProgressPanel data={{ series: [week(1, {})] }} isLoading={false} />);
  expect(screen.getByText(empty)).toBeTruthy();
});

test('an accuracy of 0 is a figure, a paper that was not taken has none', () => {
  const data = {
    series: [week(1, { easy: { accuracy: 80 } }), week(2, {}), week(3, { easy: { accuracy: 0 } })],
    totals: { testsCompleted: 2, weeksParticipated: 2, totalTimeMs: 720_000 },
    perVariant: { easy: trend(2, -80), hard: trend(1, 0), fresh: trend(0, 0) },
  };
  render(<WeeklyProgressPanel data={data} isLoading={false} />);
  // The series goes in oldest first and the rows come out newest first. Week 2 is gone, week 3
  // stays although its accuracy is 0.
  const rows = screen.getAllByLabelText(/Nov 2026:/).map((row) => row.props.accessibilityLabel);
  expect(rows).toEqual([
    '3 Nov 2026: Retention Test 0%, Recovery Test not attempted, New Ground not attempted',
    '1 Nov 2026: Retention Test 80%, Recovery Test not attempted, New Ground not attempted',
  ]);
  expect(screen.getByText('avg 40% · best 80% · 2 taken')).toBeTruthy();
  // A single match is required, and it comes from the paper with 0 attempts. The one with 1
  // attempt has an average but no change mark.
  expect(screen.getByText('not attempted in 12 weeks')).toBeTruthy();
  expect(screen.getByText('-80')).toBeTruthy();
  expect(screen.getByLabelText('Tests done 2 in 2 of 12 weeks')).toBeTruthy();
  // 720,000 ms are 12 minutes.
  expect(screen.getByLabelText('Time in tests 12m in 12 weeks')).toBeTruthy();
});
