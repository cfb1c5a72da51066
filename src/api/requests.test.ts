/*
 * Checks what the endpoints send and what they make of odd answers. Requests go through a real
 * store to a fake service, while a wrapper around `fetch` notes each address. The tests then
 * compare addresses, cleaned data or errors. The store and the list of addresses are new for each
 * test, so no count carries over.
 */
import { openStore } from '../../jest/openStore';
import { localDateKey } from '../core/dates';
import { appUsageApi } from './appUsageApi';
import { blockBookmarkApi } from './blockBookmarkApi';
import { booksApi } from './booksApi';
import { ebookLibraryApi } from './ebookLibraryApi';
import { feedApi } from './feedApi';
import { focusApi } from './focusApi';
import { notesApi } from './notesApi';
import { notificationApi } from './notificationApi';
import { profileApi } from './profileApi';
import { quoteApi } from './quoteApi';
import { searchApi } from './searchApi';
import { stickyNotesApi } from './stickyNotesApi';
import { timetableApi } from './timetableApi';

const { getStudyMaterial, getAllHighlights } = booksApi.endpoints;
const { getFeedSubjects } = feedApi.endpoints;
const { getQuoteOfTheDay } = quoteApi.endpoints;

let app: ReturnType<typeof openStore>;
let addresses: string[];

/**
 * The cast lets one helper take the requests of all these endpoints; their answers are then typed
 * as feed subjects, whatever they are.
 */
const ask = (request: unknown) =>
  app.store.dispatch(request as ReturnType<typeof getFeedSubjects.initiate>);

beforeEach(() => {
  addresses = [];
  app = openStore({});
  // Wrapped after `openStore`, so that the address is noted before the request goes on to the
  // `fetch` found here. The pattern cuts all up to `/api`, which leaves `/focus?…` or the like.
  const { fetch } = globalThis;
  globalThis.fetch = (request) => {
    addresses.push((request as Request).url.replace(/^.*\/api/, ''));
    return fetch(request);
  };
});

afterEach(() => app.close());

const today = localDateKey();

// Null and undefined are left out, but an empty text is up to the endpoint: study material sends
// `topic=` and drops `mainTopic`, sticky notes drop an empty `search`. Values are encoded, so the
// slash in `a/b` can't split the path.
test.each([
  [
    getStudyMaterial.initiate({ subTopicId: 's', mainTopic: '', topic: '', subTopic: null }),
    '/books/study-material?collectionName=&subTopicId=s&topic=',
  ],
  [getAllHighlights.initiate(), '/books/highlights/all?page=1&limit=50&order=desc'],
  [
    blockBookmarkApi.endpoints.getBlockBookmarks.initiate({ limit: 40 }),
    '/block-bookmarks?limit=40&skip=0',
  ],
  [focusApi.endpoints.getFocusLogs.initiate(), '/focus'],
  [
    stickyNotesApi.endpoints.getStickyNotes.initiate({ search: '', archived: 'true' }),
    '/sticky-notes?archived=true',
  ],
  [ebookLibraryApi.endpoints.getEbookLibrary.initiate({ dataName: '' }), '/ebooks'],
  [
    profileApi.endpoints.getRandomQuestionCounts.initiate({ userId: 'a' }),
    '/profile/random-question-counts/a?',
  ],
  [searchApi.endpoints.globalSearch.initiate({ q: 'R & D' }), '/search?q=R+%26+D&limit=8'],
  [notesApi.endpoints.getNote.initiate('a/b'), '/notes/a%2Fb'],
  [
    notificationApi.endpoints.getMyNotifications.initiate({ unreadOnly: true }),
    '/notifications?page=1&limit=20&unreadOnly=true',
  ],
  [
    appUsageApi.endpoints.getAppUsageHistory.initiate(),
    `/app-usage/history?today=${today}&weekStart=mon&granularity=day`,
  ],
])('what is asked for without all of its values: %#', async (request, address) => {
  await ask(request);
  expect(addresses).toEqual([address]);
});

// The session's exam is `one`. Subjects marked as another exam's must end as an error, not as
// data; without a mark they are accepted, and a null list becomes an empty one.
test.each([
  ['of another exam', { dataName: 'two', data: [] }, undefined],
  ['that name no exam', { data: [{ name: 'Polity' }] }, [{ name: 'Polity' }]],
  ['that are no list', { dataName: 'one', data: null }, []],
])('feed subjects %s', async (_, body, subjects) => {
  app.service.answers['GET /feed/subjects'] = { body };
  const { data, error } = await ask(getFeedSubjects.initiate('one'));
  expect(data).toEqual(subjects);
  if (!subjects) {
    const message = 'Feed subjects came back for "two" but this session studies "one"';
    expect(error).toMatchObject({ data: { message } });
  }
});

test('records lose what is null, and lists of records what isn’t one; other lists keep all positions', async () => {
  const deck = (questions: unknown) => ({ data: { questions } });
  // Positions matter in a list of plain values: without its leading null, '14' would move from
  // place 1 to place 0. In `questions`, which holds records, the null, the text, the number and
  // the nested list all go. A list of nothing but nulls becomes empty.
  const options = [null, '14', '19', 21];
  const question = { _id: 'q1', options, rows: [['a'], null, [null]] };
  const sent = { ...question, explanation: null, _pyq: { year: 2020, exam: null } };
  app.service.answers['GET /search'] = {
    body: {
      total: null,
      ...deck([null, sent, 'lost', [sent], { _id: 'q2', tags: [null, null] }, 7]),
    },
  };
  const { data } = await ask(searchApi.endpoints.globalSearch.initiate({ q: 'a' }));
  // Undefined isn't missing: merged into another record, it would overwrite a value.
  expect(data).toStrictEqual(
    deck([
      { ...question, rows: [['a'], null, []], _pyq: { year: 2020 } },
      { _id: 'q2', tags: [] },
    ]),
  );
});

// An empty body is a valid answer for the two timetable lists, which give `[]`. For a search it
// must become an error with status 500, or a screen would get neither data nor a failure.
test.each([
  [
    'a record without content',
    searchApi.endpoints.globalSearch.initiate({ q: 'a' }),
    { data: null },
    false,
  ],
  ['nothing', searchApi.endpoints.globalSearch.initiate({ q: 'a' }), null, false],
  ['nothing for a timetable', timetableApi.endpoints.getBlocks.initiate(), null, true],
  ['nothing for its logs', timetableApi.endpoints.getLogs.initiate({ from: today }), null, true],
])('an answer that is %s', async (_, request, body, isEmptyList) => {
  // All three paths get the same body, since a case names its request but not its path.
  for (const path of ['/search', '/timetable', '/timetable/logs']) {
    app.service.answers[`GET ${path}`] = { body };
  }
  const { data, error } = await ask(request);
  expect(data).toEqual(isEmptyList ? [] : undefined);
  expect(error).toEqual(isEmptyList ? undefined : expect.objectContaining({ status: 500 }));
});

test('the quote of a day is fetched once, however often the app starts', async () => {
  const quote = { body: { success: true, data: { text: 'Begin.' } } };
  app.service.answers['GET /quotes/today'] = quote;
  // No day and today's key are different arguments, so the store runs a query for each, but both
  // lead to the same key in the kept copies. The second is answered from there; only the day in
  // May needs another request.
  for (const day of [undefined, today, '2026-05-01']) {
    const { data } = await ask(getQuoteOfTheDay.initiate(day));
    expect(data).toEqual(quote.body);
  }
  expect(addresses).toEqual([`/quotes/today?date=${today}`, '/quotes/today?date=2026-05-01']);
});
