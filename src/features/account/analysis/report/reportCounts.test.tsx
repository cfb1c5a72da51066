/*
 * Checks the wording of counts in three parts of the report: the detail of a chart's bar, the
 * chips and a revision in the timeline. The texts are matched in full, so a wrong plural or an
 * extra part fails.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ActivityChartCard } from './ActivityChartCard';
import { ChipsRow } from './ChipsRow';
import type { Report, ReportBucket } from './reportFigures';
import { TimelineCard } from './TimelineCard';

test.each([
  ['attempts', 1, '1 Q · 1 correct · 1 test'],
  ['unique', 1, '1 different Q · 1 got right · 2 answers · 1 test'],
  ['unique', 2, '2 different Qs · 1 got right · 1 test'],
] as const)('by %s, a day with %i questions says so', (basis, attempted, text) => {
  // There are 2 raw answers in every case. They are mentioned when counting by question gives a
  // different number: 1 question shows "2 answers", but 2 questions don't.
  const counts = { attempted, correct: 1, rawAttempted: 2, tests: 1, focusSeconds: 0 };
  const bucket = { key: '2026-12-30', label: 'Wed', ...counts } as ReportBucket;
  const given = { basis, attempted, onOpenBucket: () => {} };
  render(<ActivityChartCard buckets={[bucket]} period="week" {...given} />);
  // The detail is looked for after the bar has been pressed.
  fireEvent.press(screen.getByRole('button', { name: /^Wed/ }));
  expect(screen.getByText(text)).toBeTruthy();
});

// Both chips get the same count, so each case tests two nouns.
test.each([
  [1, '1 Topic studied', '1 Revision'],
  [2, '2 Topics studied', '2 Revisions'],
])('a chip with %i says so', (count, ...texts) => {
  const report = { summary: { topicsStudied: count, revisionsDone: count } } as Report;
  render(<ChipsRow report={report} period="day" today="2026-12-30" />);
  for (const text of texts) expect(screen.getByText(text)).toBeTruthy();
});

test.each([
  [0, 'Forgot'],
  [2, 'Pass 2'],
])('after a revision, %i passes are done: "%s"', (stage, text) => {
  // `as const` keeps the kind a literal, which the type of an event needs to pick the matching
  // stats.
  const entry = { kind: 'revision' as const, at: '2026-12-30T08:00:00Z', title: 'Rights' };
  const entries = [{ ...entry, subtitle: '', stats: { stage } }];
  render(<TimelineCard groups={[{ day: '2026-12-30', entries }]} period="day" />);
  expect(screen.getByText(text)).toBeTruthy();
});
