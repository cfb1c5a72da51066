import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef } from './navigationRef';
import { openFromList, useReturnToList } from './returnToList';

const Stack = createNativeStackNavigator();
const Empty = () => null;
function Tabs() {
  const goBack = useReturnToList();
  return goBack && <Text onPress={goBack}>Back</Text>;
}
const routes = ['Tabs', 'Arena', 'RunPlay', 'StudyReport'].map((name) => ({ name }));

test('going back reopens the list, and starts no run below it', () => {
  render(
    <NavigationContainer ref={navigationRef} initialState={{ routes }}>
      <Stack.Navigator>
        <Stack.Screen name="Tabs" component={Tabs} />
        {routes.slice(1).map(({ name }) => (
          <Stack.Screen key={name} name={name} component={Empty} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => openFromList('Tabs', { screen: 'Quiz' }));
  expect(navigationRef.getCurrentRoute()?.name).toBe('Tabs');
  fireEvent.press(screen.getByText('Back'));
  const names = navigationRef.getRootState()?.routes.map(({ name }) => name);
  expect(names).toEqual(['Tabs', 'Arena', 'StudyReport']);
});
