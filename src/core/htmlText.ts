import { decodeOnce } from './entities';

/** Elements that don't separate words: `con<b>stitution</b>`. */
const WITHIN_WORDS = new Set(
  'a abbr b big code del em font i ins kbd mark s small span strike strong sub sup u wbr'.split(
    ' ',
  ),
);
const separatesWords = (element: string) => !WITHIN_WORDS.has(element.toLowerCase());

/** An unclosed tag or quote matches up to the end: otherwise, a note full of "<" would take quadratic time. */
const TAG = /<(?:\/?([a-z][a-z\d]*)|!)(?:"[^"]*(?:"|$)|'[^']*(?:'|$)|[^"'>]+)*(?:>|$)/gi;

/** Doesn't replace single spaces by themselves: a few years' notes have thousands of them. */
const withSingleSpaces = (text: string) => text.replace(/\s\s+|[^\S ]/g, ' ').trim();

/** The text between the tags. A "<" after the last ">" is text: it can't begin a tag. */
export function stripHtml(html = ''): string {
  const end = html.lastIndexOf('>') + 1;
  const text = html.slice(0, end).replace(TAG, (_, name = '') => (separatesWords(name) ? ' ' : ''));
  return withSingleSpaces(text + html.slice(end));
}

/** The plain text of a note's HTML. */
export const htmlToText = (html: string | undefined): string =>
  withSingleSpaces(decodeOnce(stripHtml(html)));
