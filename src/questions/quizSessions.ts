import type { Question } from '../api/shapes/questions';
import { DAY_MS } from '../core/dates';
import { kv, tryStore } from '../core/kv';

export const QUIZ_SESSIONS_KEY = 'pl-quiz-sessions-v1';
const LIFETIME_MS = 7 * DAY_MS;
const MOST_SESSIONS = 10;

/** Whether the last pick was right, by question id. */
export type Statuses = Record<string, 'correct' | 'wrong'>;

/** How far the user got in a deck. */
export interface QuizSession {
  /** The place of the question shown. */
  index: number;
  /** That question's id: by the next visit, the deck may have changed. */
  shownId?: string;
  /** The option picked last, by question. */
  selected: Record<string, number>;
  statusMap: Statuses;
  /** Whether the first pick was right, by question id. */
  firstTries?: Statuses;
  /** All questions of the deck are answered. */
  isFinished?: boolean;
  savedAt: number;
}

type Sessions = Record<string, QuizSession>;

const readAll = () => tryStore(() => kv.getRecordMap<QuizSession>(QUIZ_SESSIONS_KEY)) ?? {};
const writeAll = (sessions: Sessions) => kv.setJSON(QUIZ_SESSIONS_KEY, sessions);

/** Decks that begin with the same question count as the same deck, unless their prefixes differ. */
export function deckKey(questions: Question[] | undefined, prefix = ''): string {
  const id = questions?.[0]?._id;
  return id ? `${prefix}|${id}` : '';
}

/** Null when the deck was never begun, or was left more than a week ago. */
export function readQuizSession(key: string): QuizSession | null {
  const sessions = readAll();
  const session = sessions[key];
  if (!key || !session) return null;
  if (Date.now() - session.savedAt < LIFETIME_MS) return session;
  clearQuizSession(key);
  return null;
}

export const isAllAnswered = (questions: Question[], statuses: Statuses): boolean =>
  questions.every(({ _id }) => _id in statuses);

/** Whether every question of the deck is answered in its saved session. */
export function isDeckFinished(questions: Question[], key: string): boolean {
  const session = readQuizSession(key);
  return session !== null && isAllAnswered(questions, session.statusMap);
}

/** Whether a deck with this prefix is finished, whichever its questions are. */
export const hasFinishedSession = (prefix: string): boolean =>
  Object.keys(readAll()).some(
    (key) => key.startsWith(`${prefix}|`) && readQuizSession(key)?.isFinished,
  );

export function saveQuizSession(key: string, session: Omit<QuizSession, 'savedAt'>): void {
  if (!key) return;
  const sessions = { ...readAll(), [key]: { ...session, savedAt: Date.now() } };
  const oldestFirst = Object.entries(sessions).sort(
    ([, a], [, b]) => (a.savedAt || 0) - (b.savedAt || 0),
  );
  writeAll(Object.fromEntries(oldestFirst.slice(-MOST_SESSIONS)));
}

/**
 * Gives a deck the last session with its prefix, whichever question that began with: decks of saved questions keep
 * their name, but not their questions.
 */
export function adoptQuizSession(prefix: string, key: string): void {
  const isOfDeck = ([name]: [string, QuizSession]) => name.startsWith(`${prefix}|`);
  const sessions = Object.entries(readAll());
  // The latest one is stored last.
  const [, session] = sessions.findLast(isOfDeck) ?? [];
  if (!key || !session) return;
  const others = Object.fromEntries(sessions.filter((each) => !isOfDeck(each)));
  writeAll({ ...others, [key]: session });
}

export function clearQuizSession(key: string, savedBefore = Infinity): void {
  const { [key]: cleared, ...others } = readAll();
  if (cleared && (cleared.savedAt || 0) < savedBefore) writeAll(others);
}
