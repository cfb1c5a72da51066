import type { ReactNode, RefObject } from 'react';
import type { Text, TextStyle, View } from 'react-native';

// Phone facilities that a browser lacks or offers in another way. Each has one file for the phone and one (.web) for
// the browser, both of the type given here. Call `isAvailable`, which is synchronous, before you offer a facility.
// The facility's library is loaded at its first use, not at the start.

export type NotificationData = Record<string, unknown>;

/** Without this facility, calls do nothing and permission is denied. */
export type Notifications = {
  isAvailable(): boolean;
  requestPermission(): Promise<'granted' | 'denied'>;
  /** Creates the channel, or updates the one of that id. */
  setChannel(channel: { id: string; name: string; importance: 'default' | 'high' }): Promise<void>;
  /** Replaces a scheduled notification with the same id. */
  schedule(notification: {
    id: string;
    title: string;
    body: string;
    channelId: string;
    trigger: { daily: { hour: number; minute: number } } | { at: Date };
  }): Promise<void>;
  cancel(id: string): Promise<void>;
  cancelAll(): Promise<void>;
  /** Notifications that arrive while the app is open are shown without sound or badge. */
  showQuietlyInForeground(): void;
  getDeviceToken(): Promise<string | null>;
  /** Called when the push service replaces the device token. Returns a remover. */
  onTokenChange(listener: (token: string) => void): () => void;
  /** Called once for each tapped notification, the one that launched the app included. Returns a remover. */
  onTap(listener: (data: NotificationData) => void): () => void;
};

export type NetworkState = {
  isConnected: boolean | null;
  isInternetReachable: boolean | null;
};

export type Network = {
  /** Null if the device can't tell. */
  getState(): Promise<NetworkState | null>;
  /** May call the listener at once with the current state. Returns a remover. */
  onChange(listener: (state: NetworkState) => void): () => void;
};

/** Notices the parts of answers: on a slow line, a long one takes minutes. */
export type AnswerParts = {
  /** How many parts of each answer have come so far. A complete answer isn't listed any more. */
  arriving: ReadonlyMap<unknown, number>;
  /** The answer's text. A browser lists only those answers that are read by this. */
  read(answer: Response): Promise<string>;
};

/**
 * Runs a task that the tabs of a browser, which share their storage, mustn't run at the same time. Waits up to five
 * seconds for another tab that is running it, perhaps on a dead line. After that, the task isn't run.
 */
export type InOneTab = (task: () => Promise<void>) => Promise<void>;

/** Takes a duration in ms, or a pattern that alternates between pause and vibration. Never throws. */
export type Vibrate = (pattern: number | number[]) => void;

/** The phone's model name; undefined when unknown. */
export type DeviceName = () => Promise<string | undefined>;

export type GoogleSignInResult =
  | { kind: 'signedIn'; idToken: string | null }
  | { kind: 'cancelled' }
  | { kind: 'inProgress' }
  | { kind: 'servicesUnavailable' }
  | { kind: 'failed'; code: string; message: string };

export type GoogleSignIn = {
  isAvailable(): boolean;
  /** Lets the user choose an account, also when one was chosen before. Never rejects. */
  signIn(webClientId: string): Promise<GoogleSignInResult>;
  signOut(webClientId: string): Promise<void>;
};

export type Speech = {
  isAvailable(): boolean;
  /** Adds the text to the queue. A text that is stopped calls neither callback. */
  speak(
    text: string,
    options: { language: string; rate: number; onDone: () => void; onError: () => void },
  ): void;
  stop(): void;
};

export type Clipboard = {
  isAvailable(): boolean;
  read(): Promise<string>;
  write(text: string): Promise<void>;
};

/**
 * Draws a mounted view as a PNG of exactly this size in pixels, and returns the file's address. The view may lie
 * off-screen, but needs `collapsable={false}` and must be neither hidden nor transparent. In a browser, the colours of
 * Tailwind's own palette are missing: use hex or rgba.
 */
export type CaptureView = (
  view: RefObject<View | null>,
  size: { width: number; height: number },
) => Promise<string>;

/**
 * A text as wide as its parent that shrinks until it fits into `lines` lines without a broken word, but not below
 * `minScale` of its size: then it is cut with an ellipsis. The line height doesn't change.
 */
export type FitText = (props: {
  children: string;
  lines: number;
  minScale: number;
  /** False if the system's text size must not apply. */
  allowFontScaling?: boolean;
  style: TextStyle & { fontSize: number };
}) => ReactNode;

