/*
 * Tests the filter sheet through its buttons, with mocks in place of the parent's handlers. The
 * sheet keeps a draft of the filters, so the tests tap chips, close or reopen the sheet, and then
 * look at what reached `onApply`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { FeedSubject } from '../../../api/shapes/feed';
import { FeedFilterSheet } from './FeedFilterSheet';
import { NO_FILTERS, type FeedFilters } from './feedFilters';

const subjects = ['Polity', 'History'].map((name): FeedSubject => ({
  collectionName: name,
  name,
  type: 'subject',
  questionCount: 3,
}));
const onApply = jest.fn();
const onClose = jest.fn();

/**
 * `props` is spread last, so a test can override a default, the current filters included.
 */
const sheet = (props: Partial<Parameters<typeof FeedFilterSheet>[0]> = {}) => (
  <FeedFilterSheet
    {...NO_FILTERS}
    visible
    onApply={onApply}
    onClose={onClose}
    subjectOptions={subjects}
    subjectsLoading={false}
    onRetrySubjects={() => {}}
    {...props}
  />
);
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

// The two mocks are shared by the whole file: without this, calls from one test would count in the
// next.
beforeEach(() => jest.clearAllMocks());

// A row names the taps before closing and the filters expected, or null for no call. In the last
// row all types start chosen, so tapping Study and Flash takes them away and leaves `['mcq']`.
test.each<[name: string, taps: (string | RegExp)[], applied: FeedFilters | null]>([
  ['nothing', [], null],
  ['a choice taken back', [/^Polity/, /^Polity/], null],
  ['another source of questions', [/Past paper/], { ...NO_FILTERS, pyq: 'pyq' }],
  [
    'choices',
    [/^Study/, /^Flash/, /Past paper/, /^History/],
    { groups: ['mcq'], subjects: ['History'], pyq: 'pyq' },
  ],
])('closed after %s, it applies what has changed', (_, taps, applied) => {
  render(sheet());
  taps.forEach(press);
  press('Close filters');
  // Comparing the whole list of calls also proves that there was no second call.
  expect(onApply.mock.calls).toEqual(applied ? [[applied]] : []);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('the last type stays chosen, and the source of questions is asked for only with questions', () => {
  render(sheet({ groups: ['study'], pyq: 'pyq' }));
  expect(screen.getByRole('button', { name: /^Study/, disabled: true })).toBeTruthy();
  expect(screen.queryByText('Practice')).toBeNull();
  press('Reset all filters');
  press('Show my feed');
  expect(onApply).toHaveBeenCalledWith(NO_FILTERS);
});

// The sheet is hidden through its prop, not closed, so the tap on Polity is never applied.
// Reopening must drop it from the draft.
test('the sheet opens with the current filters each time', () => {
  render(sheet());
  press(/^Polity/);
  screen.rerender(sheet({ visible: false }));
  screen.rerender(sheet());
  press('Show my feed');
  expect(onApply).not.toHaveBeenCalled();
});

test('subjects that failed to load don’t look like an empty list', () => {
  const retry = jest.fn();
  const failed = { subjectOptions: [], subjectsError: 'Server error.', onRetrySubjects: retry };
  render(sheet(failed));
  expect(screen.getByText('Server error.')).toBeTruthy();
  press('Try again');
  expect(retry).toHaveBeenCalled();
  // While a retry runs, the loading text replaces the old error, although both props are set.
  screen.rerender(sheet({ ...failed, subjectsLoading: true }));
  expect(screen.getByText('Loading subjects…')).toBeTruthy();
  screen.rerender(sheet({ subjectOptions: [] }));
  expect(screen.getByText('This exam has no subjects loaded yet.')).toBeTruthy();
});
