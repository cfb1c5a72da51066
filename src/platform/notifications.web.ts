/*
 * Gives the browser the same calls with nothing behind them: permission is denied, the token is
 * null, and listeners are never called.
 */
import type { Notifications } from './types';

const nothing = async () => {};

export const notifications: Notifications = {
  isAvailable: () => false,
  requestPermission: async () => 'denied',
  setChannel: nothing,
  schedule: nothing,
  cancel: nothing,
  cancelAll: nothing,
  showQuietlyInForeground() {},
  getDeviceToken: async () => null,
  onTokenChange: () => () => {},
  onTap: () => () => {},
};
