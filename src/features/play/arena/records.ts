import { useSyncExternalStore } from 'react';
import type { ArenaProgressUpdate } from '../../../api/shapes/arena';
import type { QuizAnswers } from '../../../api/shapes/quiz';
import { daysBetween, localDateKey } from '../../../core/dates';
import { twoDigits } from '../../../core/duration';
import { kv, trySet, tryStore } from '../../../core/kv';
import { createListeners } from '../../../core/listeners';
import { recordKey } from '../../../core/session/ownRecords';
import type { RunMode } from './rules/runModes';

// The player's Arena records on the phone: best scores, whether today's game was played, and this week's
// points. `recordKey` adds the user to each key.

export const localRunBestKey = (modeId: string) => `pl-arena-run-best-${modeId}`;
export const localGameBestKey = (gameId: string) => `pl-arena-best-${gameId}`;
const LOCAL_DAILY_KEY = 'pl-arena-daily-done';
const LOCAL_WEEKLY_KEY = 'pl-arena-weekly';

const listeners = createListeners();
let changes = 0;

function store(key: string, text: string): void {
  trySet(recordKey(key), text);
  changes += 1;
  listeners.call();
}

const read = (key: string) => tryStore(() => kv.getString(recordKey(key))) ?? '';

/** Re-renders the caller whenever a record has changed. */
export const useRecordChanges = (): number =>
  useSyncExternalStore(
    listeners.add,
    () => changes,
    () => changes,
  );

const numberFrom = (value: unknown): number => Number(value) || 0;

/** `key` is a `localRunBestKey` or a `localGameBestKey`. 0 without a best score. */
export const readBest = (key: string): number => numberFrom(read(key));

/** Stores the score if it beats the best one; false if it doesn't. */
export function raiseBest(key: string, score: number): boolean {
  const isBest = score > readBest(key);
  if (isBest) store(key, String(score));
  return isBest;
}

/** The ISO 8601 week, such as 2026-W51: weeks begin on Monday and belong to the year of their Thursday. */
export function weekKey(date = new Date()): string {
  const weekday = date.getDay() || 7;
  const thursday = new Date(date.getFullYear(), date.getMonth(), date.getDate() + 4 - weekday);
  const year = thursday.getFullYear();
  const day = daysBetween(`${year}-01-01`, localDateKey(thursday));
  return `${year}-W${twoDigits(Math.floor(day / 7) + 1)}`;
}

/** 32-bit FNV-1a over UTF-16 code units: the absolute value of the signed result. */
export function hashString(text: string): number {
  let hash = 2_166_136_261;
  for (let at = 0; at < text.length; at++) {
    hash = Math.imul(hash ^ text.charCodeAt(at), 16_777_619);
  }
  return Math.abs(hash);
}

const playable = (modes: RunMode[]) => modes.filter((mode) => !mode.meta);

/** The game of the day, the same one for everybody. */
export function featuredRunFor(modes: RunMode[], date = new Date()): RunMode | null {
  const choice = playable(modes);
  return choice[hashString(localDateKey(date)) % choice.length] ?? null;
}

interface ComebackTarget {
  target: number;
  mode: RunMode;
}

/** The player's highest best score and its mode, the first of equals; null without any. */
export function comebackTarget(modes: RunMode[]): ComebackTarget | null {
  const bests = playable(modes).map((mode) => ({
    mode,
    target: readBest(localRunBestKey(mode.id)),
  }));
  const highest = Math.max(0, ...bests.map(({ target }) => target));
  return highest ? (bests.find(({ target }) => target === highest) ?? null) : null;
}

export const markDailyDone = (date = new Date()): void =>
  store(LOCAL_DAILY_KEY, localDateKey(date));

export interface ArenaWeekly {
  week: string;
  total: number;
  runs: number;
}

