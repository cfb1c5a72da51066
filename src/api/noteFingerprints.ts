import { djb2 } from '../core/hash';
import { htmlToText } from '../core/htmlText';

// Short hashes by which the phone recognises a text that it has read or sent.

/** A text without markup and spaces, for comparisons. */
export const wordsOf = (html?: string): string => htmlToText(html).replace(/\s/g, '');

/** For a text from the service. */
export const fingerprint = (body = ''): string => djb2(body);

/** For a text written on this phone: the service may clean its markup, so the words alone count too. */
export const ownFingerprints = (body = ''): string[] => [
  fingerprint(body),
  `words ${djb2(wordsOf(body))}`,
];

export const isKnown = (body?: string, known: readonly string[] = []): boolean =>
  ownFingerprints(body).some((one) => known.includes(one));
