import type { ReactElement, RefObject } from 'react';
import type { StudyHighlight } from '../../api/shapes/books';
import type { Selection } from '../../components/study/reader/pageTypes';
import type { ReaderHandle } from '../../components/study/reader/ReaderWebView';
import type { OpenMaterial } from './openMaterial';

interface Highlights {
  /** The same list for as long as nothing has changed. */
  highlights: StudyHighlight[];
  openList: () => void;
  /** For the messages of the page. */
  onSelect: (selection: Selection) => void;
  onTapHighlight: (id: string) => void;
  onReady: () => void;
  /** Part of what the screen draws. */
  sheets: ReactElement | null;
}

const NONE: StudyHighlight[] = [];

export function useHighlights(
  _open: OpenMaterial,
  _reader: RefObject<ReaderHandle | null>,
  _shareNote: (text: string) => void,
): Highlights {
  return {
    highlights: NONE,
    openList() {},
    onSelect() {},
    onTapHighlight() {},
    onReady() {},
    sheets: null,
  };
}
