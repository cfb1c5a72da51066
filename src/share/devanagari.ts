/** Text in this script must have no letter spacing, which tears its words apart. */
export const hasDevanagari = (text: string): boolean => /[\u0900-\u097f]/.test(text);

/** Keeps a verse's full stop, which follows a space, from starting a new line. */
export const keepFullStops = (text: string): string => text.replace(/ (?=[।॥])/g, '\u00a0');
