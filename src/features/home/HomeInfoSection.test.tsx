/*
 * Checks the mission card by itself: it starts closed, a press opens it, its button navigates to
 * the guide and a second press closes it.
 */
import {
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../jest/openStore';
import { HomeInfoSection } from './HomeInfoSection';

let app: ReturnType<typeof openStore>;
afterEach(() => app.close());

test('the mission opens, leads to the guide and closes again', async () => {
  app = openStore({ 'GET /updates': { body: { success: true, data: [] } } });
  const navigate = jest.fn();
  // `addListener` has to return a function, since its callers keep the result to unsubscribe.
  const navigation = { navigate, isFocused: () => true, addListener: () => () => {} };
  render(
    <Provider store={app.store}>
      <NavigationContext.Provider value={navigation as unknown as NavigationProp<ParamListBase>}>
        <HomeInfoSection />
      </NavigationContext.Provider>
    </Provider>,
  );
  // Waits until the updates have been answered, so that their arrival doesn't fall between the
  // presses below.
  await screen.findByText('No updates yet. Check back soon!');
  // A function, so that each use looks the button up in the tree as it is after the last press.
  const header = () => screen.getByRole('button', { name: /Our Mission/ });
  expect(screen.queryByText('Read the full guide')).toBeNull();

  fireEvent.press(header());
  expect(header()).toBeExpanded();
  fireEvent.press(screen.getByRole('button', { name: 'Read the full guide' }));
  expect(navigate).toHaveBeenCalledWith('Guide');

  fireEvent.press(header());
  expect(screen.queryByText('Read the full guide')).toBeNull();
});
