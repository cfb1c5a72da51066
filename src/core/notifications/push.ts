import { notifications } from '../../platform/notifications';
import { kv } from '../kv';
import { DAILY_QUIZ, navigateTo, navigationRef, type RoutePair } from '../navigation/navigationRef';

/** What the service packs into a push message; the push service may turn numbers into texts. */
export interface PushData {
  type?: unknown;
  subTopicId?: unknown;
  mainTopic?: unknown;
  topicTitle?: unknown;
  subTopicTitle?: unknown;
  date?: unknown;
}

const SENT_TOKEN_KEY = 'pl-push-fcm-token';
const NAVIGATOR_CHECK_MS = 300;
/** Six seconds in all: a guest's start may wait for five until the service has said who is signed in. */
const NAVIGATOR_CHECKS = 20;

/** Asks for permission. Null when it is refused or the push service gives no token. */
export async function getFcmToken(): Promise<string | null> {
  try {
    if ((await notifications.requestPermission()) !== 'granted') return null;
    await notifications.setChannel({
      id: 'server-push',
      name: 'Updates & replies',
      importance: 'high',
    });
    return await notifications.getDeviceToken();
  } catch {
    return null;
  }
}

export const addTokenRefreshListener = notifications.onTokenChange;

/** The token that the service knows this phone by. */
export const getLastSentToken = (): string | null => kv.getString(SENT_TOKEN_KEY);

export function setLastSentToken(token: string | null): void {
  if (token) kv.set(SENT_TOKEN_KEY, token);
  else kv.delete(SENT_TOKEN_KEY);
}

const text = (value: unknown): string | undefined =>
  typeof value === 'number' || (typeof value === 'string' && value) ? String(value) : undefined;

/** Where a tap leads; null when it only opens the app. */
export function routeForTap(data: PushData): RoutePair | null {
  const subTopicId = text(data.subTopicId);
  const date = text(data.date);
  switch (text(data.type)) {
    case undefined:
      return null;
    case 'study_pick': {
      if (!subTopicId) break;
      const mainTopic = text(data.mainTopic);
      return [
        'StudyMode',
        {
          collectionName: mainTopic,
          mainTopic,
          topicTitle: text(data.topicTitle),
          subTopicId,
          title: text(data.subTopicTitle),
        },
      ];
    }
    case 'daily_report':
      if (!date) break;
      return ['StudyReport', { initialDate: date }];
    case 'weak_point':
      return ['Mistakes'];
    case 'power_check':
      return ['PowerCheck'];
    case 'sticky_note':
      return ['StickyNotes'];
    case 'daily_quiz':
      return DAILY_QUIZ;
  }
  return ['Notifications'];
}

/** Shows messages quietly while the app is open, and opens the screen of each tapped one. */
export function initPushHandlers(): () => void {
  let waiting: ReturnType<typeof setTimeout> | undefined;

  // The tap that launches the app comes before there is a navigator.
  function open(route: RoutePair, checksLeft: number) {
    clearTimeout(waiting);
    if (navigationRef.isReady()) navigateTo(...route);
    else if (checksLeft > 0) {
      waiting = setTimeout(() => open(route, checksLeft - 1), NAVIGATOR_CHECK_MS);
    }
  }

  notifications.showQuietlyInForeground();
  const removeTapListener = notifications.onTap((data) => {
    const route = routeForTap(data);
    if (route) open(route, NAVIGATOR_CHECKS);
  });
  return () => {
    clearTimeout(waiting);
    removeTapListener();
  };
}
