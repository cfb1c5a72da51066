import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { currentDialog } from '../../../core/dialog';
import { logout, setCredentials } from '../../../core/session/authSlice';
import { ContactScreen } from './ContactScreen';

let phone: ReturnType<typeof openStore>;

beforeEach(() => {
  phone = openStore({});
});
afterEach(() => phone.close());

const openScreen = () => render(<ContactScreen />, { wrapper: inScreen(phone).wrapper });

test('each channel opens its address; what nothing can open changes nothing', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No app'));
  openScreen();
  for (const channel of [/Email Support/, /WhatsApp Support/, /Helpline/]) {
    await act(async () => fireEvent.press(screen.getByRole('link', { name: channel })));
  }
  expect(open.mock.calls.flat()).toEqual([
    'mailto:support@corvanta.example',
    'https://www.corvanta.example/support-chat',
    'tel:+910000000000',
  ]);
  expect(currentDialog()).toBeNull();
});

test('whoever signs out keeps what the fields hold, and may change it', () => {
  const user = { _id: 'a', name: 'Asha', email: 'asha@example.com' };
  phone.store.dispatch(setCredentials({ user, token: 'token' }));
  openScreen();
  fireEvent.changeText(screen.getByLabelText('Message'), 'Hello');
  expect(screen.getByLabelText('Name')).toHaveProp('editable', false);
  act(() => void phone.store.dispatch(logout()));
  expect(screen.getByLabelText('Name')).toHaveProp('editable', true);
  for (const text of ['Asha', 'asha@example.com', 'Hello']) {
    expect(screen.getByDisplayValue(text)).toBeTruthy();
  }
});

test('a message without an answer isn’t called a failure, and stays', async () => {
  const user = { _id: 'a', name: 'Asha', email: 'asha@example.com' };
  phone.store.dispatch(setCredentials({ user, token: 'token' }));
  phone.service.answers['POST /feedback'] = 'unreachable';
  openScreen();
  fireEvent.changeText(screen.getByLabelText('Message'), 'Hello');
  fireEvent.press(screen.getByRole('button', { name: 'Send Message' }));
  expect(await screen.findByText(/^No answer came\. Your message may have arrived/)).toBeTruthy();
  expect(screen.getByDisplayValue('Hello')).toBeTruthy();
  // The next start of the app, if the phone ended this one.
  openScreen();
  expect(screen.getByDisplayValue('Hello')).toBeTruthy();
});
