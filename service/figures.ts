export const sumOf = <Item>(items: readonly Item[], valueOf: (item: Item) => number) =>
  items.reduce((sum, item) => sum + valueOf(item), 0);

export const countRight = (answers: readonly { isCorrect: boolean }[]) =>
  answers.filter(({ isCorrect }) => isCorrect).length;

/** The rounded average; 0 of nothing. */
export const meanOf = <Item>(items: readonly Item[], valueOf: (item: Item) => number) =>
  items.length ? Math.round(sumOf(items, valueOf) / items.length) : 0;
