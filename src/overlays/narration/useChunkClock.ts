import { useEffect, useState } from 'react';
import type { AudioState } from './audioSlice';

const TICK_MS = 250;

/** For how many seconds the current chunk has been read, without pauses. */
export function useChunkClock({ chunks, currentChunkIndex, isPlaying, isPaused }: AudioState) {
  const [clock, setClock] = useState({ chunks, index: currentChunkIndex, seconds: 0 });
  const isOther = clock.chunks !== chunks || clock.index !== currentChunkIndex;
  // Neither playing nor paused: the narration has ended, and will start again at its first chunk.
  if (isOther || (clock.seconds > 0 && !isPlaying && !isPaused)) {
    setClock({ chunks, index: currentChunkIndex, seconds: 0 });
  }
  useEffect(() => {
    if (!isPlaying) return;
    const timer = setInterval(
      () => setClock((now) => ({ ...now, seconds: now.seconds + TICK_MS / 1000 })),
      TICK_MS,
    );
    return () => clearInterval(timer);
  }, [isPlaying]);
  return clock.seconds;
}
