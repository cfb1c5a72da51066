/*
 * Tests the screen of highlights, boxes and chapters against a fake service. The variables
 * highlights and boxes are the service's data, read again at each request, so a test can change
 * them before or after open(). The clock is fake: pass() advances it and lets answers and renders
 * settle, and open(), press() and tapTwice() end with it. hold() keeps one answer back, to test
 * what happens when it comes late.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openStore } from '../../../../../jest/openStore';
import { inScreen } from '../../../../../jest/inScreen';
import { scroll } from '../../../../../jest/scroll';
import { doubleTap } from '../../../../../jest/tap';
import { booksApi } from '../../../../api/booksApi';
import type { StudyHighlight } from '../../../../api/shapes/books';
import type { SavedBox } from '../../../../api/shapes/feed';
import { kv } from '../../../../core/kv';
import { navigationRef } from '../../../../core/navigation/navigationRef';
import { setUser } from '../../../../core/session/authSlice';
import { StudyNotesScreen } from './StudyNotesScreen';

// The fake offers isAvailable alone. The "Play All" test therefore looks at the audio state in the
// store and not at speech.
jest.mock('../../../../platform/speech', () => ({ speech: { isAvailable: () => true } }));

const HIGHLIGHTS = 'GET /books/highlights/all';
/**
 * The path names the highlight "old", so a test that uses it must list a highlight with that _id.
 */
const REMOVE = 'DELETE /books/highlights/old';
const BOXES = 'GET /block-bookmarks';
const FLIP = 'POST /block-bookmarks/toggle';
const STATUS = 'GET /books/bookmarks/status';
/**
 * The same key that HighlightsList gives to useStoredFilters; stored filters are found only while
 * the two match.
 */
const FILTERS = 'revision-filters-study-notes';

const place = { collectionName: 'Polity', mainTopic: 'Polity', topic: 'Rights', subTopic: 'Writs' };
/**
 * The given part is spread last, so it overrides any default.
 */
const highlight = (_id: string, part: Partial<StudyHighlight> = {}): StudyHighlight => ({
  ...place,
  _id,
  subTopicId: 's1',
  text: `Passage ${_id}`,
  startOffset: 0,
  endOffset: 9,
  color: 'yellow',
  note: '',
  createdAt: '2026-12-01T10:00:00.000Z',
  ...part,
});
/**
 * All boxes share kind and sub-topic by default, so blockIndex alone tells them apart. Box 3 has
 * the key block:s1:3, the form that the status answer in beforeEach uses.
 */
const box = (blockIndex: number, part: Partial<SavedBox> = {}): SavedBox => ({
  ...place,
  _id: `b${blockIndex}`,
  subTopicId: 's1',
  blockIndex,
  kind: 'block',
  contentType: 'subject',
  blockType: 'FACT',
  snapshot: { type: 'FACT', title: '', text: `Fact ${blockIndex}` },
  preview: '',
  ...part,
});

let app: ReturnType<typeof openStore>;
let highlights: StudyHighlight[];
let boxes: SavedBox[];
/**
 * The query strings of the highlight requests, in the order they arrive.
 */
const asked: string[] = [];

/**
 * Pages count from 1: page 2 with a limit of 100 gives the highlights at 100 to 199. The total
 * counts all of them, which tells the app that more pages exist.
 */
const listHighlights = (request: Request) => {
  const { searchParams } = new URL(request.url);
  asked.push(searchParams.toString());
  const [page, limit] = ['page', 'limit'].map((name) => Number(searchParams.get(name)));
  const data = highlights.slice((page! - 1) * limit!, page! * limit!);
  return { body: { success: true, data, pagination: { total: highlights.length } } };
};
/**
 * Ignores skip, since the list asks from the start each time. With 25 boxes, hasMore is true for a
 * limit of 20 and false for 40.
 */
const listBoxes = (request: Request) => {
  const limit = Number(new URL(request.url).searchParams.get('limit'));
  const data = boxes.slice(0, limit);
  const body = { success: true, data, total: boxes.length, hasMore: boxes.length > limit };
  return { body };
};
/**
 * Can only remove: a second request for the same box changes nothing, unlike the chapter toggle
 * further down.
 */
const flipBox = async (request: Request) => {
  const { blockIndex } = (await request.json()) as SavedBox;
  boxes = boxes.filter((one) => one.blockIndex !== blockIndex);
  return { body: { success: true } };
};

/**
 * The async form lets promises settle between timers, and act applies the React updates that
 * follow.
 */
const pass = (ms = 100) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Buttons with the same name are counted in screen order, including those of other lists that are
 * still mounted.
 */
const press = (name: string, at = 0) => {
  fireEvent.press(screen.getAllByRole('button', { name })[at]!);
  return pass();
};
/**
 * Passes a lookup and not a button, because the first tap can remove the row and leave another
 * button in first place.
 */
