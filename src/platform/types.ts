import type { ReactNode, RefObject } from 'react';
import type { Text, TextStyle, View } from 'react-native';

// The facilities of the phone that a browser lacks or does otherwise. Each has one file for the
// phone and one (.web) for the browser, both of the type given here. `isAvailable` answers at once:
// ask it before offering a facility. The facility itself is loaded by its first use, not at start.

export type NotificationData = Record<string, unknown>;

/** Where the facility is missing, calls do nothing and permission is denied. */
export type Notifications = {
  isAvailable(): boolean;
  requestPermission(): Promise<'granted' | 'denied'>;
  /** Creates the channel, or updates the one of that id. */
  setChannel(channel: { id: string; name: string; importance: 'default' | 'high' }): Promise<void>;
  /** Replaces what is scheduled under the same id. */
  schedule(notification: {
    id: string;
    title: string;
    body: string;
    channelId: string;
    trigger: { daily: { hour: number; minute: number } } | { at: Date };
  }): Promise<void>;
  cancel(id: string): Promise<void>;
  cancelAll(): Promise<void>;
  /** What arrives while the app is open shows as a banner and in the list, without sound or badge. */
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
  /** Null when the device doesn't tell. */
  getState(): Promise<NetworkState | null>;
  /** May also be called once with the state at the start. Returns a remover. */
  onChange(listener: (state: NetworkState) => void): () => void;
};

/** Milliseconds: a duration, or a pattern that begins with a wait and then takes turns. Never throws. */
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
  /** Queues the text behind what is being spoken. A stopped text calls neither callback. */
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
 * Draws a mounted view as a PNG of exactly that many pixels and gives its address. The view may lie
 * off-screen, but needs `collapsable={false}` and must be neither hidden nor transparent. A browser
 * can't draw colours of Tailwind's own palette: give them as hex or rgba.
 */
export type CaptureView = (
  view: RefObject<View | null>,
  size: { width: number; height: number },
) => Promise<string>;

/**
 * A text that fills its parent's width in at most `lines` lines: set smaller until it fits without a
 * broken word, at the least at `minScale` of its size, and then cut with an ellipsis. The line height
 * stays.
 */
export type FitText = (props: {
  children: string;
  lines: number;
  minScale: number;
  /** False where the system's text size doesn't count. */
  allowFontScaling?: boolean;
  style: TextStyle & { fontSize: number };
}) => ReactNode;

/** Goes around the whole app: the phone follows gestures only within it. */
export type GestureRoot = (props: { children: ReactNode }) => ReactNode;

/** Gives the phone's own buttons at the lower edge the app's theme: they follow the system's. */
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
  /** The address of an A4 PDF file, or null where the print dialog has taken the document instead. */
  toPdf(html: string): Promise<string | null>;
};

/**
 * What tells those who hear the screen whether a button is the chosen one. Undefined is for buttons
 * that can't be.
 */
export type Selected = (isSelected: boolean | undefined) => { 'aria-selected'?: boolean };

/** For a pressable that isn't a button: its props that let the space bar press it. */
export type PressBySpace = (role: string | undefined) => object | undefined;

export type WebViewHandle = {
  /** Runs a script in the page; lost when the page hasn't loaded yet. */
  run(script: string): void;
};

/**
 * Fills its parent, transparent where the page is. Pages post texts with
 * `window.ReactNativeWebView.postMessage(text)`. Links in an HTML page open outside the app.
 */
export type WebViewProps = {
  ref?: RefObject<WebViewHandle | null>;
  title: string;
  /**
   * Another text loads a new page. In a browser no script can be run in a page that comes by `uri`,
   * and the page has to post to `window.parent` itself.
   */
  source: { html: string; baseUrl?: string } | { uri: string };
  scriptBeforeLoad?: string;
  scriptAfterLoad?: string;
  /** Hides the system's own menu over a text selection (phone only). */
  hideSelectionMenu?: boolean;
  onMessage: (text: string) => void;
  onError?: (description: string) => void;
  /**
   * The system has ended the page's process, as it does for want of memory while the app is in the
   * background. The view stays blank: show a new one (another `key`) made from current data.
   */
  onCrash: () => void;
};

/**
 * Keeps a keyboard's focus in what is in front: out of covered screens, and of whatever else is hidden
 * from those who hear the screen. A screen that is uncovered has it where it was. Returns a remover.
 */
export type KeepFocusInFront = () => () => void;

/**
 * Notes what has a keyboard's focus, for content that makes way for other content. What it returns puts
 * the focus back there once the first has come back, be it drawn anew.
 */
export type RememberFocus = () => () => void;

/** Around the tabs' screens, which lie over each other. */
export type TabPages = (props: { children: ReactNode }) => ReactNode;

/** One of them; the covered ones stay as they are. */
export type TabPage = (props: { isShown: boolean; children: ReactNode }) => ReactNode;

/**
 * What the user has just done may take away the row that has a keyboard's focus: its neighbour has it then.
 * After whatever is done in a layer this holds by itself.
 */
export type KeepFocusNear = () => void;

/** When the tap was made that is being answered: a browser that is busy tells of it much later. */
export type TapTime = () => number;

/** Tells when somebody begins to scroll, not when a page moves by itself. Returns a remover. */
export type WatchScrolling = (onBegin: () => void) => () => void;

/** For the view around all screens: only there does a phone tell of it. */
export type ScrollProps = { onTouchCancel?: () => void };

/**
 * Gives a keyboard's focus to what comes in the place of the button that was pressed. On a screen it
 * waits until the layer in front has gone.
 */
export type PassFocusTo = (view: RefObject<View | Text | null>) => void;

/**
 * For a page that comes in front of those beside it: when a keyboard's focus is in one of them, it goes
 * along to what scrolls in this one, since keys scroll only what has the focus.
 */
export type FocusPage = (page: RefObject<View | null>) => void;

/** The `ref` of a view that nobody ever sees, and whose page a keyboard would come to. */
export type KeepFocusOut = (view: View | null) => void;
