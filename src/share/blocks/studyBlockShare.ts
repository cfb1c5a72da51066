import type { BlockOf, StudyBlock } from '../../api/shapes/blocks';
import type { ComparisonTable, Mnemonic } from '../../api/shapes/books';
import { listOf, trimmedText } from '../../core/fields';
import { splitStudyNoteTextForSharePages } from './noteSplitter';

type ShareableBlock = Exclude<StudyBlock, { type: 'HEADING' | 'PARAGRAPH' | 'IMAGE' }>;
type ShareableType = ShareableBlock['type'];

/** A block with a part of its content. Only for drawing, never stored. */
export type PageContent = StudyBlock & {
  /** How many entries of the list are on earlier pages: numbering continues from there. */
  _from: number;
  /** How many labels a chart has on all pages: its bars have the same scale on each. */
  _of?: number;
};
/** `_page` counts from 1. */
export type SharePage = PageContent & { _page: number; _pages: number };

const WORDING: Record<ShareableType, { label: string; hook: string | null }> = {
  LIST: { label: 'Key points', hook: 'Save these points — they repeat every year!' },
  TABLE: { label: 'Table', hook: 'Save this table — one mark straight from it!' },
  DEFINITION: { label: 'Definition', hook: "Know this term? Most aspirants don't!" },
  FORMULA: { label: 'Formula', hook: 'Save this formula before your next test!' },
  EXAMPLE: { label: 'Example', hook: 'Solve it this way — worked example inside!' },
  FACT: { label: 'Remember this', hook: 'Most aspirants get this wrong — read it twice!' },
  SUMMARY: { label: 'Summary', hook: 'Revise the whole topic in 30 seconds!' },
  MINDMAP: { label: 'Mind map', hook: 'The whole topic in one map — save it!' },
  TREE: { label: 'Classification', hook: "Save this classification — it's exam gold!" },
  FLOWCHART: { label: 'Process', hook: 'Learn the order — questions come from it!' },
  TIMELINE: { label: 'Timeline', hook: 'Can you recall these dates without looking?' },
  CHART: { label: 'Chart', hook: 'The numbers that show up in the exam!' },
  DIAGRAM: { label: 'Diagram', hook: 'Label every part — save this diagram!' },
  QUESTION: { label: 'Check yourself', hook: null },
};

export const AID_HOOKS = {
  mnemonic: 'Never forget it again — learn this trick!',
  trap: "This trap has failed thousands — don't be next!",
  table: 'Save this comparison — it decides one mark!',
};
type AidKind = keyof typeof AID_HOOKS;

const SHAREABLE_BLOCK_TYPES: ReadonlySet<string> = new Set(Object.keys(WORDING));

const wordingOf = ({ type }: StudyBlock) =>
  SHAREABLE_BLOCK_TYPES.has(type) ? WORDING[type as ShareableType] : null;

/** The text of the block's badge. */
export const blockShareLabel = (block: StudyBlock): string =>
  block.shareLabel || (wordingOf(block)?.label ?? 'Study note');

export const blockShareHook = (block: StudyBlock): string | null => wordingOf(block)?.hook ?? null;

export function isShareableBlock(value: unknown): value is ShareableBlock {
  const block = value as ShareableBlock | null | undefined;
  if (!block || !SHAREABLE_BLOCK_TYPES.has(block.type)) return false;
  return block.type !== 'TABLE' || hasColumns(block.headers, block.rows);
}

const hasColumns = (headers: unknown, rows: unknown) =>
  listOf(headers).length > 0 || listOf(rows).some((row) => !Array.isArray(row) || row.length > 0);

// In UTF-16 units, like all lengths in this file.
const PAGE_OF_ITEMS = 780;
const PAGE_OF_TEXT = 620;
const PAGE_OF_EXAMPLE = 992;

/** The length of all text in a value, however deep. */
function textSize(value: unknown): number {
  if (value === null || value === undefined) return 0;
  if (typeof value !== 'object') return String(value).length;
  return Object.values(value).reduce<number>((size, part) => size + textSize(part), 0);
}

export function itemsPerSharePage(items: unknown[] | null | undefined, most: number): number {
  if (!items?.length) return most;
  const average = Math.max(1, textSize(items) / items.length);
  return Math.max(2, Math.min(most, Math.round(PAGE_OF_ITEMS / average)));
}

type ListField<Type extends ShareableType> = Exclude<keyof BlockOf<Type>, 'type' | 'shareLabel'>;

