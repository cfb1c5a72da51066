import type { ReactNode } from 'react';
import { View } from 'react-native';
import { displayText } from '../../../../core/displayText';
import { ActiveFilter } from '../../../../ui/ActiveFilter';
import { FilterChip } from '../../../../ui/FilterSheet';
import { tapFeedback } from '../../../../ui/haptics';
import { featherIcon } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { tints } from '../../../../ui/theme';
import { ClearFiltersButton, OrderButton } from '../ListButtons';
import { choosePlace, PLACE_LEVELS, typeLabel } from '../placeFilters';
import { isFiltered, type AnswerStatus, type HistoryFilters } from './questionHistory';

const FilterIcon = featherIcon('sliders');

const statusChips: { status: AnswerStatus; label: string; tint: string }[] = [
  { status: 'correct', label: 'Correct', tint: tints.emerald },
  { status: 'wrong', label: 'Wrong', tint: tints.rose },
  { status: 'unsolved', label: 'Unsolved', tint: '#4b5563' },
];

interface HistoryControlsProps {
  filters: HistoryFilters;
  onChange: (filters: HistoryFilters) => void;
  onClear: () => void;
  onOpenSheet: () => void;
  /** True while the first page loads. */
  disabled: boolean;
  /** Further buttons, shown last. */
  children?: ReactNode;
}

/** Filters and sorts the saved questions. */
export function HistoryControls({
  filters,
  onChange,
  onClear,
  onOpenSheet,
  disabled,
  children,
}: HistoryControlsProps) {
  const chosenCount = PLACE_LEVELS.filter((level) => filters[level]).length;
  return (
    <View className="gap-2">
      <View className="flex-row flex-wrap gap-2">
        {statusChips.map(({ status, label, tint }) => (
          <FilterChip
            key={status}
            label={label}
            tint={tint}
            active={filters.status === status}
            disabled={disabled}
            onPress={() => {
              tapFeedback();
              onChange({ ...filters, status: filters.status === status ? '' : status });
            }}
          />
        ))}
      </View>
      <View className="flex-row flex-wrap items-center gap-x-2">
        <PillButton
          label={chosenCount ? `Filters  ${chosenCount}` : 'Filters'}
          icon={FilterIcon}
          isFilled={chosenCount > 0}
          accessibilityLabel={chosenCount ? `Filters, ${chosenCount} active` : 'Filters'}
          onPress={onOpenSheet}
        />
        <OrderButton filters={filters} disabled={disabled} onChange={onChange} />
        {isFiltered(filters) && <ClearFiltersButton onPress={onClear} />}
        {children}
      </View>
    </View>
  );
}

type PlaceChipsProps = Pick<HistoryControlsProps, 'filters' | 'onChange'>;

/** The chosen levels of the syllabus. Removing one also removes the narrower ones. */
export function PlaceChips({ filters, onChange }: PlaceChipsProps) {
  return (
    <View className="-my-1.5 flex-row flex-wrap gap-x-2">
      {PLACE_LEVELS.filter((level) => filters[level]).map((level) => {
        const label = level === 'type' ? typeLabel(filters.type) : displayText(filters[level]);
        return (
          <ActiveFilter
            key={level}
            label={label}
            accessibilityLabel={`Remove filter ${label}`}
            color={tints.indigo}
            className="max-w-full"
            onClear={() => onChange(choosePlace(filters, level, ''))}
          />
        );
      })}
    </View>
  );
}
