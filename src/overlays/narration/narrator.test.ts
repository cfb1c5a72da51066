/*
 * Drives the narrator with a mock speech engine and a store that holds just the audio state. Store
 * changes lead to requests, which the mock notes; the test then plays the engine by calling
 * `onDone` or `onError` on the latest request, and the narrator answers with new store changes.
 * Timers are fake and are moved past the short delay before speech. Microtasks stay real, so
 * `await null` lets postponed skips run.
 */
import { configureStore } from '@reduxjs/toolkit';
import { currentDialog, dialog } from '../../core/dialog';
import type { Speech } from '../../platform/types';
import {
  audioReducer,
  closePlayer,
  initAudio,
  nextChunk,
  pause,
  play,
  seekToChunk,
  updateSettings,
} from './audioSlice';
import { startNarrator } from './narrator';

type Options = Parameters<Speech['speak']>[1];

/** The engine: it notes what it is asked for and never speaks by itself. */
const mockEngine = { asked: [] as string[], last: {} as Options };
// Jest moves this call above the imports and lets the factory use an outer variable only if its
// name begins with `mock`. The engine is read when a method runs, by which time it has been
// initialised.
jest.mock('../../platform/speech', () => ({
  speech: {
    speak(text: string, options: Options) {
      mockEngine.asked.push(text);
      mockEngine.last = options;
    },
    stop: () => void mockEngine.asked.push('(stop)'),
  },
}));

/**
 * Empties the list as it reads it, so each check sees just the requests since the previous one. A
 * bare `asked()` discards them.
 */
const asked = () => mockEngine.asked.splice(0);
const last = () => mockEngine.last;
const wait = (ms: number) => jest.advanceTimersByTime(ms);

function narrate(...chunks: string[]) {
  const store = configureStore({ reducer: { audio: audioReducer } });
  const end = startNarrator(store);
  // Attaching the narrator to a store without a narration must not ask the engine for anything.
  expect(asked()).toEqual([]);
  store.dispatch(initAudio({ content: '', chunks }));
  wait(70);
  return { end, dispatch: store.dispatch, audio: () => store.getState().audio };
}

beforeEach(() => {
  // Without this exception, callbacks given to `queueMicrotask` would wait for the fake clock, and
  // `await null` would not run them.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
  mockEngine.asked = [];
});
afterEach(() => jest.useRealTimers());

test('reads chunk by chunk, then rewinds and stops', () => {
  const { dispatch, audio } = narrate('One', 'Two');
  expect(asked()).toEqual(['(stop)', 'One']);
  last().onDone();
  // No wait and no "(stop)" here: a chunk that ends by itself leads straight to the next one.
  expect(asked()).toEqual(['Two']);
  expect(audio().currentChunkIndex).toBe(1);
  last().onDone();
  expect(asked()).toEqual(['(stop)']);
  expect(audio()).toMatchObject({ isVisible: true, isPlaying: false, currentChunkIndex: 0 });
  dispatch(play());
  wait(70);
  expect(asked()).toEqual(['(stop)', 'One']);
});

test('a chunk without words or with an error is skipped, after the engine’s call has returned', async () => {
  const { audio } = narrate('One', '----', 'Three', 'Four');
  last().onDone();
  // Still at the chunk without words, because the skip happens only after `onDone` has returned.
  expect(audio().currentChunkIndex).toBe(1);
  await null;
  expect(audio().currentChunkIndex).toBe(2);
  last().onError();
  expect(audio().currentChunkIndex).toBe(2);
  await null;
  // "----" is missing from the requests: it is skipped without being sent to the engine.
  expect(asked()).toEqual(['(stop)', 'One', 'Three', 'Four']);
  expect(audio().currentChunkIndex).toBe(3);
});

/** Answers the engine's last requests: true for a chunk that was spoken. */
async function answer(...spoken: boolean[]) {
  for (const isSpoken of spoken) {
    if (isSpoken) last().onDone();
    else last().onError();
    // A failure moves on in a microtask. Without this pause, the next answer would go to the old
    // request again.
    await null;
  }
}

test('after three failures in a row, it pauses at the first of them and says why', async () => {
  const { dispatch, audio } = narrate('1', '2', '3', '4', '5', '6', '7');
  // Chunks 1 and 2 fail, 3 is spoken and ends that row, then 4 and 5 fail. Two in a row are not
  // enough, so reading goes on at index 5.
  await answer(false, false, true, false, false);
  expect(audio()).toMatchObject({ isPlaying: true, currentChunkIndex: 5 });
  expect(currentDialog()).toBeNull();
  // Chunk 6 is the third failure in a row. The player goes back to index 3, the chunk "4" where
  // the row began.
  await answer(false);
  expect(audio()).toMatchObject({ isPaused: true, isVisible: true, currentChunkIndex: 3 });
  expect(currentDialog()?.message).toMatch('no voice for English');
  dialog.close();

  asked();
  dispatch(play());
  wait(70);
  // Pressing play starts a new count, so two more failures bring no dialog.
  await answer(false, false);
  expect(asked()).toEqual(['(stop)', '4', '5', '6']);
  expect(currentDialog()).toBeNull();
});

