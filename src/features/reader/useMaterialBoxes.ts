/*
 * Gives the caller two handlers that accept the page's calls and do nothing; both are new
 * functions at each render.
 */
import type { RefObject } from 'react';
import type { BoxOnPage } from '../../components/study/reader/pageTypes';
import type { ReaderHandle } from '../../components/study/reader/ReaderWebView';
import type { OpenMaterial } from './openMaterial';

/** The saved boxes of the open material. */
export function useMaterialBoxes(
  _open: OpenMaterial,
  _reader: RefObject<ReaderHandle | null>,
): { onReady: () => void; onSaveBox: (kind: BoxOnPage, index: number) => void } {
  return { onReady() {}, onSaveBox() {} };
}
