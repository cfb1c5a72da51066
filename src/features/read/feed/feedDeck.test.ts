import type { FeedAsked, FeedItem, SeenReport } from '../../../api/shapes/feed';
import { kv, storage } from '../../../core/kv';
import { createFeedDeck, type DeckOptions } from './feedDeck';

let mockTellOnline = (_isOnline: boolean) => {};
jest.mock('../../../core/offline/connectivity', () => ({
  ...jest.requireActual<object>('../../../core/offline/connectivity'),
  subscribeOnline: (listener: typeof mockTellOnline) => {
    mockTellOnline = listener;
    return () => {};
  },
}));

const OFFLINE = { status: 'FETCH_ERROR', data: { offline: true, message: "You're offline." } };
const REFUSED = { status: 500, data: { message: 'Server error occurred.' } };
const everything: DeckOptions = { user: 'me', types: ['mcq', 'aid'], subjects: [], pyq: '' };

const card = (key: string, text = '') =>
  ({ key, type: 'topic', reason: 'fresh', payload: { title: text } }) as FeedItem;
const page = (name: string, length = 15) =>
  Array.from({ length }, (_, at) => card(`${name}${at + 1}`));

/** A deck whose requests are answered when the test says so. */
function openDeck(options = everything) {
  const asked: FeedAsked[] = [];
  const answers: { deal: (data: FeedItem[]) => void; fail: (error: unknown) => void }[] = [];
  const reported: SeenReport[][] = [];
  const deck = createFeedDeck(
    {
      deal: (request) => {
        asked.push(request);
        return new Promise((resolve, fail) =>
          answers.push({ deal: (data) => resolve({ data }), fail }),
        );
      },
      report: (items) => reported.push(items),
    },
    options,
  );
  const close = deck.open();
  const settle = () => jest.advanceTimersByTimeAsync(0);
  return {
    deck,
    asked,
    reported,
    close,
    uids: () => deck.getState().deck.map(({ uid }) => uid),
    /** Answers the last request, or an earlier one. */
    async deal(data: FeedItem[], at = answers.length - 1) {
      answers[at]!.deal(data);
      await settle();
    },
    async fail(error: unknown, at = answers.length - 1) {
      answers[at]!.fail(error);
      await settle();
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  storage.clearAll();
});

test('asks for the next page when four cards are left, once, without those already dealt', async () => {
  const { deck, asked, deal, uids } = openDeck({ ...everything, subjects: ['b', 'a'], pyq: 'pyq' });
  const filters = { types: ['aid', 'mcq'], subjects: ['a', 'b'], pyq: 'pyq' };
  expect(asked).toEqual([{ limit: 15, exclude: [], ...filters }]);
  await deal(page('a'));
  deck.setIndex(10);
  expect(asked).toHaveLength(1);
  deck.setIndex(11);
  deck.setIndex(12);
  expect(asked).toHaveLength(2);
  expect(asked[1]!.exclude).toEqual(page('a').map(({ key }) => key));
  await deal([card('a1'), card('a1'), ...page('b', 13)]);
  expect(uids().slice(14, 18)).toEqual(['a15', 'a1#2', 'a1#3', 'b1']);
});

test('of a long deck, the newest 200 cards are not dealt again', async () => {
  const { deck, asked, deal } = openDeck();
  const cards = page('a', 205);
  await deal(cards);
  deck.setIndex(204);
  expect(asked[1]!.exclude).toEqual(cards.slice(5).map(({ key }) => key));
});

test('questions without a known answer are left out, and others are asked for at once', async () => {
  const question = (key: string, answerIndex: unknown) =>
    ({ ...card(key), type: 'mcq', payload: { options: ['Yes'], answerIndex } }) as FeedItem;
  const { deck, asked, deal, uids } = openDeck({ ...everything, user: '' });
  await deal([card(''), question('q1', -1), question('q2', undefined)]);
  expect(deck.getState()).toMatchObject({ deck: [], exhausted: false, isLoading: true });
  expect(asked[1]!.exclude).toEqual(['q1', 'q2']);
  await deal([question('q3', null), question('q4', 0)]);
  expect(uids()).toEqual(['q4']);
  expect(asked[2]!.exclude).toEqual(['q4', 'q1', 'q2', 'q3']);
  // A service that deals them again isn't asked forever.
  await deal([question('q1', -1)]);
  expect(deck.getState()).toMatchObject({ exhausted: false, isLoading: false });
  expect(asked).toHaveLength(3);

  deck.markSeen(card('q4'));
  deck.flushSeen(true);
  expect(kv.getJSON('feed-guest-seen')).toEqual(['q4']);
});

test('an empty page ends the deck', async () => {
  const { deck, asked, deal } = openDeck();
  await deal([]);
  expect(deck.getState().exhausted).toBe(true);
  deck.setIndex(1);
  expect(asked).toHaveLength(1);
});

test.each(['cards', 'an empty page', 'a failure'])(
  'with other filters, %s of the old deck change nothing and the new one asks at once',
  async (late) => {
    const { deck, asked, deal, fail, uids } = openDeck();
    deck.setIndex(3);
    deck.follow({ ...everything, pyq: 'pyq' });
    expect(asked).toHaveLength(2);
    expect(asked[1]).toMatchObject({ pyq: 'pyq', exclude: [] });
    if (late === 'a failure') await fail(REFUSED, 0);
    else await deal(late === 'cards' ? page('old') : [], 0);
    expect(deck.getState()).toMatchObject({ deck: [], isLoading: true, exhausted: false });
    await deal(page('new', 5), 1);
    expect(uids()).toHaveLength(5);
    expect(deck.getState()).toMatchObject({ generation: 1, error: null });
    expect(deck.getIndex()).toBe(0);
  },
);

test('a failing service is asked again only when the reader moves on', async () => {
  const { deck, asked, deal, fail } = openDeck();
  await fail(REFUSED);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(asked).toHaveLength(1);
  expect(deck.getState().error).toBe('Server error occurred.');
  deck.reset();
  await deal(page('a', 5));
  deck.setIndex(2);
  await fail(new Error('Unknown'));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(asked).toHaveLength(3);
  expect(deck.getState()).toMatchObject({ error: "Couldn't load more cards.", isLoading: false });
  expect(deck.getState().deck).toHaveLength(5);
  deck.setIndex(3);
  expect(asked).toHaveLength(4);
});

test('without a connection it tries again every 15 seconds, and as soon as there is one', async () => {
  const { deck, asked, fail, close } = openDeck();
  await fail(OFFLINE);
  expect(deck.getState().error).toBe("You're offline.");
  await jest.advanceTimersByTimeAsync(14_999);
  expect(asked).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(1);
  expect(asked).toHaveLength(2);
  await fail(OFFLINE);
  mockTellOnline(false);
  expect(asked).toHaveLength(2);
  mockTellOnline(true);
  expect(asked).toHaveLength(3);
  await fail(OFFLINE);
  close();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(asked).toHaveLength(3);
});

test('without a connection it shows the newest cards under the same filters, each once', async () => {
  const before = openDeck();
  await before.deal([...page('a'), card('a15')]);
  before.deck.setIndex(12);
  await before.deal(page('b'));
  before.deck.follow({ ...everything, pyq: 'pyq' });
  await before.deal(page('past', 2));
  before.close();

  const pastPapers = openDeck({ ...everything, pyq: 'pyq' });
  await pastPapers.fail(OFFLINE);
  expect(pastPapers.uids()).toEqual(['past1', 'past2']);

  const { deck, asked, fail, deal, uids } = openDeck();
  await fail(OFFLINE);
  expect(uids()).toEqual([...page('a').slice(7), ...page('b')].map(({ key }) => key));
  expect(deck.getState()).toMatchObject({ servedFromCache: true, error: null });
  deck.setIndex(22);
  mockTellOnline(true);
  expect(asked[1]!.exclude).toHaveLength(23);
  await deal(page('c', 5));
  expect(deck.getState()).toMatchObject({ servedFromCache: false });
  expect(uids()).toHaveLength(28);
});

test('the phone keeps as many cards as fit', async () => {
  const before = openDeck();
  await before.deal(['a', 'b', 'c'].map((key) => card(key, key.repeat(200_000))));
  before.close();
  const after = openDeck();
  await after.fail(OFFLINE);
  expect(after.uids()).toEqual(['b', 'c']);
});

test('a request that was aborted with the request cache is repeated', async () => {
  const { deck, asked, fail } = openDeck();
  await fail(Object.assign(new Error('Aborted'), { name: 'AbortError' }));
  expect(asked).toHaveLength(2);
  expect(deck.getState()).toMatchObject({ error: null, isLoading: true });
});

test('reports five cards at a time, each once, with the most that was done and the longest time', async () => {
  const { deck, reported, close } = openDeck();
  const [a, b, c, d, e] = page('a', 5) as [FeedItem, FeedItem, FeedItem, FeedItem, FeedItem];
  deck.markSeen(a);
  deck.markSeen(a, { action: 'answered' });
  deck.markSeen(a, { action: 'shared' });
  deck.markSeen(a, { dwellMs: 900 });
  deck.markSeen(a, { dwellMs: 400 });
  deck.markSeen(card(''));
  for (const other of [b, c, d]) deck.markSeen(other);
  expect(reported).toEqual([]);
  deck.markSeen(e, { action: 'flipped' });
  expect(reported).toHaveLength(1);
  expect(reported[0]).toHaveLength(5);
  const { key, type, reason } = a;
  expect(reported[0]![0]).toEqual({ key, type, reason, action: 'shared', dwellMs: 900 });
  deck.markSeen(a, { action: 'saved' });
  close();
  expect(reported[1]).toMatchObject([{ key: 'a1', action: 'saved', dwellMs: 0 }]);
  deck.markSeen(b);
  expect(reported).toHaveLength(2);
});

test('a guest is not dealt the same cards next time, unless they ask for a fresh deck', async () => {
  const guest = { ...everything, user: '' };
  const first = openDeck(guest);
  await first.deal(page('a', 5));
  first.deck.markSeen(card('a1'));
  first.close();
  expect(first.reported).toEqual([]);

  const next = openDeck(guest);
  expect(next.asked[0]!.exclude).toEqual(['a1', 'a2', 'a3', 'a4', 'a5']);
  next.deck.reset({ forget: true });
  expect(next.asked[1]!.exclude).toEqual([]);
  expect(kv.getJSON('feed-guest-seen')).toEqual([]);

  kv.set('feed-guest-seen', '{"not":"a list"}');
  expect(openDeck(guest).asked[0]!.exclude).toEqual([]);
});

test('a guest who signs in keeps the cards', async () => {
  const { deck, asked, reported, deal, uids } = openDeck({ ...everything, user: '' });
  await deal(page('a', 8));
  deck.setIndex(2);
  deck.follow(everything);
  expect(uids()).toHaveLength(8);
  expect(deck.getIndex()).toBe(2);
  expect(asked).toHaveLength(1);
  deck.markSeen(card('a3'));
  deck.flushSeen(true);
  expect(reported).toHaveLength(1);
});

test("cards that a guest asked for lack the user's bookmarks, and aren't saved for the user", async () => {
  const { deck, deal, close } = openDeck({ ...everything, user: '' });
  await deal(page('a', 2));
  deck.follow(everything);
  // Asked for before the sign-in.
  await deal(page('b', 1));
  await deal(page('c', 1));
  expect(deck.getState().deck.map(({ dealtTo }) => dealtTo)).toEqual(['', '', '', 'me']);
  close();
  const offline = openDeck();
  await offline.fail(OFFLINE);
  expect(offline.uids()).toEqual(['c1']);
});