/** The list that is split if a block is long, and the most entries that a page gets. */
const CUT_LISTS: {
  [Type in ShareableType]: { field: ListField<Type>; most: number } | null;
} = {
  LIST: { field: 'items', most: 9 },
  SUMMARY: { field: 'points', most: 9 },
  TIMELINE: { field: 'events', most: 9 },
  FLOWCHART: { field: 'steps', most: 6 },
  DIAGRAM: { field: 'parts', most: 7 },
  TREE: { field: 'nodes', most: 5 },
  MINDMAP: { field: 'branches', most: 4 },
  TABLE: { field: 'rows', most: 8 },
  CHART: { field: 'labels', most: Infinity },
  QUESTION: { field: 'options', most: Infinity },
  DEFINITION: null,
  FORMULA: null,
  EXAMPLE: null,
  FACT: null,
};

/** The list at which a block can be split, and a function that makes a page of some of its entries. */
export function cutListOf(block: StudyBlock) {
  const list = CUT_LISTS[block.type as ShareableType];
  const isOnePicture = block.type === 'CHART' && (block.chart === 'LINE' || block.chart === 'PIE');
  if (!list || isOnePicture) return null;
  const { field, most } = list;
  return {
    most,
    entries: listOf((block as Record<string, unknown>)[field]),
    pageWith: (entries: unknown[], _from: number): PageContent => ({
      ...block,
      [field]: entries,
      _from,
    }),
  };
}

/**
 * Splits a block into pages by the length of its texts. No pages for a block that can't be shared.
 * Whether the pages are readable shows only when they are drawn: see `readablePages`.
 */
export function splitBlockForShare(block: StudyBlock | null | undefined): SharePage[] {
  return isShareableBlock(block) ? numberPages(cutBlock({ ...block, _from: 0 })) : [];
}

export const numberPages = (pages: PageContent[]): SharePage[] =>
  pages.map((page, index) => ({ ...page, _page: index + 1, _pages: pages.length }));

function cutBlock(block: ShareableBlock & PageContent): PageContent[] {
  switch (block.type) {
    case 'DIAGRAM': {
      const { image, ...withoutImage } = block;
      return cutList(withoutImage);
    }
    // The length of charts and questions shows only when they are drawn.
    case 'CHART':
      return [{ ...block, _of: listOf(block.labels).length }];
    case 'QUESTION':
      return [block];
    case 'FACT':
      return cutText(block, 'text');
    case 'DEFINITION':
      return cutText(block, 'meaning');
    case 'EXAMPLE': {
      const { text, solution } = block;
      const isLong = textSize(text) + textSize(solution) > PAGE_OF_EXAMPLE;
      return isLong ? cutExample(block) : [block];
    }
    default:
      return cutList(block);
  }
}

/** Puts the problem and the solution of a worked example on pages of their own. */
export function cutExample(block: PageContent): PageContent[] {
  if (block.type !== 'EXAMPLE' || !trimmedText(block.text) || !trimmedText(block.solution)) {
    return [block];
  }
  return [
    { ...block, solution: '' },
    { ...block, text: '' },
  ];
}

function cutList(block: PageContent): PageContent[] {
  const { entries = [], most = 0, pageWith } = cutListOf(block) ?? {};
  const perPage = itemsPerSharePage(entries, most);
  if (!pageWith || entries.length <= perPage) return [block];
  const pages: PageContent[] = [];
  for (let start = 0; start < entries.length; start += perPage) {
    pages.push(pageWith(entries.slice(start, start + perPage), start));
  }
  return pages;
}

function cutText<Block extends PageContent>(block: Block, field: keyof Block): Block[] {
  const text = trimmedText(block[field]);
  if (text.length <= PAGE_OF_TEXT) return [block];
  return splitStudyNoteTextForSharePages(text, PAGE_OF_TEXT).map((piece) => ({
    ...block,
    [field]: piece,
  }));
}

/** A study aid as a block. Null if the aid is empty. */
export function aidToShareBlock(kind: AidKind, aid: unknown): StudyBlock | null {
  if (aid === null || aid === undefined) return null;
  switch (kind) {
    case 'mnemonic': {
      const { for: purpose, device, explanation } = aid as Mnemonic;
      const term = trimmedText(device);
      if (!term) return null;
      return {
        type: 'DEFINITION',
        shareLabel: 'Mnemonic',
        term,
        meaning: trimmedText(explanation),
        note: trimmedText(purpose),
      };
    }
    case 'trap': {
      const text = trimmedText(aid);
      if (!text) return null;
      return { type: 'FACT', shareLabel: 'Exam trap', tone: 'WARNING', title: 'Exam trap', text };
    }
    case 'table': {
      const table = aid as ComparisonTable;
      const headers = listOf(table.headers);
      const rows = listOf(table.rows);
      if (!headers.length && !rows.length) return null;
      const title = trimmedText(table.title);
      return { type: 'TABLE', shareLabel: 'Comparison', title, headers, rows };
    }
    default:
      return null;
  }
}
