/*
 * Draws the two sets of choices above the list: the tabs for subjects and exams, and the filter
 * chips with the button that closes all rows. Neither keeps a state of its own; the tracker passes
 * in the current choice and stores the new one. The values in both tables serve as the choice
 * itself and as the key of its label, so a new value needs a text under the same name.
 */
import { Text, View } from 'react-native';
import type { Scope } from '../../../api/shapes/common';
import { FilterChip } from '../../../ui/FilterSheet';
import { featherIcon, GraduationCap } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors } from '../../../ui/theme';
import type { TrackerTexts } from './trackerTexts';

/**
 * The order here is the order on screen. "as const" keeps the literal values, so that each can
 * index the texts.
 */
const SCOPES = [
  { scope: 'subject', icon: featherIcon('book') },
  { scope: 'exam', icon: GraduationCap },
] as const;

interface ScopeTabsProps {
  texts: TrackerTexts;
  open: Scope;
  onOpen: (scope: Scope) => void;
}

export function ScopeTabs({ texts, open, onOpen }: ScopeTabsProps) {
  const { muted } = useThemeColors();
  return (
    <View accessibilityRole="tablist" className="flex-row gap-2">
      {SCOPES.map(({ scope, icon: ScopeIcon }) => {
        // Drives both the colours and aria-selected, so what is seen and what is announced agree.
        const isOpen = scope === open;
        return (
          <Tappable
            key={scope}
            role="tab"
            aria-selected={isOpen}
            className={`min-h-11 flex-1 flex-row items-center justify-center gap-2 rounded-xl px-2 active:opacity-80 ${isOpen ? 'bg-accent' : 'bg-surface2'}`}
            onPress={() => onOpen(scope)}
          >
            <ScopeIcon size={16} color={isOpen ? '#ffffff' : muted} />
            <Text
              className={`shrink text-sm/6 font-bold ${isOpen ? 'text-white' : 'text-secondary'}`}
            >
              {texts[scope]}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}

const FILTERS = [
  { filter: 'all', tint: tints.indigo },
  { filter: 'pending', tint: tints.amber },
  { filter: 'done', tint: tints.emerald },
] as const;

interface FilterRowProps {
  texts: TrackerTexts;
  /**
   * A stored value that is none of the three highlights no chip.
   */
  filter: string;
  isDisabled: boolean;
  onFilter: (filter: string) => void;
  /** Absent while nothing is open. */
  onCloseAll?: () => void;
}

/**
 * Disabled chips still show the current filter. The close button needs no flag of its own: it is
 * disabled whenever onCloseAll is absent.
 */
export function FilterRow({ texts, filter, isDisabled, onFilter, onCloseAll }: FilterRowProps) {
  const { text } = useThemeColors();
  return (
    <View className="flex-row items-center">
      <View className="flex-1 flex-row flex-wrap gap-2">
        {FILTERS.map((choice) => (
          <FilterChip
            key={choice.filter}
            label={texts[choice.filter]}
            tint={choice.tint}
            active={choice.filter === filter}
            disabled={isDisabled}
            onPress={() => onFilter(choice.filter)}
          />
        ))}
      </View>
      <IconButton
        icon="chevrons-up"
        label="Collapse all"
        disabled={!onCloseAll}
        size={20}
        tint={text}
        onPress={onCloseAll}
      />
    </View>
  );
}
