import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { authReducer, logout, setUser } from '../core/session/authSlice';
import { withAuthGate } from './AuthGate';

const mockNavigate = jest.fn();
jest.mock('@react-navigation/native', () => ({
  useNavigation: () => ({ navigate: mockNavigate }),
}));

test('a gated screen is shown to a signed-in user, even without a token', () => {
  function Search({ query }: { query: string }) {
    return <Text>Results for {query}</Text>;
  }
  const Gated = withAuthGate(Search, { title: 'Sign in to search' });
  const store = configureStore({ reducer: { auth: authReducer } });
  render(
    <Provider store={store}>
      <Gated query="rivers" />
    </Provider>,
  );
  expect(Gated.displayName).toBe('withAuthGate(Search)');
  expect(screen.getByText('Sign in to search')).toBeTruthy();
  expect(screen.getByText(/keep your progress synced/)).toBeTruthy();
  expect(screen.queryByText('Results for rivers')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Sign in' }));
  fireEvent.press(screen.getByRole('button', { name: 'Create account' }));
  expect(mockNavigate.mock.calls).toEqual([['Login'], ['Register']]);

  act(() => void store.dispatch(setUser({ _id: 'u1' })));
  expect(screen.getByText('Results for rivers')).toBeTruthy();
  expect(screen.queryByText('Sign in to search')).toBeNull();

  act(() => void store.dispatch(logout()));
  expect(screen.getByText('Sign in to search')).toBeTruthy();
});
