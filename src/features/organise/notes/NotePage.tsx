import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  useSyncExternalStore,
  type RefObject,
} from 'react';
import { AppState, View } from 'react-native';
import {
  trackNotePage,
  noteTextsOf,
  saveNoteText,
  subscribeNoteTexts,
  type SeenText,
} from '../../../api/noteTexts';
import type { NoteNode } from '../../../api/shapes/notes';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { useIsDark } from '../../../ui/theme';
import { NoteEditorWebView, type NoteEditorHandle } from './editor/NoteEditorWebView';
import type { SavedText } from './editor/pageTypes';
import { NoteNotice } from './NoteNotice';
import { isNewer, refusalText } from './noteTree';

/** A page that doesn't answer by then has hung. */
const LATEST_MS = 5000;

interface NotePageProps {
  /** Of the page on show. */
  ref?: RefObject<NoteEditorHandle | null>;
  owner: string;
  note: NoteNode;
  /** False once the note has been left: the page ends as soon as it has handed over its text. */
  isOpen: boolean;
  isShown: boolean;
  onClosed: () => void;
  /** Commands reach the page from here on. */
  onReady: () => void;
  onWordCount: (count: number) => void;
  onText: (text: string) => void;
  onDialog: (isOpen: boolean) => void;
}

/**
 * Writes one note, and saves to that one only. It ends neither with the user's last words nor shows an
 * older text than the service has.
 */
export function NotePage({ ref, owner, note, isOpen, isShown, onClosed, ...on }: NotePageProps) {
  const editor = useRef<NoteEditorHandle>(null);
  const [number, setNumber] = useState(0);
  const refusal = useSyncExternalStore(
    subscribeNoteTexts,
    () => noteTextsOf(owner)[note._id]?.refusal,
  );
  /** A text that the phone still holds is the user's own, also after a restart. */
  const seenNow = (): SeenText => ({ ...note, isOwn: note._id in noteTextsOf(owner) });
  const page = useRef({
    isReady: false,
    /** Texts that were asked for and haven't come. */
    asked: 0,
    seen: seenNow(),
    /** The note was written elsewhere: the page makes way, unless it has unsaved words. */
    isOutdated: false,
  });

  useImperativeHandle(ref, () => ({
    flush,
    requestText: () => editor.current?.requestText(),
    setTtsChunk: (chunk) => editor.current?.setTtsChunk(chunk),
    closeDialog: () => editor.current?.closeDialog(),
  }));

  /** A page that hasn't loaded has nothing to say. */
  function flush() {
    if (!page.current.isReady) return;
    page.current.asked += 1;
    editor.current?.flush();
  }

  function loadAnew() {
    page.current = { isReady: false, asked: 0, seen: seenNow(), isOutdated: false };
    setNumber((last) => last + 1);
  }

  function save({ name, body, isChanged, isFlushed }: SavedText) {
    const { current } = page;
    if (isFlushed) current.asked -= 1;
    if (isChanged) {
      saveNoteText(owner, note._id, { name, body }, current.seen);
      current.seen = { name, body, updatedAt: note.updatedAt, isOwn: true };
    }
    if (current.asked > 0) return;
    if (!isOpen) return onClosed();
    const isOutdated = current.isOutdated && !isChanged;
    current.isOutdated = false;
    if (isOutdated) loadAnew();
  }

  useEffect(() => trackNotePage(note._id), [note._id]);
  const followNote = useEffectEvent(() => {
    const { current } = page;
    // What the page itself has written says nothing about others.
    if (!isOpen || noteTextsOf(owner)[note._id]) return;
    if (!isNewer(note, current.seen)) {
      current.seen = note;
    } else if (current.isReady) {
      current.isOutdated = true;
      flush();
    } else {
      loadAnew();
    }
  });
  useEffect(() => followNote(), [note, isOpen]);

  const flushOpen = useEffectEvent(() => flush());
  const close = useEffectEvent(() => {
    if (page.current.isReady) flush();
    else onClosed();
  });
  const giveUp = useEffectEvent(() => onClosed());
  useEffect(() => {
    if (!isOpen) {
      close();
      const timer = setTimeout(() => giveUp(), LATEST_MS);
      return () => clearTimeout(timer);
    }
    const appState = AppState.addEventListener('change', (state) => {
      if (state !== 'active') flushOpen();
    });
    return () => appState.remove();
  }, [isOpen]);

  return (
    <View
      // A browser loads a frame anew when it moves: a page that was left is hidden where it stands.
      className={isShown ? 'flex-1' : 'hidden'}
    >
      {refusal !== undefined && <NoteNotice>{refusalText(refusal)}</NoteNotice>}
      <NoteEditorWebView
        key={number}
        ref={editor}
        note={note}
        isDark={useIsDark()}
        spaceBelow={Math.max(120, useSpaceBelow())}
        onSave={save}
        onWordCount={(count) => {
          on.onWordCount(count);
          if (page.current.isReady) return;
          page.current.isReady = true;
          on.onReady();
        }}
        onText={on.onText}
        onDialog={on.onDialog}
        onCrash={isOpen ? loadAnew : onClosed}
      />
    </View>
  );
}
