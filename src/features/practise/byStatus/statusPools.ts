/*
 * Holds the four pools of questions as data and words what the filters do to them. Both emptyText
 * and countText pass the filters through filtersOf first, so a filter that can't apply to a pool
 * neither takes the blame for its emptiness nor appears beside its count. Whether a pool is
 * narrowed is decided by paramsOf, so the message agrees with what a request would contain.
 */
import { displayText } from '../../../core/displayText';
import { nounFor, pluralize } from '../../../core/pluralize';
import { windowLabel } from '../../../questions/reviewWindows';
import type { Pool } from '../../../questions/usePoolCounts';
import { SET_SIZE } from '../../../questions/useRandomSets';
import { difficultyLabel, formatLabel, metaSummary } from '../../../syllabus/questionTables';
import { featherIcon, type IconComponent } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import { paramsOf, attemptsLabel, timeWindowLabel, type StatusFilters } from './statusFilters';

export interface StatusPool {
  /**
   * Also decides which filters count: filtersOf resets three of them for "undone".
   */
  key: Pool;
  title: string;
  color: string;
  icon: IconComponent;
  /** `count`: how many will be dealt, where that is known. */
  describe: (count?: number) => string;
  /** Shown when the pool has no questions. */
  empty: string;
  /** Shown instead while filters narrow the pool. */
  emptyFiltered: string;
}

/**
 * `thing` is a singular whose plural takes a plain "s". With a SET_SIZE of 50 an unknown count
 * gives "up to 50 random questions", and a count of 1 gives "1 random question".
 */
const amountOf = (count: number | undefined, thing: string) =>
  count === undefined ? `up to ${SET_SIZE} ${thing}s` : pluralize(count, thing);

/**
 * The tests take the pools by position, so a new order must be followed there.
 */
export const STATUS_POOLS: readonly StatusPool[] = [
  {
    key: 'wrong',
    title: 'Wrong Questions',
    color: tints.rose,
    icon: featherIcon('x-circle'),
    describe: (count) => `Practice ${amountOf(count, 'random question')} you got wrong`,
    empty: 'No wrong questions found. Keep practicing!',
    emptyFiltered: 'No wrong questions match these filters — try widening them',
  },
  {
    key: 'correct',
    title: 'Correct Questions',
    color: tints.emerald,
    icon: featherIcon('check-circle'),
    describe: (count) => `Review ${amountOf(count, 'random question')} you got right`,
    empty: 'No correct questions found. Start practicing!',
    emptyFiltered: 'No correct questions match these filters — try widening them',
  },
  {
    key: 'weak',
    title: 'Personalised Test',
    color: tints.amber,
    icon: featherIcon('target'),
    // Doesn't use amountOf, since the number stands in the middle of the phrase. Without a count
    // the number goes together with its space, so no double space is left.
    describe: (count) =>
      count === 1
        ? 'Your single weakest question right now'
        : `A fresh mix of your ${count === undefined ? '' : `${count} `}weakest questions — most-missed, slowest & most-forgotten first`,
    empty:
      'Nothing weak right now — freshly practiced questions rest for 12h, and new misses will refill this',
    emptyFiltered: 'No weak questions match these filters — try widening them',
  },
  {
    key: 'undone',
    title: 'Unsolved Questions',
    color: tints.indigo,
    icon: featherIcon('help-circle'),
    describe: (count) => `Practice ${amountOf(count, 'random unsolved question')} from any subject`,
    empty: 'No unsolved questions found. Great progress!',
    emptyFiltered: 'No unsolved questions in the selected subjects. Great progress!',
  },
];

/** The filters that apply to a pool: unsolved questions have no last answer by which to filter. */
export const filtersOf = ({ key }: StatusPool, filters: StatusFilters): StatusFilters =>
  key === 'undone' ? { ...filters, days: 0, seconds: 0, attempts: 0 } : filters;

export function emptyText(pool: StatusPool, filters: StatusFilters): string {
  // An unset filter yields no parameter, so one key is enough to call the pool narrowed. With 90
  // days and 5 attempts the wrong pool is narrowed; for the unsolved pool both are reset to 0, no
  // key remains and the plain text is shown.
  const isNarrowed = Object.keys(paramsOf(filtersOf(pool, filters))).length > 0;
  return isNarrowed ? pool.emptyFiltered : pool.empty;
}

/**
 * Two choices are spelled out, as in "Easy or Hard"; a longer list is counted with the noun given
 * here, as in "3 question types".
 */
export const difficultySummary = ({ difficulties }: StatusFilters) =>
  metaSummary(difficulties, difficultyLabel, 'difficulty levels');
export const formatSummary = ({ formats }: StatusFilters) =>
  metaSummary(formats, formatLabel, 'question types');

/** Shown after the number of questions in a pool. */
export function countText(pool: StatusPool, filters: StatusFilters, count?: number): string {
  const own = filtersOf(pool, filters);
  const { days, seconds, attempts, subjects } = own;
  // An unset filter leaves 0 or an empty text here, which must be filtered out before joining, or
  // a "0" or a stray dot would be shown. The first part is always there.
  const parts = [
    `${nounFor(count, 'question')} ${days ? `not practiced for ${windowLabel(days)}+` : 'available'}`,
    seconds && `${timeWindowLabel(seconds)}+ spent`,
    attempts && `attempted ${attemptsLabel(attempts)}`,
    difficultySummary(own),
    formatSummary(own),
  ];
  const text = parts.filter(Boolean).join(' · ');
  if (!subjects.length) return text;
  // One subject is named, several are counted: "in Polity", but "in 2 subjects".
  return `${text} in ${subjects.length === 1 ? displayText(subjects[0]) : `${subjects.length} subjects`}`;
}
