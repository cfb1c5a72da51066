/*
 * Runs the quiz endpoints against a store whose service gives set answers or is unreachable, and
 * checks request bodies, cached decks and answers amended by what is still unsaved. The tests with
 * a store load first, then change the service or send a write that can't get through, and read the
 * cache again. Each closes its store at the end.
 */
import { openStore } from '../../jest/openStore';
import { ASK_ANEW } from '../core/requests/baseApi';
import { setCredentials } from '../core/session/authSlice';
import type { Attempt } from './shapes/quiz';
import { flashCardsBody, gameQuestionsBody, quizApi } from './quizApi';

/**
 * Undefined keys vanish in JSON, so the comparisons see the body as it is sent.
 */
const sent = (body: object) => JSON.parse(JSON.stringify(body));

test('a batch of flash cards is asked for by a known scope, or else by its subtopics', () => {
  const refs = [{ subTopicId: 'a' }];
  expect(sent(flashCardsBody({ scope: 'all', refs, cardOffset: 0, limit: '50' }))).toEqual({
    scope: 'all',
    cardOffset: 0,
    limit: 50,
  });
  expect(sent(flashCardsBody({ scope: 'chapter', refs, skipBookmarked: false }))).toEqual({ refs });
  expect(sent(flashCardsBody({ scope: 'chapter', refs: [], orderMode: 'newest' }))).toEqual({});
});

test('a game asks only for limits that limit', () => {
  // Number('abc') is NaN, which is not above 0, so maxChars is left out, while the count '10' goes
  // as a number.
  const asked = { format: 'MATCH', count: '10', maxChars: 'abc', topics: [] } as const;
  expect(sent(gameQuestionsBody({ ...asked, topics: [] }))).toEqual({ format: 'MATCH', count: 10 });
  expect(sent(gameQuestionsBody({ maxChars: 0 }))).toEqual({});
  expect(sent(gameQuestionsBody({ maxChars: '120' }))).toEqual({ maxChars: 120 });
});

test('a deck stays when a later answer brings no questions; each page is a deck of its own', async () => {
  const { store, service, close } = openStore({
    'POST /quiz/questions': { body: { data: { subTopicData: [{ _id: 'q' }] } } },
  });
  const ask = (more: object) =>
    store.dispatch(
      quizApi.endpoints.getQuestionsById.initiate(
        { collectionName: 'History', id: 's', ...more },
        { forceRefetch: true },
      ),
    );
  await ask({});
  service.answers['POST /quiz/questions'] = { body: { data: {} } };
  // Without paginate the offset isn't in the cache key: this is the first deck again, and it
  // outlives the empty answer.
  expect((await ask({ limit: 5, questionOffset: 20 })).data?.data?.subTopicData).toHaveLength(1);
  expect((await ask({ paginate: true, questionOffset: 20 })).data?.data).toEqual({});
  await close();
});

