/*
 * Checks that a long list is read page by page and comes back in order, without repeats and cut to
 * the number asked for. A fake service holds 300 rows and counts the requests. The same cases run
 * for an endpoint that pages by `skip` and for one that pages by number.
 */
import { openStore } from '../../jest/openStore';
import { blockBookmarkApi } from './blockBookmarkApi';
import { notificationApi } from './notificationApi';

type App = ReturnType<typeof openStore>;

const askForBoxes = ({ store }: App, limit: number) =>
  store.dispatch(blockBookmarkApi.endpoints.getBlockBookmarks.initiate({ limit }));
const askForMessages = ({ store }: App, limit: number) =>
  store.dispatch(notificationApi.endpoints.getMyNotifications.initiate({ limit }));
const all = Array.from({ length: 300 }, (_, at) => ({ _id: `r${at}` }));

describe.each([
  ['saved boxes', 'GET /block-bookmarks', askForBoxes],
  ['notifications', 'GET /notifications', askForMessages],
])('%s', (_name, line, ask) => {
  test.each([
    { most: 1000, limit: 20, given: 20, requests: 1 },
    { most: 1000, limit: 140, given: 140, requests: 2 },
    { most: 50, limit: 140, given: 140, requests: 3 },
    { most: 50, limit: 400, given: 300, requests: 6 },
  ])('asked for $limit, of which $most fit on a page', async ({ most, limit, given, requests }) => {
    const app = openStore({
      [line]: ({ url }) => {
        const asked = new URL(url).searchParams;
        // `readRows` must keep to `MOST_ROWS`: a bigger page fails here, and the whole read with
        // it.
        if (Number(asked.get('limit')) > 120) return { status: 400 };
        // With 50 rows a page, a limit of 140 takes three requests: 150 rows arrive and 140 are
        // given.
        const size = Math.min(Number(asked.get('limit')), most);
        const start = Number(asked.get('skip') ?? (Number(asked.get('page')) - 1) * size);
        const [data, total] = [all.slice(start, start + size), all.length];
        return { body: { data, total, hasMore: start + size < total, pagination: { total } } };
      },
    });
    const { data } = await ask(app, limit);
    expect(data?.data).toEqual(all.slice(0, given));
    expect(app.service.count(line)).toBe(requests);
    await app.close();
  });
});

test('a notification that arrives between two pages shows none twice', async () => {
  const app = openStore({
    'GET /notifications': ({ url }) => {
      const page = Number(new URL(url).searchParams.get('page'));
      // The new row pushes `r119` from the end of page 1 to the start of page 2, so it arrives
      // twice.
      const listed = page === 1 ? all : [{ _id: 'new' }, ...all];
      const data = listed.slice((page - 1) * 120, page * 120);
      return { body: { data, pagination: { total: listed.length } } };
    },
  });
  const { data } = await askForMessages(app, 140);
  expect(data?.data).toEqual(all.slice(0, 140));
  await app.close();
});
