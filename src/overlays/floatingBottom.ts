import { useIsFocused } from '@react-navigation/native';
import { useEffect, useSyncExternalStore } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createListeners } from '../core/listeners';
import { DOCK_CLEARANCE } from './dockClearance';

// What floats at the bottom of every screen stands in layers, so that nothing hides anything else:
// the narration player, the notice about the connection, and the round buttons.

/** A screen's own bar at the bottom that is higher than what usually floats there. */
interface HighBar {
  height: number;
  /** Where in it, from below, both corners are left to the round buttons. */
  corners: number;
  /** The open dock is put away: the clock runs on while it is dragged aside. */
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

/** For the screen in front, once it knows how high its bar is. */
export function useHighBar(bar: HighBar | null): void {
  const isFocused = useIsFocused();
  const { height = 0, corners = 0, hidesDock } = bar ?? {};
  useEffect(() => {
    if (!isFocused || !height) return;
    change({ bar: { height, corners, hidesDock } });
    return () => change({ bar: null });
  }, [isFocused, height, corners, hidesDock]);
}

export const useIsDockAway = (): boolean =>
  useSyncExternalStore(listeners.add, () => layers.bar?.hidesDock ?? false);

/** How much higher than usual the player and the notice stand. */
export const useLift = (): number =>
  useSyncExternalStore(listeners.add, () =>
    Math.max(0, (layers.bar?.height ?? 0) + 8 - DOCK_CLEARANCE),
  );

/** How far the player reaches above the bottom inset; 0 once it is gone. */
export const setPlayerTop = (playerTop: number): void => change({ playerTop });

/** Where the notice stands; while it shows, the buttons make room. */
export function useNoticeBottom(isShown: boolean): number {
  useEffect(() => {
    change({ hasNotice: isShown });
  }, [isShown]);
  const top = useSyncExternalStore(listeners.add, () => layers.playerTop);
  return useSafeAreaInsets().bottom + Math.max(DOCK_CLEARANCE, top) + useLift();
}

/** Where the round buttons stand, above the bottom inset. */
function useButtonsClearance(): number {
  const usual = useDockClearance();
  return useSyncExternalStore(listeners.add, () => layers.bar?.corners) ?? usual;
}

export const useButtonsBottom = (): number => useSafeAreaInsets().bottom + useButtonsClearance();

/** How high above the bottom inset nothing floats any more. */
export const useFloatingTop = (): number =>
  Math.max(useDockClearance() + useLift(), useButtonsClearance() + BUTTON_SIZE);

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
export const useSpaceBelow = (): number =>
  useSafeAreaInsets().bottom + useDockClearance() + BUTTON_SIZE + 8;