const tapTwice = (name: string) => {
  doubleTap(() => screen.getAllByRole('button', { name })[0]!);
  return pass();
};
async function open() {
  render(<StudyNotesScreen />, inScreen(app));
  await pass();
}

/** Delays the next answer until the returned function is called. */
function hold(line: string) {
  const answer = app.service.answers[line] as (request: Request) => object;
  // The Promise constructor runs its callback at once, so go is the real resolver before hold
  // returns.
  let go = () => {};
  const released = new Promise<void>((resolve) => (go = resolve));
  // Puts the normal answer back first, so just one request is held and later ones are answered at
  // once.
  app.service.answers[line] = async (request) => {
    app.service.answers[line] = answer as never;
    // The answer is worked out before the wait. It shows the service's data as it was at the
    // request, which makes it stale if the data changes before the release.
    const held = await answer(request);
    await released;
    return held as never;
  };
  return () => {
    go();
    return pass();
  };
}

// The fake clock starts before the store is opened, so timers set by the store are under the
// test's control too. The 25 boxes are more than one page of 20.
beforeEach(() => {
  jest.useFakeTimers();
  asked.length = 0;
  highlights = [highlight('1'), highlight('2', { color: 'blue' }), highlight('3')];
  boxes = Array.from({ length: 25 }, (_, index) => box(index));
  app = openStore({
    [HIGHLIGHTS]: listHighlights,
    [BOXES]: listBoxes,
    [FLIP]: flipBox,
    'POST /block-bookmarks/status': () => ({
      body: { success: true, saved: boxes.map(({ blockIndex }) => `block:s1:${blockIndex}`) },
    }),
  });
  app.store.dispatch(setUser({ _id: 'me' }));
});
// Work still pending ends on the fake clock; the clock is real again before closing is awaited.
afterEach(async () => {
  await pass();
  jest.useRealTimers();
  await app.close();
});

// The filters and the text size are stored before the screen opens, as a previous visit would have
// left them.
test('restores the filters and the text size', async () => {
  const stored = { order: 'asc', showFilters: true, color: 'blue', mainTopic: 'Polity' };
  kv.setJSON(FILTERS, stored);
  kv.set('revision-font-scale', '40');
  await open();
  // One request, with the order but without colour or place, which are applied on the phone.
  expect(asked).toEqual(['page=1&limit=100&order=asc']);
  expect(screen.getByText('Filter Highlights')).toBeTruthy();
  expect(screen.getByText('Passage 2')).toHaveStyle({ fontSize: 27 });
  expect(screen.getByText('1 highlight')).toBeTruthy();
  await press('Clear Filters');
  expect(screen.getByText('3 highlights')).toBeTruthy();
  // Clearing resets the colour and place but keeps the order.
  expect(kv.getJSON(FILTERS)).toMatchObject({ order: 'asc', color: '', mainTopic: '' });
});

// The default normalizer would turn no-break spaces into plain ones and so pass in either case.
// String leaves the text as it is.
test('lines break between the words of an older highlight, which has no-break spaces', async () => {
  highlights = [highlight('1', { text: 'Both\u00a0Houses\u00a0sit' })];
  await open();
  expect(screen.getByText('Both Houses sit', { normalizer: String })).toBeTruthy();
});

// At 100 a page, highlight 249 is on the third page and is the only one in "Equality". The option
// can appear only if that page has been loaded.
test('the filters include options from later pages, and find their highlights', async () => {
  highlights = Array.from({ length: 250 }, (_, at) =>
    highlight(`${at}`, { subTopic: at < 249 ? 'Writs' : 'Equality' }),
  );
  kv.setJSON(FILTERS, { showFilters: true, mainTopic: 'Polity', topic: 'Rights' });
  await open();
  await press('Equality');
  expect(screen.getByText('1 highlight')).toBeTruthy();
  expect(screen.getByText('Passage 249')).toBeTruthy();
});

test('"Play All" reads the whole list, though a later page had failed', async () => {
  highlights = Array.from({ length: 250 }, (_, at) => highlight(`${at}`));
  // Page 1 succeeds and later pages fail. The ampersand keeps the match from including page 10 and
  // above.
  app.service.answers[HIGHLIGHTS] = (request) =>
    request.url.includes('page=1&') ? listHighlights(request) : { status: 400 };
  await open();
  await pass(1000);
  app.service.answers[HIGHLIGHTS] = listHighlights;
  await press('Play All');
  const { audio } = app.store.getState();
  // Chunks without a passage are left out, so the count is one for each of the 250 highlights.
  expect(audio.chunks.filter((chunk) => chunk.includes('Passage'))).toHaveLength(250);
});

