/*
 * Keeps the phone's notifications in memory for tests. The app calls `notifications`, which reads
 * and changes `phone`; a test sets and inspects that same object, and calls `tap` or
 * `replaceToken` to reach the app's listeners.
 */
import type { NotificationData, Notifications } from '../src/platform/types';

type Scheduled = Parameters<Notifications['schedule']>[0];

const tapListeners = new Set<(data: NotificationData) => void>();
const tokenListeners = new Set<(token: string) => void>();

/**
 * The same function added twice is held once, so the first removal ends both.
 */
const listen = <T>(listeners: Set<T>, listener: T) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/**
 * `phone` holds a copy of these, so they stay as they are for `reset` to assign again.
 */
const unused = {
  isAvailable: true,
  permission: 'granted' as 'granted' | 'denied',
  timesAsked: 0,
  deviceToken: 'device-1',
};

/** What the phone holds and does; a test changes it as the user or the system would. */
export const phone = {
  ...unused,
  scheduled: new Map<string, Scheduled>(),
  tap: (data: NotificationData) => tapListeners.forEach((listener) => listener(data)),
  replaceToken: (token: string) => tokenListeners.forEach((listener) => listener(token)),
  // The map isn't among the `unused` values and is cleared separately. Listeners stay subscribed.
  reset() {
    Object.assign(phone, unused);
    phone.scheduled.clear();
  },
};

/** Takes the place of the module `src/platform/notifications`. */
export const notifications: Notifications = {
  isAvailable: () => phone.isAvailable,
  async requestPermission() {
    phone.timesAsked += 1;
    return phone.isAvailable ? phone.permission : 'denied';
  },
  async setChannel() {},
  async schedule(notification) {
    phone.scheduled.set(notification.id, notification);
  },
  async cancel(id) {
    phone.scheduled.delete(id);
  },
  async cancelAll() {
    phone.scheduled.clear();
  },
  showQuietlyInForeground() {},
  getDeviceToken: async () => phone.deviceToken,
  onTokenChange: (listener) => listen(tokenListeners, listener),
  onTap: (listener) => listen(tapListeners, listener),
};
