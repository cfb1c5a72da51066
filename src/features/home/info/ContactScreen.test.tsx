/*
 * Runs the contact screen against a store and a service that each test opens afresh and closes
 * again. Tests set the service's answer for "POST /feedback" before they press the button, then
 * look at the notes, the dialog and the message field. Several open the screen a second time with
 * the same store, to see what the draft kept.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { currentDialog, dialog } from '../../../core/dialog';
import { logout, setCredentials } from '../../../core/session/authSlice';
import { ContactScreen } from './ContactScreen';

let phone: ReturnType<typeof openStore>;

beforeEach(() => {
  // A new store for each test, so that no draft or user is carried over into the next.
  phone = openStore({});
});
afterEach(() => phone.close());

/**
 * Reads the phone when called, so a second call within a test meets the same stored data. From
 * then on, "screen" refers to the newest rendering.
 */
const openScreen = () => render(<ContactScreen />, { wrapper: inScreen(phone).wrapper });

test('each channel opens its address; what nothing can open changes nothing', async () => {
  // Every attempt to open a link is rejected, as on a device without a fitting app.
  const open = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No app'));
  openScreen();
  for (const channel of [/Email Support/, /WhatsApp Support/, /Helpline/]) {
    await act(async () => fireEvent.press(screen.getByRole('link', { name: channel })));
  }
  // Each call has one argument, so flattening the calls gives the addresses in the order of the
  // presses.
  expect(open.mock.calls.flat()).toEqual([
    'mailto:support@corvanta.example',
    'https://www.corvanta.example/support-chat',
    'tel:+910000000000',
  ]);
  // The rejection must not surface as a dialog either.
  expect(currentDialog()).toBeNull();
});

test('after a sign-out, the fields keep their contents and can be edited', () => {
  const user = { _id: 'a', name: 'Asha', email: 'asha@example.com' };
  phone.store.dispatch(setCredentials({ user, token: 'token' }));
  openScreen();
  fireEvent.changeText(screen.getByLabelText('Message'), 'Hello');
  expect(screen.getByLabelText('Name')).toHaveProp('editable', false);
  // Signing out only unlocks the fields; the contents are checked next.
  act(() => void phone.store.dispatch(logout()));
  expect(screen.getByLabelText('Name')).toHaveProp('editable', true);
  for (const text of ['Asha', 'asha@example.com', 'Hello']) {
    expect(screen.getByDisplayValue(text)).toBeTruthy();
  }
});

test('a message without an answer isn’t called a failure, and stays', async () => {
  const user = { _id: 'a', name: 'Asha', email: 'asha@example.com' };
  phone.store.dispatch(setCredentials({ user, token: 'token' }));
  // Stands for a request of which nobody knows whether it arrived, unlike a refusal with a status.
  phone.service.answers['POST /feedback'] = 'unreachable';
  openScreen();
  fireEvent.changeText(screen.getByLabelText('Message'), 'Hello');
  fireEvent.press(screen.getByRole('button', { name: 'Send Message' }));
  expect(await screen.findByText(/^No answer came\. Your message may have arrived/)).toBeTruthy();
  expect(screen.getByDisplayValue('Hello')).toBeTruthy();
  // The draft also survives a restart of the app.
  openScreen();
  // Looks at the second rendering, whose text can only have come from the kept draft.
  expect(screen.getByDisplayValue('Hello')).toBeTruthy();
});

test('after a message was sent, one without a text says only what is missing', async () => {
  // This account has no name or email. That is no gap for a signed-in user, so only the message
  // can be missing.
  phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  phone.service.answers['POST /feedback'] = {};
  openScreen();
  fireEvent.changeText(screen.getByLabelText('Message'), 'Hello');
  const send = screen.getByRole('button', { name: 'Send Message' });
  fireEvent.press(send);
  expect(await screen.findByText(/^Message sent/)).toBeTruthy();
  // A line break alone is trimmed to nothing and counts as no message.
  fireEvent.changeText(screen.getByLabelText('Message'), '\n');
  fireEvent.press(send);
  expect(await screen.findByText('Please enter a message')).toBeTruthy();
  // The earlier success must go, or both notes would show at once.
  expect(screen.queryByText(/^Message sent/)).toBeNull();
  // One letter is enough to remove the note, with no further press.
  fireEvent.changeText(screen.getByLabelText('Message'), 'H');
  expect(screen.queryByText('Please enter a message')).toBeNull();
});