// The filter is set and cleared again before the release, so all three highlights must be back
// whatever the held answer brings.
test('a late answer for other filters changes nothing', async () => {
  await open();
  const answerLate = hold(HIGHLIGHTS);
  await press('Definition');
  await press('Clear Filters');
  await answerLate();
  expect(screen.getByText('3 highlights')).toBeTruthy();
});

test('a highlight disappears only after the service has removed it', async () => {
  highlights[0] = highlight('old');
  await open();
  // The first attempt fails: the card stays open with the message, and the count is still 3.
  app.service.answers[REMOVE] = { status: 500 };
  await press('Remove highlight');
  await press('Remove');
  expect(screen.getByText('Failed to remove highlight')).toBeTruthy();
  expect(screen.getByText('3 highlights')).toBeTruthy();

  // The phone's offline copy can still list it.
  app.service.answers[REMOVE] = { body: { success: true } };
  // Retries from the same open card. The fake deletion leaves the highlights array alone, so the
  // service still lists "old", and the app itself must keep it hidden.
  await press('Remove');
  expect(screen.getByText('Highlight removed')).toBeTruthy();
  expect(screen.queryByText('Remove highlight?')).toBeNull();
  expect(screen.queryByText('Passage old')).toBeNull();
  expect(screen.getByText('2 highlights')).toBeTruthy();
});

test('the reader opens at a highlight, but for a box or chapter where the user has stopped reading', async () => {
  const { subTopicId } = highlight('1');
  app.service.answers['GET /books/bookmarks'] = {
    body: { success: true, data: [{ ...place, subTopicId }] },
  };
  await open();
  const navigate = jest.spyOn(navigationRef, 'navigate').mockImplementation();
  await press('Open in the study material');
  await press('Saved boxes');
  // The highlights stay mounted behind the boxes, so their three buttons come first and index 3 is
  // the first box.
  await press('Open in the study material', highlights.length);
  await press('Chapters');
  fireEvent.press(screen.getByText('Writs'));
  // The second argument of navigate holds the route's parameters.
  const opened = navigate.mock.calls.map((call: unknown[]) => call[1]);
  navigate.mockRestore();
  const chapter = { subTopicId, title: 'Writs', highlightId: undefined };
  // The undefined highlightId is spelled out, so the test fails if a box or chapter passes one on.
  expect(opened).toMatchObject([{ ...chapter, highlightId: '1' }, chapter, chapter]);
});

test('a list that failed to load is not shown as empty', async () => {
  app.service.answers[HIGHLIGHTS] = { status: 500 };
  app.service.answers[BOXES] = { status: 500 };
  await open();
  await press('Saved boxes');
  // Both lists are mounted, so each shows its own failure.
  expect(screen.getAllByText("Couldn't load this")).toHaveLength(2);
  app.service.answers[HIGHLIGHTS] = listHighlights;
  app.service.answers[BOXES] = listBoxes;
  // Each press takes the first "Try again" on the screen. Once one list has loaded, its button is
  // gone and the next press reaches the other.
  await press('Try again');
  await press('Try again');
  expect(screen.getByText('3 highlights')).toBeTruthy();
  expect(screen.getByText('25 saved boxes')).toBeTruthy();
});

test('boxes are loaded in pages of twenty, and stay when the next page fails', async () => {
  await open();
  await press('Saved boxes');
  app.service.answers[BOXES] = { status: 500 };
  // Raises the limit to 40, which fails; the 20 boxes from the first answer must remain.
  await press('Load more');
  expect(screen.getByText('Fact 0')).toBeTruthy();
  app.service.answers[BOXES] = listBoxes;
  // Asks for 40 again. All 25 arrive and hasMore is false, so the footer button disappears.
  await press('Try again');
  expect(screen.getByText('25 saved boxes')).toBeTruthy();
  expect(screen.queryByText('Load more')).toBeNull();
});

test('a removed box is hidden at once, also in a stale answer, and returns if the removal fails', async () => {
  await open();
  await press('Saved boxes');
  const removeFirst = hold(FLIP);
  // Two quick taps must remove one box only: 24 are left, not 23.
  await tapTwice('Remove from saved');
  expect(screen.queryByText('Fact 0')).toBeNull();
  expect(screen.getByText('24 saved boxes')).toBeTruthy();

  // Holds the next list answer, so that it can arrive after a further box has been removed.
  const answerLate = hold(BOXES);
  await removeFirst();
  await press('Remove from saved');
  await answerLate();
  expect(screen.queryByText('Fact 1')).toBeNull();
  // Two of the 25 boxes are gone, whatever the late answer lists.
  expect(screen.getByText('23 saved boxes')).toBeTruthy();

  // The third removal fails, so the count returns to 23.
  app.service.answers[FLIP] = { status: 500 };
  await press('Remove from saved');
  expect(screen.getByText('23 saved boxes')).toBeTruthy();
  // Back in its place, it would be under the next tap.
  expect(screen.queryByText('Fact 2')).toBeNull();
  // The returned box is now last, outside the rows that the list has drawn; scrolling draws it.
  scroll();
  expect(screen.getByText('Fact 2')).toBeTruthy();
});

