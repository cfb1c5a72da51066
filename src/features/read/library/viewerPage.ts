import { API_URL } from '../../../core/config';
import { DAY_MS } from '../../../core/dates';
import { kv, trySet, tryStore } from '../../../core/kv';
import { getDirectly } from './libraryFiles';

// The service's page that shows a book. The phone keeps a copy of it, so that a book which the page
// has saved can be read without a connection.

const HTML_KEY = 'ebook.viewer.html.v1';
const FETCHED_AT_KEY = 'ebook.viewer.fetchedAt.v1';
const MAX_AGE_MS = DAY_MS;
/** Where the page looks for its configuration: a page without this name is another one. */
const MARKER = '__CV_PREVIEW__';

export interface EbookPreviewConfig {
  /** Under which the page has saved the book. */
  cacheKey: string;
  cacheOnly: true;
  mode: 'full';
}

/** Null when none came. */
async function fetchViewerHtml(): Promise<string | null> {
  try {
    const { isOk, text } = await getDirectly('/ebooks/viewer');
    if (!isOk || !text.includes(MARKER)) return null;
    // In a full store the copy is missing later; what is open now goes on.
    if (trySet(HTML_KEY, text)) trySet(FETCHED_AT_KEY, String(Date.now()));
    return text;
  } catch {
    return null;
  }
}

/** The phone's copy at once, brought up to date for the next time; without one, the service's page. */
export async function getViewerHtml(
  allowNetwork: boolean,
): Promise<{ html: string | null; cached: boolean }> {
  const html = tryStore(() => kv.getString(HTML_KEY));
  if (!html) return { html: allowNetwork ? await fetchViewerHtml() : null, cached: false };
  const fetchedAt = Number(tryStore(() => kv.getString(FETCHED_AT_KEY))) || 0;
  if (allowNetwork && Date.now() - fetchedAt > MAX_AGE_MS) void fetchViewerHtml();
  return { html, cached: true };
}

/** As a script: no text in it can end the element that holds it. */
const assign = (config: EbookPreviewConfig) => {
  const value = JSON.stringify(config)
    .replaceAll('<', '\\u003c')
    .replaceAll('\u2028', '\\u2028')
    .replaceAll('\u2029', '\\u2029');
  return `window.${MARKER} = ${value};`;
};

/** For the web view, should the page's own script come first. */
export const configScript = (config: EbookPreviewConfig): string =>
  `if (!window.${MARKER}) { ${assign(config)} } true;`;

export function withPreviewConfig(html: string, config: EbookPreviewConfig): string {
  const head = /<head>/.exec(html);
  const start = head ? head.index + head[0].length : 0;
  return `${html.slice(0, start)}<script>${assign(config)}</script>${html.slice(start)}`;
}

/** Under which the stored page runs: there it finds the books that it has saved. */
export const viewerOrigin = (): string => /^https?:\/\/[^/]+/i.exec(API_URL)?.[0] ?? '';
