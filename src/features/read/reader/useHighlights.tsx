import { useEffect, useRef, useState, type ReactElement, type RefObject } from 'react';
import { useGetHighlightsQuery } from '../../../api/booksApi';
import type { StudyHighlight } from '../../../api/shapes/books';
import { draftOf, highlightId, type HighlightDraft } from '../../../components/study/highlights';
import { locateHighlights } from '../../../components/study/reader/page/locateHighlights';
import type { Selection } from '../../../components/study/reader/pageTypes';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { useUncoveredCheck } from '../../../core/navigation/useUncoveredCheck';
import { useCloseOnSignOut, useCurrentUserId } from '../../../core/session/useCurrentUser';
import { useLiveState } from '../../../core/useLiveState';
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

interface Sheets {
  /** A new note covers the editor, which comes back if the note isn't saved. */
  shown: 'list' | 'editor' | 'note' | null;
  /** What the editor shows. It stays while the editor slides away. */
  highlight?: HighlightDraft | StudyHighlight;
  /** The number of the editor's openings so far, which is its key. */
  opening: number;
  /** What the new note begins with, and what to call once it is saved. */
  note?: { text: string; onSaved: () => void };
}

export function useHighlights(
  open: OpenMaterial,
  reader: RefObject<ReaderHandle | null>,
  sharePassage: (text: string) => void,
): Highlights {
  const { params, material, subTopicId, text } = open;
  const isUncovered = useUncoveredCheck();
  const canHighlight = useCurrentUserId() !== '' && isRealSubTopic(subTopicId);
  // Not `data`, which may still be another user's.
  const { currentData } = useGetHighlightsQuery({ subTopicId }, { skip: !canHighlight });
  const highlights = currentData?.data ?? NONE;
  useEffect(() => reader.current?.setHighlights(highlights), [highlights, reader]);

  const { value: sheets, ...live } = useLiveState<Sheets>({ shown: null, opening: 0 });
  const { shown, highlight, opening, note } = sheets;
  const change = (changes: Partial<Sheets>) => live.set({ ...live.get(), ...changes });
  const isFocused = useScreenFocused();
  /** Returns the focus to where it was before the list: the list is gone once its editor closes. */
  const focusBeforeList = useRef<() => void>(undefined);
  function close() {
    change({ shown: null });
    focusBeforeList.current?.();
    focusBeforeList.current = undefined;
  }

  useCloseOnSignOut(shown === 'note', close);

  const edit = (edited: Sheets['highlight']) =>
    change({ shown: 'editor', highlight: edited, opening: opening + 1 });

  const idOfRoute = params.highlightId ?? '';
  const isListed = highlights.some((highlight) => highlightId(highlight) === idOfRoute);
  const onReady = useJump(isListed ? idOfRoute : '', reader);

  return {
    canHighlight,
    highlights,
    openList: () => change({ shown: 'list' }),
    onSelect(selection) {
      const draft = draftOf(selection);
      // The page reports a selection with a delay: something else may be open by now.
      if (canHighlight && draft && isUncovered()) edit(draft);
    },
    onTapHighlight(id) {
      const tapped = highlights.find((highlight) => highlightId(highlight) === id);
      if (tapped) edit(tapped);
    },
    onReady,
    sheets: (
      <>
        <HighlightListSheet
          visible={shown === 'list'}
          onClose={close}
          highlights={highlights}
          onJump={(listed) => {
            close();
            // In a revised text, the passage may stand elsewhere than when it was highlighted.
            const [marked] = locateHighlights(text, [listed]);
            reader.current?.scrollToOffset(marked?.start ?? listed.startOffset);
          }}
          onEdit={(listed) => {
            focusBeforeList.current = rememberFocus();
            edit(listed);
          }}
        />
        {highlight && (
          <HighlightEditor
            key={opening}
            // A sign-in may have been opened from the new note.
            visible={shown === 'editor' && isFocused}
            onClose={close}
            highlight={highlight}
            open={open}
            onShare={sharePassage}
            onAddToNote={(text, onSaved) => change({ shown: 'note', note: { text, onSaved } })}
          />
        )}
        <QuickCaptureSheet
          visible={shown === 'note'}
          initialMode="note"
          initialText={shown === 'note' ? note?.text : undefined}
          initialSubject={material.mainTopic}
          initialTopic={material.topic}
          initialSubtopic={material.subTopic}
          onSaved={() => {
            note?.onSaved();
            // After a slow save, something else may be open.
            if (live.get() === sheets) close();
          }}
          onClose={() => live.get().shown === 'note' && change({ shown: 'editor' })}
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
