import { useEffect, useImperativeHandle, useRef, useState, type RefObject } from 'react';
import type { StudyBlock } from '../../../api/shapes/blocks';
import type { StudyHighlight } from '../../../api/shapes/books';
import { BRAND_URL } from '../../../core/config';
import { listOf, recordsOf } from '../../../core/fields';
import { parseJSON } from '../../../core/parseJSON';
import { pictureAddress } from '../../../core/pictureAddress';
import { scriptValue } from '../../../platform/scriptedPage';
import { WebView } from '../../../platform/WebView';
import type { WebViewHandle } from '../../../platform/types';
import { languageTag, type LanguageKey } from '../../../share/language';
import type { PageBoxKind, PageCommands, PageMessage, PageStart, Selection } from './pageTypes';
import { readerDocument } from './readerDocument';

/** Calls have no effect before the page is ready. */
export type ReaderHandle = Omit<PageCommands, 'renderShareCard'> & {
  /** Draws one page of the block, counted from 1. `onShareImage` gets the picture. */
  renderShareCard(block: StudyBlock, page: number): void;
};

/** A change of any of these values loads a new page. They are compared by identity. */
type PageContent = Pick<PageStart, 'text' | 'isDark' | 'blocks'> &
  PageStart['aids'] & {
    /** The exam's language. */
    language?: LanguageKey;
    crumb?: string;
    prevTitle?: string | null;
    nextTitle?: string | null;
  };

interface ReaderWebViewProps extends PageContent {
  ref?: RefObject<ReaderHandle | null>;
  /**
   * A new page starts with this value and the next four. In an open page, the parent changes them by command.
   */
  highlights: StudyHighlight[];
  fontPx: number;
  lineHeight: number;
  highlightMode: boolean;
  canHighlight: boolean;
  /** A page begins to load, the first one included. All that was set in the previous one is gone. */
  onNewPage?: () => void;
  /** From now on, commands work. */
  onReady?: () => void;
  onSelect: (selection: Selection) => void;
  onTapHighlight: (id: string) => void;
  /** Number of search matches in the boxes. */
  onBoxMatches?: (query: string, count: number) => void;
  /** A new page reports its position once before `onReady`. */
  onScroll: (
    percent: number,
    atTop: boolean,
    atEnd: boolean,
    isLed: boolean,
    isLoading: boolean,
  ) => void;
  onNav: (direction: 1 | -1) => void;
  onMode?: (mode: 'flash' | 'practice' | 'test') => void;
  onShareBox?: (kind: PageBoxKind, index: number) => void;
  onSaveBox?: (kind: PageBoxKind, index: number) => void;
  /** `dataUrl` is null if the picture failed. `pages` is the number of pages of the whole block. */
  onShareImage?: (dataUrl: string | null, pages: number) => void;
}

interface Page {
  /** The key of the page's own web view: late messages of an older page are dropped. */
  number: number;
  content: PageContent;
  html: string;
}

const isSame = (one: PageContent, other: PageContent) =>
  (Object.keys(one) as (keyof PageContent)[]).every((name) => Object.is(one[name], other[name]));

function withWholeAddress(block: StudyBlock): StudyBlock {
  if (block.type === 'IMAGE') return { ...block, url: pictureAddress(block.url) };
  if (block.type === 'DIAGRAM') return { ...block, image: pictureAddress(block.image) };
  return block;
}

