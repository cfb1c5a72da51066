import { getAnswerIndex } from '../../../api/questionReaders';
import type { FeedAsked, FeedItem, FeedItemType, SeenReport } from '../../../api/shapes/feed';
import { listOf, recordsOf, textsOf } from '../../../core/fields';
import { kv, tryStore } from '../../../core/kv';
import { createListeners } from '../../../core/listeners';
import { subscribeOnline } from '../../../core/offline/connectivity';
import { failureMessage, wasAborted } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import type { DealtCard } from './dealtCard';
import type { PyqSource } from './feedFilters';
import { readSavedDeck, saveDeck } from './savedDeck';
import { addReport, type SeenExtra } from './seenReports';

const PAGE_SIZE = 15;
/** The next page is requested when this many cards are left, including the current one. */
const FEW_LEFT = 4;
const MOST_EXCLUDED = 200;
const FULL_BATCH = 5;
const OFFLINE_PAUSE_MS = 15_000;
const GUEST_SEEN_KEY = 'feed-guest-seen';
const MOST_GUEST_KEYS = 400;

export interface DeckOptions {
  /** The empty text for a guest. */
  user: string;
  types: readonly FeedItemType[] | null;
  subjects: readonly string[] | null;
  pyq?: PyqSource;
  enabled?: boolean;
}

export interface DeckService {
  deal: (asked: FeedAsked) => Promise<{ data?: FeedItem[] }>;
  report: (items: SeenReport[], user: string) => void;
}

interface DeckState {
  deck: DealtCard[];
  isLoading: boolean;
  /** The service has no more cards for these filters. */
  exhausted: boolean;
  error: string | null;
  /** The cards are those that the phone has saved for offline use. */
  servedFromCache: boolean;
  /** Increases with each new deck. */
  generation: number;
}

const newDeck = (generation: number): DeckState => ({
  deck: [],
  isLoading: false,
  exhausted: false,
  error: null,
  servedFromCache: false,
  generation,
});

/** A question without a known answer can't be shown: every choice would count as wrong. */
const isAnswerable = (card: FeedItem): boolean =>
  card.type !== 'mcq' || getAnswerIndex(card.payload) >= 0;

const sorted = <Name extends string>(names: readonly Name[] | null) => [...(names ?? [])].sort();

const signatureOf = ({ types, subjects, pyq = '' }: DeckOptions): string =>
  [sorted(types).join(','), sorted(subjects).join(','), pyq].join('|');

/**
 * The key of the saved cards, per user: a guest's cards lack the bookmarks of whoever signs in, so that
 * "save" could remove one.
 */
const savedKey = (options: DeckOptions): string =>
  [signatureOf(options), options.user].filter(Boolean).join(' ');

const guestKeys = () => textsOf(tryStore(() => kv.getJSON<unknown>(GUEST_SEEN_KEY)));

