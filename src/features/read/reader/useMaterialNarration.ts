import { useEffect, useEffectEvent, useMemo, useRef, type RefObject } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { displayText } from '../../../core/displayText';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import {
  closePlayer,
  initAudio,
  stop,
  type AudioState,
} from '../../../overlays/narration/audioSlice';
import { speech } from '../../../platform/speech';
import { readerChunks, type ReaderChunk } from './narrationChunks';
import { materialTitle, type OpenMaterial, type StudyModeParams } from './openMaterial';
import { subtopicParams } from './subtopicRoute';

type Root = { audio: AudioState };

const NO_CHUNKS: ReaderChunk[] = [];

function isNarrated({ isVisible, meta }: AudioState, { subTopicId, title }: StudyModeParams) {
  if (!isVisible || meta.sourceRoute !== 'StudyMode') return false;
  const source: StudyModeParams = meta.sourceParams ?? {};
  // A material that was opened by its titles has no id.
  return subTopicId
    ? source.subTopicId === subTopicId
    : !source.subTopicId && source.title === title;
}

/** Reads the material aloud, and lets the page follow the voice. */
export function useMaterialNarration(open: OpenMaterial, reader: RefObject<ReaderHandle | null>) {
  const { params, material, text } = open;
  const dispatch = useDispatch();
  const user = useCurrentUser();
  const isActive = useSelector(({ audio }: Root) => isNarrated(audio, params));
  const isPlaying = useSelector(({ audio }: Root) => isActive && audio.isPlaying);
  // Memoised: splitting the whole text at every spoken chunk would be slow.
  const chunks = useMemo(
    () => (isActive ? readerChunks(material, text) : NO_CHUNKS),
    [isActive, material, text],
  );
  const current = useSelector(({ audio }: Root) => {
    // At the end, the player goes back to the first chunk, but the page should stay.
    if (!audio.isPlaying && !audio.isPaused) return undefined;
    const chunk = chunks[audio.currentChunkIndex];
    // The material may have changed since the narration started.
    return chunk?.text === audio.chunks[audio.currentChunkIndex] ? chunk : undefined;
  });

  /** The chunk that the page marks as spoken, or to whose section it was scrolled. */
  const shown = useRef<ReaderChunk>(undefined);
  function follow() {
    const last = shown.current;
    if (current === last) return;
    shown.current = current;
    reader.current?.setChunk(current?.start ?? -1, current?.end ?? -1);
    if (current?.section && current.section !== last?.section) {
      reader.current?.scrollToSection(current.section, true);
    }
  }
  const followVoice = useEffectEvent(follow);
  useEffect(() => followVoice(), [current, isPlaying]);

  function end() {
    if (!isActive) return;
    dispatch(closePlayer());
    dispatch(stop());
  }

  function start() {
    const spoken = readerChunks(material, text).map((chunk) => chunk.text);
    if (!spoken.length) return;
    dispatch(
      initAudio({
        content: text,
        chunks: spoken,
        meta: {
          title: displayText(materialTitle(params, material)),
          subTitle: displayText(material.topic),
          sourceRoute: 'StudyMode',
          sourceParams: { ...subtopicParams(params) },
          language: user?.selectedExam?.language,
        },
      }),
    );
  }

  return {
    isActive,
    isAvailable: speech.isAvailable(),
    toggle: isActive ? end : start,
    end,
    /** Returns whether the voice scrolls the new page. A paused voice does so once it continues. */
    onReady(): boolean {
      shown.current = undefined;
      if (isPlaying) follow();
      return isPlaying;
    },
  };
}
