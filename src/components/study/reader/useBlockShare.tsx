import { useRef, type RefObject } from 'react';
import type { StudyBlock } from '../../../api/shapes/blocks';
import { displayTexts } from '../../../core/displayText';
import { useFocusCheck } from '../../../core/navigation/useFocusCheck';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { BlockShareFrame } from '../../../share/cards/BlockShareFrame';
import { resolveExamLanguage } from '../../../share/language';
import { useCardShare } from '../../../share/useCardShare';
import type { ReaderHandle } from './ReaderWebView';

const SETTLE_MS = 250;
const PICTURE_MS = 10_000;

interface BlockShare {
  block: StudyBlock;
  hook: string | null;
  /** Picks the card's hook if `hook` is null. */
  hookKey: string;
  /** Title of the share sheet for a page of the block, counted from 1. */
  titleOf: (page: number, pages: number) => string;
}

interface Picture {
  dataUrl: string;
  /** How many pages the whole block has. */
  pages: number;
}

/**
 * Shares blocks as images: the reader's page draws them, and the branded card frames them. Only the
 * reader's page can measure how many images a block needs.
 */
export function useBlockShare(reader: RefObject<Pick<ReaderHandle, 'renderShareCard'> | null>) {
  const lang = resolveExamLanguage(useCurrentUser());
  const { share, isSharing, stage } = useCardShare(SETTLE_MS);
  const isInFront = useFocusCheck();
  const answer = useRef<(dataUrl: string | null, pages: number) => void>(null);

  const draw = (block: StudyBlock, page: number) =>
    new Promise<Picture>((resolve, reject) => {
      const take = (dataUrl: string | null, pages: number) => {
        answer.current = null;
        clearTimeout(timer);
        if (dataUrl) resolve({ dataUrl, pages });
        else reject(new Error('The page has drawn no picture'));
      };
      const timer = setTimeout(take, PICTURE_MS, null, 0);
      answer.current = take;
      reader.current?.renderShareCard(block, page);
    });

  return {
    isSharing,
    /** To be rendered by the screen. */
    stage,
    /** For the reader's `onShareImage`. */
    onShareImage: (dataUrl: string | null, pages: number) => answer.current?.(dataUrl, pages),
    /** The outcome "left" means that the user has gone to another screen: nothing may open over it. */
    async shareBlock({ block, hook, hookKey, titleOf }: BlockShare) {
      let pages = 0;
      const shown = displayTexts(block);
      const outcome = await share(async () => {
        const first = await draw(shown, 1);
        pages = first.pages;
        return Array.from({ length: pages }, (_, at) => ({
          title: titleOf(at + 1, pages),
          async draw() {
            const { dataUrl } = at ? await draw(shown, at + 1) : first;
            if (!isInFront()) throw new Error('The user has left');
            return <BlockShareFrame body={dataUrl} hook={hook} hookKey={hookKey} lang={lang} />;
          },
        }));
      });
      const hasLeft = outcome === 'failed' && !isInFront();
      return { pages, outcome: hasLeft ? ('left' as const) : outcome };
    },
  };
}
