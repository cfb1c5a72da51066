import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { unsavedBatches } from '../api/questionsApi';
import type { Attempt } from '../api/shapes/quiz';
import { baseApi } from '../core/requests/baseApi';
import { useAttemptQueue } from './useAttemptQueue';

const SAVE = 'POST /quiz/save-attempts-batch';

const passed = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

/** A deck that is open in an app whose service answers so. */
function openDeck(answer: Parameters<typeof openStore>[0][string]) {
  const app = openStore({ [SAVE]: answer });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={app.store}>{children}</Provider>
  );
  return { app, ...renderHook(useAttemptQueue, { wrapper }) };
}

test('answers on their way when another exam is chosen arrive once', async () => {
  let reply = () => {};
  const { app, result, unmount } = openDeck(
    () => new Promise((resolve) => (reply = () => resolve({ body: { success: true } }))),
  );

  result.current.addAttempt({ questionId: 'a' } as Attempt);
  result.current.drainQuietly();
  await passed();
  app.store.dispatch(baseApi.util.resetApiState());
  await passed();
  unmount();
  await passed();
  reply();
  await passed();
  expect(app.service.count(SAVE)).toBe(1);
  await app.close();
});

test('answers that are refused as the deck closes go once the user is back in the app', async () => {
  const toApp = jest.spyOn(AppState, 'addEventListener');
  const comeBack = () => {
    for (const [, listener] of toApp.mock.calls) listener('active');
    return passed();
  };
  const { app, result, unmount } = openDeck({ status: 500 });
  result.current.addAttempt({ questionId: 'a' } as Attempt);
  unmount();
  await passed();
  expect(unsavedBatches()).toHaveLength(1);

  app.service.answers[SAVE] = { body: { success: true } };
  await comeBack();
  expect(unsavedBatches()).toEqual([]);
  await comeBack();
  expect(app.service.count(SAVE)).toBe(2);
  toApp.mockRestore();
  await app.close();
});
