import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import type { Attempt } from '../api/shapes/quiz';
import { baseApi } from '../core/requests/baseApi';
import { useAttemptQueue } from './useAttemptQueue';

const SAVE = 'POST /quiz/save-attempts-batch';

test('answers on their way when another exam is chosen arrive once', async () => {
  let reply = () => {};
  const app = openStore({
    [SAVE]: () => new Promise((resolve) => (reply = () => resolve({ body: { success: true } }))),
  });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={app.store}>{children}</Provider>
  );
  const { result, unmount } = renderHook(useAttemptQueue, { wrapper });
  const passed = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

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
