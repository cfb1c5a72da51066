import type { ArenaProgress, ArenaProgressUpdate, ArenaResult } from '../../src/api/shapes/arena';
import { DAY_MS } from '../days';
import type { ArenaChallenge } from '../state';

const CODE_LENGTH = 6;
/** Without letters and digits that look alike. */
const CODE_SIGNS = 'ACDEFGHJKMNPQRTWXY34679';
const OPEN_MS = 7 * DAY_MS;
const PLAYERS = 2;

export function newCode(isTaken: (code: string) => boolean): string {
  for (;;) {
    const signs = Array.from(
      { length: CODE_LENGTH },
      () => CODE_SIGNS[Math.floor(Math.random() * CODE_SIGNS.length)],
    );
    const code = signs.join('');
    // The app reads a pasted text beginning with this word as an invitation around the code.
    if (!code.startsWith('ARENA') && !isTaken(code)) return code;
  }
}

export const isComplete = ({ results }: ArenaChallenge) => results.length === PLAYERS;

export const canPlay = (challenge: ArenaChallenge, userId: string, now: number) =>
  !isComplete(challenge) &&
  challenge.results.every((result) => result.userId !== userId) &&
  now < Date.parse(challenge.createdAt) + OPEN_MS;

/** By score, then right answers, then time; null while one is missing and at a draw. */
export function winnerOf({ results: [first, second] }: ArenaChallenge): string | null {
  if (!first || !second) return null;
  const timeOf = ({ totalTimeMs }: ArenaResult) => totalTimeMs || Infinity;
  const lead =
    first.score - second.score ||
    first.correctCount - second.correctCount ||
    (timeOf(first) === timeOf(second) ? 0 : timeOf(second) - timeOf(first));
  if (lead === 0) return null;
  return lead > 0 ? first.userId : second.userId;
}

export function addProgress(progress: ArenaProgress, update: ArenaProgressUpdate): void {
  for (const [id, best] of Object.entries(update.bests ?? {})) {
    progress.bests[id] = Math.max(best, progress.bests[id] ?? 0);
  }
  // A week's points may arrive after the phone was offline for long: older ones are past.
  const { dailyDone, weekly } = update;
  if (dailyDone && dailyDone > (progress.dailyDone ?? '')) progress.dailyDone = dailyDone;
  if (!weekly || weekly.key < (progress.weekly?.key ?? '')) return;
  const held = progress.weekly?.key === weekly.key ? progress.weekly : undefined;
  progress.weekly = {
    key: weekly.key,
    total: (held?.total ?? 0) + weekly.addPoints,
    runs: (held?.runs ?? 0) + weekly.addRuns,
  };
}
