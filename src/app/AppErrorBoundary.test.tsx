import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { kv } from '../core/kv';
import { type NavState, readNavState, saveNavState } from '../core/navigation/savedState';
import { AppErrorBoundary } from './AppErrorBoundary';

jest.mock('../core/offline/connectivity', () => ({
  isOnline: () => false,
  subscribeOnline: jest.fn(),
}));

const Stack = createNativeStackNavigator();

function Home() {
  const { navigate } = useNavigation<{ navigate: (route: string) => void }>();
  return <Text onPress={() => navigate('Broken')}>Open</Text>;
}

/** Fails only when its data is there, after the place has been saved. */
function Broken() {
  const [data, setData] = useState<{ title?: { text: string } } | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setData({}), 100);
    return () => clearTimeout(timer);
  }, []);
  return <Text>{data ? data.title!.text : 'Loading'}</Text>;
}

function Navigator() {
  const [place] = useState(() => readNavState(''));
  return (
    <NavigationContainer
      initialState={place as never}
      onStateChange={(state) => saveNavState(state as NavState | undefined, '')}
    >
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen name="Broken" component={Broken} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}

test('a screen that fails is reported and does not come back with "Try again" or the next start', () => {
  jest.useFakeTimers();
  const log = jest.spyOn(console, 'error').mockImplementation();
  render(
    <AppErrorBoundary>
      <Navigator />
    </AppErrorBoundary>,
  );
  fireEvent.press(screen.getByText('Open'));
  expect(readNavState('')?.routes.at(-1)?.name).toBe('Broken');

  act(() => jest.advanceTimersByTime(1_000));
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
  expect(kv.getJSON('errors.queue.v1')).toEqual([
    expect.objectContaining({
      name: 'TypeError',
      source: 'boundary',
      componentStack: expect.stringContaining('Broken'),
    }),
  ]);
  expect(readNavState('')).toBeUndefined();

  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('Open')).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(1_000));
  expect(readNavState('')).toBeUndefined();
  log.mockRestore();
});
