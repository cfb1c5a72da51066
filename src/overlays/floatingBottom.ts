import { useEffect, useSyncExternalStore } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createListeners } from '../core/listeners';
import { DOCK_CLEARANCE } from './dockClearance';

// What floats at the bottom of every screen stands in layers, so that nothing hides anything else:
// the narration player, the notice about the connection, and the round buttons.

const NOTICE_HEIGHT = 44;
/** The larger of the round buttons. */
export const BUTTON_SIZE = 52;
const layers = { playerTop: 0, hasNotice: false };
const listeners = createListeners();

function change(part: Partial<typeof layers>) {
  Object.assign(layers, part);
  listeners.call();
}

/** How far the player reaches above the bottom inset; 0 once it is gone. */
export const setPlayerTop = (playerTop: number): void => change({ playerTop });

/** Where the notice stands; while it shows, the buttons make room. */
export function useNoticeBottom(isShown: boolean): number {
  useEffect(() => {
    change({ hasNotice: isShown });
  }, [isShown]);
  const top = useSyncExternalStore(listeners.add, () => layers.playerTop);
  return useSafeAreaInsets().bottom + Math.max(DOCK_CLEARANCE, top);
}

/** Where the round buttons stand. */
export const useButtonsBottom = (): number => useSafeAreaInsets().bottom + useDockClearance();

/**
 * The space below a tab's scrolled content that keeps it clear of all that floats: the tab bar, which
 * lies lower, makes up for the height of the buttons.
 */
export const useDockClearance = (): number =>
  useSyncExternalStore(
    listeners.add,
    () => Math.max(DOCK_CLEARANCE, layers.playerTop) + (layers.hasNotice ? NOTICE_HEIGHT : 0),
  );

/** The space below a full screen's scrolled content: its last line then rises above the buttons. */
export const useSpaceBelow = (): number => useButtonsBottom() + BUTTON_SIZE + 8;
