import { z } from 'zod';
import { answered, count, done, id, iso, text, type Answers } from './common';

const promises = z.array(text.trim().min(1).max(120)).max(10);
export const challengeCommitments = z.object({ will: promises, wont: promises });
export type ChallengeCommitments = z.infer<typeof challengeCommitments>;

export const challengeGoal = text.trim().max(140, 'Use at most 140 characters.');

const challengeRun = z.strictObject({
  _id: id,
  startAt: iso,
  endAt: iso,
  /** Absent when the run ends on a chosen date. */
  durationMonths: count.optional(),
  goal: text.max(140),
  commitments: z.strictObject(challengeCommitments.shape),
  status: z.enum(['active', 'completed', 'abandoned']),
  abandonedAt: iso.optional(),
  completedAt: iso.optional(),
  finalProgress: z.strictObject({ elapsedMs: count }).optional(),
});
export type ChallengeRun = z.infer<typeof challengeRun>;

const sixMonthChallenge = z.strictObject({
  active: challengeRun.nullable(),
  /** The newest first. */
  history: z.array(challengeRun),
  allowedMonths: z.array(count),
  defaultMonths: count,
  serverNow: iso,
  /** How many runs the history holds at most. */
  historyLimit: count,
});
export type SixMonthChallenge = Partial<z.infer<typeof sixMonthChallenge>>;

/** Ends after so many months or on a date. */
export const newChallengeRun = z.object({
  months: z.number().optional(),
  endAt: iso.optional(),
  goal: challengeGoal.optional(),
  commitments: challengeCommitments.optional(),
});
export type NewChallengeRun = z.infer<typeof newChallengeRun>;

export const sixMonthChallengeAnswers = {
  getSixMonthChallenge: answered({ data: sixMonthChallenge }),
  startSixMonthChallenge: done,
  restartSixMonthChallenge: done,
  abandonSixMonthChallenge: done,
  updateSixMonthChallengeGoal: done,
  updateSixMonthChallengeCommitments: done,
};
export type SixMonthChallengeAnswers = Answers<typeof sixMonthChallengeAnswers>;
