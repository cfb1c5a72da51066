import { CommonActions, NavigationContainer, useFocusEffect } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef } from '../core/navigation/navigationRef';
import { featherIcon } from '../ui/icons';
import { createTabNavigator } from './TabNavigator';

type Params = { Home: undefined; Quiz: { day: string } | undefined; Profile: undefined };

const Tabs = createTabNavigator<Params>();
const icon = featherIcon('home');

const drawn = jest.fn();
const seen: string[] = [];
function Page({ route: { name, params } }: { route: { name: string; params?: object } }) {
  drawn(name);
  useFocusEffect(() => {
    seen.push(`${name} comes`);
    return () => void seen.push(`${name} goes`);
  });
  return <Text>{`${name} ${JSON.stringify(params ?? {})}`}</Text>;
}

/** The state that the native side gets for each page: hidden or shown. */
const pages = () =>
  screen
    // Without a container, the native side would draw all pages.
    .UNSAFE_getByType('RNSScreenContainer' as never)
    .findAllByType('RNSScreen' as never)
    .map(({ props }) => props.activityState);

const tab = (name: string) => screen.getByRole('tab', { name });
const press = (name: string) => fireEvent.press(tab(name), { preventDefault() {} });

test('a tab is made when it is first opened, stays as it was, and only the open one shows', () => {
  const pressed = jest.fn();
  render(
    <NavigationContainer ref={navigationRef}>
      <Tabs.Navigator>
        <Tabs.Screen name="Home" component={Page} options={{ icon }} />
        <Tabs.Screen
          name="Quiz"
          component={Page}
          options={{ icon, title: 'Play' }}
          listeners={{ tabPress: pressed }}
        />
        <Tabs.Screen
          name="Profile"
          component={Page}
          options={{ icon }}
          listeners={{ tabPress: (event) => event.preventDefault() }}
        />
      </Tabs.Navigator>
    </NavigationContainer>,
  );
  expect(pages()).toEqual([2]);

  act(() => navigationRef.dispatch(CommonActions.navigate('Quiz', { day: 'today' })));
  expect(pages()).toEqual([0, 2]);
  press('Home');
  expect(pages()).toEqual([2, 0]);
  press('Play');
  press('Play');
  expect(screen.getByText('Quiz {"day":"today"}')).toBeVisible();
  expect(tab('Play')).toBeSelected();
  expect(tab('Home')).not.toBeSelected();
  expect(pressed).toHaveBeenCalledTimes(2);

  press('Profile');
  expect(tab('Play')).toBeSelected();
  expect(seen).toEqual([
    ...['Home comes', 'Quiz comes', 'Home goes', 'Quiz goes'],
    ...['Home comes', 'Home goes', 'Quiz comes'],
  ]);
  expect(drawn.mock.calls.flat()).toEqual(['Home', 'Quiz']);
});
