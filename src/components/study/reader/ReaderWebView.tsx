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
import type { BoxOnPage, PageCommands, PageMessage, PageStart, Selection } from './pageTypes';
import { readerDocument } from './readerDocument';

/** Each is lost while there is no page, and before it is ready. */
export type ReaderHandle = Omit<PageCommands, 'renderShareCard'> & {
  /** One of the block's pages, counted from 1; `onShareImage` brings the picture. */
  renderShareCard(block: StudyBlock, page: number): void;
};

/** What a change of loads a new page for. Compared by identity. */
type PageContent = Pick<PageStart, 'text' | 'isDark' | 'blocks'> &
  PageStart['aids'] & {
    /** Of the exam. */
    language?: LanguageKey;
    crumb?: string;
    prevTitle?: string | null;
    nextTitle?: string | null;
  };

interface ReaderWebViewProps extends PageContent {
  ref?: RefObject<ReaderHandle | null>;
  /** These go into a new page; in an open one the parent changes them by command. */
  highlights: StudyHighlight[];
  fontPx: number;
  lineHeight: number;
  highlightMode: boolean;
  canHighlight: boolean;
  /** A page begins to load, the first one included; of the one before it, nothing is left. */
  onNewPage?: () => void;
  /** Commands work from here on. */
  onReady?: () => void;
  onSelect: (selection: Selection) => void;
  onTapHighlight: (id: string) => void;
  /** How often the boxes hold what is searched. */
  onBoxMatches?: (query: string, count: number) => void;
  /** The first comes just before `onReady`. */
  onScroll: (percent: number, atTop: boolean, atEnd: boolean, isLed: boolean) => void;
  onNav: (direction: 1 | -1) => void;
  onMode?: (mode: 'flash' | 'practice' | 'test') => void;
  onShareBox?: (kind: BoxOnPage, index: number) => void;
  onSaveBox?: (kind: BoxOnPage, index: number) => void;
  /** Null when the picture couldn't be made; `pages` is how many the block has. */
  onShareImage?: (dataUrl: string | null, pages: number) => void;
}

interface Page {
  /** Each has a view of its own: what an older page still has to say reaches nobody. */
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

/** One subtopic's material as a page: its text, visual notes and study aids. */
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
      lang: languageTag(text, language),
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
  const tellNewPage = useRef(onNewPage);
  useEffect(() => {
    tellNewPage.current = onNewPage;
  });
  useEffect(() => tellNewPage.current?.(), [page]);

  const run = (command: keyof PageCommands, ...values: unknown[]) =>
    view.current?.run(`window.reader?.${command}(${values.map(scriptValue).join()}); true`);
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
    // Asked for in vain, a picture may come when the next one is waited for: they are numbered.
    renderShareCard: (block, pageNumber) =>
      run('renderShareCard', block, pageNumber, ++lastPicture.current),
    setSavedBoxes: (keys) => run('setSavedBoxes', listOf(keys)),
  }));

  function receive(posted: string) {
    const message = parseJSON<PageMessage>(posted);
    switch (message?.type) {
      case 'ready':
        // They may have changed while the page was on its way.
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
