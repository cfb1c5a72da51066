/*
 * Draws the controls above the task list: a search field, a button that opens the sort menu, and a
 * line of chips for each filter. The search text and the filters belong to the parent, and only
 * the open state of the menu is kept here. A choice goes up as a change of one field, and comes
 * back down in `filters`, which marks the chosen chip or order. Chips and menu entries are built
 * from the option tables, so their order is that of the tables.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { FilterLine, LineChip } from '../../../ui/FilterLine';
import { Dot, Icon, type IconComponent } from '../../../ui/icons';
import { SearchField } from '../../../ui/SearchField';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors } from '../../../ui/theme';
import {
  DUE_DATE_FILTERS,
  PRIORITY_FILTERS,
  PRIORITY_STYLES,
  SORT_OPTIONS,
  STATUS_FILTERS,
  type TaskFilters,
} from './taskRules';

const SortIcon: IconComponent = ArrowUpDown;

/**
 * Looked up by an option's value alone, whichever line it is on. A value without an entry gives
 * undefined, and the chip gets no tint from here.
 */
const tintOf: Record<string, string> = { overdue: '#e11d48', today: tints.amber };

/**
 * Returns a component, not an element, because a chip's `icon` is a component type. Call it
 * outside render only: a new type in each render would make React mount the dot again.
 */
const dotOf = (color: string): IconComponent =>
  function PriorityDot() {
    return <Dot size={7} color={color} />;
  };
/**
 * Options of every line are looked up here too, so a value such as "all" finds nothing and its
 * chip has no dot.
 */
const dots: Record<string, IconComponent> = {
  low: dotOf(PRIORITY_STYLES.low.border),
  medium: dotOf(PRIORITY_STYLES.medium.border),
  high: dotOf(PRIORITY_STYLES.high.border),
};

/**
 * `name` is the field of `TaskFilters` that a line reads and changes, and also part of the spoken
 * label. `as const` keeps the names as literal types, without which `filters[name]` wouldn't
 * type-check.
 */
const LINES = [
  { name: 'status', caption: 'Status', options: STATUS_FILTERS },
  { name: 'priority', caption: 'Priority', options: PRIORITY_FILTERS },
  { name: 'dueDate', caption: 'Due', options: DUE_DATE_FILTERS },
] as const;

interface TodoFiltersProps {
  search: string;
  /**
   * Gets the text as the field reports it; waiting for a pause in typing is left to the parent.
   */
  onSearch: (search: string) => void;
  filters: TaskFilters;
  /**
   * Gets only the field that changed. The parent has to merge it, or choosing an order would lose
   * the other filters.
   */
  onChange: (change: Partial<TaskFilters>) => void;
}

export function TodoFilters({ search, onSearch, filters, onChange }: TodoFiltersProps) {
  const [isSorting, setSorting] = useState(false);
  // Only the chosen chip's wrapper gets `showChosen`, as its `onLayout`, so the line is told the
  // position of that chip and of no other. The status and priority chips add their line to the
  // spoken name, as in "Active, status".
  return (
    <View className="gap-2">
      <View className="flex-row gap-2">
        <View className="flex-1">
          <SearchField placeholder="Search tasks…" text={search} onChange={onSearch} />
        </View>
        <SortButton sort={filters.sort} isOpen={isSorting} onPress={() => setSorting(!isSorting)} />
      </View>
      {isSorting && (
        <SortMenu
          sort={filters.sort}
          onChoose={(sort) => {
            // Closes the menu on any choice, also if the current order is chosen again.
            setSorting(false);
            onChange({ sort });
          }}
        />
      )}
      <View>
        {LINES.map(({ name, caption, options }) => (
          <FilterLine key={name} caption={caption}>
            {(showChosen) => (
              <View className="flex-row gap-1.5">
                {options.map(({ value, label }) => (
                  <View key={value} onLayout={value === filters[name] ? showChosen : undefined}>
                    <LineChip
                      label={label}
                      // The list has a button "Completed", too.
                      spokenLabel={name === 'dueDate' ? label : `${label}, ${name}`}
                      icon={dots[value]}
                      isChosen={value === filters[name]}
                      tint={tintOf[value]}
                      onPress={() => onChange({ [name]: value })}
                    />
                  </View>
                ))}
              </View>
            )}
          </FilterLine>
        ))}
      </View>
    </View>
  );
}

interface SortButtonProps {
  sort: string;
  isOpen: boolean;
  onPress: () => void;
}

function SortButton({ sort, isOpen, onPress }: SortButtonProps) {
  const { muted } = useThemeColors();
  // A value that isn't among the options gives an empty text, not an error.
  const current = SORT_OPTIONS.find(({ value }) => value === sort)?.label ?? '';
  return (
    <Tappable
      label={`Sort: ${current}`}
      aria-expanded={isOpen}
      className="min-h-11 max-w-1/2 flex-row items-center gap-1.5 rounded-xl border border-border bg-bg px-2.5 active:opacity-60"
      onPress={onPress}
    >
      <SortIcon size={14} color={muted} />
      <Text numberOfLines={1} className="shrink text-xs/5 font-semibold text-text">
        {current}
      </Text>
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color={muted} />
    </Tappable>
  );
}

/**
 * Keeps no state: `onChoose` reports the value, and the parent closes the menu. The current order
 * is marked by weight and a check as well as by colour.
 */
const SortMenu = ({ sort, onChoose }: { sort: string; onChoose: (sort: string) => void }) => (
  <View role="group" aria-label="Sort" className="rounded-xl border border-border bg-surface1">
    {SORT_OPTIONS.map(({ value, label }) => (
      <Tappable
        key={value}
        selected={value === sort}
        className="min-h-11 flex-row items-center gap-2 px-3 active:opacity-60"
        onPress={() => onChoose(value)}
      >
        <Text
          className={`flex-1 text-sm/6 ${value === sort ? 'font-bold text-accent' : 'text-text'}`}
        >
          {label}
        </Text>
        {value === sort && <Icon name="check" size={15} color={tints.indigo} />}
      </Tappable>
    ))}
  </View>
);
