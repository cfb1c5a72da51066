/*
 * Draws the controls above the highlight list: a line of colour chips, and a bar with the filter
 * toggle, the order, the text size and the panel of places. Neither component holds state: a press
 * hands a complete new filters object to onChange, and the parent passes it back as the filters
 * prop. Changes made here therefore spread the current filters first, or the fields that they
 * don't name would be lost.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { highlightColors } from '../../../../components/study/highlightColors';
import { FontSizeStepper } from '../../../../questions/FontSizeStepper';
import type { ContentFont } from '../../../../questions/contentFont';
import { ChipLine } from '../../../../ui/ChipLine';
import { FilterChip } from '../../../../ui/FilterSheet';
import { Dot, featherIcon } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { ClearFiltersButton, OrderButton } from '../ListButtons';
import type { PlaceLevel } from '../placeFilters';
import { PlacePanel } from '../PlacePanel';
import { colorLabel, hasFilter, NO_FILTERS, type HighlightFilters } from './highlightFilters';

const FilterIcon = featherIcon('filter');

interface ColorLineProps {
  colors: string[];
  filters: HighlightFilters;
  onChange: (filters: HighlightFilters) => void;
  disabled: boolean;
}

/**
 * One colour at most is active, since the filters hold a single value. With blue active, pressing
 * blue clears the colour, and pressing yellow replaces it.
 */
export const ColorLine = ({ colors, filters, onChange, disabled }: ColorLineProps) => (
  <ChipLine>
    <View role="group" aria-label="Colour" className="flex-row gap-2">
      {colors.map((color) => (
        <FilterChip
          key={color}
          label={colorLabel(color)}
          icon={Dot}
          tint={highlightColors(color).bg}
          active={color === filters.color}
          disabled={disabled}
          onPress={() => onChange({ ...filters, color: color === filters.color ? '' : color })}
        />
      ))}
    </View>
  </ChipLine>
);

interface HighlightFilterBarProps {
  filters: HighlightFilters;
  onChange: (filters: HighlightFilters) => void;
  /**
   * The choices at each level of place. An empty mainTopic list closes that level of the panel
   * with a message.
   */
  options: Record<PlaceLevel, string[]>;
  /**
   * Disables the order button only; the filters can still be shown, hidden or cleared during a
   * load.
   */
  isLoading: boolean;
  font: ContentFont;
  /** The button that reads the list aloud. */
  children: ReactNode;
}

/**
 * The panel gets a reason for each level that is closed, or false for an open one. With a main
 * topic but no topic chosen, the topic level is open and the sub-topic level says "Select Topic
 * first".
 */
export function HighlightFilterBar({
  filters,
  onChange,
  options,
  isLoading,
  font,
  children,
}: HighlightFilterBarProps) {
  // Whether the panel is open is part of the filters object, so it is stored wherever the filters
  // are.
  const { showFilters } = filters;
  return (
    <View className="gap-2">
      <View className="flex-row flex-wrap items-center gap-x-2">
        <PillButton
          label={showFilters ? 'Hide Filters' : 'Show Filters'}
          icon={FilterIcon}
          onPress={() => onChange({ ...filters, showFilters: !showFilters })}
        />
        <OrderButton filters={filters} disabled={isLoading} onChange={onChange} />
        {hasFilter(filters) && (
          <ClearFiltersButton onPress={() => onChange({ ...filters, ...NO_FILTERS })} />
        )}
      </View>
      {/* The pills above already have space below them. */}
      <View className="-mt-2 flex-row flex-wrap items-center justify-between gap-x-2">
        {children}
        <FontSizeStepper {...font} />
      </View>
      {showFilters && (
        <PlacePanel
          title="Filter Highlights"
          filters={filters}
          options={options}
          closed={{
            mainTopic: !options.mainTopic.length && 'No options available',
            topic: !filters.mainTopic && 'Select Main Topic first',
            subTopic: !filters.topic && 'Select Topic first',
          }}
          onChange={onChange}
        />
      )}
    </View>
  );
}
