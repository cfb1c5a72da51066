import type { StudyBlock } from '../../api/shapes/blocks';
import { isRecord, listOf } from '../../core/fields';
import { splitStudyNoteTextForSharePages } from './noteSplitter';
import {
  cutExample,
  cutListOf,
  numberPages,
  splitBlockForShare,
  type PageContent,
  type SharePage,
} from './studyBlockShare';

/** Whether a page would need unreadably small letters to fit. Only its drawing shows that. */
interface Measure {
  isTooLong: (page: PageContent) => boolean;
  isTooWide: (page: PageContent) => boolean;
}

/** Shorter texts may be labels of longer ones: they are repeated whole on every page. */
const LONG_TEXT = 200;

/** Splits a block into as few readable share images as possible. */
export function readablePages(block: StudyBlock, measure: Measure): SharePage[] {
  const { isTooLong, isTooWide } = measure;
  const pages = splitBlockForShare(block);
  if (!pages.some((page) => isTooLong(page) || isTooWide(page))) return pages;
  return numberPages(
    partsOf(block, pages)
      .flatMap((part) => cutColumns(part, isTooWide))
      .flatMap((part) => cutEntries(part, isTooLong))
      .flatMap((part) => cutTexts(part, isTooLong))
      .flatMap((part) => (isTooLong(part) ? cutExample(part) : part)),
  );
}

/**
 * The parts to split further. A list is joined again first: splitting its pages would leave them half empty.
 * A long question is separated from its options, and a long problem from its solution: a short one heads each page.
 */
function partsOf(block: StudyBlock, pages: SharePage[]): PageContent[] {
  const first = pages[0]!;
  if (first.type === 'QUESTION' && longestText(first.question) > LONG_TEXT) {
    return [
      { ...first, options: [], hint: '' },
      { ...first, question: '' },
    ];
  }
  if (first.type === 'EXAMPLE' && longestText(first.text) > LONG_TEXT) {
    return pages.flatMap(cutExample);
  }
  const list = cutListOf(first);
  return list ? [list.pageWith(cutListOf(block)!.entries, 0)] : pages;
}

/** Splits a wide table between columns. Each part repeats the first one, which names the rows. */
function cutColumns(table: PageContent, isTooWide: Measure['isTooWide']): PageContent[] {
  if (table.type !== 'TABLE' || !isTooWide(table)) return [table];
  const headers = listOf(table.headers);
  const rows = listOf<unknown>(table.rows).map((row) => (Array.isArray(row) ? row : [row]));
  const columns = Math.max(headers.length, ...rows.map((row) => row.length));
  const partWith = (from: number, to: number): PageContent => {
    const pick = <Cell>(cells: Cell[]) => [...cells.slice(0, 1), ...cells.slice(from, to)];
    return { ...table, headers: pick(headers), rows: rows.map(pick) };
  };
  const parts: PageContent[] = [];
  for (let from = 1, to = 2; from < columns; from = to++) {
    while (to < columns && !isTooWide(partWith(from, to + 1))) to++;
    parts.push(partWith(from, to));
  }
  return parts.length ? parts : [table];
}

/** The position of an entry or of one of its descendants. */
interface EntryPosition {
  depth: number;
  /** The index of the top-level entry. */
  index: number;
}

const positionsIn = (entry: unknown, index: number, depth = 0): EntryPosition[] => [
  { depth, index },
  ...childrenOf(entry).flatMap((child) => positionsIn(child, index, depth + 1)),
];

const childrenOf = (entry: unknown): unknown[] =>
  isRecord(entry) ? listOf((entry as { children?: unknown }).children) : [];

/** Splits a list between its entries or their descendants, in reading order. */
function cutEntries(block: PageContent, isTooLong: Measure['isTooLong']): PageContent[] {
  const list = cutListOf(block);
  if (!list) return [block];
  const positions = list.entries.flatMap((entry, index) => positionsIn(entry, index));
  const pageWith = (from: number, to: number) =>
    list.pageWith(entriesBetween(list.entries, from, to), positions[from]!.index);

  const fill = (most: number) => {
    const pages: PageContent[] = [];
    // Measuring is slow: each page first tries as many entries as the one before.
    let lastCount = Math.min(most, 10);
    for (let from = 0, to = 0; from < positions.length; from = to) {
      const end = Math.min(from + most, positions.length);
      to = Math.min(from + lastCount, end);
      while (to > from + 1 && isTooLong(pageWith(from, to))) to--;
      while (to < end && !isTooLong(pageWith(from, to + 1))) to++;
      lastCount = to - from;
      to = bestCut(positions, from, to);
      pages.push(pageWith(from, to));
    }
    return pages;
  };
  const full = fill(positions.length);
  if (full.length < 2) return [block];
  // Spread evenly: the last page might otherwise contain a single entry.
  const even = fill(Math.ceil(positions.length / full.length));
  return even.length > full.length ? full : even;
}

/** Keeps an entry and its descendants on one page, unless that would leave half of a page empty. */
function bestCut(positions: EntryPosition[], from: number, to: number): number {
  let best = to;
  for (let at = to; at > (from + to) / 2 && best < positions.length; at--) {
    if (positions[at]!.depth < positions[best]!.depth) best = at;
  }
  return best;
}

/** Repeats the label of an entry from an earlier page above its remaining descendants. */
function entriesBetween(entries: unknown[], from: number, to: number): unknown[] {
  let next = 0;
  const pick = (list: unknown[]): unknown[] =>
    list.flatMap((entry) => {
      const at = next++;
      const children = pick(childrenOf(entry));
      const isHere = at >= from && at < to;
      if (!children.length && !isHere) return [];
      if (!childrenOf(entry).length) return [entry];
      const { label, ...others } = entry as { label?: unknown };
      return [{ label, ...(isHere && others), children }];
    });
  return pick(entries);
}

/** If even pieces this short don't fit, long texts aren't the problem. */
const SHORTEST_PIECE = 100;

const longestText = (value: unknown): number =>
  typeof value === 'string'
    ? value.length
    : Math.max(0, ...Object.values(Object(value) as object).map(longestText));

/** Splits the long texts of a page that is still too long, into pieces of about the same length. */
function cutTexts(page: PageContent, isTooLong: Measure['isTooLong']): PageContent[] {
  const longest = longestText(page);
  if (longest <= LONG_TEXT || !isTooLong(page)) return [page];
  for (let count = 2; count <= longest / SHORTEST_PIECE; count++) {
    const partAt = (_: unknown, at: number) => withPieces(page, at, count) as PageContent;
    const parts = Array.from({ length: count }, partAt);
    if (!parts.some(isTooLong)) return parts;
  }
  return [page];
}

/** The value with each long text replaced by one of its `count` pieces. */
function withPieces(value: unknown, at: number, count: number): unknown {
  if (Array.isArray(value)) return value.map((entry) => withPieces(entry, at, count));
  if (isRecord(value)) {
    const fields = Object.entries(value);
    return Object.fromEntries(fields.map(([name, field]) => [name, withPieces(field, at, count)]));
  }
  if (typeof value !== 'string' || value.length <= LONG_TEXT) return value;
  return piecesOf(value.trim(), count)[at];
}

function piecesOf(text: string, count: number): string[] {
  if (count === 1) return [text];
  const [first = ''] = splitStudyNoteTextForSharePages(text, Math.ceil(text.length / count));
  return [first, ...piecesOf(text.slice(first.length).trim(), count - 1)];
}
