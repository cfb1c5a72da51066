import {
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import {
  act,
  fireEvent,
  render,
  screen,
  waitFor,
  waitForElementToBeRemoved,
} from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { fakeService } from '../../../../jest/fakeService';
import type { NotificationItem } from '../../../api/shapes/home';
import { createStore } from '../../../app/store';
import { currentDialog } from '../../../core/dialog';
import { storage } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { setCredentials } from '../../../core/session/authSlice';
import { NotificationsScreen } from './NotificationsScreen';

const LIST = 'GET /notifications';
const opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);

let service: ReturnType<typeof fakeService>;
let inbox: NotificationItem[];
let isFocused: boolean;

const item = (index: number): NotificationItem => ({
  _id: `n${index}`,
  title: `Reply ${index}`,
  message: 'तुमच्या प्रश्नाला उत्तर मिळाले आहे.',
  isRead: false,
  createdAt: new Date(Date.now() - index * 60_000).toISOString(),
  link: '/revision?tab=power-check',
});

function answerList({ url }: Request) {
  const limit = Number(new URL(url).searchParams.get('limit'));
  return {
    body: {
      success: true,
      data: inbox.slice(0, limit),
      unreadCount: inbox.filter(({ isRead }) => !isRead).length,
      pagination: { total: inbox.length },
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  storage.clearAll();
  opened.mockClear();
  inbox = [];
  isFocused = true;
  service = fakeService({ [LIST]: answerList, 'GET /health': {} });
});

function openScreen() {
  const store = createStore();
  store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  const navigation = { isFocused: () => isFocused } as NavigationProp<ParamListBase>;
  render(
    <Provider store={store}>
      <NavigationContext.Provider value={navigation}>
        <NotificationsScreen />
      </NavigationContext.Provider>
    </Provider>,
  );
}

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test('a failure says so and can be retried; only then an empty inbox is called empty', async () => {
  service.answers[LIST] = { status: 500 };
  openScreen();
  expect(screen.getByText('Loading notifications...')).toBeTruthy();
  expect(await screen.findByText('Server error occurred. Please try again later.')).toBeTruthy();
  expect(screen.queryByText('No notifications yet')).toBeNull();

  service.answers[LIST] = answerList;
  press('Try again');
  expect(await screen.findByText('No notifications yet')).toBeTruthy();
});

test('earlier rows stay while more are loaded, also when that fails', async () => {
  inbox = Array.from({ length: 25 }, (_, index) => item(index));
  openScreen();
  await screen.findByText('Reply 0');
  service.answers[LIST] = { status: 500 };
  press('Load more');
  expect(screen.getByText('Reply 0')).toBeTruthy();
  await screen.findByText('Server error occurred. Please try again later.');
  expect(screen.getByText('Reply 0')).toBeTruthy();

  service.answers[LIST] = answerList;
  press('Try again');
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByText('Reply 0')).toBeTruthy();
  expect(screen.queryByRole('button', { name: /Try again|Load more/ })).toBeNull();
});

test('an unread item is marked and then opens its screen, also when marking fails', async () => {
  inbox = [item(0), item(1)];
  const marked: string[] = [];
  service.answers['PUT /notifications/n1/read'] = () => {
    marked.push('n1');
    return { status: 500 };
  };
  openScreen();
  await screen.findByText('Reply 1');
  press(/^Unread\s+Reply 1\s.*\s1m ago$/);
  await waitFor(() => expect(opened).toHaveBeenCalledWith('PowerCheck', undefined));
  expect(marked).toEqual(['n1']);
});

test('"Mark all read" clears the count, and a refusal is told', async () => {
  inbox = [item(0), item(1)];
  service.answers['PUT /notifications/mark-all-read'] = { status: 500 };
  openScreen();
  expect(await screen.findByLabelText('2 unread')).toBeTruthy();
  press('Mark all read');
  await waitFor(() => expect(currentDialog()?.message).toMatch(/^Server error/));
  expect(screen.getByLabelText('2 unread')).toBeTruthy();

  service.answers['PUT /notifications/mark-all-read'] = () => {
    inbox = inbox.map((unread) => ({ ...unread, isRead: true }));
    return { body: { success: true } };
  };
  fireEvent.press(await screen.findByRole('button', { name: 'Mark all read', disabled: false }));
  await waitForElementToBeRemoved(() => screen.queryByLabelText('2 unread'));
  expect(screen.queryByRole('button', { name: 'Mark all read' })).toBeNull();
});

test.each([
  ['another item', () => press(/Reply 1/)],
  ['another screen', () => (isFocused = false)],
])('a slow mark opens nothing once the user has gone on to %s', async (_, goOn) => {
  inbox = [item(0), { ...item(1), isRead: true, link: undefined }];
  let finish = () => {};
  service.answers['PUT /notifications/n0/read'] = () =>
    new Promise((resolve) => (finish = () => resolve({ body: { success: true } })));
  openScreen();
  await screen.findByText('Reply 0');
  press(/Reply 0/);
  await waitFor(() => expect(service.count('PUT /notifications/n0/read')).toBe(1));
  press(/Reply 0/);
  goOn();
  await act(async () => finish());
  await waitFor(() => expect(service.count(LIST)).toBe(2));
  expect(service.count('PUT /notifications/n0/read')).toBe(1);
  expect(opened).not.toHaveBeenCalled();
});
