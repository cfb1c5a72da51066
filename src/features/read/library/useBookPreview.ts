import { useCallback, useEffect, useRef, useState, type RefObject } from 'react';
import { useSelector } from 'react-redux';
import { confirmOnline, isOnline } from '../../../core/offline/connectivity';
import type { AuthState } from '../../../core/session/authSlice';
import type { WebViewHandle, WebViewProps } from '../../../platform/types';
import { previewLibraryFile } from './libraryFiles';
import {
  advance,
  failed,
  failureIn,
  NOT_BEGUN,
  positionIn,
  readMessage,
  returnTo,
  type PreviewFailure,
  type PreviewProgress,
} from './previewMessages';
import { configScript, getViewerHtml, viewerOrigin, withPreviewConfig } from './viewerPage';

type OpenBook = Pick<WebViewProps, 'source' | 'scriptBeforeLoad'>;

/** Opens the service's page for a book; offline, the phone's copy of it, which shows saved books. */
async function openBook(
  id: string,
  token: string | null,
  reachesService: boolean,
): Promise<{ book: OpenBook } | { failure: PreviewFailure }> {
  if (reachesService) {
    const link = await previewLibraryFile(id, token);
    if (link.ok) {
      // Stores the copy for offline use.
      void getViewerHtml(true);
      return { book: { source: { uri: link.viewerUrl } } };
    }
    // The app may take up to a minute to notice that the connection is gone.
    if (!link.unanswered || (await confirmOnline())) {
      return { failure: failed(link.message, { isGone: link.gone }) };
    }
  }
  const { html } = await getViewerHtml(false);
  if (!html) {
    const message = 'You are offline, and the reader has not been saved on this device yet.';
    return { failure: failed(message, { isOffline: true }) };
  }
  const config = { cacheKey: `${id}.full`, cacheOnly: true, mode: 'full' } as const;
  const source = { html: withPreviewConfig(html, config), baseUrl: viewerOrigin() };
  return { book: { source, scriptBeforeLoad: configScript(config) } };
}

interface Preview {
  /** The key of the load's own web view: late messages of an older page are dropped. */
  number: number;
  book?: OpenBook;
  failure?: PreviewFailure;
  progress: PreviewProgress;
}

const couldNotLoad = (step: string, detail = '') =>
  failed('The reader could not be loaded.', { step, detail });

export function useBookPreview(id: string, view: RefObject<WebViewHandle | null>) {
  const token = useSelector(({ auth }: { auth: AuthState }) => auth.token);
  const [preview, setPreview] = useState<Preview>({ number: 0, progress: NOT_BEGUN });
  const newest = useRef(0);
  const isOpen = useRef(false);
  const position = useRef(0);

  const load = useCallback(
    async (reachesService: () => boolean | Promise<boolean>) => {
      const number = ++newest.current;
      isOpen.current = false;
      setPreview({ number, progress: NOT_BEGUN });
      const opened = await openBook(id, token, await reachesService());
      if (number !== newest.current) return;
      isOpen.current = 'book' in opened;
      setPreview({ number, progress: NOT_BEGUN, ...opened });
    },
    [id, token],
  );

  useEffect(() => {
    // A renewed token must not reload an open book, which would go back to its first page.
    if (!isOpen.current) void load(isOnline);
  }, [load]);

  function fail(failure: PreviewFailure) {
    isOpen.current = false;
    setPreview((held) => ({ ...held, book: undefined, failure }));
  }

  return {
    ...preview,
    // Checks the connection first: the known state may be a minute old.
    retry: () => void load(confirmOnline),
    receive(posted: string) {
      const message = readMessage(posted);
      if (!message) return;
      const failure = failureIn(message);
      if (failure) return fail(failure);
      const isReady = message.type === 'preview-ready';
      if (isReady && position.current) view.current?.run(returnTo(position.current));
      // Before the book is drawn, the page still grows, and positions in it aren't valid.
      if (preview.progress.isDone) position.current = positionIn(message) ?? position.current;
      setPreview((held) => {
        const progress = advance(held.progress, message);
        return progress === held.progress ? held : { ...held, progress };
      });
    },
    onError: (description: string) => fail(couldNotLoad('webview-load', description)),
    onCrash() {
      // A crash during loading may mean that the book is too large for the phone: a retry would crash
      // again.
      if (preview.progress.isDone) void load(isOnline);
      else fail(couldNotLoad('webview-crash'));
    },
  };
}