/** The material of one subtopic: its text, visual notes and study aids. */
export function ReaderWebView(props: ReaderWebViewProps) {
  const { ref, text, isDark, blocks, mnemonics, examTraps, comparisonTables } = props;
  const { language = 'default', crumb, prevTitle, nextTitle, highlights } = props;
  const view = useRef<WebViewHandle>(null);
  const lastPicture = useRef(0);

  const content: PageContent = {
    ...{ text, isDark, blocks, mnemonics, examTraps, comparisonTables },
    ...{ language, crumb, prevTitle, nextTitle },
  };
  const makePage = (number: number): Page => ({
    number,
    content,
    html: readerDocument({
      lang: languageTag(text || (crumb ?? ''), language),
      text,
      isDark,
      blocks: recordsOf(blocks).map(withWholeAddress),
      aids: {
        mnemonics: recordsOf(mnemonics),
        examTraps: listOf(examTraps),
        comparisonTables: recordsOf(comparisonTables),
      },
      hls: highlights,
      hlMode: props.highlightMode,
      canHl: props.canHighlight,
      crumb: crumb?.trim() ?? '',
      prevTitle: prevTitle ?? '',
      nextTitle: nextTitle ?? '',
      fontPx: props.fontPx,
      lineHeight: props.lineHeight,
      siteHost: BRAND_URL,
    }),
  });
  const [page, setPage] = useState(() => makePage(0));
  if (!isSame(page.content, content)) setPage(makePage(page.number + 1));

  const { onNewPage } = props;
  const latestOnNewPage = useRef(onNewPage);
  useEffect(() => {
    latestOnNewPage.current = onNewPage;
  });
  useEffect(() => latestOnNewPage.current?.(), [page]);

  const run = (command: keyof PageCommands, ...values: unknown[]) =>
    view.current?.run(
      `window.reader && reader.${command}(${values.map(scriptValue).join()}); true`,
    );
  useImperativeHandle(ref, () => ({
    setSearch: (query, cur) => run('setSearch', query, cur),
    showBoxMatch: (index) => run('showBoxMatch', index),
    setChunk: (start, end) => run('setChunk', start, end),
    setHighlightMode: (on) => run('setHighlightMode', on),
    setTypography: (fontPx, lineHeight) => run('setTypography', fontPx, lineHeight),
    setHighlights: (list) => run('setHighlights', list),
    scrollToOffset: (offset) => run('scrollToOffset', offset),
    scrollToHighlight: (id) => run('scrollToHighlight', id),
    scrollToSection: (id, isHeard = false) => run('scrollToSection', id, isHeard),
    scrollTop: () => run('scrollTop'),
    scrollBottom: () => run('scrollBottom'),
    scrollToPercent: (percent) =>
      run('scrollToPercent', Math.min(Math.max(Number(percent) || 0, 0), 100)),
    // Numbered, because a picture that came too late must not be taken for the next one.
    renderShareCard: (block, pageNumber) =>
      run('renderShareCard', block, pageNumber, ++lastPicture.current),
    setSavedBoxes: (keys) => run('setSavedBoxes', listOf(keys)),
  }));

  function receive(posted: string) {
    const message = parseJSON<PageMessage>(posted);
    switch (message?.type) {
      case 'ready':
        // These may have changed while the page was loading.
        run('setHighlights', highlights);
        run('setHighlightMode', props.highlightMode);
        run('setTypography', props.fontPx, props.lineHeight);
        return props.onReady?.();
      case 'select':
        return props.onSelect({ text: message.text, start: message.start, end: message.end });
      case 'tapHighlight':
        return props.onTapHighlight(message.id);
      case 'boxMatches':
        return props.onBoxMatches?.(message.query, message.count);
      case 'scroll':
        return props.onScroll(
          message.pct,
          message.atTop,
          Boolean(message.atEnd),
          Boolean(message.isLed),
          Boolean(message.isLoading),
        );
      case 'nav':
        return props.onNav(message.dir);
      case 'mode':
        return props.onMode?.(message.mode);
      case 'shareBox':
        return props.onShareBox?.(message.kind, message.index);
      case 'saveBox':
        return props.onSaveBox?.(message.kind, message.index);
      case 'shareImage':
        if ((message.request ?? lastPicture.current) < lastPicture.current) return;
        return props.onShareImage?.(message.dataUrl || null, message.pages ?? 1);
    }
  }

  return (
    <WebView
      key={page.number}
      ref={view}
      title="Study material"
      source={{ html: page.html }}
      hideSelectionMenu
      onMessage={receive}
      onCrash={() => setPage(makePage(page.number + 1))}
    />
  );
}
