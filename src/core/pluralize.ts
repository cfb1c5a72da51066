/** "card" for one, "cards" for any other number. */
export const nounFor = (count: number | undefined, noun: string): string =>
  count === 1 ? noun : `${noun}s`;

/** "1 card", "2 cards". */
export const pluralize = (count: number, noun: string): string =>
  `${count} ${nounFor(count, noun)}`;
