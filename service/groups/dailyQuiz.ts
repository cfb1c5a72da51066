import { z } from 'zod';
import { count, text } from '../../src/api/shapes/common';
import type { DailyPeriod } from '../../src/api/shapes/quiz';
import type { Bank } from '../bank';
import { bankFor, dataNameOf, nowOf, recordsOf, signedIn, type Api, type Asked } from '../http';
import { countOf, queryOf, readAsked } from '../input';
import { servePlaced } from '../questions';
import { refuse } from '../refusal';
import {
  QUESTIONS_A_DAY,
  dailyPractice,
  dailyQuestions,
  dailySize,
  rightIn,
  startOfWindow,
  windowAt,
} from '../rules/daily';

const TITLE = 'Daily Quiz';

const setAsked = z.object({
  dataName: text.optional(),
  /** One subject's set; the one of all subjects when empty. */
  filterCollectionName: text.default(''),
});
const pastSetAsked = setAsked.extend({ periodIndex: count });

const subjectsOf = ({ categories }: Bank) =>
  categories.subject.map(({ mainTopic }) => ({ collectionName: mainTopic, label: mainTopic }));

export function addDailyQuiz(api: Api) {
  api.get('/quiz/daily/status', (c) => {
    const serverTime = nowOf(c);
    const periodIndex = windowAt(serverTime);
    const bank = bankFor(c);
    return c.json({
      success: true,
      data: {
        enabled: true,
        configured: true,
        hasSelectedExamDb: true,
        hasQuestionPool: bank.categories.subject.length > 0,
        title: TITLE,
        questionCount: QUESTIONS_A_DAY,
        durationMinutes: 30,
        intervalMinutes: 0,
        intervalHours: 24,
        periodIndex,
        periodStart: startOfWindow(periodIndex),
        nextPeriodStart: startOfWindow(periodIndex + 1),
        serverTime,
        availableSubjects: subjectsOf(bank),
      },
    });
  });

  api.post('/quiz/daily/questions', async (c) => {
    const asked = await readAsked(c, setAsked);
    return c.json(serveSet(c, windowAt(nowOf(c)), asked));
  });

  api.post('/quiz/daily/periods/questions', async (c) => {
    const asked = await readAsked(c, pastSetAsked);
    if (asked.periodIndex > windowAt(nowOf(c))) refuse(400, 'This window has not started yet.');
    return c.json(serveSet(c, asked.periodIndex, asked));
  });

  // The plan is the service's own; the app only has the address.
  api.put('/quiz/daily/plan', signedIn, (c) => c.json({ success: true }));

  api.get('/quiz/daily/periods', (c) => {
    const limit = countOf(c, 'limit', 20);
    const offset = countOf(c, 'offset', 0, 0);
    const filter = queryOf(c, 'filterCollectionName') ?? '';
    const questionCount = dailySize(bankFor(c), filter);
    const practised = dailyPractice(recordsOf(c)?.answers ?? []);
    const past = windowAt(nowOf(c));
    const newest = past - 1 - offset;
    const indices = Array.from({ length: Math.min(limit, newest + 1) }, (_, i) => newest - i);
    const items = indices.map((periodIndex): DailyPeriod => {
      const practice = practised.find(
        (one) => one.periodIndex === periodIndex && one.filter === filter,
      );
      const attempted = practice?.last.size ?? 0;
      return {
        periodIndex,
        quizTitle: TITLE,
        periodStart: startOfWindow(periodIndex),
        nextPeriodStart: startOfWindow(periodIndex + 1),
        hasSnapshot: true,
        periodAttemptStatus: statusOf(attempted, questionCount),
        questionCount,
        attemptedQuestionCount: attempted,
        correctCount: practice ? rightIn(practice) : 0,
      };
    });
    const nextOffset = offset + items.length;
    return c.json({
      success: true,
      data: { items, hasMore: nextOffset < past, nextOffset, totalQuiz: past },
    });
  });
}

function statusOf(attempted: number, questionCount: number) {
  if (attempted === 0) return 'not_started';
  return attempted >= questionCount ? 'completed' : 'in_progress';
}

function serveSet(c: Asked, periodIndex: number, asked: z.infer<typeof setAsked>) {
  const { filterCollectionName: filter } = asked;
  const dataName = dataNameOf(c, asked.dataName);
  const records = recordsOf(c, dataName);
  const questions = dailyQuestions(bankFor(c, dataName), dataName, periodIndex, filter);
  return {
    success: true,
    data: {
      subTopicData: questions.map((question) => servePlaced(question, records)),
      title: TITLE,
      periodIndex,
      filterCollectionName: filter,
    },
  };
}
