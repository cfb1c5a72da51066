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
  placeIn,
  readMessage,
  returnTo,
  type PreviewFailure,
  type PreviewProgress,
} from './previewMessages';
import { configScript, getViewerHtml, viewerOrigin, withPreviewConfig } from './viewerPage';

type OpenBook = Pick<WebViewProps, 'source' | 'scriptBeforeLoad'>;

/** The service's page for a book; without a connection the phone's copy, which shows saved books. */
async function openBook(
  id: string,
  token: string | null,
  reachesService: boolean,
): Promise<{ book: OpenBook } | { failure: PreviewFailure }> {
  if (reachesService) {
    const link = await previewLibraryFile(id, token);
    if (link.ok) {
      // For the day without a connection.
      void getViewerHtml(true);
      return { book: { source: { uri: link.viewerUrl } } };
    }
    // It takes the app up to a minute to notice that the connection is gone.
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
  /** Each load has a web view of its own: what an older page still says reaches nobody. */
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
  const place = useRef(0);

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
    // A renewed token must not throw a reader back to the first page.
    if (!isOpen.current) void load(isOnline);
  }, [load]);

  function fail(failure: PreviewFailure) {
    isOpen.current = false;
    setPreview((held) => ({ ...held, book: undefined, failure }));
  }

  return {
    ...preview,
    // The connection's state can be half a minute old.
    retry: () => void load(confirmOnline),
    receive(posted: string) {
      const message = readMessage(posted);
      if (!message) return;
      const failure = failureIn(message);
      if (failure) return fail(failure);
      const isReady = message.type === 'preview-ready';
      if (isReady && place.current) view.current?.run(returnTo(place.current));
      // While it is being drawn, a page grows under its reader.
      if (preview.progress.isDone) place.current = placeIn(message) ?? place.current;
      setPreview((held) => {
        const progress = advance(held.progress, message);
        return progress === held.progress ? held : { ...held, progress };
      });
    },
    onError: (description: string) => fail(couldNotLoad('webview-load', description)),
    onCrash() {
      // A book that is too large for the phone would end every new page, too.
      if (preview.progress.isDone) void load(isOnline);
      else fail(couldNotLoad('webview-crash'));
    },
  };
}
