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

/** A page that hasn't handed over its text by then has hung. */
const ANSWER_TIMEOUT_MS = 5000;

interface NotePageProps {
  /** Given to the visible page only. */
  ref?: RefObject<NoteEditorHandle | null>;
  owner: string;
  note: NoteNode;
  /** False once the note has been left: the page ends as soon as it has handed over its text. */
  isOpen: boolean;
  isShown: boolean;
  onClosed: () => void;
  /** The page has loaded, and takes commands. */
  onReady: () => void;
  onWordCount: (count: number) => void;
  onText: (text: string) => void;
  onDialog: (isOpen: boolean) => void;
}

/**
 * The editor of one note. It closes only after handing over its last text, and loads again when the note was
 * changed elsewhere.
 */
export function NotePage({ ref, owner, note, isOpen, isShown, onClosed, ...on }: NotePageProps) {
  const editor = useRef<NoteEditorHandle>(null);
  const [reloads, setReloads] = useState(0);
  const refusal = useSyncExternalStore(
    subscribeNoteTexts,
    () => noteTextsOf(owner)[note._id]?.refusal,
  );
  /** A text in the outbox was written on this phone, perhaps before a restart. */
  const currentText = (): SeenText => ({ ...note, isOwn: note._id in noteTextsOf(owner) });
  const page = useRef({
    isReady: false,
    /** How many texts were requested and haven't come. */
    requested: 0,
    seen: currentText(),
    /** The note was changed elsewhere: the page loads again, unless it has unsaved changes. */
    isOutdated: false,
  });

  useImperativeHandle(ref, () => ({
    flush,
    requestText: () => editor.current?.requestText(),
    setTtsChunk: (chunk) => editor.current?.setTtsChunk(chunk),
    closeDialog: () => editor.current?.closeDialog(),
  }));

  /** Requests the page's text. Before the page has loaded, there is nothing to save. */
  function flush() {
    if (!page.current.isReady) return;
    page.current.requested += 1;
    editor.current?.flush();
  }

  function reload() {
    page.current = { isReady: false, requested: 0, seen: currentText(), isOutdated: false };
    setReloads((last) => last + 1);
  }

  function save({ name, body, isChanged, isFlushed }: SavedText) {
    const { current } = page;
    if (isFlushed) current.requested -= 1;
    if (isChanged) {
      saveNoteText(owner, note._id, { name, body }, current.seen);
      current.seen = { name, body, updatedAt: note.updatedAt, isOwn: true };
    }
    if (current.requested > 0) return;
    if (!isOpen) return onClosed();
    const isOutdated = current.isOutdated && !isChanged;
    current.isOutdated = false;
    if (isOutdated) reload();
  }

  useEffect(() => trackNotePage(note._id), [note._id]);
  const followNote = useEffectEvent(() => {
    const { current } = page;
    // With a text in the outbox, `note` shows that text, not a change from elsewhere.
    if (!isOpen || noteTextsOf(owner)[note._id]) return;
    if (!isNewer(note, current.seen)) {
      current.seen = note;
    } else if (current.isReady) {
      current.isOutdated = true;
      flush();
    } else {
      reload();
    }
  });
  useEffect(() => followNote(), [note, isOpen]);

  const flushOpen = useEffectEvent(() => flush());
  const close = useEffectEvent(() => {
    if (page.current.isReady) flush();
    else onClosed();
  });
  const closeHung = useEffectEvent(() => onClosed());
  useEffect(() => {
    if (!isOpen) {
      close();
      const timer = setTimeout(() => closeHung(), ANSWER_TIMEOUT_MS);
      return () => clearTimeout(timer);
    }
    const appState = AppState.addEventListener('change', (state) => {
      if (state !== 'active') flushOpen();
    });
    return () => appState.remove();
  }, [isOpen]);

  return (
    <View
      // A browser reloads a frame that moves within the page: a closed note's page is hidden where it is.
      className={isShown ? 'flex-1' : 'hidden'}
    >
      {refusal !== undefined && <NoteNotice>{refusalText(refusal)}</NoteNotice>}
      <NoteEditorWebView
        key={reloads}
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
        onCrash={isOpen ? reload : onClosed}
      />
    </View>
  );
}
