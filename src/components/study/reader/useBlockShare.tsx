import { useRef, type RefObject } from 'react';
import { resolveExamLanguage } from '../../../share/language';
import { useHeldUser } from '../../../core/session/useHeldUser';
import type { SharePage } from '../../../share/blocks/studyBlockShare';
import { BlockShareFrame } from '../../../share/cards/BlockShareFrame';
import { useCardShare } from '../../../share/useCardShare';
import type { ReaderHandle } from './ReaderWebView';

const SETTLE_MS = 250;
const PICTURE_MS = 10_000;

interface BlockShare {
  /** One image each, from `splitBlockForShare`. */
  pages: SharePage[];
  hook: string | null;
  /** Without a hook, the card picks one by this. */
  hookKey: string;
  /** Of the share sheet. */
  titleOf: (page: SharePage) => string;
}

/** Shares blocks as images: the reader's page draws them, and the branded card goes around. */
export function useBlockShare(reader: RefObject<Pick<ReaderHandle, 'renderShareCard'> | null>) {
  const lang = resolveExamLanguage(useHeldUser());
  const { share, isSharing, stage } = useCardShare(SETTLE_MS);
  const answer = useRef<(dataUrl: string | null) => void>(null);

  const draw = (page: SharePage) =>
    new Promise<string>((resolve, reject) => {
      const take = (dataUrl: string | null) => {
        answer.current = null;
        clearTimeout(timer);
        if (dataUrl) resolve(dataUrl);
        else reject(new Error('The page has drawn no picture'));
      };
      const timer = setTimeout(take, PICTURE_MS, null);
      answer.current = take;
      reader.current?.renderShareCard(page);
    });

  return {
    isSharing,
    /** Part of what the screen draws. */
    stage,
    /** For the reader's `onShareImage`. */
    onShareImage: (dataUrl: string | null) => answer.current?.(dataUrl),
    shareBlock: ({ pages, hook, hookKey, titleOf }: BlockShare) =>
      share(
        pages.map((page) => ({
          title: titleOf(page),
          draw: async () => (
            <BlockShareFrame body={await draw(page)} hook={hook} hookKey={hookKey} lang={lang} />
          ),
        })),
      ),
  };
}
