/*
 * Puts failing content inside the app's error boundary and presses "Try again", once with a real
 * navigator and once with a component that renders a query's answer. The tests share the module's
 * `app` and `log`, which are set up before each test and released after it. Time is faked, so
 * nothing that waits for a timer moves on until `pass` is called.
 */
import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useState, type ReactNode } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { questionsApi } from '../api/questionsApi';
import { kv } from '../core/kv';
import { type NavState, readNavState, saveNavState } from '../core/navigation/savedState';
import { AppErrorBoundary } from './AppErrorBoundary';

const Stack = createNativeStackNavigator();

function Home() {
  const { navigate } = useNavigation<{ navigate: (route: string) => void }>();
  return <Text onPress={() => navigate('Broken')}>Open</Text>;
}

/** Fails only once its data has loaded, when the navigation state has been saved. */
function Broken() {
  // The loaded object has no title, so `data.title!.text` throws while rendering. An error thrown
  // in the timer itself would not reach a boundary.
  const [data, setData] = useState<{ title?: { text: string } } | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setData({}), 100);
    return () => clearTimeout(timer);
  }, []);
  return <Text>{data ? data.title!.text : 'Loading'}</Text>;
}

function Navigator() {
  // Read once per mount, as at a real start. After "Try again" the navigator mounts anew and reads
  // again, so a state left in storage would lead straight back to `Broken`.
  const [restored] = useState(() => readNavState(''));
  return (
    <NavigationContainer
      initialState={restored as never}
      onStateChange={(state) => saveNavState(state as NavState | undefined, '')}
    >
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen name="Broken" component={Broken} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}

let app: ReturnType<typeof openStore>;
let log: jest.SpyInstance;

/**
 * Advances the clock inside `act`, so that the state updates it causes are rendered before the
 * next line.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
async function tryAgain() {
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  // First the cached answers are dropped, then the fresh one renders.
  await pass(100);
  await pass(100);
}
const open = (content: ReactNode) =>
  render(
    <Provider store={app.store}>
      <AppErrorBoundary>{content}</AppErrorBoundary>
    </Provider>,
  );

beforeEach(() => {
  jest.useFakeTimers();
  // React logs errors even when a boundary catches them, which would fill the test's output.
  log = jest.spyOn(console, 'error').mockImplementation();
  app = openStore({});
});
afterEach(async () => {
  log.mockRestore();
  // Real timers return before `close` is awaited: under fake ones, anything that waits for a timer
  // would hang.
  jest.useRealTimers();
  await app.close();
});

test('a screen that fails is reported and does not come back with "Try again" or the next start', async () => {
  open(<Navigator />);
  fireEvent.press(screen.getByText('Open'));
  // Shows that the broken place really was saved. Without this, finding nothing later would prove
  // nothing.
  expect(readNavState('')?.routes.at(-1)?.name).toBe('Broken');

  // Well past the 100 ms after which `Broken` gets its data and fails.
  await pass(1_000);
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
  expect(kv.getJSON('errors.queue.v1')).toEqual([
    expect.objectContaining({
      name: 'TypeError',
      source: 'boundary',
      componentStack: expect.stringContaining('Broken'),
    }),
  ]);
  // The failure itself has cleared the state, before any button is pressed, so a restart at this
  // point is covered too.
  expect(readNavState('')).toBeUndefined();

  await tryAgain();
  expect(screen.getByText('Open')).toBeOnTheScreen();
  // Time for a second failure or a late save, neither of which may happen.
  await pass(1_000);
  expect(readNavState('')).toBeUndefined();
});

/**
 * An answer without `data` is still truthy, so it gets past "Loading" and throws at
 * `data.data!.total`.
 */
function Total() {
  const { data } = questionsApi.useGetTotalQuestionCountsQuery();
  return <Text>{data ? `${data.data!.total} questions` : 'Loading'}</Text>;
}

test('"Try again" refetches the answer that could not be rendered', async () => {
  const COUNTS = 'GET /quiz/question-counts';
  app.service.answers[COUNTS] = { body: { success: true } };
  open(<Total />);
  await pass(100);
  // The service still gives the bad answer, so this retry has to end on the recovery screen again.
  await tryAgain();
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();

  // The 7 can only come from a new request: a retry that kept the cached answer would fail as
  // before.
  app.service.answers[COUNTS] = { body: { data: { total: 7 } } };
  await tryAgain();
  expect(screen.getByText('7 questions')).toBeOnTheScreen();
});
