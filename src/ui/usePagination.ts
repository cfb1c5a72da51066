import { useState } from 'react';

export interface PaginationState<Row> {
  /** From 1. */
  page: number;
  pages: number;
  total: number;
  pageRows: Row[];
  /** The places of the first and the last row shown, from 1. */
  from: number;
  to: number;
  setPage: (page: number) => void;
}

/** Cuts a list into pages. Another reset key or page size leads back to the first one. */
export function usePagination<Row>(
  rows: Row[] = [],
  pageSize = 5,
  resetKey?: string | number,
): PaginationState<Row> {
  const total = rows.length;
  const pages = Math.max(1, Math.ceil(total / pageSize));
  const key = `${pageSize}|${resetKey}`;
  const [held, setHeld] = useState({ page: 1, key });
  const page = held.key === key ? Math.min(held.page, pages) : 1;
  // Kept lower, or a list that shrinks and grows again would jump.
  if (held.page !== page || held.key !== key) setHeld({ page, key });

  const start = (page - 1) * pageSize;
  return {
    page,
    pages,
    total,
    pageRows: rows.slice(start, start + pageSize),
    from: total ? start + 1 : 0,
    to: Math.min(start + pageSize, total),
    setPage: (next) => setHeld({ page: next, key }),
  };
}
