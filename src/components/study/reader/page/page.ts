/*
 * The page's link to the app: `start` is read once on loading, so `READER_START` must be set
 * before. Without a `ReactNativeWebView`, `post` drops the message.
 */
import type { PageMessage, PageStart } from '../pageTypes';

declare global {
  interface Window {
    READER_START: PageStart;
    ReactNativeWebView?: { postMessage: (text: string) => void };
  }
}

/** What the page starts with. */
export const start = window.READER_START;

export const post = (message: PageMessage): void =>
  window.ReactNativeWebView?.postMessage(JSON.stringify(message));
