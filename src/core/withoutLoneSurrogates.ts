/** Removes lone surrogates: halves of characters that `slice` has cut. URLs and requests can't carry them. */
export const withoutLoneSurrogates = (text: string): string =>
  text.replace(/[\ud800-\udfff]/gu, '');
