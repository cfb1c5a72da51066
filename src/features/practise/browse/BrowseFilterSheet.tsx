/*
 * Offers four groups of chips, for progress, status, sort order and card colour, and marks in each
 * the value found in `state`. The sheet stores nothing: a press passes through `choose` to the
 * parent, whose new state comes back as props and moves the mark. The counts are worked out by the
 * parent as well.
 */
import { View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { FilterChip, FilterSection, FilterSheet } from '../../../ui/FilterSheet';
import { tapFeedback } from '../../../ui/haptics';
import {
  activeFilterChips,
  AllIcon,
  ENGAGEMENT_ICONS,
  LENS_ICONS,
  PERF_SORTS,
  PROGRESS_FILTERS,
  PROGRESS_OPTIONS,
  SORT_OPTIONS,
  type BrowseFilterState,
} from './browseFilters';
import { CARD_LENSES, LENS_META, type BandCounts } from './lenses';
import { LensLegend } from './LensLegend';
import { ENGAGEMENT_ORDER, ENGAGEMENT_TONES, type Engagement } from './mastery';

interface BrowseFilterSheetProps {
  visible: boolean;
  onClose: () => void;
  /**
   * The full state, with a value for each axis; the defaults count as no filter.
   */
  state: BrowseFilterState;
  /** Each choice takes effect at once. */
  onChange: (change: Partial<BrowseFilterState>) => void;
  /**
   * Handed on to FilterSheet, so the parent has to put the defaults back itself.
   */
  onReset: () => void;
  /** Null while it isn't known what is ticked. */
  progressCounts: { all: number; ticked: number; unticked: number } | null;
  /** Null while the level has no figures. */
  modeCounts: Record<'all' | Engagement, number> | null;
  /** For the current lens; null for the mastery lens, which has no bands. */
  lensCounts: BandCounts | null;
  /**
   * The number on the closing button, as in "Show 1 card"; it should follow each choice, since the
   * sheet stays open meanwhile.
   */
  resultCount: number;
}

/**
 * Counts are read with `?.`, so null gives a chip no number, while a known 0 is passed on as 0.
 * The number of active filters comes from activeFilterChips, so it agrees with the chips that this
 * function yields elsewhere.
 */
export function BrowseFilterSheet(props: BrowseFilterSheetProps) {
  const { visible, onClose, state, onReset, progressCounts, modeCounts, lensCounts } = props;

  // The change holds just the axis pressed, so the parent must merge it into its state. Pressing
  // "Ticked" reports { filter: 'ticked' } and says nothing about the sort.
  function choose(change: Partial<BrowseFilterState>) {
    // The tap is felt even if the chosen value was already in force, as nothing is compared here.
    tapFeedback();
    props.onChange(change);
  }

  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      activeCount={activeFilterChips(state).length}
      onReset={onReset}
      ctaLabel={`Show ${pluralize(props.resultCount, 'card')}`}
    >
      <FilterSection title="Progress" hint="Your own study ticks">
        {PROGRESS_FILTERS.map((filter) => (
          <FilterChip
            key={filter}
            {...PROGRESS_OPTIONS[filter]}
            active={state.filter === filter}
            onPress={() => choose({ filter })}
            count={progressCounts?.[filter]}
          />
        ))}
      </FilterSection>
      <FilterSection title="Status" hint="What evidence each card already has">
        <FilterChip
          label="All"
          icon={AllIcon}
          active={state.modeFilter === 'all'}
          onPress={() => choose({ modeFilter: 'all' })}
          count={modeCounts?.all}
        />
        {ENGAGEMENT_ORDER.map((modeFilter) => {
          // A screen reader hears label and hint together, such as "Tested — Sat a timed test",
          // because the hint isn't handed to the chip as visible text.
          const { label, hint, accent } = ENGAGEMENT_TONES[modeFilter];
          return (
            <FilterChip
              key={modeFilter}
              label={label}
              icon={ENGAGEMENT_ICONS[modeFilter]}
              tint={accent}
              accessibilityLabel={`${label} — ${hint}`}
              active={state.modeFilter === modeFilter}
              onPress={() => choose({ modeFilter })}
              count={modeCounts?.[modeFilter]}
            />
          );
        })}
      </FilterSection>
      <FilterSection title="Sort by">
        {PERF_SORTS.map((perfSort) => {
          // The hint serves as the accessible name in place of the label, for instance "Weakest
          // accuracy first".
          const { label, icon, hint } = SORT_OPTIONS[perfSort];
          return (
            <FilterChip
              key={perfSort}
              label={label}
              icon={icon}
              accessibilityLabel={hint}
              active={state.perfSort === perfSort}
              onPress={() => choose({ perfSort })}
            />
          );
        })}
      </FilterSection>
      <FilterSection title="Card colour" hint={LENS_META[state.cardLens].hint}>
        {CARD_LENSES.map((cardLens) => (
          <FilterChip
            key={cardLens}
            label={LENS_META[cardLens].label}
            icon={LENS_ICONS[cardLens]}
            accessibilityLabel={LENS_META[cardLens].hint}
            active={state.cardLens === cardLens}
            onPress={() => choose({ cardLens })}
          />
        ))}
        <View className="mt-1 w-full">
          <LensLegend lens={state.cardLens} counts={lensCounts} />
        </View>
      </FilterSection>
    </FilterSheet>
  );
}
