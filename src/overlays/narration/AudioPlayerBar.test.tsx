/*
 * Plays narrations in the real audio slice with a mocked voice, and checks the player bar's texts,
 * buttons and clock. The mocked voice never reports an end, so chunks change through the buttons
 * or dispatched actions, and time passes on the fake clock. Each test starts from its own store
 * through open.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { navigateTo } from '../../core/navigation/navigationRef';
import { AudioPlayerBar } from './AudioPlayerBar';
import { audioReducer, completePlayback, initAudio, type NarrationMeta } from './audioSlice';

jest.mock('../../core/navigation/navigationRef', () => ({ navigateTo: jest.fn() }));
jest.mock('../../platform/speech', () => ({
  speech: { isAvailable: () => true, speak: jest.fn(), stop: jest.fn() },
}));

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const press = (name: string | RegExp) => fireEvent.press(button(name));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const words = (count: number) => 'word '.repeat(count);

function open(chunks: string[], meta?: NarrationMeta) {
  const store = configureStore({ reducer: { audio: audioReducer } });
  render(
    <Provider store={store}>
      <AudioPlayerBar />
    </Provider>,
  );
  // Before a narration is loaded, the bar must render nothing.
  expect(screen.toJSON()).toBeNull();
  act(() => void store.dispatch(initAudio({ content: '', chunks, meta })));
  return store;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('shows what is read and how far, and links to the screen that started it', () => {
  const source = { sourceRoute: 'StudyMode', sourceParams: { subTopicId: 's1' } } as const;
  open(['One', 'Two', 'Three'], { title: '', subTitle: 'Rivers', ...source });
  expect(screen.getByText('Reading · Chunk 1 of 3 · Rivers')).toBeTruthy();
  expect(button('Previous chunk')).toBeDisabled();
  press('Next chunk');
  press('Go to 100%');
  expect(button('Next chunk')).toBeDisabled();
  press('Pause');
  expect(screen.getByText('Paused · Chunk 3 of 3 · Rivers')).toBeTruthy();
  const bar = screen.getByLabelText('Position');
  fireEvent(bar, 'layout', { nativeEvent: { layout: { width: 200 } } });
  // 90 of 200 is 45% of the bar, which leads to the second of three chunks.
  fireEvent(bar, 'responderRelease', { nativeEvent: { locationX: 90 } });
  expect(screen.getByText(/Chunk 2 of 3/)).toBeTruthy();
  // Each press names the rate shown at that moment. After 1.5 the rates start over at 0.8, and the
  // last press leads to 0.9.
  for (const rate of [1, 1.1, 1.2, 1.3, 1.4, 1.5, 0.8]) press(`Speech rate ${rate}x`);
  expect(screen.getByText('0.9x')).toBeTruthy();
  press(/Audio Player/);
  expect(navigateTo).toHaveBeenCalledWith('StudyMode', { subTopicId: 's1' });
  press('Close player');
  expect(screen.toJSON()).toBeNull();
});

test('the clock runs while the voice speaks, and restarts with each chunk and each narration', () => {
  const store = open([words(129)]);
  // 59.5 seconds are rounded before they are split into minutes.
  expect(screen.getByText('CHUNK TIME: 1:00')).toBeTruthy();
  wait(5000);
  expect(screen.getByText('0:05')).toBeTruthy();
  // The five seconds of the pause don't count: 5 before it and 1 after it make 0:06.
  press('Pause');
  wait(5000);
  press('Play');
  wait(1000);
  expect(screen.getByText('0:06')).toBeTruthy();
  // The end of a narration sets the clock back, and Play then counts from zero, not from 0:06.
  act(() => void store.dispatch(completePlayback()));
  expect(screen.getByText('0:00')).toBeTruthy();
  press('Play');
  wait(2000);
  expect(screen.getByText('0:02')).toBeTruthy();
  act(() => void store.dispatch(initAudio({ content: '', chunks: [words(130), words(130)] })));
  expect(screen.getByText('0:00')).toBeTruthy();
  // The clock covers the whole narration: 130 words take a minute, so skipping the first chunk and
  // waiting a second gives 1:01.
  press('Next chunk');
  wait(1000);
  expect(screen.getByText('1:01')).toBeTruthy();
});
