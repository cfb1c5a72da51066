import { useIsFocused } from '@react-navigation/native';
import { useEffect, useSyncExternalStore } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createListeners } from '../core/listeners';
import { DOCK_CLEARANCE } from './dockClearance';

// The narration player, the offline notice and the round buttons float at the bottom of every screen. Each makes room
// for the others, so that none covers another.

/** A screen's own bottom bar, if it is higher than the usual floating elements. */
interface HighBar {
  height: number;
  /** From this height above the bottom inset, the bar leaves its corners free for the round buttons. */
  corners: number;
  /** Hides the open dock: dragging it aside would cost time on a running clock. */
  hidesDock?: boolean;
}

const NOTICE_HEIGHT = 44;
/** The larger of the round buttons. */
export const BUTTON_SIZE = 52;
const layers = { playerTop: 0, hasNotice: false, bar: null as HighBar | null };
const listeners = createListeners();

function change(part: Partial<typeof layers>) {
  Object.assign(layers, part);
  listeners.call();
}

/** Reports the focused screen's bar. Null until its height is measured. */
export function useHighBar(bar: HighBar | null): void {
  const isFocused = useIsFocused();
  const { height = 0, corners = 0, hidesDock } = bar ?? {};
  useEffect(() => {
    if (!isFocused || !height) return;
    change({ bar: { height, corners, hidesDock } });
    return () => change({ bar: null });
  }, [isFocused, height, corners, hidesDock]);
}

/** Whether the focused screen's bar hides the open dock. */
export const useIsDockAway = (): boolean =>
  useSyncExternalStore(listeners.add, () => layers.bar?.hidesDock ?? false);

/** How much higher than usual the player and the notice are placed. */
export const useLift = (): number =>
  useSyncExternalStore(listeners.add, () =>
    Math.max(0, (layers.bar?.height ?? 0) + 8 - DOCK_CLEARANCE),
  );

/** Reports how high above the bottom inset the player ends; 0 once it is closed. */
export const setPlayerTop = (playerTop: number): void => change({ playerTop });

/** The notice's distance from the bottom. While it is shown, the buttons move up. */
export function useNoticeBottom(isShown: boolean): number {
  useEffect(() => {
    change({ hasNotice: isShown });
  }, [isShown]);
  const top = useSyncExternalStore(listeners.add, () => layers.playerTop);
  return useSafeAreaInsets().bottom + Math.max(DOCK_CLEARANCE, top) + useLift();
}

/** The round buttons' distance from the bottom inset. */
function useButtonsClearance(): number {
  const usual = useDockClearance();
  return useSyncExternalStore(listeners.add, () => layers.bar?.corners) ?? usual;
}

export const useButtonsBottom = (): number => useSafeAreaInsets().bottom + useButtonsClearance();

/** The height above the bottom inset from which nothing floats. */
export const useFloatingTop = (): number =>
  Math.max(useDockClearance() + useLift(), useButtonsClearance() + BUTTON_SIZE);

/**
 * The space below a tab's scrolled content, so that nothing covers its last lines. It leaves out the height of the
 * buttons, because the tab bar below the content is about as high.
 */
export const useDockClearance = (): number =>
  useSyncExternalStore(
    listeners.add,
    () => Math.max(DOCK_CLEARANCE, layers.playerTop) + (layers.hasNotice ? NOTICE_HEIGHT : 0),
  );

/** The same space for a screen without a tab bar: the last line can be scrolled above the buttons. */
export const useSpaceBelow = (): number =>
  useSafeAreaInsets().bottom + useDockClearance() + BUTTON_SIZE + 8;
