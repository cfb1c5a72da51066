import { act, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { tap } from '../../jest/tap';
import { Backdrop } from './Backdrop';
import { Tappable } from './Tappable';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const FADE_MS = 250;

test.each([
  [200, 0],
  [350, 1],
])('%d ms after a layer has faded out, %d taps count on what it has covered', (ms, taps) => {
  const press = jest.fn();
  const page = (layer: 'open' | 'fading' | 'gone') => (
    <View>
      <Tappable label={layer === 'open' ? 'Close' : 'Below'} onPress={press} />
      {layer !== 'gone' && <Backdrop className="" visible={layer === 'open'} onPress={jest.fn()} />}
    </View>
  );
  const { rerender } = render(page('open'));
  tap(screen.getByRole('button', { name: 'Close' }));
  rerender(page('fading'));
  act(() => void jest.advanceTimersByTime(FADE_MS));
  rerender(page('gone'));
  press.mockClear();
  tap(screen.getByRole('button', { name: 'Below' }), FADE_MS + ms);
  expect(press).toHaveBeenCalledTimes(taps);
});
