/*
 * Reports the phone's connection through the native network library, imported only when its native
 * module is present. `getState` answers null without the module or when the query fails.
 */
import { TurboModuleRegistry } from 'react-native';
import type { Network, NetworkState } from './types';

const isAvailable = () => TurboModuleRegistry.get('RNCNetInfo') !== null;

const load = () => import('@react-native-community/netinfo');

export const networkState: Network = {
  async getState() {
    if (!isAvailable()) return null;
    try {
      return toNetworkState(await (await load()).fetch());
    } catch {
      return null;
    }
  },

  onChange(listener) {
    // The import may finish after the caller has unsubscribed; this flag then keeps the listener
    // from being added.
    let removed = false;
    let unsubscribe: (() => void) | undefined;
    if (isAvailable()) {
      void load().then(({ addEventListener }) => {
        if (!removed) unsubscribe = addEventListener((state) => listener(toNetworkState(state)));
      });
    }
    return () => {
      removed = true;
      unsubscribe?.();
    };
  },
};

function toNetworkState(state: {
  isConnected: boolean | null;
  isInternetReachable?: boolean | null;
}): NetworkState {
  return {
    isConnected: state.isConnected,
    isInternetReachable: state.isInternetReachable ?? null,
  };
}
