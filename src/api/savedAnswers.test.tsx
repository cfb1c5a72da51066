/*
 * Saves answers, tests and bookmark flips through a store whose service replies are set by hand,
 * then reads back what the app has counted. The first test reads the `savedAnswers` slice
 * directly. The other two go through the `useUncountedAnswers` hook, which takes the time at which
 * a figure was read and gives the answers it lacks. Each test opens a store of its own and closes
 * it at the end, so every count starts at 0.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { navigationRef } from '../core/navigation/navigationRef';
import { profileApi } from './profileApi';
import { questionsApi } from './questionsApi';
import type { AttemptsBatch } from './shapes/quiz';
import { useUncountedAnswers } from '../questions/uncountedAnswers';

const SAVE = 'POST /quiz/save-attempts-batch';
const HISTORY = 'POST /profile/test-history';

test('saves of answers and tests are counted, those of bookmarks aren’t', async () => {
  const { store, service, close } = openStore({ [SAVE]: { body: {} }, [HISTORY]: { body: {} } });
  const { saveAttemptsBatch } = questionsApi.endpoints;
  const { saveTestHistory } = profileApi.endpoints;
  const answers = { attempts: [{}] } as AttemptsBatch;
  const count = () => store.getState().savedAnswers.answers;

  // With no attempts, the reducer returns before it counts, though the mutation itself succeeds.
  await store.dispatch(saveAttemptsBatch.initiate({ attempts: [], bookmarkOps: [] }));
  expect(count()).toBe(0);
  await store.dispatch(saveAttemptsBatch.initiate(answers));
  expect(count()).toBe(1);
  await store.dispatch(saveTestHistory.initiate({} as never));
  expect(count()).toBe(2);
  // Refused, they wait on the phone, as without a connection.
  service.answers[SAVE] = { status: 400 };
  // The count can rise to 3 only if the mutation is fulfilled despite the 400, since the slice
  // matches no rejected saves.
  await store.dispatch(saveAttemptsBatch.initiate(answers));
  expect(count()).toBe(3);
  await close();
});

test('a figure is known to lack the answers that were sent after it was read', async () => {
  const { store, close } = openStore({ [SAVE]: { body: {} } });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );
  // The times compared lie a millisecond before and after the save, so neither result depends on
  // how a tie is treated.
  const before = Date.now() - 1;
  const attempts = [{ isCorrect: true }, { isCorrect: false }] as AttemptsBatch['attempts'];
  await store.dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts }));
  const lackedBy = (cameAt: number) =>
    renderHook(() => useUncountedAnswers(cameAt), { wrapper }).result.current;
  expect(lackedBy(before)).toMatchObject({ answers: 2, right: 1 });
  expect(lackedBy(Date.now() + 1)).toMatchObject({ answers: 0, right: 0 });
  await close();
});

test('a screen behind a deck is redrawn only once for its answers, on the way back', async () => {
  const opened = openStore({ [SAVE]: { body: {} } });
  const { wrapper, leave } = inScreen(opened);
  const before = Date.now() - 1;
  let drawn = 0;
  // The comma expression adds one to `drawn` at every render, before the hook runs.
  const { result } = renderHook(() => (drawn++, useUncountedAnswers(before).answers), { wrapper });
  act(leave);
  // Leaving may itself render the hook, so the count restarts here and covers only the saves that
  // follow.
  drawn = 0;
  const attempts = [{ isCorrect: true }, { isCorrect: false }] as AttemptsBatch['attempts'];
  for (let batch = 0; batch < 3; batch++) {
    await act(async () => {
      await opened.store.dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts }));
      // The store tells its subscribers in the next frame.
      await new Promise((resolve) => setTimeout(resolve, 20));
    });
  }
  expect(drawn).toBe(0);
  act(() => navigationRef.goBack());
  // Three batches of two attempts make 6, all of them saved while the screen was covered.
  expect(result.current).toBe(6);
  await act(opened.close);
});
