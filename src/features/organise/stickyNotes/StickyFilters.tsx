import { View } from 'react-native';
import { ChipLine } from '../../../ui/ChipLine';
import { FilterChip } from '../../../ui/FilterSheet';
import { Icon, type IconName } from '../../../ui/icons';
import { SearchField } from '../../../ui/SearchField';
import { COLOR_NAMES, MARK_COLORS } from '../../../ui/markColors';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';
import { ColorSwatch } from './ColorSwatch';

export type StickyViewMode = 'grid' | 'board';

export interface StickyFilterValues {
  search: string;
  color?: string;
  tag?: string;
  isArchived: boolean;
}

export const NO_FILTERS: StickyFilterValues = { search: '', isArchived: false };

interface StickyFiltersProps {
  filters: StickyFilterValues;
  tags: readonly string[];
  view: StickyViewMode;
  onChange: (change: Partial<StickyFilterValues>) => void;
  onView: (view: StickyViewMode) => void;
}

/** The search, the filters and the choice of view. */
export function StickyFilters({ filters, tags, view, onChange, onView }: StickyFiltersProps) {
  const { accent } = useThemeColors();
  const { search, color, tag, isArchived } = filters;
  return (
    <View className="gap-1 border-b border-border px-4 pt-2 pb-1">
      <View className="flex-row items-center gap-2">
        <View className="min-w-0 flex-1">
          <SearchField
            placeholder="Search notes, tags, checklists…"
            text={search}
            onChange={(typed) => onChange({ search: typed })}
          />
        </View>
        <View className="flex-row">
          <Switch
            icon="grid"
            label="Grid view"
            isOn={view === 'grid'}
            onPress={() => onView('grid')}
          />
          <Switch
            icon="move"
            label="Board view — drag notes anywhere"
            isOn={view === 'board'}
            onPress={() => onView('board')}
          />
          <Switch
            icon="archive"
            label={isArchived ? 'Show active notes' : 'Show archived notes'}
            isOn={isArchived}
            onPress={() => onChange({ isArchived: !isArchived })}
          />
        </View>
      </View>
      <ChipLine>
        <View className="flex-row items-center gap-1">
          {MARK_COLORS.map((key) => (
            <ColorSwatch
              key={key}
              color={key}
              label={`Filter by ${COLOR_NAMES[key]}`}
              isChosen={key === color}
              ring={accent}
              isFaint
              onPress={() => onChange({ color: key === color ? undefined : key })}
            />
          ))}
          {tags.length > 0 && <View className="mx-1 h-6 w-px bg-border" />}
          {tags.map((name) => (
            <FilterChip
              key={name}
              label={`#${name}`}
              active={name === tag}
              onPress={() => onChange({ tag: name === tag ? undefined : name })}
            />
          ))}
        </View>
      </ChipLine>
    </View>
  );
}

interface SwitchProps {
  icon: IconName;
  label: string;
  isOn: boolean;
  onPress: () => void;
}

function Switch({ icon, label, isOn, onPress }: SwitchProps) {
  const { muted } = useThemeColors();
  return (
    <Tappable
      label={label}
      selected={isOn}
      className="h-11 w-10 items-center justify-center active:opacity-60"
      onPress={onPress}
    >
      <View className={`size-9 items-center justify-center rounded-xl ${isOn ? 'bg-accent' : ''}`}>
        <Icon name={icon} size={17} color={isOn ? '#ffffff' : muted} />
      </View>
    </Tappable>
  );
}
