/*
 * Sends mutations through a store whose service is given canned answers, and reads the counter
 * after each. The count carries over from step to step, so their order matters.
 */
import { openStore } from '../../jest/openStore';
import { profileApi } from '../api/profileApi';
import { quizApi } from '../api/quizApi';
import type { AttemptsBatch } from '../api/shapes/quiz';

const SAVE = 'POST /quiz/save-attempts-batch';
const HISTORY = 'POST /profile/test-history';

test('saved answers and tests are told of; bookmarks and what was refused are not', async () => {
  const { store, service, close } = openStore({ [SAVE]: { body: {} }, [HISTORY]: { body: {} } });
  const { saveAttemptsBatch } = quizApi.endpoints;
  const { saveTestHistory } = profileApi.endpoints;
  const answers = { attempts: [{}] } as AttemptsBatch;
  const count = () => store.getState().savedAnswers.answers;

  // This succeeds too, but with no attempts the matcher leaves the count alone.
  await store.dispatch(saveAttemptsBatch.initiate({ attempts: [], bookmarkOps: [] }));
  expect(count()).toBe(0);
  await store.dispatch(saveAttemptsBatch.initiate(answers));
  expect(count()).toBe(1);
  await store.dispatch(saveTestHistory.initiate({} as never));
  expect(count()).toBe(2);
  // A refused request is never fulfilled, so the count stays at 2.
  service.answers[SAVE] = { status: 400 };
  await store.dispatch(saveAttemptsBatch.initiate(answers));
  expect(count()).toBe(2);
  await close();
});
