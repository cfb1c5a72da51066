/** So many rows are soon there, also on a bad connection. */
export const PAGE_SIZE = 100;
const MOST_AT_ONCE = 1000;
/** Where a page takes longer, ten times as many rows may not come before their request is given up. */
const SLOW_MS = 2_000;

export interface PageAsked {
  page: number;
  limit: number;
  /** Asks the service, whatever is cached. */
  anew: boolean;
}

export interface Page<Row> {
  /** May be fewer than were asked for: what an item was saved of can be gone. */
  rows: Row[];
  /** How many the whole list has. */
  total: number;
  /** Which part of the total can be shown; all of it when absent. */
  share?: number;
  /** How many places a page has, if the service says so: it may give fewer than it was asked for. */
  limit?: number;
}

export interface RowSource<Row> {
  ask: (asked: PageAsked) => Promise<Page<Row>>;
  idOf: (row: Row) => string;
  /** True for what has been removed, though the service may still list it. */
  isGone?: (id: string) => boolean;
}

/**
 * What has come of a long list. The service counts places: one whose question was deleted brings no row, so
 * after two pages of 100 there can be 200 seen places and 197 rows.
 */
export interface Reading<Row> {
  rows: Row[];
  places: number;
  /** The fewest that an answer told of. */
  fewestPlaces: number;
  seenPlaces: number;
  share: number;
  /** What answers still list though it is gone. */
  stillListed: Set<string>;
  /** How many places a page can have; the first long one tells. */
  most: number;
  /** Removals and new forms of rows: what was asked for before the last of them is out of date. */
  changes: number;
}

export const beginReading = <Row>(): Reading<Row> => ({
  rows: [],
  places: Infinity,
  fewestPlaces: Infinity,
  seenPlaces: 0,
  share: 1,
  stillListed: new Set(),
  most: MOST_AT_ONCE,
  changes: 0,
});

export const isPart = ({ seenPlaces, places }: Reading<unknown>) => seenPlaces < places;

/** The rows of an answer that aren't there yet. */
function unseen<Row>(
  { rows: known, stillListed }: Reading<Row>,
  rows: Row[],
  { idOf, isGone }: RowSource<Row>,
): Row[] {
  const ids = new Set(known.map(idOf));
  return rows.filter((row) => {
    const id = idOf(row);
    if (isGone?.(id)) stillListed.add(id);
    else if (!ids.has(id)) return Boolean(ids.add(id));
    return false;
  });
}

function take<Row>(
  list: Reading<Row>,
  { rows, total, share = 1, limit: told }: Page<Row>,
  { page, limit }: PageAsked,
  source: RowSource<Row>,
): void {
  // If three were deleted since the last page, the next three have moved up into it: it is read again.
  const gone = Math.max(list.fewestPlaces - total, 0);
  if (list.seenPlaces) list.seenPlaces = Math.max(list.seenPlaces - gone, 0);
  list.places = total;
  list.fewestPlaces = Math.min(list.fewestPlaces, total);
  const start = (page - 1) * limit;
  if (start > list.seenPlaces) return;

  let end = start + limit;
  if (page === 1) {
    // Without a word about it, there are at least as many places as rows.
    end = Math.min(told ?? (rows.length || limit), limit);
    if (limit === list.most && end < total) list.most = end;
    list.share = share;
  }
  list.seenPlaces = Math.max(list.seenPlaces, end);
  list.rows = [...list.rows, ...unseen(list, rows, source)];
}

/**
 * Asks for what follows: a small page first, then the rest in as few answers as the service and the
 * connection allow. An answer can bring nothing; throws when not even a small page comes.
 */
export async function readOn<Row>(
  list: Reading<Row>,
  source: RowSource<Row>,
  anew = true,
): Promise<void> {
  const { changes, seenPlaces, most } = list;
  const limit = seenPlaces ? most : Math.min(most, PAGE_SIZE);
  const page = Math.floor(seenPlaces / limit) + 1;
  const asked = { page, limit, anew: anew || changes > 0 };
  const start = performance.now();
  const answer = await source.ask(asked).catch((reason: unknown) => {
    if (limit <= PAGE_SIZE) throw reason;
    return null;
  });
  // Small pages may still come, or have been kept in the phone.
  const isSlow = limit === PAGE_SIZE && performance.now() - start > SLOW_MS;
  if (!answer || isSlow) list.most = Math.min(list.most, PAGE_SIZE);
  // Otherwise it may have left before the change, and would take it back.
  if (answer && changes === list.changes) take(list, answer, asked, source);
}

/** These have been removed; gives how many of them were there. */
export function dropRows<Row>(
  list: Reading<Row>,
  ids: ReadonlySet<string>,
  idOf: (row: Row) => string,
): number {
  const rows = list.rows.filter((row) => !ids.has(idOf(row)));
  const fewer = list.rows.length - rows.length;
  list.rows = rows;
  list.places -= fewer;
  list.fewestPlaces -= fewer;
  list.seenPlaces -= fewer;
  return fewer;
}
