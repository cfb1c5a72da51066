/** Joins words with no-break spaces: they stay in one line wherever the text around them wraps. */
export const withNoBreakSpaces = (words: string): string => words.replaceAll(' ', '\u00a0');
