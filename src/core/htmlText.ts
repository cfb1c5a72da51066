import { decodeEntities } from './entities';

/** Elements that part no words: `con<b>stitution</b>`. */
const WITHIN_WORDS = new Set(
  'a abbr b big code del em font i ins kbd mark s small span strike strong sub sup u wbr'.split(
    ' ',
  ),
);
/** Wherever it begins it also ends, if only with the text: a note full of "<" is read in one go. */
const TAG = /<(?:\/?([a-z][a-z\d]*)|!)(?:"[^"]*(?:"|$)|'[^']*(?:'|$)|[^"'>]+)*(?:>|$)/gi;

/** Leaves the single spaces alone: there are thousands in the notes of a few years. */
const withSingleSpaces = (text: string) => text.replace(/\s\s+|[^\S ]/g, ' ').trim();

/** The text between the tags. Behind the last ">" there are none. */
export function stripHtml(html = ''): string {
  const end = html.lastIndexOf('>') + 1;
  const text = html
    .slice(0, end)
    .replace(TAG, (_, name?: string) => (WITHIN_WORDS.has(name?.toLowerCase() ?? '') ? '' : ' '));
  return withSingleSpaces(text + html.slice(end));
}

/** A note as one reads it. */
export const readText = (html: string | undefined): string =>
  withSingleSpaces(decodeEntities(stripHtml(html)));
