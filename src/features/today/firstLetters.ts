/** In Devanagari a vowel sign belongs to the letter before it: "शनि" begins with "शनि", not with "शन". */
export const firstLetters = (text: string, count: number): string =>
  text.slice(0, count) + /^\p{M}*/u.exec(text.slice(count))![0];
