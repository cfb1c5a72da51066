import { z } from 'zod';
import { examChoice, testEntry } from '../../src/api/shapes/profile';
import { percentOf } from '../../src/core/percent';
import type { BankQuestion } from '../bank';
import { exams } from '../content/exams';
import { DAY_MS } from '../days';
import { countRight } from '../figures';
import {
  bankFor,
  momentOf,
  nowOf,
  ownRecords,
  signedIn,
  type Api,
  type AskedByUser,
} from '../http';
import { newId } from '../ids';
import {
  byAge,
  choiceOf,
  countOf,
  fieldFilter,
  queryOf,
  readAsked,
  readBody,
  readQuery,
} from '../input';
import { pageOf } from '../items';
import { servePlaced } from '../questions';
import { refuse } from '../refusal';
import { analyticsRows, itemsOf, performerRows, type Level } from '../rules/analytics';
import { customTestAsked, dealCustomTest } from '../rules/customTest';
import { dailyProgress, pacing } from '../rules/practice';
import {
  graduatedThisWeek,
  questionFilters,
  questionsOf,
  randomAsked,
} from '../rules/randomQuestions';
import type { ExamRecords } from '../state';

const COVERAGE_DAYS = 30;

const same = (a: string | undefined, b: string | undefined) =>
  a?.trim().toLowerCase() === b?.trim().toLowerCase();

const questionSet = (chosen: BankQuestion[], records: ExamRecords) => ({
  success: true,
  data: {
    questions: chosen.map((entry) => servePlaced(entry, records)),
    returned: chosen.length,
  },
});

function dealRandom(
  c: AskedByUser,
  { questionType, limit, excludeIds, dataName, ...filters }: z.output<typeof randomAsked>,
) {
  const records = ownRecords(c, dataName);
  const pool = { bank: bankFor(c, dataName), records, now: nowOf(c) };
  const excluded = new Set(excludeIds);
  const chosen = questionsOf(pool, questionType, filters)
    .filter(({ question }) => !excluded.has(question._id))
    .slice(0, limit);
  return questionSet(chosen, records);
}

/** One level of the syllabus, below the parent that the query names. */
function hierarchyOf(c: AskedByUser) {
  const bank = bankFor(c);
  const level = choiceOf(c, 'level', ['subjects', 'topics', 'subtopics'], 'subjects');
  const parent = queryOf(c, 'parentId');
  const items = itemsOf(bank, level).filter(
    ({ mainTopic, topic }) =>
      level === 'subjects' || same(level === 'topics' ? mainTopic : topic, parent),
  );
  const rows = analyticsRows(bank, ownRecords(c), items, nowOf(c));
  const lists = {
    subjects: { hierarchicalData: rows },
    topics: { hierarchicalTopics: rows },
    subtopics: { hierarchicalSubtopics: rows },
  };
  return lists[level];
}

/** The best or the weakest of every level, or of the one that the query names. */
function performersOf(c: AskedByUser) {
  const sortBy = choiceOf(c, 'sortBy', ['accuracy', 'solved'], 'solved');
  const order = choiceOf(c, 'order', ['asc', 'desc'], 'desc');
  const offset = countOf(c, 'offset', 0, 0);
  const limit = countOf(c, 'limit', 20);
  const section = queryOf(c, 'section');
  const listed = (name: string, level: Level) => {
    if (section && section !== name) return { rows: [], hasMore: false };
    const rows = performerRows(ownRecords(c), itemsOf(bankFor(c), level), sortBy, order);
    return { rows: rows.slice(offset, offset + limit), hasMore: rows.length > offset + limit };
  };
  const mainTopics = listed('mainTopics', 'subjects');
  const topics = listed('topics', 'topics');
  const subtopics = listed('subtopics', 'subtopics');
  return {
    mainTopics: mainTopics.rows,
    topics: topics.rows,
    subtopics: subtopics.rows,
    hasMoreMainTopics: mainTopics.hasMore,
    hasMoreTopics: topics.hasMore,
    hasMoreSubtopics: subtopics.hasMore,
  };
}

