/*
 * Defines how a level can be filtered, sorted and viewed, with the texts, icons and colours for
 * each setting. The option tables are records keyed by the setting's type, so a value without an
 * entry doesn't compile. The chip function goes through a state axis by axis, skips what equals
 * the default and takes the look of the rest from those tables.
 */
import { FILTER_ACCENT } from '../../../ui/FilterSheet';
import { featherIcon, Stopwatch, Trophy, type IconComponent } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import { DashedCircle, Dumbbell, FewestFirst, Gauge, MostFirst, UpAndDown } from './filterIcons';
import { LENS_META, type CardLens } from './lenses';
import { ENGAGEMENT_TONES, type Engagement } from './mastery';

/**
 * PerfSort is derived from this list: a sort added here must also get its entry in SORT_OPTIONS,
 * and rankings have to handle it.
 */
export const PERF_SORTS = ['default', 'high', 'low', 'most', 'least'] as const;
export type PerfSort = (typeof PERF_SORTS)[number];

/**
 * ProgressFilter comes from this list in the same way, with PROGRESS_OPTIONS as its table.
 */
export const PROGRESS_FILTERS = ['all', 'ticked', 'unticked'] as const;
type ProgressFilter = (typeof PROGRESS_FILTERS)[number];

export interface BrowseFilterState {
  /** By the user's own ticks. */
  filter: ProgressFilter;
  /** By what has been done with an entry. */
  modeFilter: 'all' | Engagement;
  perfSort: PerfSort;
  cardLens: CardLens;
}

/**
 * activeFilterChips repeats these four values as the ones that give no chip. Change both together,
 * or an untouched state would show a chip.
 */
export const DEFAULT_BROWSE_FILTERS: BrowseFilterState = {
  filter: 'all',
  modeFilter: 'all',
  perfSort: 'default',
  cardLens: 'mastery',
};

/** By the number of answers; the other sorts go by how many were right. */
export const isVolumeSort = (sort: PerfSort): boolean => sort === 'most' || sort === 'least';

interface Option {
  label: string;
  icon: IconComponent;
}

export const AllIcon = featherIcon('layers');

export const PROGRESS_OPTIONS: Record<ProgressFilter, Option & { tint: string }> = {
  all: { label: 'All', icon: AllIcon, tint: FILTER_ACCENT },
  ticked: { label: 'Ticked', icon: featherIcon('check-circle'), tint: tints.emerald },
  unticked: { label: 'Unticked', icon: featherIcon('circle'), tint: FILTER_ACCENT },
};

export const ENGAGEMENT_ICONS: Record<Engagement, IconComponent> = {
  tested: Trophy,
  practice: Dumbbell,
  untouched: DashedCircle,
};

/** `short` is for the chip that shows the sort in force. */
export const SORT_OPTIONS: Record<PerfSort, Option & { short: string; hint: string }> = {
  default: {
    label: 'Syllabus order',
    short: 'Default',
    icon: UpAndDown,
    hint: 'Original order',
  },
  high: {
    label: 'Best accuracy',
    short: 'Best first',
    icon: featherIcon('trending-up'),
    hint: 'Best accuracy first',
  },
  low: {
    label: 'Weakest first',
    short: 'Weakest',
    icon: featherIcon('trending-down'),
    hint: 'Weakest accuracy first',
  },
  most: {
    label: 'Most solved',
    short: 'Most solved',
    icon: MostFirst,
    hint: 'Most questions solved first',
  },
  least: {
    label: 'Least solved',
    short: 'Least solved',
    icon: FewestFirst,
    hint: 'Fewest questions solved first — where the gaps are',
  },
};

export const LENS_ICONS: Record<CardLens, IconComponent> = {
  mastery: featherIcon('target'),
  practice: Gauge,
  test: Stopwatch,
};

export interface ActiveFilterChip {
  /**
   * The key of the state that the chip stands for. It is unique within a list, since an axis gives
   * at most one chip.
   */
  axis: keyof BrowseFilterState;
  label: string;
  icon: IconComponent;
  color: string;
}

/** What differs from the defaults. */
export function activeFilterChips(state: BrowseFilterState): ActiveFilterChip[] {
  const { filter, modeFilter, perfSort, cardLens } = state;
  // The order is fixed, whatever was set first: progress, engagement, sort, lens. A state with
  // "ticked" and "low" gives "Ticked", then "Weakest"; the defaults give an empty list.
  const chips: ActiveFilterChip[] = [];
  if (filter !== 'all') {
    const { label, icon, tint } = PROGRESS_OPTIONS[filter];
    chips.push({ axis: 'filter', label, icon, color: tint });
  }
  // The check also narrows the type: "all" is no engagement and has no entry in ENGAGEMENT_ICONS.
  if (modeFilter !== 'all') {
    const { label, accent } = ENGAGEMENT_TONES[modeFilter];
    chips.push({ axis: 'modeFilter', label, icon: ENGAGEMENT_ICONS[modeFilter], color: accent });
  }
  // Chips use the short text, so "high" reads "Best first" here and not "Best accuracy".
  if (perfSort !== 'default') {
    const { short, icon } = SORT_OPTIONS[perfSort];
    chips.push({ axis: 'perfSort', label: short, icon, color: FILTER_ACCENT });
  }
  if (cardLens !== 'mastery') {
    const label = `${LENS_META[cardLens].label} view`;
    chips.push({ axis: 'cardLens', label, icon: LENS_ICONS[cardLens], color: FILTER_ACCENT });
  }
  return chips;
}
