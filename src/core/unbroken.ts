/** For a few words that stay in one line, wherever the text around them breaks. */
export const unbroken = (words: string): string => words.replaceAll(' ', '\u00a0');
