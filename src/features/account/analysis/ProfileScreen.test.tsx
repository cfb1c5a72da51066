/*
 * Renders the whole profile page on a store with prepared answers, and follows one average through
 * it: rounded in the figures, exact in the forecast.
 */
import { act, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { setCredentials } from '../../../core/session/authSlice';
import { ProfileScreen } from './ProfileScreen';

// Tests have no layout, so the whole page counts as near the viewport.
jest.mock('../../../ui/topWithin', () => ({
  topWithin: () => 0,
  onMoved(_view: unknown, listener: () => void) {
    listener();
    return () => {};
  },
}));

test('an average is rounded where it is shown, and what to expect comes from the exact one', async () => {
  // A half makes the rounding visible: the figures have to read 56%, while the forecast has to
  // start from 55.5.
  const stats = { totalQuestionsAttempted: 20, averageScore: 55.5 };
  const phone = openStore({
    'GET /profile/stats/asha': { body: { success: true, stats } },
    'GET /quiz/memory-stats': { body: { success: true, stats: {} } },
  });
  // The page asks for the stats by user id, so this id has to match the end of the path answered
  // above.
  phone.store.dispatch(setCredentials({ user: { _id: 'asha' }, token: 'token' }));
  render(<ProfileScreen />, { wrapper: inScreen(phone).wrapper });
  expect(await screen.findByText(/^Most likely around 33% /)).toBeTruthy();
  expect(screen.getAllByText('56%')).toHaveLength(2);
  expect(screen.getByText(/ 100 here once you have answered 40% of the pool\.$/)).toBeTruthy();
  await act(phone.close);
});