/** Goes around the whole app: gestures work only inside. */
export type GestureRoot = (props: { children: ReactNode }) => ReactNode;

/** Gives the phone's navigation bar the app's theme instead of the system's. */
export type NavigationBar = (props: { isDark: boolean }) => ReactNode;

/** Without a share sheet, a browser downloads the file or copies the text. */
type ShareOutcome = 'shared' | 'dismissed' | 'downloaded' | 'copied';

export type ShareSheet = {
  isAvailable(): boolean;
  shareFile(uri: string, options: { mimeType: string; title: string }): Promise<ShareOutcome>;
  shareText(text: string): Promise<ShareOutcome>;
};

export type Print = {
  isAvailable(): boolean;
  /**
   * The address of an A4 PDF file, named after the title; null in a browser, which opens its print dialog instead, but
   * only if `isWanted` still says so then. Pictures that don't arrive in time are left out.
   */
  toPdf(html: string, options: { title: string; isWanted: () => boolean }): Promise<string | null>;
};

/**
 * The props by which screen readers tell whether a button is the chosen one. Pass undefined for a button that isn't one
 * of several options.
 */
export type Selected = (isSelected: boolean | undefined) => { 'aria-selected'?: boolean };

/** The props that let the space bar press a pressable that isn't a button. */
export type PressBySpace = (role: string | undefined) => object | undefined;

export type WebViewHandle = {
  /**
   * Runs a script in the page. Does nothing before the page has loaded. Nothing compiles the script: older web views
   * know no `?.` and `??`.
   */
  run(script: string): void;
};

/**
 * Fills its parent; a page without a background is transparent. Pages send texts to the app by
 * `window.ReactNativeWebView.postMessage(text)`. Links in an HTML page open outside the app.
 */
export type WebViewProps = {
  ref?: RefObject<WebViewHandle | null>;
  title: string;
  /**
   * A change loads a new page. In a browser, no script can be run in a page given by `uri`, and that page must post to
   * `window.parent` itself.
   */
  source: { html: string; baseUrl?: string } | { uri: string };
  scriptBeforeLoad?: string;
  scriptAfterLoad?: string;
  /** Hides the system's own menu over a text selection (phone only). */
  hideSelectionMenu?: boolean;
  onMessage: (text: string) => void;
  onError?: (description: string) => void;
  /**
   * The system has killed the page's process, as it does in the background if memory is short. The view stays blank:
   * mount a new one with another `key` and current data.
   */
  onCrash: () => void;
};

/**
 * Keeps the keyboard's focus out of covered screens and of anything else that is hidden from screen readers. When a
 * screen is uncovered, its focus is restored. Returns a remover.
 */
export type KeepFocusInFront = () => () => void;

/**
 * Remembers the keyboard's focus before content is replaced. Returns a function that restores it once the former
 * content is back, even if that was rendered anew.
 */
export type RememberFocus = () => () => void;

/** Goes around the tabs' screens, which lie on top of each other. */
export type TabPages = (props: { children: ReactNode }) => ReactNode;

/** One tab's screen. A covered one stays mounted. */
export type TabPage = (props: { isShown: boolean; children: ReactNode }) => ReactNode;

/**
 * Call this before an action that may remove the row with the keyboard's focus: the neighbouring row then gets it.
 * Not needed for actions in a layer, such as a dialog.
 */
export type KeepFocusNear = () => void;

/**
 * Makes a browser's mouse press whatever shows a hand, however it drifts there, and lets it mark texts elsewhere.
 * Returns a remover.
 */
export type WatchMouse = () => () => void;

/** Reports that the user begins to scroll, but not that a page scrolls by itself. Returns a remover. */
export type WatchScrolling = (onBegin: () => void) => () => void;

/** The props of the view around all screens by which a phone notices scrolling. */
export type ScrollProps = { onTouchCancel?: () => void };

/**
 * Moves the keyboard's focus to the view that replaces a pressed button. If the view lies on a screen, this waits
 * until any layer over the screen has closed.
 */
export type PassFocusTo = (view: RefObject<View | Text | null>) => void;

/**
 * For a page that replaces a sibling page: if the keyboard's focus is in the sibling, it moves to this page's scroll
 * view, as keys scroll only the focused element.
 */
export type FocusPage = (page: RefObject<View | null>) => void;

/** Pass this as the `ref` of a view that is hidden or covered from the start: a keyboard could otherwise reach inside. */
export type KeepFocusOut = (view: View | null) => void;
