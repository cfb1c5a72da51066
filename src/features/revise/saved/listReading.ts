/** Small enough to load quickly on a bad connection. */
export const PAGE_SIZE = 100;
const LARGEST_PAGE = 1000;
/** If a small page takes longer than this, a large one could time out. */
const SLOW_MS = 2_000;

export interface PageRequest {
  page: number;
  limit: number;
  /** Requests the page from the service, even if it is cached. */
  isFresh: boolean;
}

export interface Page<Row> {
  /** Can be fewer than requested: bookmarks of deleted questions have no row. */
  rows: Row[];
  /** The number of positions in the whole list. Without it, the list ends with a page that brings nothing new. */
  total?: number;
  /** The fraction of positions that have a row; 1 by default. */
  share?: number;
  /** The service's own page size, which can be smaller than requested. */
  limit?: number;
}

export interface RowSource<Row> {
  loadPage: (asked: PageRequest) => Promise<Page<Row>>;
  idOf: (row: Row) => string;
  /** True for a removed row that the service may still list. */
  isGone?: (id: string) => boolean;
}

/**
 * The part of a long list that is loaded. The service counts positions, also of bookmarks whose question was deleted:
 * after two pages of 100, there can be 200 seen positions and only 197 rows.
 */
export interface Reading<Row> {
  rows: Row[];
  positions: number;
  /** The lowest total of all answers so far. */
  fewestPositions: number;
  seenPositions: number;
  share: number;
  /** Removed rows that the service still lists. */
  stillListed: Set<string>;
  /** The largest page that the service returns, known after the first large page. */
  maxLimit: number;
  /** Counts removals and changes of rows: an answer that was requested before the last one is stale. */
  changes: number;
}

export const startReading = <Row>(): Reading<Row> => ({
  rows: [],
  positions: Infinity,
  fewestPositions: Infinity,
  seenPositions: 0,
  share: 1,
  stillListed: new Set(),
  maxLimit: LARGEST_PAGE,
  changes: 0,
});

export const isPartial = ({ seenPositions, positions }: Reading<unknown>) =>
  seenPositions < positions;

/** The rows of an answer that aren't in the list yet. */
function newRows<Row>(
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

function addPage<Row>(
  list: Reading<Row>,
  { rows, total, share = 1, limit: pageLimit }: Page<Row>,
  { page, limit }: PageRequest,
  source: RowSource<Row>,
): void {
  const positions = total ?? Infinity;
  // If three rows were deleted since the last page, the next three have moved up into it: that page is read again.
  const gone = positions < list.fewestPositions ? list.fewestPositions - positions : 0;
  if (list.seenPositions) list.seenPositions = Math.max(list.seenPositions - gone, 0);
  list.positions = positions;
  list.fewestPositions = Math.min(list.fewestPositions, positions);
  const start = (page - 1) * limit;
  if (start > list.seenPositions) return;

  let end = start + limit;
  if (page === 1) {
    // If the service doesn't name its page size, the number of rows is the safest guess.
    end = Math.min(pageLimit ?? (rows.length || limit), limit);
    const isShort = total === undefined ? end < limit : limit === list.maxLimit && end < total;
    if (isShort) list.maxLimit = end;
    list.share = share;
  }
  list.seenPositions = Math.max(list.seenPositions, end);
  const added = newRows(list, rows, source);
  if (total === undefined && !added.length) list.positions = list.seenPositions;
  list.rows = [...list.rows, ...added];
}

/**
 * Loads the next page: a small one first, then pages as large as the service and the connection allow. A large page
 * that fails adds nothing, and small pages follow. Throws if a small page fails.
 */
export async function readNextPage<Row>(
  list: Reading<Row>,
  source: RowSource<Row>,
  isFresh = true,
): Promise<void> {
  const { changes, seenPositions, maxLimit } = list;
  const limit = seenPositions ? maxLimit : Math.min(maxLimit, PAGE_SIZE);
  const page = Math.floor(seenPositions / limit) + 1;
  const asked = { page, limit, isFresh: isFresh || changes > 0 };
  const start = performance.now();
  const answer = await source.loadPage(asked).catch((reason: unknown) => {
    if (limit <= PAGE_SIZE) throw reason;
    return null;
  });
  // Small pages may still succeed, or be in the phone's cache.
  const isSlow = limit === PAGE_SIZE && performance.now() - start > SLOW_MS;
  if (!answer || isSlow) list.maxLimit = Math.min(list.maxLimit, PAGE_SIZE);
  // An answer that was requested before a change would undo the change.
  if (answer && changes === list.changes) addPage(list, answer, asked, source);
}

/** Loads the first `count` rows from the service instead of the cache. Throws if a page fails. */
export async function readFirstRows<Row>(source: RowSource<Row>, count: number): Promise<Row[]> {
  const list = startReading<Row>();
  while (isPartial(list) && list.rows.length < count) await readNextPage(list, source);
  return list.rows.slice(0, count);
}

/** Removes rows, and returns how many of them were in the list. */
export function dropRows<Row>(
  list: Reading<Row>,
  ids: ReadonlySet<string>,
  idOf: (row: Row) => string,
): number {
  const rows = list.rows.filter((row) => !ids.has(idOf(row)));
  const removed = list.rows.length - rows.length;
  list.rows = rows;
  list.positions -= removed;
  list.fewestPositions -= removed;
  list.seenPositions -= removed;
  return removed;
}
