import type { Store } from '@reduxjs/toolkit';
import { speech } from '../../platform/speech';
import { completePlayback, nextChunk, type AudioState } from './audioSlice';
import { sanitizeForSpeechSynthesis } from './speechText';

/** Some engines swallow what they are asked for right after a stop. */
const AFTER_STOP_MS = 70;

const voiceFor = (language = '') => (/hindi/i.test(language) ? 'hi-IN' : 'mr-IN');

/**
 * Speaks the narration in the store, chunk after chunk, until the function that it gives is called.
 * It listens to the store itself: until a component had drawn a change, the engine could finish the
 * chunk that the user has just left, and one would be skipped.
 */
export function startNarrator({
  getState,
  dispatch,
  subscribe,
}: Store<{ audio: AudioState }>): () => void {
  /** The last request; whatever the engine says about an earlier one comes too late. */
  let current: { chunks: string[]; index: number; rate: number } | undefined;

  function silence() {
    // The engine isn't even loaded before there is something to speak.
    if (current) speech.stop();
    current = undefined;
  }

  function speak(index: number, isContinued: boolean) {
    const { chunks, meta, settings } = getState().audio;
    const { rate } = settings;
    const request = { chunks, index, rate };
    current = request;

    function moveOn() {
      if (current !== request) return;
      if (index + 1 >= chunks.length) return void dispatch(completePlayback());
      // In this order: the new index finds its chunk already being spoken.
      speak(index + 1, true);
      dispatch(nextChunk());
    }
    const moveOnSoon = () => queueMicrotask(moveOn);

    function ask() {
      if (current !== request) return;
      const text = sanitizeForSpeechSynthesis(chunks[index]);
      const language = voiceFor(meta.language);
      if (text) speech.speak(text, { language, rate, onDone: moveOn, onError: moveOnSoon });
      else moveOnSoon();
    }
    if (isContinued) return ask();
    speech.stop();
    setTimeout(ask, AFTER_STOP_MS);
  }

  function follow() {
    const { chunks, currentChunkIndex, settings, isVisible, isPlaying } = getState().audio;
    if (!isVisible || !isPlaying) return silence();
    const isAsked =
      current?.chunks === chunks &&
      current.index === currentChunkIndex &&
      current.rate === settings.rate;
    if (isAsked) return;
    if (currentChunkIndex < chunks.length) speak(currentChunkIndex, false);
    else dispatch(completePlayback());
  }

  follow();
  const unsubscribe = subscribe(follow);
  return () => {
    unsubscribe();
    silence();
  };
}
