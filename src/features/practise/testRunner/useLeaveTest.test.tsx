/*
 * Mounts the hook in a real native stack of three screens and checks by which ways, and after
 * which question, the test screen is left. `open` builds the stack with the test on top, a helper
 * then leaves it inside `act`, and the assertions read the current route and dialog. Both are held
 * outside React's tree, by `navigationRef` and the dialog module.
 */
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { currentDialog, dialog } from '../../../core/dialog';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { useLeaveTest } from './useLeaveTest';

const Stack = createNativeStackNavigator();
const Below = () => null;

/**
 * The defaults describe a test that has answers and is kept, so a case names just what differs.
 * The dialog is closed first, as one from an earlier test would still be current.
 */
function open(test: Partial<Parameters<typeof useLeaveTest>[0]>) {
  dialog.close();
  function Test() {
    // The arrow's exit is itself a navigation, so for a lost test it is the guard that asks, not
    // the handler.
    const onExit = () => navigationRef.goBack();
    const asked = { hasAnswers: true, isGone: false, isKept: true, onExit, ...test };
    return <Text onPress={useLeaveTest(asked)}>←</Text>;
  }
  // The last route is the one in front: going back leads to Builder, while `popTo('Home')` passes
  // over it.
  const routes = ['Home', 'Builder', 'Test'].map((name) => ({ name }));
  render(
    <NavigationContainer ref={navigationRef} initialState={{ routes }}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Below} />
        <Stack.Screen name="Builder" component={Below} />
        <Stack.Screen name="Test" component={Test} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

const route = () => navigationRef.getCurrentRoute()?.name;
const back = () => navigationRef.goBack();
const toHome = () => navigationRef.dispatch(StackActions.popTo('Home'));

test.each([
  ['the arrow', () => fireEvent.press(screen.getByText('←')), 'Builder'],
  ['the back button', back, 'Builder'],
  ['a way that leads further', toHome, 'Home'],
])('before answers are lost, %s asks, and then leads where it should', (_, leave, target) => {
  open({ isGone: true });
  act(leave);
  expect(route()).toBe('Test');
  expect(currentDialog()?.message).toContain('Your answers will be lost');
  dialog.close();
  // Leaving a second time shows that a dismissed dialog keeps the guard in place.
  act(leave);
  expect(route()).toBe('Test');
  // Confirming has to carry out the way that was stopped, so `popTo` ends at Home and not one
  // screen back.
  act(() => void currentDialog()?.onConfirm?.());
  expect(route()).toBe(target);
});

test('on a full phone the answers of any test would be lost', () => {
  open({ isKept: false });
  act(back);
  expect(route()).toBe('Test');
  expect(currentDialog()?.message).toContain('no room left');
});

// Either half of the guard's condition is enough to switch it off: nothing is lost in the first
// case, and there is nothing to lose in the second.
test.each([
  ['a test that is kept', {}],
  ['one without an answer', { isGone: true, hasAnswers: false }],
])('%s is left without a word', (_, state) => {
  open(state);
  act(back);
  expect(currentDialog()).toBeNull();
  expect(route()).toBe('Builder');
});