const receivedTest = testEntry.extend({
  /** Negative when the phone's clock was set back meanwhile. */
  totalTimeMs: z.number().transform((time) => Math.max(0, Math.round(time))),
});

export function addProfile(api: Api) {
  // No screen lists single answers.
  api.get('/profile/history', signedIn, (c) => c.json({ success: true, data: [] }));

  api.get('/profile/stats/:userId', signedIn, (c) => {
    const { answers, questions, tests } = ownRecords(c);
    const solved = Object.values(questions);
    const since = nowOf(c) - COVERAGE_DAYS * DAY_MS;
    return c.json({
      success: true,
      stats: {
        totalQuizzes: tests.length,
        totalQuestionsAttempted: solved.length,
        // As in the study report: what is right among all answers, not the average of the tests.
        averageScore: percentOf(countRight(answers), answers.length),
        totalQuestionsAvailable: bankFor(c).questionById.size,
        coveredLast30: solved.filter(({ firstAt }) => firstAt > since).length,
        coverageWindowDays: COVERAGE_DAYS,
      },
    });
  });

  api.get('/profile/analytics/:userId', signedIn, (c) => {
    const isOfPerformers = queryOf(c, 'include') === 'performers';
    const analytics = isOfPerformers ? { allPerformers: performersOf(c) } : hierarchyOf(c);
    return c.json({ success: true, analytics });
  });

  api.get('/profile/random-questions/:userId', signedIn, (c) =>
    c.json(dealRandom(c, readQuery(c, randomAsked))),
  );
  api.post('/profile/random-questions/:userId', signedIn, async (c) =>
    c.json(dealRandom(c, await readAsked(c, randomAsked))),
  );

  api.get('/profile/random-question-counts/:userId', signedIn, (c) => {
    const filters = readQuery(c, questionFilters);
    const pool = { bank: bankFor(c), records: ownRecords(c), now: nowOf(c) };
    const countIn = (status: Parameters<typeof questionsOf>[1]) =>
      questionsOf(pool, status, filters).length;
    return c.json({
      success: true,
      data: {
        wrong: countIn('wrong'),
        correct: countIn('correct'),
        weak: countIn('weak'),
        undone: countIn('undone'),
        weakGraduatedWeek: graduatedThisWeek(pool),
      },
    });
  });

  api.get('/profile/custom-test/:userId', signedIn, (c) => {
    const records = ownRecords(c);
    const chosen = dealCustomTest(bankFor(c), records, readQuery(c, customTestAsked));
    return c.json(questionSet(chosen, records));
  });

  api.post('/profile/test-history', signedIn, async (c) => {
    const test = await readBody(c, receivedTest);
    const userId = c.var.me.profile._id;
    ownRecords(c).tests.push({ ...test, userId, _id: newId(), createdAt: momentOf(c) });
    return c.json({ success: true });
  });

  api.get('/profile/test-history/:userId', signedIn, (c) => {
    const tests = ownRecords(c)
      .tests.filter(fieldFilter(c, 'subTopicId', 'mainTopic', 'topic', 'type'))
      .sort(byAge(c));
    const data = pageOf(tests, countOf(c, 'page', 1), countOf(c, 'limit', 20));
    return c.json({ success: true, data });
  });

  api.get('/profile/daily-progress/:userId', signedIn, (c) => {
    const days = Math.min(countOf(c, 'days', 30), 3650);
    return c.json({ success: true, data: dailyProgress(ownRecords(c), nowOf(c), days) });
  });

  api.get('/profile/pacing', signedIn, (c) =>
    c.json({ success: true, data: pacing(bankFor(c), ownRecords(c)) }),
  );

  api.get('/profile/exams', (c) => c.json({ success: true, data: exams }));

  api.put('/auth/update-context', signedIn, async (c) => {
    const choice = await readBody(c, examChoice);
    const exam = exams.find(
      ({ dataName, language }) => dataName === choice.dataName && language === choice.language,
    );
    if (!exam) refuse(400, 'This exam is not available.');
    c.var.me.profile.selectedExam = exam;
    return c.json({ success: true, user: c.var.me.profile });
  });
}
