import { Pressable, Text, View } from 'react-native';
import type { FocusLog } from '../../api/shapes/organisers';
import { formatClock } from '../../core/duration';
import { useLiveSeconds } from '../../organisers/useLiveSeconds';
import { selected } from '../../platform/selected';
import { DrawnIcon, Icon } from '../../ui/icons';
import { useThemeColors } from '../../ui/theme';

interface DockTimerRowProps {
  log: FocusLog | undefined;
  isPinned: boolean;
  onToggle: () => void;
  onTogglePin: () => void;
}

const PIN = 'M9 3h6l-1 6 3.5 4h-11L10 9ZM12 13v8';
const PIN_FILLED = 'M8 2h8l-1 6.6L19.5 14H13v8h-2v-8H4.5L9 8.6Z';

export function DockTimerRow({ log, isPinned, onToggle, onTogglePin }: DockTimerRowProps) {
  const colors = useThemeColors();
  const seconds = useLiveSeconds(log);
  const isRunning = Boolean(log?.activeSince);

  return (
    <View className="flex-row items-center gap-2">
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isRunning ? 'Pause focus timer' : 'Start focus timer'}
        className="-mx-1.5 size-11 items-center justify-center active:opacity-70"
        onPress={onToggle}
      >
        <View
          className="size-8 items-center justify-center rounded-full"
          style={{ backgroundColor: isRunning ? colors.danger : colors.accent }}
        >
          <Icon name={isRunning ? 'pause' : 'play'} size={15} color="#ffffff" />
        </View>
      </Pressable>
      <View className="flex-1">
        <Text className="text-base/6 font-bold text-text-strong tabular-nums">
          {formatClock(seconds)}
        </Text>
        <View className="flex-row items-center gap-1">
          <Icon name="clock" size={10} color={colors.muted} />
          <Text className="text-[10px] text-muted">
            {isRunning ? 'Focusing' : 'Paused'} · today
          </Text>
        </View>
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Keep timer floating when paused"
        {...selected(isPinned)}
        className="size-11 items-center justify-center active:opacity-50"
        onPress={onTogglePin}
      >
        <DrawnIcon
          path={isPinned ? PIN_FILLED : PIN}
          size={16}
          color={isPinned ? colors.accent : colors.muted}
          isFilled={isPinned}
        />
      </Pressable>
    </View>
  );
}
