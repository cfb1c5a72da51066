/*
 * Loads saved items through a real request to a stubbed service, and checks both the items and the
 * number of requests.
 */
import { openStore } from '../../../../jest/openStore';
import { loadSaved } from './loadSaved';
import { itemIdOf } from './useBookmarkedRows';

const PAGES = 'GET /bookmarks/questions';

// The first request asks for 100 items, later ones for 1,000, starting again at page 1. So 1,200
// items take three requests (100, 1,000 and 1,000 more), and the surplus is cut off.
test.each([
  { count: Infinity, loaded: 5000, requests: 6 },
  { count: 1200, loaded: 1200, requests: 3 },
  { count: 50, loaded: 50, requests: 1 },
])('$count of 5,000 saved items need $requests requests', async ({ count, loaded, requests }) => {
  const all = Array.from({ length: 5000 }, (_, at) => ({ question: { _id: `q${at}` } }));
  const app = openStore({
    [PAGES]: ({ url }: Request) => {
      const { page, limit } = Object.fromEntries(new URL(url).searchParams);
      const data = all.slice((Number(page) - 1) * Number(limit), Number(page) * Number(limit));
      return { body: { success: true, data, total: all.length, limit: Number(limit) } };
    },
  });
  const asked = { userId: 'a', itemType: 'mcq', order: 'desc' } as const;
  const entries = await app.store.dispatch(loadSaved(asked, count));
  expect(entries.map((entry) => itemIdOf(entry))).toEqual(
    all.slice(0, loaded).map(({ question }) => question._id),
  );
  expect(app.service.count(PAGES)).toBe(requests);
  await app.close();
});
