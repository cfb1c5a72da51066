import { DEFAULT_BROWSE_FILTERS, type BrowseFilterState } from './browseFilters';
import { figuresOf } from './levelFigures';
import { listedItems } from './listedItems';
import { openLevel } from './openLevel';
import type { OwnProgress } from './ownProgress';

const titles = ['New', 'Weak', 'Tested', 'Strong', 'Blank'];
const categories = {
  subject: titles.map((mainTopic) => ({ mainTopic, topics: [] })),
  exam: [],
};
const level = openLevel('subject', categories, {});
const row = (subject: string, attempted: number, accuracy: number, totalQuestions: number) => ({
  subject,
  attempted,
  accuracy,
  totalQuestions,
});
const figures = figuresOf(level, [
  row('weak ', 10, 30, 10),
  { ...row('Tested', 10, 60, 50), tested: 1 },
  row('Strong', 40, 90, 50),
  row('Blank', 0, 0, 90),
]);
const known: OwnProgress = { ticked: new Set(['subject|Weak||']), pinned: new Map(), figures };

const shown = (filters: Partial<BrowseFilterState>, own: OwnProgress | null) =>
  listedItems(level.items, { ...DEFAULT_BROWSE_FILTERS, ...filters }, own)
    .map(({ title }) => title)
    .join(' ');

test.each<[Partial<BrowseFilterState>, string]>([
  [{}, 'New Weak Tested Strong Blank'],
  [{ filter: 'ticked' }, 'Weak'],
  [{ filter: 'unticked' }, 'New Tested Strong Blank'],
  [{ modeFilter: 'tested' }, 'Tested'],
  [{ modeFilter: 'practice' }, 'Weak Strong'],
  [{ modeFilter: 'untouched' }, 'New Blank'],
  // Equal numbers of answers: the larger entry first, either way.
  [{ perfSort: 'most' }, 'Strong Tested Weak Blank New'],
  [{ perfSort: 'least' }, 'Blank New Tested Weak Strong'],
  // Without answers there is no accuracy to go by.
  [{ perfSort: 'high' }, 'Strong Tested Weak New Blank'],
  [{ perfSort: 'low' }, 'Weak Tested Strong New Blank'],
])('%p shows %s', (filters, expected) => expect(shown(filters, known)).toBe(expected));

test('pins lead every sort', () => {
  const pinned = new Map([
    ['subject|Blank||', 1],
    ['subject|New||', 2],
  ]);
  expect(shown({ perfSort: 'low' }, { ...known, pinned })).toBe('New Blank Weak Tested Strong');
});

test('what is not known hides nothing and sorts nothing', () => {
  const all = titles.join(' ');
  const unknown = { ticked: null, pinned: null, figures: null };
  const filters = { filter: 'ticked', modeFilter: 'tested', perfSort: 'low' } as const;
  expect(shown(filters, unknown)).toBe(all);
  expect(shown(filters, null)).toBe(all);
  expect(shown(filters, { ...unknown, ticked: known.ticked })).toBe('Weak');
});
