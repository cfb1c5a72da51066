/*
 * Reading aloud is a round trip: `toggle` asks the page for its text, the text comes back later
 * through `read`, and that cuts it into chunks and starts the player. The player's state then
 * returns through the selectors, and the current chunk goes to the page to be marked.
 */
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

/** Reads the open note aloud, and marks the spoken sentence in its page. */
export function useNoteNarration(
  note: NoteNode | null,
  editor: RefObject<NoteEditorHandle | null>,
  showToast: ShowToast,
) {
  const dispatch = useDispatch();
  const user = useCurrentUser();
  const id = note?._id ?? '';
  /** The note whose text was requested from its page. */
  const requestedId = useRef('');
  const isNarrated = useSelector(
    ({ audio: { isVisible, meta } }: Root) =>
      isVisible && meta.sourceRoute === 'MyNotes' && id !== '' && meta.sourceParams?.noteId === id,
  );
  const spoken = useSelector(({ audio }: Root) =>
    isNarrated ? (audio.chunks[audio.currentChunkIndex] ?? null) : null,
  );
  // Depends on the id as well, so that a newly opened note gets its mark, or loses one, even if
  // the chunk is the same.
  useEffect(() => editor.current?.setTtsChunk(spoken), [editor, id, spoken]);

  return {
    isNarrated,
    toggle() {
      // Stopping also forgets a request, so a text that arrives late can't start the player again.
      requestedId.current = isNarrated ? '' : id;
      if (!isNarrated) return editor.current?.requestText();
      dispatch(closePlayer());
      dispatch(stop());
    },
    /** For a page that has just loaded, and has no mark yet. */
    markAgain: () => editor.current?.setTtsChunk(spoken),
    /** Gets the text that `toggle` has requested. */
    read(text: string) {
      // If note A was asked and B is open when the text arrives, it is dropped. Clearing the id
      // below makes each request good for one text.
      if (!note || requestedId.current !== id) return;
      requestedId.current = '';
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
