/*
 * Runs the review queries of a store against a scripted service and checks the lists and counts
 * that end up in the cache. Two things have to be taken out of what the service sends: questions
 * whose answers still wait on the phone, and rows whose `question` is null. The list and its
 * figure in `stats` must shrink together. The last test also records the limits that were
 * requested, since removed rows at the front can make a longer request necessary.
 */
import { openStore } from '../../jest/openStore';
import type { Attempt } from './shapes/quiz';
import { questionsApi } from './questionsApi';
import { reviewApi } from './reviewApi';

test('a review leaves out questions with answers that the service doesn’t have yet', async () => {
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
  const { getDueReviewQuestions, getPowerCheckQuestions, getWeakTopics } = reviewApi.endpoints;
  const { saveAttemptsBatch } = questionsApi.endpoints;
  const due = store.dispatch(getDueReviewQuestions.initiate());
  const fading = store.dispatch(getPowerCheckQuestions.initiate());
  await Promise.all([due, fading]);
  // From here this list can't be fetched again while the power check still can, so the
  // expectations cover a refetch that fails as well as one that succeeds.
  service.answers['GET /quiz/due-review'] = 'unreachable';
  // Spreading `place` puts all three answers in the chapter Courts. 'other' is in neither list, so
  // it must not lower a count.
  const attempts = ['a', 'b', 'other'].map((questionId) => ({ questionId, ...place }) as Attempt);
  await store.dispatch(saveAttemptsBatch.initiate({ attempts }));
  const weak = store.dispatch(getWeakTopics.initiate());
  await Promise.all([due.refetch(), fading.refetch(), weak]);

  // Two of the listed questions are answered, so 7 becomes 5 here and 3 becomes 1 below.
  expect(getDueReviewQuestions.select()(store.getState()).data).toMatchObject({
    data: [{ question: { _id: 'c' } }],
    stats: { dueNow: 5, upcoming: 1 },
  });
  expect(getPowerCheckQuestions.select()(store.getState()).data).toMatchObject({
    stats: { fading: 1 },
  });
  const chapters = getWeakTopics.select()(store.getState()).data?.data;
  // After unsaved answers, nobody knows how many questions of their chapter are still due.
  expect(chapters?.map(({ dueNow }) => dueNow)).toEqual([0, 4]);
  await close();
});

test('a question that an editor has removed is neither listed nor counted', async () => {
  const gone = { question: null, meta: null, srs: { wrongCount: 1 } };
  const left = [
    { question: { _id: 'a' }, meta: { mainTopic: 'Polity' } },
    { question: { _id: 'b' } },
  ];
  // Cuts the rows to the requested limit but sends `stats` for the whole, so a power check with
  // limit 2 first gets two removed rows and a count of 5.
  const answer = (rows: object[], stats: object) => (request: Request) => {
    const limit = Number(new URL(request.url).searchParams.get('limit'));
    return { body: { data: rows.slice(0, limit), stats } };
  };
  const { store, service, close } = openStore({
    'GET /quiz/due-review': answer([gone, ...left], { dueNow: 3, upcoming: 1 }),
    // They come first, and fill a short list.
    'GET /quiz/power-check': answer([gone, gone, gone, ...left], { strong: 9, fading: 5 }),
  });
  const { getDueReviewQuestions, getPowerCheckQuestions } = reviewApi.endpoints;
  const due = await store.dispatch(getDueReviewQuestions.initiate({ limit: 20 }));
  expect(due.data).toMatchObject({
    data: [
      { question: { _id: 'a' }, meta: { mainTopic: 'Polity', topic: '' } },
      { question: { _id: 'b' }, meta: { mainTopic: '', type: 'subject' } },
    ],
    stats: { dueNow: 2, upcoming: 1 },
  });
  // The first two rows are both removed, so a and b can only come from a longer request. That one
  // shows three removed rows, and 5 fading becomes 2.
  const fading = await store.dispatch(getPowerCheckQuestions.initiate({ limit: 2 }));
  expect(fading.data).toMatchObject({
    data: [{ question: { _id: 'a' } }, { question: { _id: 'b' } }],
    stats: { strong: 9, fading: 2 },
  });

  // Another limit means another cache entry, so this asks the service again. When the one due row
  // is removed, the result is an empty list and 0.
  service.answers['GET /quiz/due-review'] = answer([gone], { dueNow: 1 });
  const none = await store.dispatch(getDueReviewQuestions.initiate({ limit: 1 }));
  expect(none.data).toMatchObject({ data: [], stats: { dueNow: 0 } });
  await close();
});

// Removed questions stay due for ever, so they come first. Counts are read after every few answers: few rows may arrive.
test.each([
  { asked: 'a session', sizes: [8, 32], removed: 8, left: 60, listed: 8, due: 60 },
  { asked: 'a list', sizes: [20, 77], removed: 19, left: 60, listed: 20, due: 60 },
  { asked: 'a list', sizes: [20], removed: 10, left: 60, listed: 10, due: 60 },
  { asked: 'a list', sizes: [20], removed: 9, left: 2, listed: 2, due: 2 },
  { asked: 'a count', sizes: [1], removed: 0, left: 60, listed: 1, due: 60 },
  { asked: 'a count', sizes: [1], removed: 1, left: 0, listed: 0, due: 0 },
  { asked: 'a count', sizes: [1, 4], removed: 1, left: 60, listed: 1, due: 60 },
  { asked: 'a count', sizes: [1, 4], removed: 2, left: 0, listed: 0, due: 0 },
  { asked: 'a count', sizes: [1, 4, 13], removed: 10, left: 60, listed: 1, due: 60 },
  { asked: 'a count', sizes: [1, 4, 13, 40], removed: 25, left: 0, listed: 0, due: 0 },
  // Some services don't count.
  { asked: 'a session', sizes: [8, 32], removed: 8, left: 60, listed: 8, due: undefined },
  { asked: 'a count', sizes: [1], removed: 2, left: 0, listed: 0, due: undefined },
])(
  '$removed removed questions before $left others: $asked has $listed, $due due',
  async ({ sizes, removed, left, listed, due }) => {
    // With 19 removed and 60 left, the first 20 rows hold one usable question, so a second request
    // has to follow. With 10 removed, the ten usable ones are enough.
    const rows = Array.from({ length: removed + left }, (_, at) => ({
      question: at < removed ? null : { _id: `q${at}` },
    }));
    // The count includes the removed rows: 79 has to come out as 60. Left undefined, it must stay
    // undefined and not turn into 0.
    const stats = due === undefined ? undefined : { dueNow: rows.length };
    const asked: number[] = [];
    const { store, close } = openStore({
      'GET /quiz/due-review': ({ url }) => {
        const size = Number(new URL(url).searchParams.get('limit'));
        asked.push(size);
        return { body: { data: rows.slice(0, size), stats } };
      },
    });
    const { getDueReviewQuestions } = reviewApi.endpoints;
    const { data } = await store.dispatch(getDueReviewQuestions.initiate({ limit: sizes[0] }));
    expect(data?.data).toHaveLength(listed);
    expect(data?.stats?.dueNow).toBe(due);
    // Comparing the whole array fails on an extra request as well as on a wrong size.
    expect(asked).toEqual(sizes);
    await close();
  },
);
