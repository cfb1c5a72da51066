import { kv, storage } from '../core/kv';
import {
  clearQuizSession,
  deckKey,
  hasFinishedSession,
  isDeckFinished,
  QUIZ_SESSIONS_KEY,
  readQuizSession,
  saveQuizSession,
} from './quizSessions';

const WEEK_MS = 604_800_000;
const session = { index: 3, selected: { a: 1 }, statusMap: { a: 'wrong' } } as const;
const kept = () => Object.keys(kv.getJSON<object>(QUIZ_SESSIONS_KEY) ?? {});

beforeEach(() => {
  jest.useFakeTimers({ now: 1_000_000 });
  storage.clearAll();
});

it('keeps a deck for a week, and only the ten that were practised last', () => {
  const decks = Array.from({ length: 11 }, (_, deck) => `|${deck}`);
  for (const deck of decks) {
    saveQuizSession(deck, session);
    jest.advanceTimersByTime(1);
  }
  saveQuizSession('|1', session);
  saveQuizSession('|new', session);
  expect(kept().sort()).toEqual(['|1', '|10', '|3', '|4', '|5', '|6', '|7', '|8', '|9', '|new']);

  jest.advanceTimersByTime(WEEK_MS - 1);
  expect(readQuizSession('|10')).toBeNull();
  expect(readQuizSession('|new')).toEqual({ ...session, savedAt: 1_000_011 });
  expect(kept()).not.toContain('|10');
  clearQuizSession('|new', 1_000_011);
  expect(kept()).toContain('|new');
  clearQuizSession('|new', 1_000_012);
  expect(readQuizSession('|new')).toBeNull();
});

it('keeps nothing of a deck that cannot be told from others, and survives damage', () => {
  expect([deckKey(undefined), deckKey([]), deckKey([{ _id: '' }])]).toEqual(['', '', '']);
  expect(deckKey([{ _id: 'a' }], 'daily-3')).toBe('daily-3|a');
  saveQuizSession('', session);
  expect(kept()).toEqual([]);
  kv.set(QUIZ_SESSIONS_KEY, '{"|a":');
  expect(readQuizSession('|a')).toBeNull();
  saveQuizSession('|a', session);
  expect(readQuizSession('|a')?.index).toBe(3);
});

it('knows a finished deck for as long as its session is kept', () => {
  const [a, b] = [{ _id: 'a' }, { _id: 'b' }];
  expect(isDeckFinished([a], '|a')).toBe(false);
  saveQuizSession('|a', session);
  expect(isDeckFinished([a], '|a')).toBe(true);
  expect(isDeckFinished([a, b], '|a')).toBe(false);

  saveQuizSession('daily-3|b', session);
  expect(hasFinishedSession('daily-3')).toBe(false);
  saveQuizSession('daily-3|b', { ...session, isFinished: true });
  const finished = ['', 'daily', 'daily-3', 'daily-3 polity'].filter(hasFinishedSession);
  expect(finished).toEqual(['daily-3']);

  jest.advanceTimersByTime(WEEK_MS);
  expect(isDeckFinished([a], '|a')).toBe(false);
  expect(hasFinishedSession('daily-3')).toBe(false);
});
