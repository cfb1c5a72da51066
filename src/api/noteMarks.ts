import { djb2 } from '../core/hash';
import { readText } from '../core/htmlText';

// By a few letters, the phone knows a text again that it has read or sent.

/** What can be read in a text, without its markup. */
export const wordsOf = (html?: string): string => readText(html).replace(/\s/g, '');

/** Of a text as the service gave it. */
export const markOf = (body = ''): string => djb2(body);

/** Of one that was written here: the service may clean its markup before it gives it back. */
export const ownMarksOf = (body = ''): string[] => [markOf(body), `words ${djb2(wordsOf(body))}`];

export const isKnown = (body: string | undefined, marks: readonly string[] = []): boolean =>
  ownMarksOf(body).some((mark) => marks.includes(mark));
