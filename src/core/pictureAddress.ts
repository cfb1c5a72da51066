import { PROD_WEB_ORIGIN } from './config';
import { textOf } from './fields';

/** Content may show pictures of the web or of its own text, but open nothing on the phone. */
export function pictureAddress(url: unknown): string {
  const address = textOf(url).trim();
  // A document made of a text has no address that a path could start from.
  if (/^\/(?!\/)/.test(address)) return PROD_WEB_ORIGIN + address;
  return /^(https?:\/\/|data:image\/)/i.test(address) ? address : '';
}
