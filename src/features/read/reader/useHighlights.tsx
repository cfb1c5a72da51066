import { useEffect, useRef, useState, type ReactElement, type RefObject } from 'react';
import { useGetHighlightsQuery } from '../../../api/booksApi';
import type { StudyHighlight } from '../../../api/shapes/books';
import { draftOf, highlightId, type HighlightDraft } from '../../../components/study/highlights';
import type { Selection } from '../../../components/study/reader/pageTypes';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { hasOpenLayer } from '../../../core/navigation/openLayers';
import { useFocusCheck } from '../../../core/navigation/useFocusCheck';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { userId } from '../../../core/session/authSlice';
import { useCloseOnSignOut, useCurrentUser } from '../../../core/session/useCurrentUser';
import { QuickCaptureSheet } from '../../../overlays/capture/QuickCaptureSheet';
import { rememberFocus } from '../../../platform/focusInFront';
import { HighlightEditor } from './HighlightEditor';
import { HighlightListSheet } from './HighlightListSheet';
import { isRealSubTopic, type OpenMaterial } from './openMaterial';

/** A page that has just become ready still changes its layout. */
const JUMP_DELAY_MS = 350;
const NONE: StudyHighlight[] = [];

interface Highlights {
  /** The user is signed in, and the service knows the material. */
  canHighlight: boolean;
  highlights: StudyHighlight[];
  openList: () => void;
  /** For the messages of the page. */
  onSelect: (selection: Selection) => void;
  onTapHighlight: (id: string) => void;
  onReady: () => void;
  /** To be rendered by the screen. */
  sheets: ReactElement | null;
}

/** What the editor shows. It stays while the editor slides away. */
interface Editing {
  highlight: HighlightDraft | StudyHighlight;
  /** The number of openings so far, which is the editor's key. */
  opening: number;
}

export function useHighlights(
  open: OpenMaterial,
  reader: RefObject<ReaderHandle | null>,
  sharePassage: (text: string) => void,
): Highlights {
  const { params, material, subTopicId } = open;
  const isInFront = useFocusCheck();
  const canHighlight = userId(useCurrentUser()) !== '' && isRealSubTopic(subTopicId);
  // Not `data`, which may still be another user's.
  const { currentData } = useGetHighlightsQuery({ subTopicId }, { skip: !canHighlight });
  const highlights = currentData?.data ?? NONE;
  useEffect(() => reader.current?.setHighlights(highlights), [highlights, reader]);

  const [sheet, setSheet] = useState<'list' | 'editor' | null>(null);
  const [editing, setEditing] = useState<Editing | null>(null);
  const [newNote, setNewNote] = useState<{ text: string; onSaved: () => void } | null>(null);
  const isNoteSaved = useRef(false);
  const isFocused = useScreenFocused();
  /** Returns the focus to where it was before the list: the list is gone once its editor closes. */
  const focusBeforeList = useRef<() => void>(undefined);
  function close() {
    setSheet(null);
    focusBeforeList.current?.();
    focusBeforeList.current = undefined;
  }

  useCloseOnSignOut(newNote !== null, close);

  function edit(highlight: HighlightDraft | StudyHighlight) {
    setEditing({ highlight, opening: (editing?.opening ?? 0) + 1 });
    setSheet('editor');
  }

  const idOfRoute = params.highlightId ?? '';
  const isListed = highlights.some((highlight) => highlightId(highlight) === idOfRoute);
  const onReady = useJump(isListed ? idOfRoute : '', reader);

  return {
    canHighlight,
    highlights,
    openList: () => setSheet('list'),
    onSelect(selection) {
      const draft = draftOf(selection);
      // The page reports a selection with a delay: something else may be open by now.
      if (canHighlight && draft && isInFront() && !hasOpenLayer()) edit(draft);
    },
    onTapHighlight(id) {
      const tapped = highlights.find((highlight) => highlightId(highlight) === id);
      if (tapped) edit(tapped);
    },
    onReady,
    sheets: (
      <>
        <HighlightListSheet
          visible={sheet === 'list'}
          onClose={close}
          highlights={highlights}
          onJump={({ startOffset }) => {
            close();
            reader.current?.scrollToOffset(startOffset);
          }}
          onEdit={(highlight) => {
            focusBeforeList.current = rememberFocus();
            edit(highlight);
          }}
        />
        {editing && (
          <HighlightEditor
            key={editing.opening}
            // A note that isn't saved leads back to the editor, unless a sign-in comes first.
            visible={sheet === 'editor' && !newNote && isFocused}
            onClose={close}
            highlight={editing.highlight}
            open={open}
            onShare={sharePassage}
            onAddToNote={(text, onSaved) => {
              isNoteSaved.current = false;
              setNewNote({ text, onSaved });
            }}
          />
        )}
        <QuickCaptureSheet
          visible={newNote !== null}
          initialMode="note"
          initialText={newNote?.text}
          initialSubject={material.mainTopic}
          initialTopic={material.topic}
          initialSubtopic={material.subTopic}
          onSaved={() => {
            isNoteSaved.current = true;
            newNote?.onSaved();
          }}
          onClose={() => {
            setNewNote(null);
            if (isNoteSaved.current) close();
          }}
        />
      </>
    ),
  };
}

/** Scrolls to a highlight once, as soon as both the highlight and the page are loaded. */
function useJump(id: string, reader: RefObject<ReaderHandle | null>): () => void {
  const [isReady, setReady] = useState(false);
  const hasJumped = useRef(false);
  useEffect(() => {
    if (!isReady || !id || hasJumped.current) return;
    const timer = setTimeout(() => {
      hasJumped.current = true;
      reader.current?.scrollToHighlight(id);
    }, JUMP_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isReady, id, reader]);
  return () => setReady(true);
}
