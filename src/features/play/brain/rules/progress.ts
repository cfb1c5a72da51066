import type { BrainModeProgress } from '../../../../api/shapes/brain';
import { isRecord } from '../../../../core/fields';
import { clampBetween } from '../../../../core/clampBetween';
import { LEVELS_PER_MODE, LEVELS_PER_STAGE, LEVELS_PER_TIER } from './catalogue';

// The stars of one game's levels, and which levels they unlock. What the phone or the service has stored may be
// malformed.

/** The phone's storage. */
interface ProgressStore {
  getItem: (key: string) => string | null;
  setItem: (key: string, text: string) => void;
}

const MAX_STARS = 3;
const numberOf = (value: unknown): number => (Number.isFinite(Number(value)) ? Number(value) : 0);

const progressKey = (engineId: string, modeId: string): string => `pl-brain-${engineId}-${modeId}`;

export function readProgress(
  store: ProgressStore,
  engineId: string,
  modeId: string,
): BrainModeProgress {
  try {
    const text = store.getItem(progressKey(engineId, modeId));
    const { stars, highest } = JSON.parse(text || '{}') as Record<string, unknown>;
    return { stars: isRecord(stars) ? { ...stars } : {}, highest: numberOf(highest) };
  } catch {
    return { stars: {}, highest: 0 };
  }
}

/** On a full phone nothing is stored: the caller shows the returned progress until it is closed. */
export function writeProgress(
  store: ProgressStore,
  engineId: string,
  modeId: string,
  progress: BrainModeProgress,
): BrainModeProgress {
  try {
    const { stars, highest } = progress;
    store.setItem(progressKey(engineId, modeId), JSON.stringify({ stars, highest }));
  } catch {
    // The phone is full.
  }
  return progress;
}

export const starsAt = ({ stars }: BrainModeProgress, level: number): number =>
  numberOf(stars[Math.round(level)]);

/** Records the stars of a level. A worse result than before changes nothing. */
export function recordLevel(
  progress: BrainModeProgress,
  playedLevel: number,
  earned: number,
): BrainModeProgress {
  const level = clampBetween(Math.round(playedLevel), 1, LEVELS_PER_MODE);
  const stars = clampBetween(Math.round(earned), 0, MAX_STARS);
  return {
    stars:
      stars > starsAt(progress, level)
        ? { ...progress.stars, [level]: stars }
        : { ...progress.stars },
    highest: stars > 0 ? Math.max(progress.highest, level) : progress.highest,
  };
}

/** A level opens once the one before it has a star. */
export function isUnlocked(progress: BrainModeProgress, wantedLevel: number): boolean {
  const level = Math.round(wantedLevel);
  return level <= 1 || (level <= LEVELS_PER_MODE && starsAt(progress, level - 1) > 0);
}

/** The first level without stars; the last level if all have some. */
export function nextLevel(progress: BrainModeProgress): number {
  let level = 1;
  while (level < LEVELS_PER_MODE && starsAt(progress, level) > 0) level++;
  return level;
}

const allStars = ({ stars }: BrainModeProgress) => Object.values(stars).map(numberOf);

export const totalStars = (progress: BrainModeProgress): number =>
  allStars(progress).reduce((sum, stars) => sum + stars, 0);

export const clearedCount = (progress: BrainModeProgress): number =>
  allStars(progress).filter((stars) => stars > 0).length;

const starsOf = (progress: BrainModeProgress, before: number, levels: number) =>
  Array.from({ length: levels }, (_, index) => starsAt(progress, before + index + 1));
const sumOf = (stars: number[]) => stars.reduce((sum, count) => sum + count, 0);

export const stageStars = (progress: BrainModeProgress, stageIndex: number) => ({
  earned: sumOf(starsOf(progress, stageIndex * LEVELS_PER_STAGE, LEVELS_PER_STAGE)),
  max: LEVELS_PER_STAGE * MAX_STARS,
});

export const isStageUnlocked = (progress: BrainModeProgress, stageIndex: number): boolean =>
  isUnlocked(progress, stageIndex * LEVELS_PER_STAGE + 1);

export function tierStars(progress: BrainModeProgress, tierIndex: number) {
  const stars = starsOf(progress, tierIndex * LEVELS_PER_TIER, LEVELS_PER_TIER);
  return {
    earned: sumOf(stars),
    cleared: stars.filter((count) => count > 0).length,
    max: LEVELS_PER_TIER * MAX_STARS,
    levels: LEVELS_PER_TIER,
  };
}

export const isTierUnlocked = (progress: BrainModeProgress, tierIndex: number): boolean =>
  isUnlocked(progress, tierIndex * LEVELS_PER_TIER + 1);

/** The service may omit any of this. */
export interface ServiceProgress {
  stars?: Record<string, number | undefined>;
  highest?: number;
}

/** The better of both, level by level. */
export function mergeProgress(
  local: BrainModeProgress,
  server: ServiceProgress,
): BrainModeProgress {
  const stars = { ...local.stars };
  for (const [level, theirs] of Object.entries(server.stars ?? {})) {
    if (numberOf(theirs) > numberOf(stars[level])) stars[level] = numberOf(theirs);
  }
  return { stars, highest: Math.max(numberOf(local.highest), numberOf(server.highest)) };
}
