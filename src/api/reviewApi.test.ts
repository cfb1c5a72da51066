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
  service.answers['GET /quiz/due-review'] = 'unreachable';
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
  const chapters = getWeakTopics.select()(store.getState()).data?.data;
  // After unsaved answers, nobody knows how many questions of their chapter are still due.
  expect(chapters?.map(({ dueNow }) => dueNow)).toEqual([0, 4]);
  await close();
});
