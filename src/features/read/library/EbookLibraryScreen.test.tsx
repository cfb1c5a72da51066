import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { scroll } from '../../../../jest/scroll';
import { tap } from '../../../../jest/tap';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { logout, setCredentials } from '../../../core/session/authSlice';
import { EbookLibraryScreen } from './EbookLibraryScreen';

const LIST = 'GET /ebooks';
const book = (title: string, kind = 'ebook') => ({ _id: title, kind, title, pages: 2 });
const answer = (...items: object[]) => ({ body: { success: true, data: { items } } });

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  phone = openStore({ [LIST]: { status: 500 }, 'GET /pins': { status: 500 } });
});
afterEach(() => phone.close());

function openLibrary() {
  const { wrapper, leave } = inScreen(phone);
  render(<EbookLibraryScreen />, { wrapper });
  return leave;
}

test('a failure doesn’t look like an empty library, and an old list is refetched', async () => {
  const leave = openLibrary();
  await screen.findByText('Server error occurred. Please try again later.');
  expect(screen.queryByText('No books yet')).toBeNull();
  phone.service.answers[LIST] = answer();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await screen.findByText('No books yet');

  act(leave);
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 301_000);
  phone.service.answers[LIST] = answer(book('Polity'), book('Atlas', 'map'));
  act(() => navigationRef.goBack());
  await screen.findByText('1 subject, printed whole');
  expect(screen.queryByText('Atlas')).toBeNull();
  now.mockRestore();
});

test('only signed-in users have pins, and can’t change them before they are loaded', async () => {
  phone.service.answers[LIST] = answer(book('Polity'));
  openLibrary();
  await screen.findByRole('button', { name: 'Read Polity' });
  expect(screen.queryByRole('button', { name: /Pin/ })).toBeNull();
  expect(phone.service.count('GET /pins')).toBe(0);

  act(() => void phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' })));
  const pin = await screen.findByRole('button', { name: 'Pin Polity to top' });
  await waitFor(() => expect(phone.service.count('GET /pins')).toBe(1));
  expect(pin).toBeDisabled();
  act(() => void phone.store.dispatch(logout()));
  await waitFor(() => expect(screen.queryByRole('button', { name: /Pin/ })).toBeNull());
});

test('a double tap pins one book, which moves only with the next scroll', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  phone.service.answers[LIST] = answer(book('Polity'), book('Economy'));
  phone.service.answers['GET /pins'] = { body: { data: [] } };
  phone.service.answers['POST /pins/toggle'] = { body: { success: true, pinned: true } };
  phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  openLibrary();
  const titles = () =>
    screen.getAllByRole('button', { name: /^Read/ }).map((row) => row.props.accessibilityLabel);
  const pins = () => screen.getAllByRole('button', { name: /pin/i });
  await waitFor(() => expect(pins()[1]).toBeEnabled());
  tap(pins()[1]!);
  await screen.findByRole('button', { name: 'Unpin Economy' });
  expect(titles()).toEqual(['Read Polity', 'Read Economy']);
  tap(pins()[1]!, 200);
  expect(titles()).toEqual(['Read Polity', 'Read Economy']);
  scroll();
  expect(titles()).toEqual(['Read Economy', 'Read Polity']);
  expect(phone.service.count('POST /pins/toggle')).toBe(1);
});
