import type { StudyBlock } from '../../../api/shapes/blocks';
import type { StudyHighlight, StudyMaterial } from '../../../api/shapes/books';

// What the app and the reader's page say to each other. Positions count the units of the page's
// text, ends excluded.

/** A box of the page: a block of the visual notes or a study aid; "table" is a comparison. */
export type BoxOnPage = 'block' | 'mnemonic' | 'trap' | 'table';

export interface Selection {
  text: string;
  start: number;
  end: number;
}

/** With what a page begins. Later it changes by commands only. */
export interface PageStart {
  /** Of the text, as a tag. */
  lang: string;
  text: string;
  hls: StudyHighlight[];
  /** Selections are reported. */
  hlMode: boolean;
  /** The user may highlight at all. */
  canHl: boolean;
  aids: Required<Pick<StudyMaterial, 'mnemonics' | 'examTraps' | 'comparisonTables'>>;
  /** Their pictures have whole addresses. */
  blocks: StudyBlock[];
  prevTitle: string;
  nextTitle: string;
  /** The line of titles on shared images. */
  crumb: string;
  isDark: boolean;
  fontPx: number;
  lineHeight: number;
  /** The site's address as shared images show it. */
  siteHost: string;
}

export interface PageCommands {
  /** `cur` is the position of the current match, -1 for none: then nothing scrolls. */
  setSearch(query: string, cur: number): void;
  /** One of the matches in the boxes below the text, after `setSearch`. */
  showBoxMatch(index: number): void;
  /** The passage being read aloud, scrolled into view; (-1, -1) for none. */
  setChunk(start: number, end: number): void;
  setHighlightMode(on: boolean): void;
  setTypography(fontPx: number, lineHeight: number): void;
  setHighlights(highlights: StudyHighlight[]): void;
  scrollToOffset(offset: number): void;
  scrollToHighlight(id: string): void;
  /** `isHeard`: the text before it has been read aloud. */
  scrollToSection(id: 'content' | 'blocks' | 'aids', isHeard?: boolean): void;
  scrollTop(): void;
  scrollBottom(): void;
  scrollToPercent(percent: number): void;
  /**
   * Draws a block as a picture, or one of the several that it takes to be read, counted from 1. It
   * comes as a message, "shareImage", with the same request's number and that of all its pages.
   */
  renderShareCard(block: StudyBlock, page: number, request: number): void;
  /** Kind and index of each saved box, joined by ":". */
  setSavedBoxes(keys: string[]): void;
}

export type PageMessage =
  | { type: 'ready' }
  | ({ type: 'select' } & Selection)
  /** Answers every `setSearch`. */
  | { type: 'boxMatches'; query: string; count: number }
  | { type: 'tapHighlight'; id: string }
  | {
      type: 'scroll';
      pct: number;
      atTop: boolean;
      atEnd: boolean;
      /** The app or the focus has led there, past what wasn't read. */
      isLed?: boolean;
    }
  | { type: 'nav'; dir: 1 | -1 }
  | { type: 'mode'; mode: 'flash' | 'practice' | 'test' }
  | { type: 'shareBox' | 'saveBox'; kind: BoxOnPage; index: number }
  | { type: 'shareImage'; dataUrl: string | null; pages?: number; request?: number };
