import { CommonActions } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { navigationRef } from '../core/navigation/navigationRef';

/**
 * Screens stay open while their user is signed out, for whoever comes back. Somebody else gets none that
 * was opened with something of that user's; where nobody was signed out in between, the others begin anew
 * as well: the number that this gives changes.
 */
export function useOwnScreens(owner: string): number {
  const [held, setHeld] = useState({ owner, turn: 0 });
  if (owner !== held.owner) {
    setHeld({ owner, turn: owner && held.owner ? held.turn + 1 : held.turn });
  }

  /** Of the last user; those that a guest has opened since are not among them. */
  const last = useRef<{ owner: string; screens?: string[] }>({ owner });
  useEffect(() => {
    const { owner: before, screens } = last.current;
    const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
    const open = root?.routes ?? [];
    if (!owner) {
      last.current = { owner: before, screens: open.map(({ key }) => key) };
      return;
    }
    last.current = { owner };
    if (!before || before === owner) return;
    for (const { key, name, params } of open) {
      const isTheirs = !screens || screens.includes(key);
      if (name === 'Tabs' || !params || !isTheirs) continue;
      navigationRef.dispatch({ ...CommonActions.goBack(), source: key, target: root?.key });
    }
  }, [owner]);
  return held.turn;
}
