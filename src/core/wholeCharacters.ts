/** Without the half characters that a cut has left: neither addresses nor requests can carry them. */
export const wholeCharacters = (text: string): string => text.replace(/[\ud800-\udfff]/gu, '');
