/*
 * Checks the filter sheet through its accessible names, along with the chips that
 * activeFilterChips derives from the same state. `sheet` builds it from the defaults plus a test's
 * changes, and onChange is a mock, so a press is recorded but never alters the state shown.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { activeFilterChips, DEFAULT_BROWSE_FILTERS, type BrowseFilterState } from './browseFilters';
import { BrowseFilterSheet } from './BrowseFilterSheet';

const onChange = jest.fn();

/**
 * The counts differ between most chips, so a number on the wrong chip shows up; the last spread
 * lets a test replace any prop.
 */
const sheet = (
  state: Partial<BrowseFilterState> = {},
  props: Partial<Parameters<typeof BrowseFilterSheet>[0]> = {},
) => (
  <BrowseFilterSheet
    visible
    onClose={() => {}}
    state={{ ...DEFAULT_BROWSE_FILTERS, ...state }}
    onChange={onChange}
    onReset={() => {}}
    progressCounts={{ all: 12, ticked: 5, unticked: 7 }}
    modeCounts={{ all: 12, tested: 0, practice: 3, untouched: 9 }}
    lensCounts={null}
    resultCount={12}
    {...props}
  />
);
const buttons = (options = {}) => screen.getAllByRole('button', options);
const reset = () => screen.queryByRole('button', { name: 'Reset all filters' });

test('names what differs from the defaults', () => {
  const chips = (state: Partial<BrowseFilterState>) =>
    activeFilterChips({ ...DEFAULT_BROWSE_FILTERS, ...state }).map(
      ({ axis, label, color }) => `${axis}: ${label} ${color}`,
    );
  expect(chips({})).toEqual([]);
  // The axes are given in another order than expected back: the chips keep a fixed order, whatever
  // the order of the keys.
  expect(
    chips({ cardLens: 'test', perfSort: 'low', modeFilter: 'practice', filter: 'ticked' }),
  ).toEqual([
    'filter: Ticked #10b981',
    'modeFilter: Practice only #0ea5e9',
    'perfSort: Weakest #6366f1',
    'cardLens: Test view #6366f1',
  ]);
});

test('each choice is reported at once, and the one in force is marked', () => {
  render(sheet({ filter: 'unticked', modeFilter: 'tested', perfSort: 'most', cardLens: 'test' }));
  // One marked chip for each of the four axes. Sort and lens chips are named by their hint, status
  // chips by label and hint.
  expect(buttons({ selected: true }).map((chip) => chip.props.accessibilityLabel)).toEqual([
    'Unticked',
    'Tested — Sat a timed test',
    'Most questions solved first',
    'How you scored under timed conditions — empty cards are never tested',
  ]);
  const names = ['Ticked', /^Not attempted/, 'Weakest accuracy first', /^How much of each chapter/];
  for (const name of names) fireEvent.press(screen.getByRole('button', { name }));
  // Each press reports its own axis only, and exactly once.
  expect(onChange.mock.calls).toEqual([
    [{ filter: 'ticked' }],
    [{ modeFilter: 'untouched' }],
    [{ perfSort: 'low' }],
    [{ cardLens: 'practice' }],
  ]);
});

test('counts stand on the chips only once they are known', () => {
  render(sheet());
  // Progress comes first with 12, 5 and 7, then status with 12, 0, 3 and 9. The 0 is shown, since
  // it is known.
  expect(screen.getAllByText(/^\d+$/).map(({ props }) => props.children)).toEqual([
    12, 5, 7, 12, 0, 3, 9,
  ]);
  expect(reset()).toBeNull();
  // Null counts leave no numbers at all, and one filter that differs brings the reset button.
  screen.rerender(
    sheet({ filter: 'ticked' }, { progressCounts: null, modeCounts: null, resultCount: 1 }),
  );
  expect(screen.queryAllByText(/^\d+$/)).toEqual([]);
  expect(screen.getByText('Show 1 card')).toBeTruthy();
  expect(reset()).toBeTruthy();
});

test('the key of a lens: its colours, then the bands that hold cards', () => {
  const lensCounts = { strong: 2, ok: 0, weak: 1, unfinished: 0, none: 4 };
  render(sheet({ cardLens: 'test' }, { lensCounts }));
  const keyed = (texts: RegExp) => screen.getAllByText(texts).length;
  // Three colours and three bands make six; the bands with 0 cards are left out.
  expect(keyed(/^(right|wrong|not answered|strong 2|weak 1|not tested 4)$/)).toBe(6);
  expect(screen.queryByText(/passable|unfinished/)).toBeNull();
  screen.rerender(sheet());
  expect(keyed(/^(known cold|right, but guessed|wrong|not attempted)$/)).toBe(4);
});
