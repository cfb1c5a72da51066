import type { Store } from '@reduxjs/toolkit';
import { speech } from '../../platform/speech';
import { dialog } from '../../core/dialog';
import type { TextLanguage } from '../../share/language';
import { completePlayback, nextChunk, pause, seekToChunk, type AudioState } from './audioSlice';
import { sanitizeForSpeechSynthesis } from './speechText';

/** Some engines swallow what they are asked for right after a stop. */
const AFTER_STOP_MS = 70;

/** One chunk can fail by itself; so many in a row of one language mean that it has no voice. */
const MOST_FAILURES = 3;

const VOICES = {
  en: { tag: 'en-IN', name: 'English' },
  hi: { tag: 'hi-IN', name: 'Hindi' },
  mr: { tag: 'mr-IN', name: 'Marathi' },
};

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
  /** By language, the chunks that couldn't be spoken since the last one that could. */
  let failed: Partial<Record<TextLanguage, number[]>> = {};
  /** The voices that the user knows to be missing: from then on, the rest of the narration is read. */
  let missing = { chunks: [] as string[], languages: new Set<TextLanguage>() };

  function silence() {
    // The engine isn't even loaded before there is something to speak.
    if (current) speech.stop();
    current = undefined;
  }

  /** Back where the voice fell silent, so that nothing is missed once there is one. */
  function giveUp(language: string, first: number) {
    dispatch(pause());
    dispatch(seekToChunk(first));
    dialog.error(
      `No ${language} voice`,
      `This phone has no voice for ${language}. You can add one in its text-to-speech settings.`,
    );
  }

  function speak(index: number, isContinued: boolean) {
    if (!isContinued) failed = {};
    const { chunks, languages, settings } = getState().audio;
    const { rate } = settings;
    const request = { chunks, index, rate };
    current = request;

    const language = languages[index]!;
    const voice = VOICES[language];
    if (missing.chunks !== chunks) missing = { chunks, languages: new Set() };

    function moveOn() {
      if (current !== request) return;
      if (index + 1 >= chunks.length) return void dispatch(completePlayback());
      // In this order: the new index finds its chunk already being spoken.
      speak(index + 1, true);
      dispatch(nextChunk());
    }
    function onDone() {
      if (current === request) failed[language] = [];
      moveOn();
    }
    function afterFailure() {
      if (current !== request) return;
      const unspoken = (failed[language] ??= []);
      unspoken.push(index);
      const most = languages.filter((one) => one === language).length;
      const isPassedOver = missing.languages.has(language) && most < chunks.length;
      if (isPassedOver || unspoken.length < Math.min(MOST_FAILURES, most)) return moveOn();
      missing.languages.add(language);
      giveUp(voice.name, unspoken[0]!);
    }

    function ask() {
      if (current !== request) return;
      const text = sanitizeForSpeechSynthesis(chunks[index]);
      const onError = () => queueMicrotask(afterFailure);
      if (text) speech.speak(text, { language: voice.tag, rate, onDone, onError });
      else queueMicrotask(moveOn);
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