test('a short text that could not be spoken at all does not count as read', async () => {
  const { audio } = narrate('One', 'Two');
  // Only two failures, but the narration ends with nothing spoken, so it pauses at the start with
  // a dialog instead of finishing.
  await answer(false, false);
  expect(audio()).toMatchObject({ isPaused: true, currentChunkIndex: 0 });
  expect(currentDialog()).not.toBeNull();
  dialog.close();
});

test.each([
  ['the next chunk', nextChunk(), ['(stop)', 'Two'], 1],
  ['a seek', seekToChunk(2), ['(stop)', 'Three'], 2],
  ['another rate', updateSettings({ rate: 1.2 }), ['(stop)', 'One'], 0],
  ['another narration', initAudio({ content: '', chunks: ['New'] }), ['(stop)', 'New'], 0],
  ['a pause', pause(), ['(stop)'], 0],
  ['closing', closePlayer(), ['(stop)'], 0],
])('after %s, events of the previous chunk are ignored', async (_, action, then, index) => {
  const { dispatch, audio } = narrate('One', 'Two', 'Three');
  asked();
  // Keeps the callbacks of the chunk that is about to be left. Calling them after the change must
  // not move the index.
  const left = last();
  dispatch(action);
  left.onDone();
  left.onError();
  await null;
  wait(70);
  expect(asked()).toEqual(then);
  expect(audio().currentChunkIndex).toBe(index);
});

test('after several quick changes, only the last chunk is spoken', () => {
  const { dispatch, end } = narrate('One', 'Two', 'Three');
  asked();
  dispatch(nextChunk());
  wait(50);
  dispatch(nextChunk());
  wait(70);
  // Each change stops the voice at once, while speaking waits. The second change comes after 50
  // ms, before "Two" was requested, so only "Three" is spoken.
  expect(asked()).toEqual(['(stop)', '(stop)', 'Three']);
  dispatch(seekToChunk(0));
  end();
  wait(70);
  // One "(stop)" comes from the seek and one from `end`, which also cancels the waiting request
  // for "One".
  expect(asked()).toEqual(['(stop)', '(stop)']);
});

test.each([
  ['Polity', 'marathi', 'en-IN'],
  ['राज्यघटना', 'Marathi', 'mr-IN'],
  ['राज्यघटना', 'hindi', 'hi-IN'],
  ['राज्यघटना', undefined, 'mr-IN'],
  // Words that only one language has count more than the exam's language.
  ['गोदावरी यहाँ है और बहती है', 'marathi', 'hi-IN'],
  ['गोदावरी येथे आहे', 'hindi', 'mr-IN'],
  ['UPSC परीक्षा दरवर्षी होते', 'marathi', 'mr-IN'],
  ['The Godavari (गोदावरी) is the longest river', 'marathi', 'en-IN'],
])('%s, of an exam in %s, is read by %s', (content, language, voice) => {
  const { dispatch } = narrate('One');
  // No `languages` are given, so the voice follows from `content` and the exam's language, not
  // from the chunk "x".
  dispatch(initAudio({ content, chunks: ['x'], meta: { title: '', subTitle: '', language } }));
  dispatch(updateSettings({ rate: 1.5 }));
  wait(70);
  expect(last()).toMatchObject({ language: voice, rate: 1.5 });
});

test('in a narration with two languages, only the one without a voice is skipped', async () => {
  const { dispatch, audio } = narrate('One');
  const texts = { content: '', chunks: ['One', 'दोन', 'Three', 'चार', 'Five', 'सहा', 'Seven'] };
  // Chunks at even positions are English, those at odd positions Marathi.
  const languages = texts.chunks.map((_, at) => (at % 2 ? ('mr' as const) : ('en' as const)));
  dispatch(initAudio({ ...texts, languages }));
  wait(70);
  await answer(true, false, true, false, true);
  expect(currentDialog()).toBeNull();
  // The third Marathi failure. The English chunks spoken in between did not reset the count for
  // Marathi, and the player returns to index 1, the first Marathi chunk.
  await answer(false);
  expect(currentDialog()?.message).toMatch('no voice for Marathi');
  expect(audio()).toMatchObject({ isPaused: true, currentChunkIndex: 1 });
  dialog.close();

  // Pressing play again skips the language without a voice.
  dispatch(play());
  wait(70);
  // Starting from index 1, the Marathi chunks at 1, 3 and 5 fail again and the English ones at 2
  // and 4 are spoken. This time three failures bring no dialog, and reading reaches index 6.
  await answer(false, true, false, true, false);
  expect(currentDialog()).toBeNull();
  expect(audio().currentChunkIndex).toBe(6);
});
