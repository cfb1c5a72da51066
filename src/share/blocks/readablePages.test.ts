import type { BlockOf, StudyBlock } from '../../api/shapes/blocks';
import { readablePages } from './readablePages';
import { splitBlockForShare, type PageContent } from './studyBlockShare';

type Nodes = BlockOf<'TREE'>['nodes'];

/** Each label with its detail on a line of its own, indented by its depth. */
const outline = (nodes: Nodes, indent = ''): string[] =>
  (nodes ?? []).flatMap(({ label, detail, children }) => [
    indent + [label, detail].filter(Boolean).join(': '),
    ...outline(children, `${indent} `),
  ]);

/** The height of a value in lines of 100 characters, if each text starts a new line. */
function linesOf(value: unknown): number {
  if (typeof value === 'string') return Math.ceil(value.length / 100);
  if (typeof value !== 'object' || value === null) return 0;
  return Object.values(value).reduce<number>((lines, part) => lines + linesOf(part), 0);
}
/** One more line, because the block's `type` counts too. */
const measure = (lines: number, columns = 3) => ({
  isTooLong: (page: PageContent) => linesOf(page) > lines + 1,
  isTooWide: (page: PageContent) => page.type === 'TABLE' && (page.headers?.length ?? 0) > columns,
});
const leaves = (...labels: string[]) => labels.map((label) => ({ label }));

it.each<[string, Nodes, number, string[][]]>([
  [
    'what lies in an entry stays with it',
    [
      { label: 'A', children: leaves('a', 'b') },
      { label: 'B', children: leaves('c', 'd') },
      { label: 'C' },
    ],
    5,
    [
      ['A', ' a', ' b'],
      ['B', ' c', ' d', 'C'],
    ],
  ],
  [
    'an entry too large for a page goes on under its label',
    [
      { label: 'A', detail: 'told once', children: leaves('a', 'b', 'c', 'd', 'e') },
      { label: 'B' },
    ],
    5,
    [
      ['A: told once', ' a', ' b', ' c'],
      ['A', ' d', ' e', 'B'],
    ],
  ],
  [
    'a deep one has all labels above it',
    [{ label: 'A', children: [{ label: 'B', children: leaves('a', 'b', 'c', 'd') }] }],
    4,
    [
      ['A', ' B', '  a', '  b'],
      ['A', ' B', '  c', '  d'],
    ],
  ],
])('a classification has as many pages as it needs: %s', (_, nodes, lines, expected) => {
  const pages = readablePages({ type: 'TREE', nodes }, measure(lines));
  expect(pages.map((page) => page.type === 'TREE' && outline(page.nodes))).toEqual(expected);
  expect(pages.map(({ _page, _pages }) => `${_page}/${_pages}`)).toEqual(
    expected.map((page, at) => `${at + 1}/${expected.length}`),
  );
});

it('readable pages and blocks that can’t be split stay as they are', () => {
  const list: StudyBlock = { type: 'LIST', items: Array.from({ length: 20 }, () => 'Point') };
  expect(readablePages(list, measure(9))).toEqual(splitBlockForShare(list));
  const chart: StudyBlock = { type: 'CHART', chart: 'PIE', labels: list.items };
  expect(readablePages(chart, measure(9))).toEqual(splitBlockForShare(chart));
  expect(readablePages({ type: 'HEADING', text: 'Rivers' }, measure(0))).toEqual([]);
});

it('a point that continues on a second page keeps its number', () => {
  const long = 'One sentence of it. '.repeat(40);
  const items = ['First', long, 'Third', 'Fourth'];
  const pages = readablePages({ type: 'LIST', title: 'Writs', items }, measure(6));
  const texts = pages.map((page) => (page.type === 'LIST' ? page.items! : []));
  expect(pages.map(({ _from }) => _from)).toEqual([0, 1, 1, 2]);
  expect([texts[0], texts[3]]).toEqual([['First'], ['Third', 'Fourth']]);
  expect([...texts[1]!, ...texts[2]!].join(' ')).toBe(long.trim());
});

it('when long cells are split side by side, a shorter one isn’t repeated after its end', () => {
  const words = (length: number, name: string) => Array.from({ length }, (_, at) => name + at);
  const [long, shorter] = [words(500, 'long'), words(50, 'shorter')];
  const rows = [['Label', long.join(' '), shorter.join(' ')]];
  const pages = readablePages({ type: 'TABLE', rows }, measure(8));
  const cells = pages.map((page) => (page.type === 'TABLE' ? page.rows![0]! : []));
  const column = (at: number) =>
    cells
      .map((row) => row[at])
      .join(' ')
      .split(' ');
  expect(new Set(column(0))).toEqual(new Set(['Label']));
  expect([column(1), column(2)]).toEqual([long, shorter]);
});

it('a wide table is split between columns, and repeats the first one on every page', () => {
  const cells = (row: string) => ['a', 'b', 'c', 'd', 'e', 'f'].map((column) => column + row);
  const table: StudyBlock = { type: 'TABLE', headers: cells(''), rows: [cells('1'), ['a2', 'b2']] };
  const pages = readablePages(table, measure(99));
  expect(pages).toMatchObject([
    {
      headers: ['a', 'b', 'c'],
      rows: [
        ['a1', 'b1', 'c1'],
        ['a2', 'b2'],
      ],
    },
    { headers: ['a', 'd', 'e'], rows: [['a1', 'd1', 'e1'], ['a2']] },
    { headers: ['a', 'f'], rows: [['a1', 'f1'], ['a2']] },
  ]);
});

it('a long question stands before its options', () => {
  const question = 'Which of these? '.repeat(30).trim();
  const options = ['One', 'Two'];
  const pages = readablePages({ type: 'QUESTION', question, options, hint: 'Both' }, measure(6));
  expect(pages).toMatchObject([
    { question, options: [], hint: '' },
    { question: '', options, hint: 'Both' },
  ]);
});

it('a problem stands before its solution, though both are cut', () => {
  const lines = (of: string) => Array.from({ length: 22 }, (_, at) => `${of}, step ${at}`);
  const [text, solution] = [lines('Problem'), lines('Solution')].map((all) => all.join('\n'));
  const pages = readablePages({ type: 'EXAMPLE', text, solution }, measure(2));
  const shown = pages.map((page) => page.type === 'EXAMPLE' && page.text! + page.solution!);
  expect(pages).toHaveLength(4);
  expect(shown.join('\n')).toBe(`${text}\n${solution}`);
});

it.each([
  ['a short problem heads each page of its solution', 'Why?', 'Since this, step', ['Why?', 'Why?']],
  ['a high problem stands alone', 'a\n'.repeat(22), 'b', ['a\n'.repeat(22), '']],
])('%s', (_, text, step, problems) => {
  const solution = Array.from({ length: 22 }, (_entry, at) => `${step} ${at}`).join('\n');
  const isTooLong = (page: PageContent) => JSON.stringify(page).split('\\n').length > 20;
  const pages = readablePages(
    { type: 'EXAMPLE', text, solution },
    { isTooLong, isTooWide: () => false },
  );
  expect(pages.map((page) => page.type === 'EXAMPLE' && page.text)).toEqual(problems);
});

it('long options stay whole, below the question', () => {
  const options = ['a', 'b', 'c', 'd'].map((letter) => `${letter} `.repeat(100));
  const pages = readablePages({ type: 'QUESTION', question: 'Which?', options }, measure(5));
  expect(pages).toMatchObject([
    { question: 'Which?', options: options.slice(0, 2), _from: 0 },
    { question: 'Which?', options: options.slice(2), _from: 2 },
  ]);
});
