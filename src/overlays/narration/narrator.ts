import type { Store } from '@reduxjs/toolkit';
import { speech } from '../../platform/speech';
import { dialog } from '../../core/dialog';
import type { TextLanguage } from '../../share/language';
import { completePlayback, nextChunk, pause, seekToChunk, type AudioState } from './audioSlice';
import { sanitizeForSpeechSynthesis } from './speechText';

/** Some speech engines ignore a request right after a stop. */
const AFTER_STOP_MS = 70;

/** A single chunk can fail by chance. This many failures in a row mean that the language has no voice. */
const MAX_FAILURES = 3;

const VOICES = {
  en: { tag: 'en-IN', name: 'English' },
  hi: { tag: 'hi-IN', name: 'Hindi' },
  mr: { tag: 'mr-IN', name: 'Marathi' },
};

/**
 * Speaks the narration in the store chunk by chunk. Returns the function that stops it. It subscribes to the store
 * instead of using a component: before a component has rendered a change, the engine could finish the chunk that the
 * user has just left, and a chunk would be skipped.
 */
export function startNarrator({
  getState,
  dispatch,
  subscribe,
}: Store<{ audio: AudioState }>): () => void {
  /** The newest request: the engine's events for older ones are stale. */
  let current: { chunks: string[]; index: number; rate: number } | undefined;
  /** By language, the chunks that have failed in a row. */
  let failed: Partial<Record<TextLanguage, number[]>> = {};
  /** The languages of this narration that were reported to have no voice: their chunks are skipped from then on. */
  let missing = { chunks: [] as string[], languages: new Set<TextLanguage>() };

  function silence() {
    // Before the first request, the engine isn't loaded: a stop would load it.
    if (current) speech.stop();
    current = undefined;
  }

  /** Pauses at the first chunk that failed, so that nothing is missed once a voice is installed. */
  function reportMissingVoice(language: string, first: number) {
    dispatch(pause());
    dispatch(seekToChunk(first));
    dialog.error(
      `No ${language} voice`,
      `This device has no voice for ${language}. You can add one in its text-to-speech settings.`,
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
      // In this order, because `follow` would otherwise speak the chunk of the new index a second time.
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
      const chunkCount = languages.filter((one) => one === language).length;
      const isSkipped = missing.languages.has(language) && chunkCount < chunks.length;
      if (isSkipped || unspoken.length < Math.min(MAX_FAILURES, chunkCount)) return moveOn();
      missing.languages.add(language);
      reportMissingVoice(voice.name, unspoken[0]!);
    }

    function speakChunk() {
      if (current !== request) return;
      const text = sanitizeForSpeechSynthesis(chunks[index]);
      const onError = () => queueMicrotask(afterFailure);
      if (text) speech.speak(text, { language: voice.tag, rate, onDone, onError });
      else queueMicrotask(moveOn);
    }
    if (isContinued) return speakChunk();
    speech.stop();
    setTimeout(speakChunk, AFTER_STOP_MS);
  }

  function follow() {
    const { chunks, currentChunkIndex, settings, isVisible, isPlaying } = getState().audio;
    if (!isVisible || !isPlaying) return silence();
    const isCurrent =
      current?.chunks === chunks &&
      current.index === currentChunkIndex &&
      current.rate === settings.rate;
    if (isCurrent) return;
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
