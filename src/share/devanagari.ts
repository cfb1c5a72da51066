/** Letter spacing tears the words of this script apart: give such a text none. */
export const hasDevanagari = (text: string): boolean => /[\u0900-\u097f]/.test(text);
