/*
 * Gives the app's JavaScript the native modules and global objects that it looks for, so that it
 * runs without a device. `quiet` answers unknown names with a function that does nothing, and a
 * module spells out just the answers that the app depends on. Requests, errors and delayed work go
 * through the `Host` that the caller hands over, which ties them to one phone's timers and error
 * list. `createModules` is meant for the registry of modules, `createGlobals` for the global
 * scope.
 */
import { version } from 'react-native-nitro-modules/package.json';
import flags from 'react-native-reanimated/src/featureFlags/staticFlags.json';
import { device } from './layout';
import type { Props, View } from './view';

/** What the phone does for its native modules. */
interface Host {
  /**
   * Method, address, id, headers and body, in the order in which React Native passes them to
   * `sendRequest`.
   */
  request: (...request: [string, string, number, [string, string][], Props]) => void;
  abort: (request: number) => void;
  report: (error: string) => void;
  /**
   * Runs the work from a timer, after the caller has returned.
   */
  later: (work: () => void) => void;
}

const nothing = () => undefined;

/** Has what is given; all else is a function that does nothing. */
const quiet = (own: Props = {}, other: (name: string) => unknown = () => nothing): Props =>
  new Proxy(own, {
    // These names must not turn into functions by themselves. With a `then` that does nothing, an
    // `await` on the object would never end, and with such a `toJSON` it would vanish from JSON.
    // They give undefined unless the object has them.
    get: (_, name) =>
      typeof name === 'symbol' || name in own || ['then', 'toJSON', '$$typeof'].includes(name)
        ? own[name as string]
        : other(name),
  });
const constants = (values: Props = {}) => quiet({ getConstants: () => values });

const { width, height, scale, top, bottom } = device;
/**
 * React Native divides these by the scale: 720 by 1480 pixels become 360 by 740 points.
 */
const pixels = { width: width * scale, height: height * scale, scale, fontScale: 1 };
const frame = { x: 0, y: 0, width, height };
const insets = { top, bottom, left: 0, right: 0 };

/** The modules of React Native and of the packages made for it. */
export const createModules = ({ request, abort, report, later }: Host): Record<string, Props> => ({
  AppState: quiet({
    getConstants: () => ({ initialAppState: 'active' }),
    getCurrentAppState: (tell: (state: Props) => void) => tell({ app_state: 'active' }),
  }),
  BlobModule: constants({ BLOB_URI_SCHEME: 'content' }),
  DeviceInfo: constants({
    Dimensions: { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels },
    isEdgeToEdge: true,
  }),
  ExceptionsManager: quiet({ reportException: ({ message }: Props) => report(message) }),
  // The service's answers are blobs whose id is their text.
  FileReaderModule: { readAsText: async ({ blobId }: Props) => blobId },
  NativeAnimatedModule: quiet({
    // A movement jumps to its end: no value in between is told, but the callback still runs, so
    // that code waiting for the end goes on.
    startAnimatingNode: (
      _id: number,
      _node: number,
      { toValue }: Props,
      end: (end: Props) => void,
    ) => later(() => end({ finished: true, value: toValue })),
  }),
  // The app asks where a view stands within its parent, and for its size.
  NativeDOMCxx: quiet({
    // The top comes before the left. Both are 0 until the view has been laid out.
    getOffset: ({ family: { frame } }: View) => [null, frame?.y ?? 0, frame?.x ?? 0],
    // Only the size is real here; the position is given as 0.
    getBoundingClientRect: ({ family: { frame } }: View) => [
      0,
      0,
      frame?.width ?? 0,
      frame?.height ?? 0,
    ],
  }),
  NativeIdleCallbacksCxx: quiet({
    // The time left stays at 50, so work that checks it isn't cut into pieces.
    requestIdleCallback: (work: (deadline: Props) => void) =>
      later(() => work({ didTimeout: false, timeRemaining: () => 50 })),
  }),
  NativeMicrotasksCxx: { queueMicrotask },
  Networking: quiet({ sendRequest: request, abortRequest: abort }),
  PlatformConstants: constants({ Version: 34, reactNativeVersion: {} }),
  RNCNetInfo: quiet({
    getCurrentState: async () => ({ type: 'wifi', isConnected: true, isInternetReachable: true }),
  }),
  RNCSafeAreaContext: constants({ initialWindowMetrics: { insets, frame } }),
  ...Object.fromEntries(
    [
      ...['Appearance', 'Clipboard', 'DevSettings', 'I18nManager', 'ImageLoader'],
      ...['NativeReactNativeFeatureFlagsCxx', 'RNCWebViewModule', 'RNGestureHandlerModule'],
      ...['RNGoogleSignin', 'RNSModule', 'RNSVGRenderableModule', 'RNSVGSvgViewModule'],
      ...['RNViewShot', 'SourceCode', 'StatusBarManager', 'ToastAndroid', 'UIManager'],
      ...['Vibration', 'WebSocketModule'],
    ].map((name) => [name, constants()]),
  ),
});

/** The toolkit's modules. */
const expoModules = {
  ...Object.fromEntries(
    [
      ...['ExpoApplication', 'ExpoAsset', 'ExpoBadgeModule', 'ExpoClipboard', 'ExpoDevice'],
      ...['ExpoFontLoader', 'ExpoNavigationBar', 'ExpoPrint', 'ExpoSharing', 'ExpoSpeech'],
      ...['ExpoSplashScreen', 'ExpoBackgroundNotificationTasksModule'],
      ...['ExpoNotificationCategoriesModule', 'ExpoNotificationChannelGroupManager'],
      ...['ExpoNotificationChannelManager', 'ExpoNotificationPresenter'],
      ...['ExpoNotificationScheduler', 'ExpoNotificationsEmitter', 'ExpoPushTokenManager'],
      ...['ExpoNotificationsHandlerModule', 'ExpoTopicSubscriptionModule'],
      ...['NotificationsServerRegistrationModule'],
    ].map((name) => [name, quiet()]),
  ),
  ExpoNotificationPermissionsModule: quiet({
    requestPermissionsAsync: async () => ({ granted: true }),
  }),
};

/**
 * Keeps values in memory for one store. The getters share one function, so a value comes back as
 * it was set, whichever getter is asked, and a missing key gives undefined.
 */
function createStore() {
  const kept = new Map<string, unknown>();
  const get = (key: string) => kept.get(key);
  return quiet({
    ...{ getString: get, getNumber: get, getBoolean: get },
    set: (key: string, value: unknown) => void kept.set(key, value),
    contains: (key: string) => kept.has(key),
    remove: (key: string) => kept.delete(key),
    getAllKeys: () => [...kept.keys()],
  });
}

/** What other packages find in the global scope. */
export const createGlobals = () => ({
  expo: { modules: expoModules },
  NitroModulesProxy: quiet({
    version,
    // Whatever object is asked for, it can make stores. Each call of `createMMKV` gives a new,
    // empty one, so two stores share nothing, even with the same options.
    createHybridObject: () => quiet({ createMMKV: createStore }),
  }),
  // The thread that moves things does nothing, so each stays where it was at first.
  __workletsModuleProxy: quiet({}, (name) => (name.startsWith('create') ? () => ({}) : nothing)),
  __reanimatedModuleProxy: quiet({
    // A list is expected here, so it is an empty one and not the undefined of `nothing`.
    getSettledUpdates: () => [],
    // Read from the package's own file, so the answers agree with the installed package.
    getStaticFeatureFlag: (name: keyof typeof flags) => flags[name],
  }),
});
