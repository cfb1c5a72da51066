import type { ReactElement, RefObject } from 'react';
import type { BoxOnPage } from '../../components/study/reader/pageTypes';
import type { ReaderHandle } from '../../components/study/reader/ReaderWebView';
import type { OpenMaterial } from './openMaterial';

interface MaterialShare {
  /** For the messages of the page. */
  onShareBox: (kind: BoxOnPage, index: number) => void;
  onShareImage: (dataUrl: string | null) => void;
  /** The material as a text message. */
  shareText: () => void;
  /** A passage as images. */
  shareNote: (text: string) => void;
  exportPdf: () => void;
  isExporting: boolean;
  /** Part of what the screen draws. */
  stage: ReactElement | null;
}

/** All ways in which the open material leaves the app. */
export function useMaterialShare(
  _open: OpenMaterial,
  _reader: RefObject<ReaderHandle | null>,
): MaterialShare {
  return {
    onShareBox() {},
    onShareImage() {},
    shareText() {},
    shareNote() {},
    exportPdf() {},
    isExporting: false,
    stage: null,
  };
}