test('a review leaves out what was answered but has not reached the service', async () => {
  const data = ['a', 'b', 'c'].map((_id) => ({ question: { _id } }));
  const place = { mainTopic: 'Polity', topic: 'Courts' };
  const { store, service, close } = openStore({
    'GET /quiz/due-review': { body: { data, stats: { dueNow: 7, upcoming: 1 } } },
    'GET /quiz/power-check': { body: { data, stats: { fading: 3 } } },
    'GET /quiz/weak-topics': {
      body: { data: ['Courts', 'Rights'].map((topic) => ({ ...place, topic, dueNow: 4 })) },
    },
    'POST /quiz/save-attempts-batch': 'unreachable',
  });
  const { getDueReviewQuestions, getPowerCheckQuestions, getWeakTopics, saveAttemptsBatch } =
    quizApi.endpoints;
  const due = store.dispatch(getDueReviewQuestions.initiate());
  const fading = store.dispatch(getPowerCheckQuestions.initiate());
  await Promise.all([due, fading]);
  // Due reviews can't be fetched from here on, so the refetch below has to do with what is kept,
  // while the power check still answers with its three questions.
  service.answers['GET /quiz/due-review'] = 'unreachable';
  // The question 'other' is in neither review, so two are taken off and not three: dueNow goes
  // from 7 to 5 and fading from 3 to 1.
  const attempts = ['a', 'b', 'other'].map((questionId) => ({ questionId, ...place }) as Attempt);
  await store.dispatch(saveAttemptsBatch.initiate({ attempts }));
  const weak = store.dispatch(getWeakTopics.initiate());
  await Promise.all([due.refetch(), fading.refetch(), weak]);

  expect(getDueReviewQuestions.select()(store.getState()).data).toMatchObject({
    data: [{ question: { _id: 'c' } }],
    stats: { dueNow: 5, upcoming: 1 },
  });
  expect(getPowerCheckQuestions.select()(store.getState()).data).toMatchObject({
    stats: { fading: 1 },
  });
  // The attempts are in Courts, so its row goes to 0 and Rights keeps its 4.
  const chapters = getWeakTopics.select()(store.getState()).data?.data;
  // How many are left in a chapter just practised isn't known.
  expect(chapters?.map(({ dueNow }) => dueNow)).toEqual([0, 4]);
  await close();
});

test('the weekly status tells when the service gave it, also when the phone has kept it', async () => {
  const { store, service, close } = openStore({
    'GET /quiz/weekly/status': { body: { data: { title: 'Weekly Test' } } },
  });
  const now = jest.spyOn(Date, 'now');
  const ask = async (at: number) => {
    now.mockReturnValue(at);
    const { initiate } = quizApi.endpoints.getWeeklyTestStatus;
    return (await store.dispatch(initiate(undefined, ASK_ANEW))).data;
  };
  expect(await ask(5_000)).toEqual({ data: { title: 'Weekly Test' }, answeredAt: 5_000 });
  service.answers['GET /quiz/weekly/status'] = 'unreachable';
  // Without a new answer the time must stay that of the old one, or a status 85 seconds old would
  // pass for a fresh one.
  expect(await ask(90_000)).toMatchObject({ answeredAt: 5_000 });
  // The spy replaces the clock for the whole test file, so it has to go before the next test.
  now.mockRestore();
  await close();
});

test('a challenge that was just played is not offered again, whatever became of the result', async () => {
  const result = { score: 90, correctCount: 1, answered: 2, bestStreak: 1, totalTimeMs: 9 };
  const friend = { ...result, userId: 'b', name: 'B', outcome: 'lost' };
  const challenge = { code: '7K3PQM', status: 'open', results: [friend] };
  const { store, service, close } = openStore({
    'GET /quiz/games/challenge/7K3PQM': { body: { challenge, canPlay: true } },
    'POST /quiz/games/challenge/7K3PQM/result': 'unreachable',
  });
  store.dispatch(setCredentials({ user: { _id: 'a', name: 'A' }, token: 'token' }));
  const { getChallenge, submitChallengeResult } = quizApi.endpoints;
  const shown = store.dispatch(getChallenge.initiate('7K3PQM'));
  const seen = () => getChallenge.select('7K3PQM')(store.getState()).data;
  await shown;
  expect(seen()?.canPlay).toBe(true);

  const played = { canPlay: false, challenge: { results: [friend, { userId: 'a', score: 90 }] } };
  const body = { code: '7K3PQM', ...result, outcome: 'lost' as const };
  const sending = store.dispatch(submitChallengeResult.initiate(body));
  // Not awaited yet: the own row must show while the result is still under way.
  expect(seen()).toMatchObject(played);
  await sending;
  // The service answers again, before it has the result.
  await shown.refetch();
  // More than one request shows that the checks below see a newly fetched answer, not the first
  // one.
  expect(service.count('GET /quiz/games/challenge/7K3PQM')).toBeGreaterThan(1);
  expect(seen()).toMatchObject(played);
  // One row each for the friend and the player: putting the result into a new answer must not
  // double it.
  expect(seen()?.challenge?.results).toHaveLength(2);
  await close();
});