test.each<[string, { status: number } | 'unreachable', title: string, message: RegExp]>([
  ['was refused', { status: 500 }, 'Message not sent', /^Server error/],
  ['got no answer', 'unreachable', 'No answer', /^No answer came\. Your message may have arrived/],
])('a message that was written on, and %s, is there once', async (_, outcome, title, message) => {
  phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  let answer = () => {};
  // Holds the request open until the test calls answer. That variable does nothing before the
  // request has come in, hence the wait for a count of 1 further down.
  phone.service.answers['POST /feedback'] = () =>
    new Promise((resolve) => (answer = () => resolve(outcome)));
  openScreen();
  const write = (text: string) => fireEvent.changeText(screen.getByLabelText('Message'), text);
  write('My test is gone');
  fireEvent.press(screen.getByRole('button', { name: 'Send Message' }));
  // Written after the press, so the request has the short text and the draft the longer one.
  write('My test is gone. It was Monday’s');
  await waitFor(() => expect(phone.service.count('POST /feedback')).toBe(1));
  // With the form gone, its note can't tell the outcome, so a dialog has to.
  screen.unmount();
  await act(async () => answer());
  const told = { title, message: expect.stringMatching(message) as string };
  await waitFor(() => expect(currentDialog()).toMatchObject(told));
  dialog.close();
  openScreen();
  // The exact value shows that the longer text was kept and the sent one wasn't added to it a
  // second time.
  expect(screen.getByLabelText('Message')).toHaveProp('value', 'My test is gone. It was Monday’s');
});

describe('of a message, nothing comes back that was sent, and nothing of somebody else', () => {
  const signInAs = (id: string) =>
    act(() => void phone.store.dispatch(setCredentials({ user: { _id: id }, token: 't' })));
  const signOut = () => act(() => void phone.store.dispatch(logout()));
  const write = (label: string, text: string) =>
    act(() => void fireEvent.changeText(screen.getByLabelText(label), text));
  let answer = () => {};
  async function send() {
    // As above, the answer waits, so that a step such as a sign-in can happen between sending and
    // arrival.
    phone.service.answers['POST /feedback'] = () =>
      new Promise((resolve) => (answer = () => resolve({})));
    fireEvent.press(screen.getByRole('button', { name: 'Send Message' }));
    await waitFor(() => expect(phone.service.count('POST /feedback')).toBe(1));
  }
  const arrive = async () => {
    answer();
    await screen.findByText(/^Message sent/);
  };

  // Each row is a name followed by its steps in order. The guest who sends fills all three fields,
  // as a guest can't send without name and email. In the last row nothing is sent: the text goes
  // because user b isn't user a.
  test.each<[string, ...steps: (() => unknown)[]]>([
    [
      'that a guest finished after signing in',
      () => write('Message', 'Hello'),
      () => signInAs('a'),
      () => write('Message', 'Hello, all'),
      send,
      arrive,
    ],
    [
      'that arrived after its guest had signed in',
      () => ['Name', 'Email', 'Message'].forEach((label) => write(label, 'Hello')),
      send,
      () => signInAs('a'),
      arrive,
    ],
    [
      'whose writer has signed out',
      () => signInAs('a'),
      () => write('Message', 'Hello'),
      signOut,
      () => write('Message', 'Hello, all'),
      () => signInAs('b'),
    ],
  ])('%s', async (_, ...steps) => {
    openScreen();
    // One after the other, since each step builds on the state the last one left.
    for (const step of steps) await step();
    expect(screen.getByLabelText('Message')).toHaveProp('value', '');
    screen.unmount();
    // Opened again to make sure that the stored draft is empty too, not just the field.
    openScreen();
    expect(screen.getByLabelText('Message')).toHaveProp('value', '');
  });
});
