/*
 * Tests the guard on a real native stack with the deck on top of two plain screens. Each test
 * starts with one unsaved attempt, tries to go back, and then decides by hand through `answer` how
 * the save ends. The queue is shared by both tests, so the first has to let its save succeed
 * before the second adds an attempt.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import type { Attempt } from '../../../api/shapes/quiz';
import { currentDialog, dialog } from '../../../core/dialog';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { createAttemptQueue } from '../../../questions/attemptQueue';
import { SaveBeforeLeaving } from './SaveBeforeLeaving';

const Stack = createNativeStackNavigator();
/**
 * Belongs to the latest save: each call of the sender replaces it, so a test must start a save
 * before it settles one.
 */
let answer: { resolve: () => void; reject: () => void };

const queue = createAttemptQueue(
  () => new Promise<void>((resolve, reject) => (answer = { resolve, reject })),
);

const Deck = () => <SaveBeforeLeaving queue={queue} />;
const Below = () => null;

/**
 * The async `act` lets promises and the 50 ms of fake time run out before the next check.
 */
const settled = (action: () => void) =>
  act(async () => {
    action();
    await jest.advanceTimersByTimeAsync(50);
  });
const route = () => navigationRef.getCurrentRoute()?.name;

beforeEach(async () => {
  jest.useFakeTimers();
  dialog.close();
  // The last route is the one shown. Two screens below it are needed to tell one step back from
  // two.
  const routes = ['First', 'Second', 'Deck'].map((name) => ({ name }));
  render(
    <NavigationContainer ref={navigationRef} initialState={{ routes }}>
      <Stack.Navigator>
        <Stack.Screen name="First" component={Below} />
        <Stack.Screen name="Second" component={Below} />
        <Stack.Screen name="Deck" component={Deck} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await settled(() => queue.addAttempt({ questionId: 'a' } as Attempt));
});

it('holds the screen until its answers are saved, and then leaves once', async () => {
  // Two steps back in one go, before any render, and a third while the save is running. Ending on
  // "Second" proves that they count as one; a second leave would end on "First".
  await settled(() => {
    navigationRef.goBack();
    navigationRef.goBack();
  });
  await settled(() => navigationRef.goBack());
  expect(route()).toBe('Deck');
  screen.getByText('Saving your answers…');
  await settled(() => answer.resolve());
  expect(route()).toBe('Second');
});

it('asks before it leaves answers behind that the service refuses', async () => {
  await settled(() => navigationRef.goBack());
  await settled(() => answer.reject());
  expect(currentDialog()?.title).toBe("Couldn't save progress");
  expect(route()).toBe('Deck');

  // A refused save must leave the guard ready for another try: going back again sends again, and
  // only confirming the new dialog leaves.
  await settled(() => navigationRef.goBack());
  await settled(() => answer.reject());
  await settled(() => currentDialog()?.onConfirm?.());
  expect(route()).toBe('Second');
});
