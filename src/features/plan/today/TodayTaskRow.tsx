import { ActivityIndicator, Text, View } from 'react-native';
import { DueBadge } from '../../../syllabus/DueBadge';
import { CalendarClock, featherIcon, Icon, type IconComponent } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk } from '../../../ui/theme';
import type { TodayTask } from './todayTasks';

const TASK_STYLES: Record<TodayTask['id'], { icon: IconComponent; tint: string }> = {
  'daily-quiz': { icon: featherIcon('play'), tint: tints.indigo },
  mistakes: { icon: featherIcon('rotate-ccw'), tint: tints.rose },
  revisions: { icon: CalendarClock, tint: tints.indigo },
  'power-check': { icon: featherIcon('battery-charging'), tint: tints.amber },
  'practice-status': { icon: featherIcon('sliders'), tint: tints.violet },
  flash: { icon: featherIcon('zap'), tint: tints.violet },
};

interface TodayTaskRowProps {
  task: TodayTask;
  isBusy: boolean;
  onAction: (task: TodayTask) => void;
}

/** A task of today. A press opens it, even when it is done. */
export function TodayTaskRow({ task, isBusy, onAction }: TodayTaskRowProps) {
  const inkOf = useTintInk();
  const { icon, tint } = TASK_STYLES[task.id];
  const isDone = task.status === 'done';
  // A done row is faded, so its text needs a stronger grey.
  const grey = isDone ? 'text-neutral-700 dark:text-neutral-400' : 'text-secondary';
  return (
    <Tappable
      className={`min-h-14 flex-row items-center gap-2.5 py-1.5 active:opacity-60 ${isDone ? 'opacity-75' : ''}`}
      vibrates
      onPress={() => onAction(task)}
    >
      <IconTile icon={icon} tint={tint} size={32} />
      <View className="flex-1">
        <View className="flex-row items-center gap-1.5">
          <Text
            className={`shrink text-sm/5 font-semibold ${isDone ? `${grey} line-through` : 'text-text-strong'}`}
          >
            {task.label}
          </Text>
          {!isDone && task.count ? <DueBadge>{task.count}</DueBadge> : null}
        </View>
        <Text className={`text-xs/5 ${grey}`}>{task.sublabel}</Text>
      </View>
      {isDone ? (
        <View className="size-5 items-center justify-center rounded-full bg-emerald-600">
          <Icon name="check" size={14} color="#ffffff" />
        </View>
      ) : (
        <View className="flex-row items-center">
          <Text className="text-xs/5 font-bold" style={{ color: inkOf(tint) }}>
            {task.cta}
          </Text>
          {isBusy ? (
            <ActivityIndicator
              size={14}
              color={inkOf(tint)}
              accessibilityLabel="Loading"
              className="ml-1"
            />
          ) : (
            <Icon name="chevron-right" size={14} color={inkOf(tint)} />
          )}
        </View>
      )}
    </Tappable>
  );
}
