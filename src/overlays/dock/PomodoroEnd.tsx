import { View } from 'react-native';
import { useGetFocusLogsQuery } from '../../api/focusApi';
import { callAttention } from '../../organisers/callAttention';
import { useFocusTimer } from '../../organisers/useFocusTimer';
import { usePhaseEnd } from '../../organisers/usePhaseEnd';
import { useToast } from '../../ui/Toast';
import { ScreenToast } from '../ScreenToast';

/** Ends a pomodoro wherever the user is by then, and says so: what they go on to study isn't counted. */
export function PomodoroEnd() {
  const { isRunning } = useFocusTimer();
  const { toast, showToast } = useToast(5000);
  // The service may end a timer that sends no heartbeats. None are sent in the background, nor after an offline start
  // until the logs are loaded. So the logs are loaded here, and again when the app returns to the front.
  usePhaseEnd(useGetFocusLogsQuery(undefined, { refetchOnFocus: isRunning }), () => {
    callAttention();
    showToast('Pomodoro over: focus timer stopped');
  });
  if (!toast) return null;
  return (
    // Above the dock, which may have been dragged here.
    <View className="absolute inset-0" style={{ zIndex: 225, elevation: 9, pointerEvents: 'none' }}>
      <ScreenToast toast={toast} />
    </View>
  );
}
