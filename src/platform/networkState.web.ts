import type { Network, NetworkState } from './types';

// A browser is sure only of being offline; online may still mean a network without the internet.
function current(): NetworkState {
  return navigator.onLine
    ? { isConnected: true, isInternetReachable: null }
    : { isConnected: false, isInternetReachable: false };
}

export const networkState: Network = {
  getState: async () => current(),

  onChange(listener) {
    const report = () => listener(current());
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
};
