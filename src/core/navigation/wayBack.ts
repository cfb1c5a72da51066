import { useSyncExternalStore } from 'react';
import { rememberFocus } from '../../platform/focusInFront';
import { navigationRef, navigateTo, type RoutePair } from './navigationRef';
import { sanitizeNavState } from './savedState';

type RootState = NonNullable<ReturnType<typeof navigationRef.getRootState>>;

/** The screens that made way for a tab, and that tab. */
interface Way {
  left: RootState;
  refocus: () => void;
  tab: string | undefined;
}

let way: Way | null = null;
const listeners = new Set<() => void>();

function setWay(next: Way | null) {
  way = next;
  for (const listener of listeners) listener();
}

/** Undefined while another screen lies over the tabs. */
function tabInFront(): string | undefined {
  const root = navigationRef.getRootState();
  const { name, state, params } = root?.routes[root.index] ?? {};
  if (name !== 'Tabs') return undefined;
  // A tab that is only being opened is named by the parameters.
  const tab = state?.routes[state.index ?? 0]?.name;
  return tab ?? (params as { screen?: string } | undefined)?.screen;
}

/** Goes to what a list names. The tabs lie below every screen, so the list closes; Back reopens it. */
export function leadTo(...pair: RoutePair): void {
  if (pair[0] !== 'Tabs' || !navigationRef.isReady()) return navigateTo(...pair);
  const left = navigationRef.getRootState();
  const refocus = rememberFocus();
  navigateTo(...pair);
  if (!left) return;
  const tab = (pair[1] as { screen?: string } | undefined)?.screen;
  setWay({ left, refocus, tab });
  const forget = navigationRef.addListener('state', () => {
    const front = tabInFront();
    if (way?.left === left && (!front || front === tab)) return;
    // The user has gone on by another way.
    if (way?.left === left) setWay(null);
    forget();
  });
}

function goBack() {
  const last = way;
  setWay(null);
  if (!last) return;
  // The screens are mounted anew: a run among them would begin again.
  navigationRef.reset(sanitizeNavState(last.left) as RootState);
  last.refocus();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Reopens the list that has led to the tab in front; null when none has. */
export function useWayBack(): (() => void) | null {
  return useSyncExternalStore(subscribe, () => way) && goBack;
}
