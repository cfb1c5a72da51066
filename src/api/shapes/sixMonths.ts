/*
 * Defines the schemas for a run with a goal and two lists of promises, from the form that starts
 * it to the answer that holds the active run and the past ones. The limits for goal and promises
 * are written once for the forms. Received runs reuse the rules for the promises and repeat the
 * limit of 140 characters for the goal.
 */
import { z } from 'zod';
import { answered, count, done, id, iso, text, type Answers } from './common';

/**
 * A list may be empty, but a promise may not: one made of blanks is trimmed to nothing and fails
 * the whole list.
 */
const promises = z.array(text.trim().min(1).max(120)).max(10);
export const sixMonthsCommitments = z.object({ will: promises, wont: promises });
export type Commitments = z.infer<typeof sixMonthsCommitments>;

export const sixMonthsGoal = text.trim().max(140, 'Use at most 140 characters.');

const sixMonthsRun = z.strictObject({
  _id: id,
  startAt: iso,
  endAt: iso,
  /** Absent when the run ends on a chosen date. */
  durationMonths: count.optional(),
  goal: text.max(140),
  commitments: z.strictObject(sixMonthsCommitments.shape),
  status: z.enum(['active', 'completed', 'abandoned']),
  abandonedAt: iso.optional(),
  completedAt: iso.optional(),
  finalProgress: z.strictObject({ elapsedMs: count }).optional(),
});
export type SixMonthsRun = z.infer<typeof sixMonthsRun>;

const sixMonths = z.strictObject({
  active: sixMonthsRun.nullable(),
  /** The newest first. */
  history: z.array(sixMonthsRun),
  allowedMonths: z.array(count),
  defaultMonths: count,
  serverNow: iso,
  /** How many runs the history holds at most. */
  historyLimit: count,
});
/**
 * The schema demands every field, yet readers get them all as optional and must cope with each one
 * missing, even history.
 */
export type SixMonthsData = Partial<z.infer<typeof sixMonths>>;

/** Ends after so many months or on a date. */
export const newSixMonthsRun = z.object({
  months: z.number().optional(),
  endAt: iso.optional(),
  goal: sixMonthsGoal.optional(),
  commitments: sixMonthsCommitments.optional(),
});
export type NewSixMonthsRun = z.infer<typeof newSixMonthsRun>;

export const sixMonthsAnswers = {
  getSixMonthChallenge: answered({ data: sixMonths }),
  startSixMonthChallenge: done,
  restartSixMonthChallenge: done,
  abandonSixMonthChallenge: done,
  updateSixMonthChallengeGoal: done,
  updateSixMonthChallengeCommitments: done,
};
export type SixMonthsAnswers = Answers<typeof sixMonthsAnswers>;
