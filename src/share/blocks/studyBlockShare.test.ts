import type { StudyBlock } from '../../api/shapes/blocks';
import {
  aidToShareBlock,
  blockShareHook,
  blockShareLabel,
  isShareableBlock,
  itemsPerSharePage,
  splitBlockForShare,
} from './studyBlockShare';

const x = (count: number) => 'x'.repeat(count);
const listOf = <Item>(count: number, item: Item) => Array.from({ length: count }, () => item);
/** What a service could send by mistake. */
const odd = (block: object) => block as StudyBlock;

it.each<[unknown, boolean]>([
  [null, false],
  ['LIST', false],
  [{}, false],
  [{ type: 'constructor' }, false],
  [{ type: 'HEADING', text: 'Rivers' }, false],
  [{ type: 'LIST' }, true],
  [{ type: 'TABLE' }, false],
  [{ type: 'TABLE', headers: [], rows: [[], []] }, false],
  [{ type: 'TABLE', headers: ['River'] }, true],
  [{ type: 'TABLE', rows: [[], ['Krishna']] }, true],
  [{ type: 'TABLE', rows: ['Krishna'] }, true],
])('tells whether %j can be shared', (block, shareable) => {
  expect(isShareableBlock(block)).toBe(shareable);
});

it('names a block by its own label, else by its kind', () => {
  expect(blockShareLabel({ type: 'DEFINITION', shareLabel: 'Mnemonic' })).toBe('Mnemonic');
  expect(blockShareLabel({ type: 'DEFINITION', shareLabel: '' })).toBe('Definition');
  expect(blockShareLabel({ type: 'HEADING' })).toBe('Study note');
  expect(blockShareHook({ type: 'CHART' })).toBe('The numbers that show up in the exam!');
  expect(blockShareHook({ type: 'QUESTION' })).toBeNull();
  expect(blockShareHook({ type: 'HEADING' })).toBeNull();
});

it.each([
  [0, 9],
  [50, 9],
  [100, 8],
  [120, 7],
  [400, 2],
  [5000, 2],
])('puts items of %i characters on pages of %i', (length, perPage) => {
  expect(itemsPerSharePage([x(length), x(length)], 9)).toBe(perPage);
});

const branch = { label: x(100), children: [x(300), x(200)] };
const row = [x(60), x(60)];

// Each page is given by the lengths of its parts of the field that is split.
it.each<[string, StudyBlock, string, number[]]>([
  ['short items', { type: 'LIST', items: listOf(10, x(60)) }, 'items', [9, 1]],
  ['as many as fit', { type: 'LIST', items: listOf(9, x(60)) }, 'items', [9]],
  ['rows', { type: 'TABLE', title: 'T', headers: ['A'], rows: listOf(20, row) }, 'rows', [7, 7, 6]],
  ['deep items', { type: 'MINDMAP', branches: listOf(6, branch) }, 'branches', [2, 2, 2]],
  ['a fact that fits', { type: 'FACT', text: x(620) }, 'text', [620]],
  ['a long fact', { type: 'FACT', tone: 'TIP', text: x(621) }, 'text', [620, 1]],
  ['a long definition', { type: 'DEFINITION', term: 'T', meaning: x(700) }, 'meaning', [620, 80]],
  ['blank text', { type: 'FACT', text: ' '.repeat(700) }, 'text', [700]],
  ['an example', { type: 'EXAMPLE', text: x(592), solution: x(400) }, 'text', [592]],
  ['a long example', { type: 'EXAMPLE', text: x(600), solution: x(400) }, 'text', [600, 0]],
  ['its solution', { type: 'EXAMPLE', text: x(600), solution: x(400) }, 'solution', [0, 400]],
  ['no solution', { type: 'EXAMPLE', text: x(900), solution: ' '.repeat(400) }, 'text', [900]],
  ['only a solution', { type: 'EXAMPLE', solution: x(1000) }, 'solution', [1000]],
])('cuts a block into pages: %s', (_, block, field, lengths) => {
  const original = structuredClone(block);
  // A service may send anything.
  const pages = splitBlockForShare(odd({ ...block, _from: 7 }));
  const held = pages.map((page) => (page as unknown as Record<string, unknown[]>)[field]);
  expect(held.map((part) => part?.length)).toEqual(lengths);
  pages.forEach((page, index) => {
    // All other fields are repeated on every page.
    const changed = block.type === 'EXAMPLE' ? { text: 0, solution: 0 } : { [field]: 0 };
    const before = Array.isArray(held[0]) ? held.slice(0, index).flat().length : 0;
    const numbered = { ...block, _page: index + 1, _pages: lengths.length, _from: before };
    expect({ ...page, ...changed }).toEqual({ ...numbered, ...changed });
  });
  expect(block).toEqual(original);
});

it('keeps the order of the items', () => {
  const items = listOf(20, '').map((_, index) => `Point ${index}`);
  const pages = splitBlockForShare({ type: 'SUMMARY', points: items });
  expect(pages.flatMap((page) => (page.type === 'SUMMARY' ? page.points : []))).toEqual(items);
});

it('never shares the picture of a diagram', () => {
  const parts = listOf(3, { label: 'Delta' });
  const pages = splitBlockForShare({ type: 'DIAGRAM', image: 'delta.png', parts });
  expect(pages).toEqual([{ type: 'DIAGRAM', parts, _page: 1, _pages: 1, _from: 0 }]);
  expect(pages[0]).not.toHaveProperty('image');
});

it('gives no pages for a block that is not shared, and one for content of another kind', () => {
  expect(splitBlockForShare({ type: 'PARAGRAPH', text: x(2000) })).toEqual([]);
  expect(splitBlockForShare({ type: 'TABLE' })).toEqual([]);
  for (const block of [
    { type: 'LIST', items: 'one' },
    { type: 'TREE', nodes: [null, 7] },
    { type: 'FACT', text: { a: x(700) } },
    { type: 'EXAMPLE', text: 7, solution: [x(1000)] },
  ]) {
    expect(splitBlockForShare(odd(block))).toEqual([{ ...block, _page: 1, _pages: 1, _from: 0 }]);
  }
});

it('makes blocks of study aids', () => {
  const mnemonic = { for: ' Planets ', device: ' My very eager mother ', explanation: 'Initials' };
  expect(aidToShareBlock('mnemonic', mnemonic)).toEqual({
    type: 'DEFINITION',
    shareLabel: 'Mnemonic',
    term: 'My very eager mother',
    meaning: 'Initials',
    note: 'Planets',
  });
  expect(aidToShareBlock('trap', ' Read "not" twice ')).toEqual({
    type: 'FACT',
    shareLabel: 'Exam trap',
    tone: 'WARNING',
    title: 'Exam trap',
    text: 'Read "not" twice',
  });
  expect(aidToShareBlock('table', { title: ' Rivers ', headers: ['River'], rows: 'x' })).toEqual({
    type: 'TABLE',
    shareLabel: 'Comparison',
    title: 'Rivers',
    headers: ['River'],
    rows: [],
  });
});

it.each([
  ['mnemonic', undefined],
  ['mnemonic', { for: 'Planets', device: ' ' }],
  ['trap', ' '],
  ['trap', { text: 'Read twice' }],
  ['table', { title: 'Rivers', headers: [], rows: [] }],
] as const)('makes no block of an empty aid: %s %j', (kind, aid) => {
  expect(aidToShareBlock(kind, aid)).toBeNull();
});