/** The cards that the service deals to one reader. They are loaded ahead, a page at a time. */
export function createFeedDeck(service: DeckService, first: DeckOptions) {
  let options = first;
  let state = newDeck(0);
  /** The current card. Not part of `state`, so that turning a card doesn't re-render the whole Feed. */
  let index = 0;
  /** The keys of the cards that the service shouldn't deal again, the oldest first. */
  let excluded = new Set(first.user ? [] : guestKeys());
  /** The keys of questions that can't be shown yet. A guest may still get them next time. */
  let leftOut = new Set<string>();
  /** How often each key occurs in this deck. */
  let copies = new Map<string, number>();
  let reports: SeenReport[] = [];
  /** The newest cards, saved on the phone for offline use. */
  let newest: FeedItem[] = [];
  /** The request in flight. Answers to earlier requests belong to another deck and are dropped. */
  let inFlight: object | undefined;
  /** Whose bookmarks the last page has: a guest may sign in before it arrives. */
  let askedBy = first.user;
  let pause: ReturnType<typeof setTimeout> | undefined;
  let isOpen = false;
  const listeners = createListeners();

  function change(part: Partial<DeckState>) {
    state = { ...state, ...part };
    listeners.call();
  }

  /**
   * Requests more cards if few are left. Called when the reader moves on or tries to, when cards
   * arrive, a pause ends or a new deck starts. Never because a request failed: that would be an endless
   * loop.
   */
  function refill() {
    const { deck, exhausted } = state;
    if (!exhausted && !pause && deck.length - index <= FEW_LEFT) void loadMore();
  }

  async function loadMore(): Promise<void> {
    if (!isOpen || options.enabled === false || inFlight) return;
    const request = {};
    inFlight = request;
    askedBy = options.user;
    const ifCurrent =
      <Result>(take: (result: Result) => void) =>
      (result: Result) => {
        if (inFlight !== request) return;
        inFlight = undefined;
        take(result);
      };
    change({ isLoading: true });
    const { types, subjects, pyq } = options;
    const page = service.deal({
      limit: PAGE_SIZE,
      exclude: [...excluded, ...leftOut].slice(-MOST_EXCLUDED),
      ...(types?.length && { types: sorted(types) }),
      ...(subjects?.length && { subjects: sorted(subjects) }),
      ...(pyq && { pyq }),
    });
    await page.then(ifCurrent(takePage), ifCurrent(takeFailure));
  }

  function takePage({ data }: { data?: FeedItem[] }) {
    const page = listOf(data);
    const dealt = recordsOf(page).filter(({ key }) => key);
    const cards = dealt.filter(isAnswerable);
    const others = dealt.filter((card) => !cards.includes(card) && !leftOut.has(card.key));
    for (const { key } of others) leftOut.add(key);
    if (cards.length && askedBy === options.user)
      newest = saveDeck(savedKey(options), [...newest, ...cards]);
    change({
      isLoading: false,
      error: null,
      servedFromCache: false,
      exhausted: page.length === 0,
      deck: [...state.deck, ...cards.map(toDealt)],
    });
    // A page without anything new would come again and again.
    if (cards.length || others.length) refill();
  }

  function toDealt(card: FeedItem): DealtCard {
    const copy = (copies.get(card.key) ?? 0) + 1;
    copies.set(card.key, copy);
    excluded.add(card.key);
    const uid = copy === 1 ? card.key : `${card.key}#${copy}`;
    return { ...card, uid, dealtTo: askedBy };
  }

  function takeFailure(error: ApiError) {
    // A sign-out or a change of exam clears the request cache and aborts its requests.
    if (wasAborted(error)) {
      change({ isLoading: false });
      return refill();
    }
    const isOffline = error.data?.offline === true;
    if (isOffline) startPause();
    const saved = isOffline && !state.deck.length ? readSavedDeck(savedKey(options)) : [];
    if (saved.length) {
      newest = saved;
      change({ isLoading: false, error: null, servedFromCache: true, deck: saved.map(toDealt) });
    } else {
      change({ isLoading: false, error: failureMessage(error, "Couldn't load more cards.") });
    }
  }

  function startPause() {
    clearTimeout(pause);
    pause = setTimeout(endPause, OFFLINE_PAUSE_MS);
  }

  function endPause() {
    if (!pause) return;
    stopPause();
    refill();
  }

  function stopPause() {
    clearTimeout(pause);
    pause = undefined;
  }

  function markSeen(card: FeedItem, extra?: SeenExtra) {
    if (!isOpen || !card.key) return;
    addReport(reports, card, extra);
    flushSeen();
  }

  function flushSeen(force = false) {
    if (!reports.length || (!force && reports.length < FULL_BATCH)) return;
    const batch = reports;
    reports = [];
    if (options.user) service.report(batch, options.user);
    else kv.setJSON(GUEST_SEEN_KEY, [...excluded].slice(-MOST_GUEST_KEYS));
  }

  /** Starts a new deck. With `forget`, a guest also gets cards again that they have seen. */
  function reset({ forget = false } = {}) {
    flushSeen(true);
    if (!options.user && forget) kv.setJSON(GUEST_SEEN_KEY, []);
    excluded = new Set(options.user || forget ? [] : guestKeys());
    leftOut = new Set();
    copies = new Map();
    inFlight = undefined;
    stopPause();
    index = 0;
    change(newDeck(state.generation + 1));
    refill();
  }

  return {
    subscribe: listeners.add,
    getState: () => state,
    getIndex: () => index,

    /** Starts loading cards. Returns the function to call when the screen closes. */
    open(): () => void {
      isOpen = true;
      const stopListening = subscribeOnline((isOnline) => isOnline && endPause());
      refill();
      return () => {
        flushSeen(true);
        isOpen = false;
        inFlight = undefined;
        stopPause();
        stopListening();
      };
    },

    /** New filters start a new deck. A guest who signs in keeps the cards. */
    follow(next: DeckOptions) {
      const hasOtherFilters = signatureOf(next) !== signatureOf(options);
      const hasEnabledChanged = next.enabled !== options.enabled;
      if (hasOtherFilters || next.user !== options.user) newest = [];
      options = next;
      if (hasOtherFilters) reset();
      else if (hasEnabledChanged) refill();
    },

    setIndex(next: number) {
      if (next === index) return;
      index = next;
      listeners.call();
      refill();
    },

    markSeen,
    flushSeen,
    refill,
    loadMore,
    reset,
  };
}
