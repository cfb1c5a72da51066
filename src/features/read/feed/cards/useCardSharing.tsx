import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { StudyBlock } from '../../../../api/shapes/blocks';
import {
  ReaderWebView,
  type ReaderHandle,
} from '../../../../components/study/reader/ReaderWebView';
import { useBlockShare } from '../../../../components/study/reader/useBlockShare';
import { displayText } from '../../../../core/displayText';
import { joined } from '../../../../core/fields';
import { keepFocusOut } from '../../../../platform/passFocus';
import { feedItemToShareBlock } from '../../../../share/blocks/shareBlocks';
import {
  blockShareHook,
  blockShareLabel,
  isShareableBlock,
} from '../../../../share/blocks/studyBlockShare';
import type { DealtCard } from '../dealtCard';

/** A constant, because the page reloads for every new list. */
const NOTHING: never[] = [];
const ignore = () => {};

/** Shares cards as images, which a hidden reader page draws. */
export function useCardSharing() {
  const reader = useRef<ReaderHandle>(null);
  const pending = useRef<[block: StudyBlock, page: number]>(null);
  const sendPending = () => {
    if (pending.current) reader.current?.renderShareCard(...pending.current);
  };
  const drawer = useRef({
    renderShareCard(...wanted: [block: StudyBlock, page: number]) {
      pending.current = wanted;
      sendPending();
    },
  });
  const { shareBlock, isSharing, stage, onShareImage } = useBlockShare(drawer);
  const [sharedUid, setSharedUid] = useState('');

  return {
    canShare: (item: DealtCard) => isShareableBlock(feedItemToShareBlock(item)),
    sharingOf: ({ uid }: DealtCard) =>
      isSharing ? (uid === sharedUid ? ('this' as const) : ('other' as const)) : undefined,

    share(item: DealtCard) {
      const block = feedItemToShareBlock(item);
      if (!block || isSharing) return;
      setSharedUid(item.uid);
      const title = `Share ${blockShareLabel(block)}`;
      const crumb = joined([item.mainTopic, item.topic, item.subTopic].map(displayText), ' · ');
      void shareBlock({
        block,
        hook: blockShareHook(block),
        hookKey: item.uid,
        titleOf: (at, pages) => (pages > 1 ? `${title} (${at}/${pages}) — ${crumb}` : title),
      });
    },

    sharingStage: (
      <>
        <View
          ref={keepFocusOut}
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          className="pointer-events-none absolute top-0 left-0 size-px overflow-hidden opacity-0"
        >
          <ReaderWebView
            ref={reader}
            text=""
            highlights={NOTHING}
            mnemonics={NOTHING}
            examTraps={NOTHING}
            comparisonTables={NOTHING}
            blocks={NOTHING}
            fontPx={16}
            lineHeight={1.6}
            isDark={false}
            highlightMode={false}
            canHighlight={false}
            // A request from before the page was ready is lost.
            onReady={sendPending}
            onShareImage={(dataUrl, pages) => {
              pending.current = null;
              onShareImage(dataUrl, pages);
            }}
            onSelect={ignore}
            onTapHighlight={ignore}
            onScroll={ignore}
            onNav={ignore}
          />
        </View>
        {stage}
      </>
    ),
  };
}
