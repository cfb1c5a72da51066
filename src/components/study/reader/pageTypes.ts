import type { StudyBlock } from '../../../api/shapes/blocks';
import type { StudyHighlight, StudyMaterial } from '../../../api/shapes/books';

// The commands and messages between the app and the reader's page. Positions are string indexes in the
// page's text, ends excluded.

/** A box of the page: a block of the visual notes or a study aid; "table" is a comparison. */
export type PageBoxKind = 'block' | 'mnemonic' | 'trap' | 'table';

export interface Selection {
  text: string;
  start: number;
  end: number;
}

/** What a page starts with. Later changes come as commands. */
export interface PageStart {
  /** The text's language as a tag, such as "en-IN". */
  lang: string;
  text: string;
  hls: StudyHighlight[];
  /** Highlight mode is on: the page posts selections. */
  hlMode: boolean;
  /** Highlights are allowed at all. */
  canHl: boolean;
  aids: Required<Pick<StudyMaterial, 'mnemonics' | 'examTraps' | 'comparisonTables'>>;
  /** With absolute picture addresses. */
  blocks: StudyBlock[];
  prevTitle: string;
  nextTitle: string;
  /** The breadcrumb on shared images. */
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
  /** Shows one of the matches in the boxes below the text, after `setSearch`. */
  showBoxMatch(index: number): void;
  /** The passage being read aloud, scrolled into view; (-1, -1) for none. */
  setChunk(start: number, end: number): void;
  setHighlightMode(on: boolean): void;
  setTypography(fontPx: number, lineHeight: number): void;
  setHighlights(highlights: StudyHighlight[]): void;
  scrollToOffset(offset: number): void;
  scrollToHighlight(id: string): void;
  /** `isHeard`: the text before the section has been read aloud. */
  scrollToSection(id: 'content' | 'blocks' | 'aids', isHeard?: boolean): void;
  scrollTop(): void;
  scrollBottom(): void;
  scrollToPercent(percent: number): void;
  /**
   * Draws one page of a block as a picture, counted from 1: a long block needs several to be readable.
   * The answer is a "shareImage" message with the number of this request and the number of pages.
   */
  renderShareCard(block: StudyBlock, page: number, request: number): void;
  /** The kind and index of each saved box, such as "block:3". */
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
      /** The app or the focus scrolled the page, past text that wasn't read. */
      isLed?: boolean;
      /** The page fits on the screen, but its pictures are still loading and may make it longer. */
      isLoading?: boolean;
    }
  | { type: 'nav'; dir: 1 | -1 }
  | { type: 'mode'; mode: 'flash' | 'practice' | 'test' }
  | { type: 'shareBox' | 'saveBox'; kind: PageBoxKind; index: number }
  | { type: 'shareImage'; dataUrl: string | null; pages?: number; request?: number };
