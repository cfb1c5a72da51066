import Feather from '@expo/vector-icons/Feather';
import { useSyncExternalStore, type ComponentProps } from 'react';
import { Text, View } from 'react-native';
import {
  getConnectionState,
  subscribeOnline,
  type ConnectionState,
} from '../core/offline/connectivity';
import { navigateTo } from '../core/navigation/navigationRef';
import { ownWaiting } from '../core/offline/unsentSummary';
import { subscribeQueue } from '../core/offline/queueStore';
import { retryRefused } from '../core/offline/refusedWrites';
import { isSyncing } from '../core/offline/writeQueue';
import { useSessionExpired } from '../core/session/sessionExpired';
import { useNoticeBottom } from '../overlays/floatingBottom';
import { Tappable } from '../ui/Tappable';
import { useElevation, useThemeColors } from '../ui/theme';

const AMBER = '#ca8a04';

/** Small white text on amber is hard to read without a dark edge. */
const EDGE = {
  textShadowColor: 'rgba(0, 0, 0, 0.6)',
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: 2,
};

interface Notice {
  icon?: ComponentProps<typeof Feather>['name'];
  /** Empty when there is nothing to say. */
  text: string;
  /** Shown in full even where `text` has to be truncated. */
  ending?: string;
  onPress?: () => void;
}

const sync = () => void retryRefused();
const openLogin = () => navigateTo('Login');

function noticeFor(
  connection: ConnectionState,
  syncing: boolean,
  isSessionExpired: boolean,
  { count, name, isElsewhere }: ReturnType<typeof ownWaiting>,
): Notice {
  if (connection !== 'online') {
    const ending = count > 0 ? ` · ${count} pending sync` : undefined;
    return connection === 'device-offline'
      ? { icon: 'wifi-off', text: "You're offline — showing saved content", ending }
      : { icon: 'cloud-off', text: "Can't reach Corvanta — showing saved content", ending };
  }
  if (syncing) return { icon: 'refresh-cw', text: 'Back online — syncing your progress…' };
  if (count === 0) return { text: '' };
  // A long list of names may be truncated, what to do may not.
  if (isElsewhere) return { icon: 'clock', text: `Change to your other exam to sync ${name}` };
  if (isSessionExpired) {
    return { icon: 'log-in', text: `${name} waiting — tap to sign in`, onPress: openLogin };
  }
  return { icon: 'refresh-cw', text: `${name} waiting — tap to sync`, onPress: sync };
}

/** Shows the connection's state and the queued writes, as a pill above the tab bar of every screen. */
export function OfflineBanner() {
  const connection = useSyncExternalStore(subscribeOnline, getConnectionState);
  const waiting = useSyncExternalStore(subscribeQueue, ownWaiting);
  const syncing = useSyncExternalStore(subscribeQueue, isSyncing);
  const isSessionExpired = useSessionExpired();
  const { accent } = useThemeColors();
  const shadows = useElevation();

  const notice = noticeFor(connection, syncing, isSessionExpired, waiting);
  const { icon, text, ending = '', onPress } = notice;
  const isShown = text !== '';
  const bottom = useNoticeBottom(isShown);

  // Both views stay mounted without a text: screen readers don't announce a text that appears with its view.
  // The outer one is for browsers, where the inner one becomes another element when it can be pressed.
  return (
    // eslint-disable-next-line no-restricted-syntax -- phones announce the inner view
    <View
      role="status"
      className="absolute z-50 max-w-[92%] self-center"
      style={{ bottom, pointerEvents: 'box-none' }}
    >
      <Tappable
        role={onPress ? 'button' : 'group'}
        accessible={isShown}
        label={isShown ? text + ending : undefined}
        tabIndex={onPress ? 0 : -1}
        hitSlop={8}
        className={`flex-row items-center gap-2 rounded-full ${isShown ? 'px-3.5 py-1.5' : ''}`}
        style={[
          { pointerEvents: onPress ? 'auto' : 'none' },
          isShown && shadows.md,
          isShown && { backgroundColor: connection === 'online' ? accent : AMBER },
        ]}
        onPress={onPress}
      >
        {icon && <Feather name={icon} size={14} color="white" style={EDGE} />}
        <View className="shrink flex-row items-center gap-1">
          <Text
            // The live region leaves out the ending, which changes with every answer.
            accessibilityLiveRegion="polite"
            numberOfLines={2}
            className="shrink text-xs font-semibold text-white"
            style={EDGE}
          >
            {text}
          </Text>
          {ending !== '' && (
            <Text
              numberOfLines={1}
              className="shrink-0 text-xs font-semibold text-white"
              style={EDGE}
            >
              {ending}
            </Text>
          )}
        </View>
      </Tappable>
    </View>
  );
}
