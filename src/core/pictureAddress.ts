import { PROD_WEB_ORIGIN } from './config';
import { textOf } from './fields';

/** The full address of a picture on the web, or its `data:` URL; empty for others, such as a file on the phone. */
export function pictureAddress(url: unknown): string {
  const address = textOf(url).trim();
  // A web view whose page is given as a text has no origin to resolve a path against.
  if (/^\/(?!\/)/.test(address)) return PROD_WEB_ORIGIN + address;
  return /^(https?:\/\/|data:image\/)/i.test(address) ? address : '';
}
