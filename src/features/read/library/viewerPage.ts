import { API_URL } from '../../../core/config';
import { DAY_MS } from '../../../core/dates';
import { kv, trySet, tryStore } from '../../../core/kv';
import { getDirectly } from './libraryFiles';

// The service's page that shows a book. The phone keeps a copy of the page, so that books which it has
// saved can be read offline.

const HTML_KEY = 'ebook.viewer.html.v1';
const FETCHED_AT_KEY = 'ebook.viewer.fetchedAt.v1';
const MAX_AGE_MS = DAY_MS;
/** The page's global variable for its configuration. A page without this name isn't the viewer. */
const MARKER = '__CV_PREVIEW__';

interface EbookPreviewConfig {
  /** The key under which the page has saved the book. */
  cacheKey: string;
  cacheOnly: true;
  mode: 'full';
}

/** Fetches the page and stores a copy. Null if that fails. */
async function fetchViewerHtml(): Promise<string | null> {
  try {
    const { isOk, text } = await getDirectly('/ebooks/viewer');
    if (!isOk || !text.includes(MARKER)) return null;
    // If the store is full, only the copy for later is missing.
    if (trySet(HTML_KEY, text)) trySet(FETCHED_AT_KEY, String(Date.now()));
    return text;
  } catch {
    return null;
  }
}

/** Returns the phone's copy at once, and updates an old one for the next time. Fetches a missing one. */
export async function getViewerHtml(
  allowNetwork: boolean,
): Promise<{ html: string | null; cached: boolean }> {
  const html = tryStore(() => kv.getString(HTML_KEY));
  if (!html) return { html: allowNetwork ? await fetchViewerHtml() : null, cached: false };
  const fetchedAt = Number(tryStore(() => kv.getString(FETCHED_AT_KEY))) || 0;
  if (allowNetwork && Date.now() - fetchedAt > MAX_AGE_MS) void fetchViewerHtml();
  return { html, cached: true };
}

/** The script that sets the configuration. Escaped, or a text in it could end the `script` element. */
const assign = (config: EbookPreviewConfig) => {
  const value = JSON.stringify(config)
    .replaceAll('<', '\\u003c')
    .replaceAll('\u2028', '\\u2028')
    .replaceAll('\u2029', '\\u2029');
  return `window.${MARKER} = ${value};`;
};

/** For the web view to run before the page loads, in case the page's own script comes first. */
export const configScript = (config: EbookPreviewConfig): string =>
  `if (!window.${MARKER}) { ${assign(config)} } true;`;

export function withPreviewConfig(html: string, config: EbookPreviewConfig): string {
  const head = /<head>/.exec(html);
  const start = head ? head.index + head[0].length : 0;
  return `${html.slice(0, start)}<script>${assign(config)}</script>${html.slice(start)}`;
}

/** The origin under which the stored page runs: only there can it read the books that it has saved. */
export const viewerOrigin = (): string => /^https?:\/\/[^/]+/i.exec(API_URL)?.[0] ?? '';
