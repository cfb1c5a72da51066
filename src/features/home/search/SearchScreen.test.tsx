import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { putFingerOn } from '../../../../jest/putFingerOn';
import { openFromList } from '../../../core/navigation/returnToList';
import { setUser } from '../../../core/session/authSlice';
import { SearchScreen } from './SearchScreen';

jest.mock('../../../core/navigation/returnToList', () => ({ openFromList: jest.fn() }));

test('a finger opens the hit that it was put on, not one that has arrived under it', async () => {
  const phone = openStore({
    'GET /search': ({ url }) => {
      const label = new URL(url).searchParams.get('q')!;
      const topics = [{ type: 'mainTopic', sectionType: 'subject', mainTopic: label, label }];
      return { body: { success: true, data: { topics, notes: [] } } };
    },
  });
  phone.store.dispatch(setUser({ _id: 'a' }));
  render(<SearchScreen />, { wrapper: inScreen(phone).wrapper });
  const find = (text: string) => {
    fireEvent.changeText(screen.getByPlaceholderText(/^Type at least/), text);
    return screen.findByRole('button', { name: new RegExp(text) });
  };
  const lift = putFingerOn(await find('Polity'));
  const other = await find('Economy');
  act(lift);
  expect(openFromList).not.toHaveBeenCalled();
  act(putFingerOn(other));
  expect(openFromList).toHaveBeenCalledTimes(1);
  await act(phone.close);
});
