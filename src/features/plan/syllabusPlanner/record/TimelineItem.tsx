/*
 * Renders one chapter of a timeline day as two touch targets side by side: a circle that ticks it
 * and a title that opens it. It keeps no state: isDone comes from the parent, and a tap hands the
 * item back through onTick or onOpen.
 */
import { Text, View } from 'react-native';
import type { PlanItem } from '../../../../api/shapes/study';
import { displayText } from '../../../../core/displayText';
import { unitTitle } from '../../../../syllabus/unitTitle';
import { Icon } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { tints, useThemeColors } from '../../../../ui/theme';

interface TimelineItemProps {
  item: PlanItem;
  isDone: boolean;
  /**
   * Matters just for the colour of an open circle: isDone is checked first, so a ticked chapter is
   * green even on an overdue day.
   */
  isOverdue: boolean;
  onTick: (item: PlanItem) => void;
  onOpen: (item: PlanItem) => void;
}

/**
 * A row as high as a finger, without a gap to the next one: a tap meant for one chapter never ticks
 * another.
 */
export function TimelineItem({ item, isDone, isOverdue, onTick, onOpen }: TimelineItemProps) {
  'use memo';
  const { muted } = useThemeColors();
  // Shown in the row and also given as the hint of the tick button, whose label alone doesn't say
  // which chapter it marks.
  const title = unitTitle(item);
  return (
    <View className="flex-row">
      <Tappable
        label={isDone ? 'Mark as not studied' : 'Mark as studied'}
        accessibilityHint={title}
        className="-ml-3 size-11 items-center justify-center active:opacity-60"
        onPress={() => onTick(item)}
      >
        <Icon
          name={isDone ? 'check-circle' : 'circle'}
          size={13}
          color={isDone ? tints.emerald : isOverdue ? '#fb7185' : muted}
        />
      </Tappable>
      <Tappable
        className="flex-1 justify-center pr-3 active:opacity-60"
        onPress={() => onOpen(item)}
      >
        <Text
          numberOfLines={1}
          className={`text-[13px]/6 ${isDone ? 'text-secondary line-through' : 'text-text'}`}
        >
          {title}
          <Text className="text-secondary">{` · ${displayText(item.mainTopic)}`}</Text>
        </Text>
      </Tappable>
    </View>
  );
}
