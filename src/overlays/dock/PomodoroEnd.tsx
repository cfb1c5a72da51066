import { View } from 'react-native';
import { useGetFocusLogsQuery } from '../../api/focusApi';
import { formatYMD, localDateKey } from '../../core/dates';
import { shortDuration } from '../../core/duration';
import { callAttention } from '../../organisers/callAttention';
import { useFocusTimer } from '../../organisers/useFocusTimer';
import { usePhaseEnd } from '../../organisers/usePhaseEnd';
import { useSilentEnd } from '../../organisers/useSilentEnd';
import { useToast } from '../../ui/Toast';
import { ScreenToast } from '../ScreenToast';

/**
 * On every screen: ends a pomodoro when its time is up, and reports a focus timer that the service has ended, since
 * further study isn't counted.
 */
export function PomodoroEnd() {
  const { isRunning } = useFocusTimer();
  const { toast, showToast } = useToast(5000);
  // The service may end a timer that sends no heartbeats. None are sent in the background or offline, nor after an
  // offline start until the logs are loaded. So the logs are loaded here, and again after each such gap.
  const logs = useGetFocusLogsQuery(undefined, {
    refetchOnFocus: isRunning,
    refetchOnReconnect: isRunning,
  });
  usePhaseEnd(logs, () => {
    callAttention();
    showToast('Pomodoro over: focus timer stopped');
  });
  useSilentEnd(logs, ({ date, seconds }) => {
    const day = date === localDateKey() ? 'today' : `on ${formatYMD(date)}`;
    showToast(`Focus timer stopped: ${shortDuration(seconds)} recorded ${day}`);
  });
  if (!toast) return null;
  return (
    // Above the dock, which may have been dragged here.
    <View className="absolute inset-0" style={{ zIndex: 225, elevation: 9, pointerEvents: 'none' }}>
      <ScreenToast toast={toast} />
    </View>
  );
}
