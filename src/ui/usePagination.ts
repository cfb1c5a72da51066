import { useState } from 'react';

export interface PaginationState<Row> {
  /** From 1. */
  page: number;
  pages: number;
  total: number;
  pageRows: Row[];
  /** The positions of the first and the last shown row, counted from 1. */
  from: number;
  to: number;
  setPage: (page: number) => void;
}

/** Cuts a list into pages. A new `resetKey` or page size goes back to the first page. */
export function usePagination<Row>(
  rows: Row[] = [],
  pageSize = 5,
  resetKey?: string | number,
): PaginationState<Row> {
  const total = rows.length;
  const pages = Math.max(1, Math.ceil(total / pageSize));
  const key = `${pageSize}|${resetKey}`;
  const [shown, setShown] = useState({ page: 1, key });
  const page = shown.key === key ? Math.min(shown.page, pages) : 1;
  // Stores the lowered page: otherwise a list that shrinks and grows again would jump back to the old one.
  if (shown.page !== page || shown.key !== key) setShown({ page, key });

  const start = (page - 1) * pageSize;
  return {
    page,
    pages,
    total,
    pageRows: rows.slice(start, start + pageSize),
    from: total ? start + 1 : 0,
    to: Math.min(start + pageSize, total),
    setPage: (next) => setShown({ page: next, key }),
  };
}
