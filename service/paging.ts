/** One page of a list, pages counted from 1; a page beyond the last is empty. */
export const pageOf = <Item>(items: Item[], page: number, limit: number) =>
  items.slice((page - 1) * limit, page * limit);

export const pagesOf = (total: number, limit: number) => Math.max(1, Math.ceil(total / limit));

/** Whole percent, halves up; 0 of nothing. */
export const percentOf = (part: number, whole: number) =>
  whole ? Math.floor((100 * part) / whole + 0.5) : 0;

export const roundTo = (value: number, decimals: number) =>
  Number(
    (Math.round((value + Number.EPSILON) * 10 ** decimals) / 10 ** decimals).toFixed(decimals),
  );
