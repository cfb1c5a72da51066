import { useSyncExternalStore } from 'react';
import { rememberFocus } from '../../platform/focusInFront';
import { navigationRef, navigateTo, type RoutePair } from './navigationRef';
import { sanitizeNavState } from './savedState';

type RootState = NonNullable<ReturnType<typeof navigationRef.getRootState>>;

interface ClosedScreens {
  screens: RootState;
  refocus: () => void;
  /** The tab whose opening has closed the screens. */
  tab: string | undefined;
}

let closed: ClosedScreens | null = null;
const listeners = new Set<() => void>();

function setClosed(next: ClosedScreens | null) {
  closed = next;
  for (const listener of listeners) listener();
}

/** Undefined while another screen covers the tabs. */
function focusedTab(): string | undefined {
  const root = navigationRef.getRootState();
  const { name, state, params } = root?.routes[root.index] ?? {};
  if (name !== 'Tabs') return undefined;
  // Before the tabs have a state, the parameters name the tab.
  const tab = state?.routes[state.index ?? 0]?.name;
  return tab ?? (params as { screen?: string } | undefined)?.screen;
}

/** Opens an entry of a list. An entry in a tab closes the list, as the tabs lie below all screens: Back reopens it. */
export function openFromList(...pair: RoutePair): void {
  if (pair[0] !== 'Tabs' || !navigationRef.isReady()) return navigateTo(...pair);
  const screens = navigationRef.getRootState();
  const refocus = rememberFocus();
  navigateTo(...pair);
  if (!screens) return;
  const tab = (pair[1] as { screen?: string } | undefined)?.screen;
  setClosed({ screens, refocus, tab });
  const unsubscribe = navigationRef.addListener('state', () => {
    const focused = focusedTab();
    if (closed?.screens === screens && (!focused || focused === tab)) return;
    // The user has chosen another tab: Back no longer reopens the list.
    if (closed?.screens === screens) setClosed(null);
    unsubscribe();
  });
}

function goBack() {
  const last = closed;
  setClosed(null);
  if (!last) return;
  // The screens are mounted again: a run or a game among them would start again, so it is left out.
  navigationRef.reset(sanitizeNavState(last.screens) as RootState);
  last.refocus();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Reopens the list from which the focused tab was opened; null if there was none. */
export function useReturnToList(): (() => void) | null {
  return useSyncExternalStore(subscribe, () => closed) && goBack;
}
