import { useRef, type RefObject } from 'react';
import { useIsInFront } from '../../../core/navigation/useIsInFront';
import { useHeldUser } from '../../../core/session/useHeldUser';
import type { SharePage } from '../../../share/blocks/studyBlockShare';
import { BlockShareFrame } from '../../../share/cards/BlockShareFrame';
import { resolveExamLanguage } from '../../../share/language';
import { useCardShare, type CardShareOutcome } from '../../../share/useCardShare';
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
  const isInFront = useIsInFront();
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
    /** "left" when the user has gone to another screen meanwhile: nothing may open over it. */
    async shareBlock({
      pages,
      hook,
      hookKey,
      titleOf,
    }: BlockShare): Promise<CardShareOutcome | 'left'> {
      const outcome = await share(
        pages.map((page) => ({
          title: titleOf(page),
          async draw() {
            const body = await draw(page);
            if (!isInFront()) throw new Error('The user has left');
            return <BlockShareFrame body={body} hook={hook} hookKey={hookKey} lang={lang} />;
          },
        })),
      );
      return outcome === 'failed' && !isInFront() ? 'left' : outcome;
    },
  };
}
