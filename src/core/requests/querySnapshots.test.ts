import { storage } from '../kv';
import {
  readQuerySnapshots,
  readSnapshotOf,
  renewSnapshots,
  saveQuerySnapshot,
} from './querySnapshots';

const DAY = 24 * 60 * 60 * 1000;
const START = new Date(2026, 4, 1).getTime();
const ENTRIES = 'rtkq.snap.v1.';

const keys = () =>
  storage
    .getAllKeys()
    .filter((key) => key.startsWith(ENTRIES))
    .map((key) => key.slice(ENTRIES.length));
const at = (time: number) => jest.setSystemTime(START + time);

beforeEach(() => {
  jest.useFakeTimers({ now: START });
  storage.clearAll();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['getCategories', 'cvn_content', 'getCategories("cvn_content")'],
  ['getTodos', undefined, 'getTodos(undefined)'],
  [
    'getStudyReport',
    { tzOffset: -330, period: 'week', date: '2026-05-01', exam: undefined },
    'getStudyReport({"date":"2026-05-01","period":"week","tzOffset":-330})',
  ],
  ['getBlocks', [undefined, null, 'say "hi"'], 'getBlocks([undefined,null,"say \\"hi\\""])'],
])('%s of %j comes back from under its key', (endpointName, args, key) => {
  saveQuerySnapshot(endpointName, args, { success: true });
  expect(keys()).toEqual([key]);
  const [snapshot] = readQuerySnapshots();
  expect(snapshot).toEqual({
    endpointName,
    args: JSON.parse(JSON.stringify({ args })).args,
    data: { success: true },
    at: START,
  });
});

test('only results of the endpoints that open first are kept', () => {
  saveQuerySnapshot('getCurrentUser', undefined, { accessToken: 't' });
  saveQuerySnapshot('getTodos', undefined, undefined);
  expect(storage.getAllKeys()).toEqual([]);
});

test.each(['getSyllabusPlan', 'getStudyProgress', 'getHabits', 'getTodos'])(
  'after years of use, %s still takes the place of the earlier one',
  (endpointName) => {
    const grown = 'x'.repeat(600_000);
    for (const data of ['short', grown]) saveQuerySnapshot(endpointName, undefined, data);
    expect(readSnapshotOf(endpointName, undefined)).toBe(grown);
  },
);

test('reading gives the newest first and deletes what is too old, lost or no longer kept', () => {
  saveQuerySnapshot('getHabits', undefined, 'old');
  at(1 * DAY);
  saveQuerySnapshot('getTodos', undefined, 'first');
  saveQuerySnapshot('getPins', undefined, 'unreadable');
  saveQuerySnapshot('getBlocks', undefined, 'renamed');
  storage.set(`${ENTRIES}getPins(undefined)`, '{');
  storage.set(`${ENTRIES}getBlocks(undefined)`, '{"endpointName":"getOldBlocks","data":1}');
  at(2 * DAY);
  saveQuerySnapshot('getUserStats', undefined, 'second');

  at(8 * DAY);
  expect(readQuerySnapshots().map(({ data }) => data)).toEqual(['second', 'first']);
  expect(keys().sort()).toEqual(['getTodos(undefined)', 'getUserStats(undefined)']);
  expect(Object.keys(JSON.parse(storage.getString('rtkq.snapIndex.v1') ?? ''))).toHaveLength(2);
});

test('renewed snapshots hold for seven more days and are still evicted oldest first', () => {
  for (let i = 0; i < 40; i++) {
    at(i);
    saveQuerySnapshot('getStudyReport', i, i);
  }
  at(100);
  saveQuerySnapshot('getStudyReport', 0, 'again');
  at(6 * DAY);
  renewSnapshots();
  at(12 * DAY);
  expect(readQuerySnapshots()).toHaveLength(40);

  saveQuerySnapshot('getTodos', undefined, 'new');
  const left = readQuerySnapshots().map(({ data }) => data);
  expect(left).toHaveLength(40);
  expect(left.slice(0, 2)).toEqual(['new', 'again']);
  expect(left).not.toContain(1);
});

test('figures of single places wait for their screen, and go before what the next start shows', () => {
  const figures = (parentId: string) =>
    ['getDetailedAnalytics', { userId: 'a', parentId }] as const;
  saveQuerySnapshot('getTodos', undefined, 'first screen');
  for (let i = 0; i < 50; i++) {
    at(i);
    saveQuerySnapshot(...figures(`Chapter ${i}`), i);
  }
  expect(readQuerySnapshots().map(({ data }) => data)).toEqual(['first screen']);
  expect(readSnapshotOf(...figures('Chapter 49'))).toBe(49);
  expect(readSnapshotOf(...figures('Chapter 0'))).toBeNull();

  at(8 * DAY);
  expect(readQuerySnapshots()).toEqual([]);
  expect(readSnapshotOf(...figures('Chapter 49'))).toBeNull();
});
