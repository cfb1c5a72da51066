import { Pressable, Text, View } from 'react-native';
import type { FocusLog } from '../../api/shapes/organisers';
import { formatClock } from '../../core/duration';
import { useLiveSeconds } from '../../organisers/useLiveSeconds';
import { selected } from '../../platform/selected';
import { Icon } from '../../ui/icons';
import { PinIcon } from '../../ui/PinIcon';
import { useThemeColors } from '../../ui/theme';

interface DockTimerRowProps {
  log: FocusLog | undefined;
  isPinned: boolean;
  isBusy: boolean;
  onToggle: () => void;
  onTogglePin: () => void;
}

export function DockTimerRow(props: DockTimerRowProps) {
  const { log, isPinned, isBusy, onToggle, onTogglePin } = props;
  const colors = useThemeColors();
  const seconds = useLiveSeconds(log);
  const isRunning = Boolean(log?.activeSince);

  return (
    <View className="flex-row items-center gap-2">
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isRunning ? 'Pause focus timer' : 'Start focus timer'}
        aria-disabled={isBusy}
        disabled={isBusy}
        className={`-mx-1.5 size-11 items-center justify-center ${isBusy ? 'opacity-50' : 'active:opacity-70'}`}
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
          <Text className="text-[10px] text-secondary">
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
        <PinIcon isPinned={isPinned} size={16} />
      </Pressable>
    </View>
  );
}
