import { Pressable, Text } from 'react-native';
import {
  useGetFocusLogsQuery,
  useStartFocusMutation,
  useStopFocusMutation,
} from '../../api/focusApi';
import { formatClock } from '../../core/duration';
import { useToday } from '../../core/useToday';
import { DrawnIcon } from '../../ui/icons';
import { tints } from '../../ui/theme';
import { useHeldUser } from '../../ui/useHeldUser';
import { todayLogFrom } from '../focusTimer';
import { useLiveSeconds } from '../useLiveSeconds';
import type { ShowToast } from './CaptureToast';

const PLAY = 'M6 3.5v17L20 12Z';
const PAUSE = 'M5 4h5v16H5ZM14 4h5v16h-5Z';

/** Starts and pauses the day's focus timer. */
export function FocusToggle({ showToast }: { showToast: ShowToast }) {
  const isGuest = useHeldUser() === null;
  const date = useToday();
  const { currentData } = useGetFocusLogsQuery(undefined, { skip: isGuest });
  const log = todayLogFrom(currentData, date);
  const seconds = useLiveSeconds(log);
  const [startFocus, starting] = useStartFocusMutation();
  const [stopFocus, stopping] = useStopFocusMutation();

  const isRunning = Boolean(log?.activeSince);
  const isBusy = starting.isLoading || stopping.isLoading;
  const color = isRunning ? tints.rose : tints.indigo;

  async function toggle() {
    const { error } = await (isRunning ? stopFocus : startFocus)({ date });
    if (error) showToast('Failed to update focus timer', 'error');
    else if (isRunning) showToast('Focus timer paused');
    else showToast('Focus timer started — it floats in the Study Dock');
  }

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isRunning ? 'Pause focus timer' : 'Start timer'}
      aria-disabled={isBusy}
      disabled={isBusy}
      className={`min-h-11 flex-row items-center gap-1 pl-2 ${isBusy ? 'opacity-50' : 'active:opacity-60'}`}
      onPress={() => void toggle()}
    >
      <DrawnIcon path={isRunning ? PAUSE : PLAY} size={12} color={color} isFilled />
      <Text className="text-xs/5 font-bold" style={{ color, fontVariant: ['tabular-nums'] }}>
        {isRunning ? formatClock(seconds) : 'Start timer'}
      </Text>
    </Pressable>
  );
}
