import { recordsOf } from '../core/fields';
import type { ApiMeta, ApiResult } from '../core/requests/types';

/** A service may refuse longer lists: what goes beyond is read page by page. */
export const MOST_ROWS = 120;

interface Pages<Answer, Row extends object> {
  /** How many rows are wanted. */
  limit: number;
  /** Requests a page of `size` rows: `seen` rows have come before it. */
  ask: (size: number, seen: number, page: number) => ApiResult | PromiseLike<ApiResult>;
  rowsOf: (answer: Answer) => Row[] | undefined;
  hasMore: (answer: Answer, seen: number) => boolean | undefined;
}

/** Reads a list in one request, or in several if the service gives smaller pages than it was asked for. */
export async function readRows<Answer, Row extends object>({
  limit,
  ask,
  rowsOf,
  hasMore,
}: Pages<Answer, Row>): Promise<
  | { rows: Row[]; answer: Answer; meta?: ApiMeta; error?: undefined }
  | Extract<ApiResult, { data?: undefined }>
> {
  const size = Math.min(limit, MOST_ROWS);
  const rows: Row[] = [];
  for (let page = 1; ; page++) {
    const { data, error, meta } = await ask(size, rows.length, page);
    if (error) return { error, meta };
    const answer = data as Answer;
    const found = recordsOf(rowsOf(answer));
    rows.push(...found);
    const isEnd = !found.length || !hasMore(answer, rows.length);
    if (isEnd || rows.length >= limit) return { rows, answer, meta };
  }
}
