/*
 * Checks that a count of 0 from the service turns into an unknown one when a wrong answer is still
 * unsent. The hook is rendered inside a screen that is left and then returned to, while the mocked
 * service goes on answering 0.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { SAVE_ATTEMPTS } from '../api/questionsApi';
import { currentOwner } from '../core/offline/queueStore';
import { keepUnsent } from '../core/offline/unsentWrites';
import { navigationRef } from '../core/navigation/navigationRef';
import { setUser } from '../core/session/authSlice';
import { usePoolCounts } from './usePoolCounts';

test('back from a deck, "0 wrong" is unknown while a wrong answer is being sent', async () => {
  const phone = openStore({
    'GET /profile/random-question-counts/a': {
      body: { success: true, data: { wrong: 0, correct: 3 } },
    },
  });
  phone.store.dispatch(setUser({ _id: 'a' }));
  const { wrapper, leave } = inScreen(phone);
  const { result } = renderHook(() => usePoolCounts('a').countOf('wrong')?.count, { wrapper });
  // The 0 has to be there first: a count that is undefined because nothing has loaded would let
  // the last check pass for the wrong reason.
  await waitFor(() => expect(result.current).toBe(0));

  await act(async () => leave());
  const attempts = [{ questionId: 'q', isCorrect: false }];
  const holder = {};
  // `isCorrect: false` puts this answer in the pool "wrong", the one that the hook is asked about.
  keepUnsent(holder, { ...currentOwner(), url: SAVE_ATTEMPTS, body: { attempts } });
  await act(async () => navigationRef.goBack());
  expect(result.current).toBeUndefined();

  keepUnsent(holder, null);
  await act(phone.close);
});