test('a removed chapter is hidden at once, and returns only if the service still has its bookmark', async () => {
  // One id contains an HTML entity. The service must get it unchanged, while the screen shows the
  // title with a plain ampersand.
  const saved = new Set(['Writs', 'Rights &amp; Duties', 'Liberty']);
  const isBookmarked = (request: Request) =>
    saved.has(new URL(request.url).searchParams.get('subTopicId')!);
  const chapterOf = (id: string) => ({ ...place, subTopicId: id, subTopic: id });
  app.service.answers['GET /books/bookmarks'] = () => ({
    body: { success: true, data: [...saved].map(chapterOf) },
  });
  app.service.answers[STATUS] = (request) => ({
    body: { success: true, data: { isBookmarked: isBookmarked(request) } },
  });
  const flip = 'POST /books/bookmarks/toggle';
  app.service.answers[flip] = async (request) => {
    const { subTopicId } = (await request.json()) as { subTopicId: string };
    // A real toggle: it adds a bookmark that is absent. Flipping one that another phone has
    // already removed would bring it back.
    if (!saved.delete(subTopicId)) saved.add(subTopicId);
    return { body: { success: true } };
  };
  await open();
  await press('Chapters');
  // Another phone has removed the bookmark.
  saved.delete('Liberty');
  // Index 2 is "Liberty", which the service no longer has. It must vanish from the screen without
  // being added again.
  await press('Remove bookmark', 2);
  expect(screen.queryByText('Liberty')).toBeNull();
  expect([...saved]).toEqual(['Writs', 'Rights &amp; Duties']);

  // The second tap hits the next chapter.
  const answer = hold(flip);
  // Only "Writs" may go; the second tap must not remove the chapter that moves up into its place.
  await tapTwice('Remove bookmark');
  expect(screen.getByText('1 chapter')).toBeTruthy();
  await answer();
  expect(screen.getByText('1 chapter')).toBeTruthy();
  expect([...saved]).toEqual(['Rights &amp; Duties']);

  // The reader below still has an earlier answer, which doesn't tell what a flip would do now.
  const { getStudyBookmarkStatus } = booksApi.endpoints;
  const { [STATUS]: status } = app.service.answers;
  // Leaves a status answer in the cache, as an open reader would.
  void app.store.dispatch(getStudyBookmarkStatus.initiate({ subTopicId: 'Rights &amp; Duties' }));
  await pass();
  // With the status request failing, the cached answer alone must not lead to a flip, so the
  // bookmark stays.
  app.service.answers[STATUS] = { status: 500 };
  await press('Remove bookmark');
  expect([...saved]).toEqual(['Rights &amp; Duties']);
  app.service.answers[STATUS] = status;

  // The status can be read again but the flip is refused, so the chapter must return.
  app.service.answers[flip] = { status: 400 };
  await press('Remove bookmark');
  expect(screen.getByText('Rights & Duties')).toBeTruthy();

  // The removal ends with the user's session, and changes nothing for the next user.
  saved.add('Writs');
  const answerLate = hold(flip);
  await press('Remove bookmark');
  act(() => void app.store.dispatch(setUser({ _id: 'ravi' })));
  await press('Chapters');
  await answerLate();
  const names = screen.getAllByText(/^(Rights|Writs)/).map(({ props }) => props.children);
  // The next user sees both chapters, with the entity decoded.
  expect(names).toEqual(['Rights & Duties', 'Writs']);

  // Without a connection, the phone's copy is shown.
  for (const line of Object.keys(app.service.answers)) app.service.answers[line] = 'unreachable';
  await press('Remove bookmark');
  await pass(5000);
  // A removal that can't reach the service leaves both chapters listed.
  expect(screen.getByText('2 chapters')).toBeTruthy();
});

test('a box that can’t be drawn shows the beginning of its text', async () => {
  // Covers two ways to end at the preview: a snapshot of a type that can't be drawn, and no
  // snapshot at all.
  const snapshot = { type: 'HOLOGRAM' };
  boxes = [
    box(0, { snapshot, preview: 'Of another kind' }),
    box(1, { snapshot: null, preview: 'Empty' }),
  ];
  await open();
  await press('Saved boxes');
  expect(screen.getByText('Of another kind')).toBeTruthy();
  expect(screen.getByText('Empty')).toBeTruthy();
});
