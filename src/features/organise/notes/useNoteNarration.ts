import { useEffect, useRef, type RefObject } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { NoteNode } from '../../../api/shapes/notes';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import {
  closePlayer,
  initAudio,
  stop,
  type AudioState,
} from '../../../overlays/narration/audioSlice';
import { chunkText } from '../../../overlays/narration/speechText';
import type { ShowToast } from '../../../ui/Toast';
import type { NoteEditorHandle } from './editor/NoteEditorWebView';

type Root = { audio: AudioState };

/** Reads the open note aloud, and marks in its page where the voice is. */
export function useNoteNarration(
  note: NoteNode | null,
  editor: RefObject<NoteEditorHandle | null>,
  showToast: ShowToast,
) {
  const dispatch = useDispatch();
  const user = useCurrentUser();
  const id = note?._id ?? '';
  /** The note whose text was asked for. */
  const awaited = useRef('');
  const isNarrated = useSelector(
    ({ audio: { isVisible, meta } }: Root) =>
      isVisible && meta.sourceRoute === 'MyNotes' && id !== '' && meta.sourceParams?.noteId === id,
  );
  const spoken = useSelector(({ audio }: Root) =>
    isNarrated ? (audio.chunks[audio.currentChunkIndex] ?? null) : null,
  );
  useEffect(() => editor.current?.setTtsChunk(spoken), [editor, id, spoken]);

  return {
    isNarrated,
    toggle() {
      awaited.current = isNarrated ? '' : id;
      if (!isNarrated) return editor.current?.requestText();
      dispatch(closePlayer());
      dispatch(stop());
    },
    /** The page has loaded: what it was told before is lost. */
    markAgain: () => editor.current?.setTtsChunk(spoken),
    read(text: string) {
      if (!note || awaited.current !== id) return;
      awaited.current = '';
      const content = text.trim();
      const chunks = chunkText(content);
      if (!chunks.length) return showToast('Nothing to read in this note', 'error');
      dispatch(
        initAudio({
          content,
          chunks,
          meta: {
            title: note.name || 'Note',
            subTitle: 'My Notes',
            sourceRoute: 'MyNotes',
            sourceParams: { noteId: id },
            language: user?.selectedExam?.language,
          },
        }),
      );
    },
  };
}
