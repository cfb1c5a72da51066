import { CommonActions } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { navigationRef } from '../core/navigation/navigationRef';

/**
 * Screens stay open while their user is signed out. Whoever else signs in then gets none of what they were
 * opened with, and the others begin anew: the number that this gives changes.
 */
export function useOwnScreens(owner: string): number {
  const [{ last, turn }, setLast] = useState({ last: owner, turn: 0 });
  if (owner && owner !== last) setLast({ last: owner, turn: last ? turn + 1 : turn });
  useEffect(() => {
    if (!turn || !navigationRef.isReady()) return;
    navigationRef.dispatch((state) => {
      const routes = state.routes.filter(({ name, params }) => name === 'Tabs' || !params);
      return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
    });
  }, [turn]);
  return turn;
}
