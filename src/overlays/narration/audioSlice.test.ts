/*
 * Tests the audio reducer without a store, by applying actions in turn to a narration of two
 * chunks that has just started. The cases cover the limits of the index, what closing and stopping
 * leave behind, and the reset.
 */
import { baseApi } from '../../core/requests/baseApi';
import {
  audioReducer,
  closePlayer,
  initAudio,
  nextChunk,
  prevChunk,
  seekToChunk,
  stop,
  updateSettings,
} from './audioSlice';

const started = audioReducer(undefined, initAudio({ content: 'a b', chunks: ['a', 'b'] }));
const after = (...actions: Parameters<typeof audioReducer>[1][]) =>
  actions.reduce(audioReducer, started);

test('the current chunk stays inside the narration, and a step past the end stops it', () => {
  // Only 0 and 1 are valid targets, so all three actions leave the state unchanged.
  expect(after(prevChunk(), seekToChunk(-1), seekToChunk(2))).toEqual(started);
  // Index 2 means "after the last chunk" and still counts as playing; one more step halts.
  const end = after(nextChunk(), nextChunk());
  expect(end).toMatchObject({ currentChunkIndex: 2, isPlaying: true });
  expect(audioReducer(end, nextChunk())).toMatchObject({ currentChunkIndex: 2, isPlaying: false });
});

test('closing keeps the current chunk, stopping rewinds, and settings outlast both', () => {
  const closed = after(updateSettings({ rate: 1.2 }), nextChunk(), closePlayer());
  expect(closed).toMatchObject({ isVisible: false, isPlaying: false, currentChunkIndex: 1 });
  const again = audioReducer(audioReducer(closed, stop()), initAudio({ content: '', chunks: [] }));
  expect(again).toMatchObject({ currentChunkIndex: 0, settings: { rate: 1.2, pitch: 1 } });
});

test('a change of user or exam clears the narration', () => {
  expect(after(baseApi.util.resetApiState())).toEqual(audioReducer(undefined, { type: '' }));
});
