import { z } from 'zod';
import { count, text } from '../../src/api/shapes/common';
import { questionFilter } from '../../src/api/shapes/quiz';
import { sumOf } from '../figures';
import { bankFor, homeOf, nowOf, recordsOf, signedIn, type Api } from '../http';
import { readAsked, readBody } from '../input';
import { serve } from '../questions';
import { seeded, shuffled } from '../random';
import { addAnswer, statusOf } from '../rules/answers';
import { toggleBookmark } from '../rules/bookmarks';

const subtopicAsked = z.object({
  id: text.default(''),
  filter: questionFilter.default('all'),
  limit: count.optional(),
  dataName: text.optional(),
  paginate: z.boolean().default(false),
  questionOffset: count.default(0),
  pyqOnly: z.boolean().default(false),
});

const cardsAsked = z.object({
  dataName: text.optional(),
  scope: z.enum(['subject', 'exam', 'all']).optional(),
  refs: z.array(z.object({ subTopicId: text })).default([]),
  cardOffset: count.default(0),
  limit: count.default(50),
  shuffleSeed: z.number().optional(),
  orderMode: z.enum(['sequential', 'random']).default('sequential'),
  skipBookmarked: z.boolean().default(false),
  onlyBookmarked: z.boolean().default(false),
});

// A refused batch is lost to the phone: one unusable item must not take the others along, nor one
// unusable field an answer.
const attemptsBatch = z.object({
  attempts: z.array(z.unknown()).nullish(),
  bookmarkOps: z.array(z.unknown()).nullish(),
});
const optionIndex = z.int().nullable().catch(null);
const attempt = z.object({
  questionId: text,
  isCorrect: z.boolean(),
  isGuess: z.boolean().catch(false),
  isTimedOut: z.boolean().catch(false),
  timeSpentMs: z.number().nonnegative().catch(0),
  selectedAnswer: optionIndex,
  correctAnswer: optionIndex,
  source: text.catch('practice'),
  dailyQuizPeriodIndex: count.optional().catch(undefined),
  dailyQuizFilterCollectionName: text.catch(''),
});
const bookmarkOp = z.object({ questionId: text });

export function addQuiz(api: Api) {
  api.post('/quiz/questions', async (c) => {
    const asked = await readAsked(c, subtopicAsked);
    const records = recordsOf(c, asked.dataName);
    const isAsked = (questionId: string) =>
      asked.filter === 'all' || asked.filter === statusOf(records?.questions[questionId]);
    const unit = bankFor(c, asked.dataName).unitById.get(asked.id);
    const from = asked.paginate ? asked.questionOffset : 0;
    const chosen = (unit?.questions ?? [])
      .filter(({ question }) => !asked.pyqOnly || question._pyq)
      .filter(({ question }) => isAsked(question._id))
      .slice(from, asked.limit ? from + asked.limit : undefined);
    return c.json({
      success: true,
      data: {
        subTopicData: chosen.map((question) => serve(question, records)),
        flashCards: unit?.cards ?? [],
        mainTopic: unit?.place.mainTopic ?? '',
        topic: unit?.place.topic ?? '',
        subTopic: unit?.place.subTopic ?? '',
        type: unit?.scope ?? '',
      },
    });
  });

  api.post('/quiz/flash-cards-batch', async (c) => {
    const asked = await readAsked(c, cardsAsked);
    const bookmarks = recordsOf(c, asked.dataName)?.bookmarks ?? {};
    const wanted = new Set(asked.refs.map(({ subTopicId }) => subTopicId));
    const cards = bankFor(c, asked.dataName)
      .units.filter((unit) => {
        if (asked.scope) return asked.scope === 'all' || asked.scope === unit.scope;
        return wanted.has(unit.place.subTopicId);
      })
      .flatMap((unit) => unit.cards)
      .filter(({ _id }) => !(asked.skipBookmarked && _id in bookmarks))
      .filter(({ _id }) => !asked.onlyBookmarked || _id in bookmarks);
    const random = asked.shuffleSeed === undefined ? undefined : seeded(String(asked.shuffleSeed));
    const ordered = asked.orderMode === 'random' ? shuffled(cards, random) : cards;
    const { cardOffset, limit } = asked;
    return c.json({
      success: true,
      data: { cards: ordered.slice(cardOffset, cardOffset + limit) },
    });
  });

  api.post('/quiz/save-attempts-batch', signedIn, async (c) => {
    const batch = await readBody(c, attemptsBatch);
    const at = nowOf(c);
    for (const sent of usable(batch.attempts ?? [], attempt)) {
      const {
        isCorrect,
        isGuess,
        isTimedOut,
        dailyQuizPeriodIndex: periodIndex,
        dailyQuizFilterCollectionName: filter,
        ...answer
      } = sent;
      const home = homeOf(c, answer.questionId);
      if (!home?.bank.questionById.has(answer.questionId)) continue;
      addAnswer(home.records, {
        ...answer,
        at,
        isCorrect: isCorrect && !isTimedOut,
        ...(isGuess && { isGuess }),
        ...(isTimedOut && { isTimedOut }),
        ...(periodIndex !== undefined && { daily: { periodIndex, filter } }),
      });
    }
    for (const { questionId } of usable(batch.bookmarkOps ?? [], bookmarkOp)) {
      const home = homeOf(c, questionId);
      if (home) toggleBookmark(home.records, home.bank, questionId, at);
    }
    return c.json({ success: true });
  });

  api.get('/quiz/question-counts', (c) => {
    const { categories } = bankFor(c);
    const subject = sumOf(categories.subject, ({ questionCount }) => questionCount);
    const exam = sumOf(categories.exam, ({ questionCount }) => questionCount);
    return c.json({ success: true, data: { total: subject + exam, exam, subject } });
  });
}

function usable<Shape extends z.ZodType>(items: unknown[], shape: Shape): z.output<Shape>[] {
  return items.flatMap((item) => {
    const read = shape.safeParse(item);
    return read.success ? [read.data] : [];
  });
}
