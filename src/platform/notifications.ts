/*
 * Wraps the notification library so that callers can also use it in a build without its native
 * module, where they get a neutral answer or nothing happens. The library is imported on demand,
 * for listeners too, which go through `subscribe` so that they can be removed at any time. Token
 * fetches and token events share module state, which tells a replaced token from a fetched one.
 */
import { requireOptionalNativeModule } from 'expo';
import type { NotificationResponse } from 'expo-notifications';
import type { Notifications } from './types';

// Metro reports an error during the loading of a module as fatal, even inside a `try`. So check for the native module
// before importing the library.
const isAvailable = () => requireOptionalNativeModule('ExpoNotificationScheduler') !== null;

const load = () => import('expo-notifications');

/** Subscribes once the library has loaded, unless removed before. */
function subscribe(
  add: (library: Awaited<ReturnType<typeof load>>) => { remove(): void },
): () => void {
  // `removed` covers the time before `add` has run, `subscription` the time after it.
  let removed = false;
  let subscription: { remove(): void } | undefined;
  if (isAvailable()) {
    void load().then((library) => {
      if (!removed) subscription = add(library);
    });
  }
  return () => {
    removed = true;
    subscription?.remove();
  };
}

let knownToken: string | null = null;
let fetchingToken: Promise<string | null> | null = null;

async function fetchToken(): Promise<string | null> {
  const { getDevicePushTokenAsync } = await load();
  const { data } = (await getDevicePushTokenAsync()) as { data: unknown };
  return typeof data === 'string' ? data : null;
}

export const notifications: Notifications = {
  isAvailable,

  async requestPermission() {
    if (!isAvailable()) return 'denied';
    const { requestPermissionsAsync } = await load();
    return (await requestPermissionsAsync()).granted ? 'granted' : 'denied';
  },

  async setChannel({ id, name, importance }) {
    if (!isAvailable()) return;
    const { AndroidImportance, setNotificationChannelAsync } = await load();
    await setNotificationChannelAsync(id, {
      name,
      importance: importance === 'high' ? AndroidImportance.HIGH : AndroidImportance.DEFAULT,
    });
  },

  async schedule({ id, title, body, channelId, trigger }) {
    if (!isAvailable()) return;
    const { scheduleNotificationAsync, SchedulableTriggerInputTypes } = await load();
    await scheduleNotificationAsync({
      identifier: id,
      content: { title, body },
      trigger:
        'daily' in trigger
          ? { type: SchedulableTriggerInputTypes.DAILY, channelId, ...trigger.daily }
          : { type: SchedulableTriggerInputTypes.DATE, channelId, date: trigger.at },
    });
  },

  async cancel(id) {
    if (isAvailable()) await (await load()).cancelScheduledNotificationAsync(id);
  },

  async cancelAll() {
    if (isAvailable()) await (await load()).cancelAllScheduledNotificationsAsync();
  },

  showQuietlyInForeground() {
    if (!isAvailable()) return;
    // Not awaited: the method returns before the handler is set.
    void load().then(({ setNotificationHandler }) =>
      setNotificationHandler({
        handleNotification: async () => ({
          shouldShowBanner: true,
          shouldShowList: true,
          shouldPlaySound: false,
          shouldSetBadge: false,
        }),
      }),
    );
  },

  async getDeviceToken() {
    if (!isAvailable()) return null;
    // Stored before the wait, so that an event during the fetch finds a promise to wait for.
    fetchingToken = fetchToken();
    knownToken = await fetchingToken;
    return knownToken;
  },

  onTokenChange(listener) {
    return subscribe(({ addPushTokenListener }) =>
      addPushTokenListener(async ({ data }) => {
        // The library also reports each token that was merely fetched.
        await fetchingToken?.catch(() => null);
        // By now `getDeviceToken` has stored what it fetched: 'token 1' from a fetch equals it and
        // is dropped, while a later 'token 2' differs and is passed on.
        if (data === knownToken) return;
        knownToken = data;
        listener(data);
      }),
    );
  },

  onTap(listener) {
    return subscribe((library) => {
      let last: string | undefined;
      // The tap that launched the app may come as an event, as the last response, or as both.
      const respond = ({ notification }: NotificationResponse) => {
        // Cleared at once, or the next subscriber would get the same launch tap again, since
        // `last` belongs to one subscription.
        library.clearLastNotificationResponse();
        // A daily notification keeps its identifier, so the date has to tell its taps apart:
        // 'mistake-daily 2' and 'mistake-daily 3' are two taps.
        const tap = `${notification.request.identifier} ${notification.date}`;
        if (tap === last) return;
        last = tap;
        listener(notification.request.content.data ?? {});
      };
      // Listening starts before the stored response is read, so that no tap falls between the two.
      // One that comes both ways is dropped by `respond`.
      const subscription = library.addNotificationResponseReceivedListener(respond);
      const launchTap = library.getLastNotificationResponse();
      if (launchTap) respond(launchTap);
      return subscription;
    });
  },
};
