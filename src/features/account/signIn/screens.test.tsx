import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import { currentDialog, dialog } from '../../../core/dialog';
import { GUEST_EXAM_KEY } from '../../../core/examScope';
import { kv } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { setCredentials, setUser } from '../../../core/session/authSlice';
import { setSessionExpired } from '../../../core/session/sessionExpired';
import { googleSignIn } from '../../../platform/googleSignIn';
import { LoginScreen } from './LoginScreen';
import { RegisterScreen } from './RegisterScreen';
import { ResetPasswordScreen } from './ResetPasswordScreen';

jest.mock('../../../core/config', () => ({
  ...jest.requireActual('../../../core/config'),
  GOOGLE_WEB_CLIENT_ID: 'client',
}));
jest.mock('../../../platform/googleSignIn', () => ({
  googleSignIn: { isAvailable: () => true, signIn: jest.fn() },
}));
const google = jest.mocked(googleSignIn);

const Stack = createNativeStackNavigator();
const user = { _id: 'a', name: 'Asha' };
let opened: ReturnType<typeof openStore>;

function open(...names: string[]) {
  const routes = ['Tabs', ...names].map((name) => ({ name, params: { resetToken: 'mailed' } }));
  render(
    <Provider store={opened.store}>
      <NavigationContainer ref={navigationRef} initialState={{ routes }}>
        <Stack.Navigator>
          <Stack.Screen name="Tabs">{() => <Text>Home</Text>}</Stack.Screen>
          <Stack.Screen name="Login" component={LoginScreen} />
          <Stack.Screen name="Register" component={RegisterScreen} />
          <Stack.Screen name="ResetPassword" component={ResetPasswordScreen} />
          <Stack.Screen name="Guide">{() => <Text>Guide</Text>}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
}

/** Presses a button and waits for everything that follows from the service's answer. */
const press = (name: string) =>
  act(async () => {
    fireEvent.press(screen.getByRole('button', { name }));
    await new Promise((resolve) => setTimeout(resolve, 50));
  });
const fill = (fields: Record<string, string>) => {
  for (const [label, text] of Object.entries(fields)) {
    fireEvent.changeText(screen.getByLabelText(label), text);
  }
};
const openRoutes = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const auth = () => opened.store.getState().auth;

beforeEach(() => {
  opened = openStore({});
  dialog.close();
});
afterEach(() => {
  jest.useRealTimers();
  return opened.close();
});

describe('a login', () => {
  const login = async (body: object) => {
    opened.service.answers['POST /auth/login'] = { body };
    open('Login');
    fill({ Email: 'asha@example.com', Password: ' abcde' });
    await press('Sign In');
  };

  test.each([
    ['at the top', { user, accessToken: 'token' }, 'token'],
    [
      'under `data`',
      { user: null, accessToken: '', data: { user, accessToken: 'token' } },
      'token',
    ],
    ['without a token', { user }, null],
  ])('takes over a user %s and closes', async (_, body, token) => {
    await login({ success: true, ...body });
    expect(auth()).toMatchObject({ user, token });
    expect(openRoutes()).toEqual(['Tabs']);
    const sent = opened.service.sent.find(({ line }) => line === 'POST /auth/login');
    expect(JSON.parse(sent!.body)).toEqual({ email: 'asha@example.com', password: ' abcde' });
  });

  test('that names nobody has failed', async () => {
    await login({ success: true, accessToken: 'token' });
    expect(screen.getByText('Server response missing user data')).toBeTruthy();
    expect(currentDialog()).toMatchObject({ title: 'Login failed', variant: 'danger' });
    expect(auth()).toMatchObject({ user: null, token: null });
    expect(openRoutes()).toEqual(['Tabs', 'Login']);
  });
});

test('the screen that closes is the one that waited for the sign-in, not the one above it', async () => {
  open('Login', 'Register', 'Guide');
  await act(async () => opened.store.dispatch(setUser(user)));
  expect(openRoutes()).toEqual(['Tabs', 'Guide']);
});

test('a registration that signs nobody in leads to the login', async () => {
  opened.service.answers['POST /auth/register'] = { body: { success: true } };
  open('Register');
  const password = 'study-daily';
  fill({ Name: ' Asha ', Email: 'asha@example.com', Password: password });
  fill({ 'Confirm password': password });
  await press('Create Account');
  expect(currentDialog()).toMatchObject({ title: 'Account created', message: 'Please sign in.' });
  expect(openRoutes().at(-1)).toBe('Login');
});

test('a registration that succeeds after the form was left covers nothing', async () => {
  let answer = () => {};
  opened.service.answers['POST /auth/register'] = () =>
    new Promise((resolve) => (answer = () => resolve({ body: { success: true } })));
  open('Register');
  const password = 'study-daily';
  fill({ Name: 'Asha', Email: 'asha@example.com', Password: password });
  fill({ 'Confirm password': password });
  await press('Create Account');
  act(() => navigationRef.goBack());
  act(() => navigationRef.navigate('Guide' as never));
  await act(async () => {
    answer();
    await new Promise((resolve) => setTimeout(resolve, 50));
  });
  expect(openRoutes()).toEqual(['Tabs', 'Guide']);
  expect(currentDialog()).toBeNull();
});

const noExam = { country: '', exam: '', language: '', dataName: '' };

test.each([
  ['takes', undefined, { status: 204 }, 'chosen'],
  ['takes', noExam, { status: 204 }, 'chosen'],
  ['refuses', undefined, { status: 400 }, undefined],
])('a new user keeps the exam of the guest if the service %s it', async (...row) => {
  const [, selectedExam, answer, dataName] = row;
  const exam = { country: 'India', exam: 'State', language: 'English', dataName: 'chosen' };
  kv.setJSON(GUEST_EXAM_KEY, exam);
  const { answers, sent } = opened.service;
  answers['POST /auth/register'] = {
    body: { user: { ...user, selectedExam }, accessToken: 'token' },
  };
  answers['PUT /auth/update-context'] = answer;
  open('Register');
  const password = 'study-daily';
  fill({ Name: 'Asha', Email: 'asha@example.com', Password: password });
  fill({ 'Confirm password': password });
  await press('Create Account');
  expect(auth()).toMatchObject({ user, token: 'token' });
  expect(auth().user?.selectedExam?.dataName).toBe(dataName);
  const choice = sent.find(({ line }) => line === 'PUT /auth/update-context')!;
  expect(JSON.parse(choice.body)).toEqual(exam);
  expect(choice.headers.get('authorization')).toBe('Bearer token');
});

test.each([
  ['keeps the exam chosen as a guest', undefined, 'chosen'],
  ['who had an exam already keeps that one', { ...noExam, dataName: 'own' }, 'own'],
])('who signs up with Google %s', async (_, selectedExam, dataName) => {
  const exam = { country: 'India', exam: 'State', language: 'English', dataName: 'chosen' };
  kv.setJSON(GUEST_EXAM_KEY, exam);
  const { answers, sent } = opened.service;
  google.signIn.mockResolvedValueOnce({ kind: 'signedIn', idToken: 'abc' });
  // The answer to the sign-in itself may leave out the exam.
  answers['POST /auth/google'] = { body: { user, accessToken: 'token' } };
  answers['GET /auth/me'] = { body: { user: { ...user, selectedExam } } };
  answers['PUT /auth/update-context'] = { status: 204 };
  open('Register');
  await press('Sign up with Google');
  expect(auth()).toMatchObject({ user: { ...user, selectedExam: { dataName } }, token: 'token' });
  const choices = sent.filter(({ line }) => line === 'PUT /auth/update-context');
  expect(choices.map(({ body }) => JSON.parse(body))).toEqual(selectedExam ? [] : [exam]);
  const asked = sent.find(({ line }) => line === 'GET /auth/me')!;
  expect(asked.headers.get('authorization')).toBe('Bearer token');
});

test('a sign-up in place of a user whose session has expired sends nothing as that user', async () => {
  kv.setJSON(GUEST_EXAM_KEY, { dataName: 'chosen' });
  opened.store.dispatch(setCredentials({ user: { _id: 'b' }, token: 'expired' }));
  setSessionExpired(true);
  google.signIn.mockResolvedValueOnce({ kind: 'signedIn', idToken: 'abc' });
  opened.service.answers['POST /auth/google'] = { body: { user, accessToken: 'token' } };
  open('Register');
  await press('Sign up with Google');
  expect(auth()).toMatchObject({ user, token: 'token' });
  expect(opened.service.sent.map(({ line }) => line)).toEqual(['POST /auth/google']);
});

test('an account whose registration got no answer is taken over by the next try', async () => {
  const { answers, sent } = opened.service;
  answers['POST /auth/login'] = { body: { user, accessToken: 'token' } };
  open('Register');
  const password = 'study-daily';
  fill({ Name: 'Asha', Email: 'asha@example.com', Password: password });
  fill({ 'Confirm password': password });
  const exists = { status: 400, body: { success: false, message: 'It exists.' } };

  answers['POST /auth/register'] = exists;
  await press('Create Account');
  expect(currentDialog()).toMatchObject({ message: 'It exists.' });
  expect(sent.filter(({ line }) => line === 'POST /auth/login')).toEqual([]);

  answers['POST /auth/register'] = { status: 503, body: {} };
  await press('Create Account');
  answers['POST /auth/register'] = exists;
  await press('Create Account');
  expect(auth()).toMatchObject({ user, token: 'token' });
  expect(openRoutes()).toEqual(['Tabs']);
});

test('a field shows its error only once it was left', () => {
  open('Login');
  const email = screen.getByLabelText('Email');
  fill({ Email: 'asha@example' });
  expect(screen.queryByText('Enter a valid email')).toBeNull();
  fireEvent(email, 'blur');
  expect(screen.getByText('Enter a valid email')).toBeTruthy();
  expect(screen.queryByText('Password is required')).toBeNull();
  fill({ Email: 'asha@example.com' });
  expect(screen.queryByText('Enter a valid email')).toBeNull();
});

test('two fields filled at once keep both texts', () => {
  open('Login');
  act(() => fill({ Email: 'asha@example.com', Password: 'study-daily' }));
  expect(screen.getByLabelText('Email').props.value).toBe('asha@example.com');
  expect(screen.getByLabelText('Password').props.value).toBe('study-daily');
});

describe('the Google button', () => {
  test('exchanges its token for a user', async () => {
    google.signIn.mockResolvedValueOnce({ kind: 'signedIn', idToken: 'abc' });
    opened.service.answers['POST /auth/google'] = async (request) => ({
      body: { user, accessToken: ((await request.json()) as { credential: string }).credential },
    });
    open('Login');
    await press('Continue with Google');
    expect(auth()).toMatchObject({ user, token: 'abc' });
    expect(openRoutes()).toEqual(['Tabs']);
  });

  test('tells a failure twice and a change of mind never', async () => {
    google.signIn.mockResolvedValueOnce({ kind: 'failed', code: '', message: 'timeout' });
    open('Register');
    await press('Sign up with Google');
    const reason = 'Could not reach Google. Check your internet connection and try again.';
    expect(screen.getByText(reason)).toBeTruthy();
    expect(currentDialog()).toMatchObject({ title: 'Google sign-in failed', message: reason });

    dialog.close();
    google.signIn.mockResolvedValueOnce({ kind: 'cancelled' });
    await press('Sign up with Google');
    expect(screen.queryByText(reason)).toBeNull();
    expect(currentDialog()).toBeNull();
    expect(
      screen.getByRole('button', { name: 'Sign up with Google', disabled: false }),
    ).toBeTruthy();
  });
});

test('a new password leads to the login by itself, in place of the form', async () => {
  jest.useFakeTimers();
  opened.service.answers['PUT /auth/passwordreset/mailed'] = { body: { success: true } };
  open('ResetPassword');
  fill({ 'New Password': 'study-daily', 'Confirm Password': 'study-daily' });
  fireEvent.press(screen.getByRole('button', { name: 'Update Password' }));
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(screen.getByText('Password Reset!')).toBeTruthy();
  expect(opened.service.sent.at(-1)!.body).toBe('{"password":"study-daily"}');
  // What the user opens meanwhile stays open.
  act(() => navigationRef.navigate('Guide' as never));
  await act(() => jest.advanceTimersByTimeAsync(5_000));
  expect(openRoutes()).toEqual(['Tabs', 'ResetPassword', 'Guide']);
  act(() => navigationRef.goBack());
  await act(() => jest.advanceTimersByTimeAsync(2_500));
  expect(openRoutes()).toEqual(['Tabs', 'Login']);
});
