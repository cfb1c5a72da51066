import { CommonActions } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { navigationRef } from '../core/navigation/navigationRef';

/**
 * Keeps screens open after a sign-out, in case the same user returns. If another user signs in, screens
 * opened with the previous user's data are closed. On a direct change of users, all other screens are
 * remounted too: the returned number is part of their key.
 */
export function useScreensPerUser(owner: string): number {
  const [state, setState] = useState({ owner, switches: 0 });
  if (owner !== state.owner) {
    setState({ owner, switches: owner && state.owner ? state.switches + 1 : state.switches });
  }

  /** The previous user and their open screens, without those that a guest has opened since. */
  const previous = useRef<{ owner: string; screens?: string[] }>({ owner });
  useEffect(() => {
    const { owner: before, screens } = previous.current;
    const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
    const open = root?.routes ?? [];
    if (!owner) {
      previous.current = { owner: before, screens: open.map(({ key }) => key) };
      return;
    }
    previous.current = { owner };
    if (!before || before === owner) return;
    for (const { key, name, params } of open) {
      const isTheirs = !screens || screens.includes(key);
      if (name === 'Tabs' || !params || !isTheirs) continue;
      navigationRef.dispatch({ ...CommonActions.goBack(), source: key, target: root?.key });
    }
  }, [owner]);
  return state.switches;
}
