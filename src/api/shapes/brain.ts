import { z } from 'zod';
import { answered, count, counts, done, iso, text, texts } from './common';

/** A finished level, cleared or not. */
export const brainResult = z.object({
  ...texts('engineId', 'modeId'),
  cleared: z.boolean(),
  level: count,
  stars: z.int().min(0).max(3),
  ...counts('score', 'solved', 'target', 'mistakes'),
  elapsedSeconds: z.number().nonnegative(),
  parSeconds: z.number().nonnegative(),
  accuracy: z.number(),
});
export type BrainResult = z.infer<typeof brainResult>;

const brainModeProgress = z.strictObject({
  /** The best of each level. */
  stars: z.record(text, z.int().min(1).max(3)),
  highest: count,
});
export type BrainModeProgress = z.infer<typeof brainModeProgress>;

const skillSummary = z.strictObject({
  ...texts('skillId', 'label'),
  ...counts('modes', 'sessions', 'levelsCleared', 'stars', 'minutes'),
  accuracy: z.number().nullable(),
  lastPlayedAt: iso.nullable(),
});

const recentLevel = z.strictObject({
  ...texts('engineId', 'modeId'),
  level: count,
  cleared: z.boolean(),
  stars: count,
  playedAt: iso,
});

export const brainAnswers = {
  /** By engine and mode, joined by ":". */
  getBrainProgress: answered({ progress: z.record(text, brainModeProgress) }),
  getBrainProfile: answered({
    skills: z.array(skillSummary),
    totals: z.strictObject(counts('sessions', 'levelsCleared', 'stars', 'minutes')),
    recent: z.array(recentLevel),
  }),
  saveBrainResult: done,
};
