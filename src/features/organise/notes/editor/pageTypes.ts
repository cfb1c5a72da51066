import type { NoteText } from '../../../../api/noteTexts';

// The commands and messages between the app and the page of a note.

export interface PageLook {
  isDark: boolean;
  /** Free space below the text, for what floats over the page. */
  spaceBelow: number;
}

/** What a page starts with. */
export interface NotePageStart extends NoteText, PageLook {
  /**
   * Precedes each message of the page. On a phone, any other page that gets into the view can post to
   * the app too, and nothing says where a message comes from.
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
  /** Something was written since the page was loaded or last posted its text. */
  isChanged: boolean;
  /** The app asked for the text by `__flush`. */
  isFlushed: boolean;
}

export type NotePageMessage =
  | ({ type: 'save' } & SavedText)
  /** The number of words; the first message says that the page has loaded. */
  | { type: 'wc'; count: number }
  | { type: 'text'; text: string }
  | { type: 'dialog'; isOpen: boolean }
  /** The user opens a link. */
  | { type: 'link'; address: string };
