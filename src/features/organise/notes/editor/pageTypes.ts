import type { NoteText } from '../../../../api/noteTexts';

// What the app and the page of a note say to each other.

export interface PageLook {
  isDark: boolean;
  /** Free below the text, for what floats over the page. */
  spaceBelow: number;
}

/** With what a page begins. */
export interface NotePageStart extends NoteText, PageLook {
  /**
   * Stands before each message of the page. On a phone, whatever page gets into the view can post to
   * the app as well, and the phone doesn't tell which one did.
   */
  secret: string;
}

export interface NotePageCommands {
  /** Posts "save" now. */
  __flush: () => void;
  /** Posts "text". */
  __sendText: () => void;
  /** Marks what is being read aloud; null for nothing. */
  __setTtsChunk: (chunk: string | null) => void;
  __setLook: (look: PageLook) => void;
  __closeDialog: () => void;
}

export interface SavedText extends NoteText {
  /** Something was written since the page was loaded or has last posted its text. */
  isChanged: boolean;
  /** The app has asked for it. */
  isFlushed: boolean;
}

export type NotePageMessage =
  | ({ type: 'save' } & SavedText)
  /** Words of the text; the first one says that the page has loaded. */
  | { type: 'wc'; count: number }
  | { type: 'text'; text: string }
  | { type: 'dialog'; isOpen: boolean }
  /** Somebody wants to see what a link leads to. */
  | { type: 'link'; address: string };