/** Starts from zero each Monday. */
export function readWeekly(date = new Date()): ArenaWeekly {
  const week = weekKey(date);
  const [stored, total, runs] = read(LOCAL_WEEKLY_KEY).split('|');
  if (stored !== week) return { week, total: 0, runs: 0 };
  return { week, total: numberFrom(total), runs: numberFrom(runs) };
}

const storeWeekly = ({ week, total, runs }: ArenaWeekly) =>
  store(LOCAL_WEEKLY_KEY, [week, total, runs].join('|'));

/** `newRuns` is 0 if some points of the same run have been counted before. */
export function addWeekly(points: number, date = new Date(), newRuns = 1): void {
  const { week, total, runs } = readWeekly(date);
  storeWeekly({ week, total: total + Math.max(0, points), runs: runs + newRuns });
}

interface Played {
  /** The id of the run's mode. */
  runId?: string;
  gameId?: string;
  /** The score if it is a new best; else 0. */
  best?: number;
  markedDailyDone?: boolean;
  /** The points of a run, which counts even with 0. Absent for anything but a run. */
  weeklyPoints?: number;
  date?: Date;
}

/** The request body with new records; null without any. */
export function buildRunPayload({
  runId,
  gameId,
  best = 0,
  markedDailyDone = false,
  weeklyPoints,
  date = new Date(),
}: Played): ArenaProgressUpdate | null {
  const name = runId ? `run:${runId}` : gameId && `game:${gameId}`;
  const update: ArenaProgressUpdate = {
    ...(name && best > 0 && { bests: { [name]: Math.round(best) } }),
    ...(markedDailyDone && { dailyDone: localDateKey(date) }),
    ...(weeklyPoints !== undefined && {
      weekly: { key: weekKey(date), addPoints: Math.round(weeklyPoints), addRuns: 1 },
    }),
  };
  return Object.keys(update).length ? update : null;
}

/** Counts a run's points as soon as they can't be lost any more. `runId` is the id of the run's mode. */
export function createTally(runId: string) {
  const bestKey = localRunBestKey(runId);
  const bestBefore = readBest(bestKey);
  let counted: number | null = null;
  return {
    bestBefore,
    /**
     * `score` is all that can't be lost any more. Returns one update for the whole run, which replaces earlier
     * ones.
     */
    count(score: number): ArenaProgressUpdate | null {
      raiseBest(bestKey, score);
      if (score !== counted) {
        addWeekly(score - (counted ?? 0), new Date(), counted === null ? 1 : 0);
        counted = score;
      }
      return buildRunPayload({ runId, best: score > bestBefore ? score : 0, weeklyPoints: score });
    },
  };
}

const BEST_KEYS: Record<string, (id: string) => string> = {
  run: localRunBestKey,
  game: localGameBestKey,
};

type ServerProgress = NonNullable<QuizAnswers['getGameProgress']['progress']>;

/** Raises the phone's bests to those of the player's other phones. */
export function applyServerBests(bests: ServerProgress['bests'] = {}): void {
  for (const [name, best] of Object.entries(bests)) {
    const [kind = '', id] = name.split(':');
    const keyOf = Object.hasOwn(BEST_KEYS, kind) && BEST_KEYS[kind];
    if (keyOf && id) raiseBest(keyOf(id), numberFrom(best));
  }
}

export function applyServerDaily(day: string | undefined, date = new Date()): void {
  if (day === localDateKey(date) && read(LOCAL_DAILY_KEY) !== day) store(LOCAL_DAILY_KEY, day);
}

/** Replaces this week's points by the service's total, which includes the player's other phones. */
export function applyServerWeekly(weekly: ServerProgress['weekly'], date = new Date()): void {
  if (weekly?.key !== weekKey(date)) return;
  const [total, runs] = [weekly.total, weekly.runs].map((count) => Math.max(0, numberFrom(count)));
  const onPhone = readWeekly(date);
  if (total === onPhone.total && runs === onPhone.runs) return;
  storeWeekly({ week: weekly.key, total: total!, runs: runs! });
}
