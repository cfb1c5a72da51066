/*
 * Shows the focus timer in the dock, with a button to start or pause it and another to keep it
 * floating. The time shown and the running state both come from the same `log`, so the icon, its
 * colour and the caption agree with each other. Presses only call back, and the row changes when a
 * new `log` arrives.
 */
import { Text, View } from 'react-native';
import type { FocusLog } from '../../api/shapes/organisers';
import { formatClock } from '../../core/duration';
import { useLiveSeconds } from '../../organisers/useLiveSeconds';
import { Icon } from '../../ui/icons';
import { PinIcon } from '../../ui/PinIcon';
import { Tappable } from '../../ui/Tappable';
import { useThemeColors } from '../../ui/theme';

interface DockTimerRowProps {
  log: FocusLog | undefined;
  isPinned: boolean;
  /**
   * Disables only the start and pause button. The pin can still be pressed meanwhile.
   */
  isBusy: boolean;
  onToggle: () => void;
  onTogglePin: () => void;
}

export function DockTimerRow(props: DockTimerRowProps) {
  const { log, isPinned, isBusy, onToggle, onTogglePin } = props;
  const colors = useThemeColors();
  // `log.seconds` alone would stand still during a run, so the hook works out the seconds to show.
  const seconds = useLiveSeconds(log);
  // The log has no separate flag: a start time in `activeSince` means that the timer runs. Null,
  // or no log at all, counts as paused.
  const isRunning = Boolean(log?.activeSince);

  return (
    <View className="flex-row items-center gap-2">
      <Tappable
        label={isRunning ? 'Pause focus timer' : 'Start focus timer'}
        disabled={isBusy}
        className="-mx-1.5 size-11 items-center justify-center active:opacity-70 disabled:opacity-50"
        onPress={onToggle}
      >
        <View
          className="size-8 items-center justify-center rounded-full"
          style={{ backgroundColor: isRunning ? colors.danger : colors.accent }}
        >
          <Icon name={isRunning ? 'pause' : 'play'} size={15} color="#ffffff" />
        </View>
      </Tappable>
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
      <Tappable
        label="Keep timer floating when paused"
        selected={isPinned}
        className="size-11 items-center justify-center active:opacity-50"
        onPress={onTogglePin}
      >
        <PinIcon isPinned={isPinned} size={16} />
      </Tappable>
    </View>
  );
}
