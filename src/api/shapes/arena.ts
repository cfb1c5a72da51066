import { z } from 'zod';
import { answered, count, counts, day, done, flags, id, iso, text, texts } from './common';
import { optionIndex, placedQuestion, questionFormat } from './questions';

const outcome = z.enum(['finished', 'won', 'lost', 'timeup', 'walked', 'quit']);

/** A finished question game or run, for the report. */
export const arenaSession = z.object({
  kind: z.enum(['game', 'run']),
  ...texts('gameId', 'label', 'exam'),
  outcome,
  endedAt: iso,
  ...counts('score', 'bestStreak', 'skippedCount'),
  questionResults: z.array(
    z.object({
      questionId: text,
      selectedAnswer: optionIndex,
      correctAnswer: optionIndex,
      ...flags('isCorrect', 'isTimedOut'),
      partialCredit: z.number().nullable().optional(),
      /** Milliseconds. */
      timeSpent: z.number(),
      ...texts('difficulty', 'collectionName', 'mainTopic', 'topic'),
    }),
  ),
});
export type ArenaSession = z.infer<typeof arenaSession>;

export const arenaResult = z.object({
  ...counts('score', 'correctCount', 'answered', 'bestStreak', 'totalTimeMs'),
  /** Empty when the player left before the first answer. */
  outcome: z.union([outcome, z.literal('')]),
});
export type ArenaResult = z.infer<typeof arenaResult>;

const challengeMode = z.enum(['survival', 'suddendeath', 'ladder', 'millionaire']);

export const newChallenge = z.object({
  modeId: challengeMode,
  ...texts('label', 'exam'),
  questions: z
    .array(
      z.object({
        _id: text,
        _collectionName: text.optional(),
        _subTopicId: text.optional(),
      }),
    )
    .min(10, 'A challenge needs at least 10 questions.'),
  result: arenaResult,
});
export type NewChallenge = z.infer<typeof newChallenge>;

const challenge = z.strictObject({
  code: text,
  modeId: challengeMode,
  ...texts('label', 'createdByName'),
  questionCount: count,
  status: z.enum(['open', 'complete']),
  winnerId: id.nullable(),
  results: z.array(z.strictObject({ ...arenaResult.shape, userId: id, name: text })).max(2),
});
export type Challenge = z.infer<typeof challenge>;

/** Bests only rise; points and runs are added to those of the same week. */
export const arenaProgressUpdate = z.object({
  bests: z.record(text, count).optional(),
  dailyDone: day.optional(),
  weekly: z.object({ key: text, ...counts('addPoints', 'addRuns') }).optional(),
});
export type ArenaProgressUpdate = z.infer<typeof arenaProgressUpdate>;

const arenaProgress = z.strictObject({
  /** By "run:" or "game:" and the identifier. */
  bests: z.record(text, count),
  dailyDone: day.optional(),
  weekly: z.strictObject({ key: text, ...counts('total', 'runs') }).optional(),
});
export type ArenaProgress = z.infer<typeof arenaProgress>;

export interface GameQuestionsAsked {
  format?: z.infer<typeof questionFormat>;
  count?: number | string | null;
  difficulty?: string;
  /** The longest question text. */
  maxChars?: number | string;
  excludeFormats?: string[];
  collectionNames?: string[];
  /** Chapter titles. */
  topics?: string[];
}

export const arenaAnswers = {
  getGameScopes: answered({
    subjects: z.array(
      z.strictObject({
        ...texts('collectionName', 'label'),
        chapters: z.array(z.strictObject({ title: text })),
      }),
    ),
  }),
  getGameQuestions: answered({ questions: z.array(placedQuestion) }),
  getGameProgress: answered({ progress: arenaProgress }),
  saveGameProgress: done,
  saveGameSession: done,
  getGameSessions: answered({ sessions: z.array(z.unknown()) }),
  createChallenge: answered({ code: text }),
  getChallenge: answered({
    challenge,
    questions: z.array(placedQuestion),
    canPlay: z.boolean(),
  }),
  submitChallengeResult: done,
  getMyChallenges: answered({ challenges: z.array(z.unknown()) }),
};
