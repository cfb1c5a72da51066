/** Letter spacing tears the words of this script apart: give such a text none. */
export const hasDevanagari = (text: string): boolean => /[\u0900-\u097f]/.test(text);

/** A verse's full stop stands after a blank, but never at the start of a line. */
export const keepFullStops = (text: string): string => text.replace(/ (?=[।॥])/g, '\u00a0');
