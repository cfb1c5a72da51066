/*
 * Turns the chosen filters into a query for sticky notes and draws the answer as a two-way view, a
 * grid or a board, inside one scrolling page. Filter changes flow from state through the debounced
 * search into the query; its rows are then held in place, so that a tap doesn't move cards under
 * the finger. A card's action first holds the changed note locally and then sends the change to
 * the service. New and existing notes share one editor sheet, which is open as long as `editing`
 * has a draft. Scroll position is kept twice: exactly in a ref, and in coarse steps in state.
 */
import { useDeferredValue, useRef, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { ON_RETURN, useRefetchStale } from '../../../api/refetch';
import type { StickyNote } from '../../../api/shapes/notes';
import {
  useCreateStickyNoteMutation,
  useDeleteStickyNoteMutation,
  useGetStickyNotesQuery,
  useUpdateStickyNoteMutation,
} from '../../../api/stickyNotesApi';
import { withTick } from '../../../api/stickyTicks';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { dialog } from '../../../core/dialog';
import { recordsOf, textsOf } from '../../../core/fields';
import { discardDraft } from '../../../core/drafts';
import { reportFailure } from '../../../core/failureDialogs';
import { failureMessage } from '../../../core/requests/failureMessage';
import { currentUserId } from '../../../core/session/session';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useDebouncedValue } from '../../../core/useDebouncedValue';
import { useHeldInPlace, useHeldRows } from '../../../core/useHeldInPlace';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useStored } from '../../../core/useStored';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { useScreenSize } from '../../../platform/useScreenSize';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon, StickyNote as StickyNoteIcon } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { PillButton } from '../../../ui/PillButton';
import { PinIcon } from '../../../ui/PinIcon';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { Skeleton } from '../../../ui/Skeleton';
import { tints } from '../../../ui/theme';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import {
  NO_FILTERS,
  StickyFilters,
  type StickyFilterValues,
  type StickyViewMode,
} from './StickyFilters';
import { StickyNoteEditorSheet } from './StickyNoteEditorSheet';
import {
  MAX_PINNED_STICKY_NOTES,
  stickyDraftKey,
  type StickyDraft,
  type StickyNoteSaveBody,
} from './stickyNotes';
import { isInOtherList } from './StickyNoteCard';
import { StickyNotesBoard } from './StickyNotesBoard';
import { StickyNotesGrid } from './StickyNotesGrid';

const Plus = featherIcon('plus');
const TILE = [tints.amber, tints.amber] as const;
/**
 * Fixes the pin's state and colour, since the header passes on a size alone.
 */
const TileIcon = ({ size }: { size: number }) => <PinIcon isPinned size={size} tint="#ffffff" />;

/**
 * Whatever else is stored, or nothing at all, gives the grid.
 */
const readView = (stored: string | null): StickyViewMode => (stored === 'board' ? 'board' : 'grid');

/** The page finds out which cards are near once for so many scrolled pixels. */
const SCROLL_STEP = 200;

/** Short coloured notes, in a grid or wherever the user has put them. */
export function StickyNotesScreen() {
  'use memo';
  useTrackOnMount('sticky_notes_open');
  const [filters, setFilters] = useState(NO_FILTERS);
  const [view, setView] = useStored<StickyViewMode>('sticky-view-mode', readView);
  // Null while the editor is closed. A draft without `_id` is a new note, one with it an existing
  // note.
  const [editing, setEditing] = useState<StickyDraft | null>(null);
  // The board reports a drag here, and the page stops scrolling for as long, so that one gesture
  // doesn't move both.
  const [isDragging, setDragging] = useState(false);
  const [scrolled, setScrolled] = useState(0);
  const page = useRef<ScrollView>(null);
  // A ref, as it changes with each scroll event and must not render the screen. The grid gets the
  // ref itself and can read the exact position when it needs it.
  const offset = useRef(0);
  // Lags behind `filters.search` while the user types. `drawNotes` compares the two to tell
  // whether the list answers what is in the field now.
  const search = useDebouncedValue(filters.search);
  const { color, tag, isArchived } = filters;
  // `archived` is left undefined for the normal list, rather than sent as 'false'.
  const answer = useGetStickyNotesQuery({
    search,
    color,
    tag,
    archived: isArchived ? 'true' : undefined,
  });
  useRefetchStale(answer, ON_RETURN);
  // `data` keeps the last list while the one for new filters is loading.
  const { data, currentData, isFetching, error, refetch } = answer;
  // A first load has no `data` yet and doesn't count as a renewal: the skeletons stand for it.
  const refreshControl = useRefreshControl(refetch, {
    isRenewed: isFetching && data !== undefined,
  });
  /** Whether the list has the archived notes; undefined while the list for new filters is loading. */
  const isArchive = currentData && isArchived;
  // Held in place: after a tap, the service may sort the notes anew, and an archived one leaves the list.
  const { settled, added, hold, asNow } = useHeldRows(
    recordsOf(data?.notes).filter((note) => !isInOtherList(note, isArchive)),
    JSON.stringify([search, color, tag, isArchived, view]),
  );
  const notes = [...settled, ...added].map(asNow);
  // Read from `data`, not `currentData`, so the count doesn't drop to 0 while new filters load.
  const { pinnedCount = 0 } = data ?? {};
  const maxPinned = data?.maxPinned ?? MAX_PINNED_STICKY_NOTES;
  // Its place is held, too: the line comes with the first pin, and would push the notes down. Till then it stands below.
  const pinnedLine = useHeldInPlace(pinnedCount > 0 && !isArchived, isArchived);
  // One element for two possible places in the page. Once the count is back at 0 it turns
  // transparent but keeps its height, so that taking off the last pin doesn't pull the notes up.
  const pinnedHint = (
    <Hint
      text={`${pinnedCount} of ${maxPinned} notes float over the app. Tap a note's pin to add or remove it.`}
      isHidden={!pinnedCount}
    />
  );
  // Deferred: the switch is painted before hundreds of cards.
  const drawnView = useDeferredValue(view);
  const tags = textsOf(data?.tags);
  // Deferred: the first notes are painted before the tags.
  const drawnTags = useDeferredValue(tags);
  const { width: screenWidth } = useScreenSize();
  // Both holds belong to the same tap: the first keeps the card where it is, the second keeps the
  // line about pins from moving in above it.
  const actions = useNoteActions(setEditing, (note) => {
    hold(note);
    pinnedLine.hold();
  });
  const [addNote] = useCreateStickyNoteMutation();
  const [changeNote] = useUpdateStickyNoteMutation();
  // The id decides between changing and creating. The mutation's promise goes back to the editor.
  const save = ({ id, ...body }: StickyNoteSaveBody) =>
    id ? changeNote({ id, ...body }) : addNote(body);

  // Has no `_id`, so `save` will create a note.
  const create = () => setEditing({ color: 'yellow' });
  // With a limit of 4, `canPin` is true at 3 pinned notes and false at 4.
  const cards = { notes, isArchive, canPin: pinnedCount < maxPinned, scrolled, ...actions };
  const drawNotes = () => {
    // A failure takes the page over when there is nothing valid to show. If a refetch for the same
    // filters fails, `currentData` is still there and its notes stay. If new filters fail, it is
    // undefined, and the notes of the old filters give way to the message. During a retry
    // `isFetching` is true, so the message goes.
    if (error && !isFetching && !(currentData && notes.length)) {
      return <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />;
    }
    if (!notes.length) {
      // A list for old filters, or from before a failure, doesn't tell whether there are notes.
      if (!currentData || error || search !== filters.search) return <LoadingNotes />;
      // The debounced search can be used here, because the check above has made sure that it
      // equals the typed one.
      const isFiltered = Boolean(search || color || tag || isArchived);
      return isFiltered ? (
        <EmptyState
          icon={StickyNoteIcon}
          title="No notes match these filters"
          message="Try clearing a filter."
          actionLabel="Clear filters"
          onAction={() => setFilters(NO_FILTERS)}
        />
      ) : (
        <EmptyState
          icon={StickyNoteIcon}
          title="No sticky notes yet"
          message="Jot down a formula, a mnemonic, a date you keep forgetting. Pin a note and it floats over the app while you study."
          actionLabel="Add your first note"
          onAction={create}
        />
      );
    }
    // Follows the deferred view, while the switch in the filters gets `view` itself and so reacts
    // first.
    return drawnView === 'board' ? (
      <StickyNotesBoard {...cards} screenWidth={screenWidth} onDrag={setDragging} />
    ) : (
      <StickyNotesGrid
        {...cards}
        offset={offset}
        scrollTo={(y) => page.current?.scrollTo({ y, animated: false })}
      />
    );
  };

  // When the sheet closes, it clears the draft it was opened with and no other: a draft set in the
  // meantime stays open.
  return (
    <AboveKeyboard>
      <ScreenHeader title="Sticky Notes" icon={TileIcon} tileColors={TILE}>
        <PillButton
          label="New"
          accessibilityLabel="New sticky note"
          icon={Plus}
          isFilled
          onPress={create}
        />
      </ScreenHeader>
      <StickyFilters
        filters={filters}
        tags={drawnTags}
        view={view}
        onChange={(change: Partial<StickyFilterValues>) => setFilters({ ...filters, ...change })}
        onView={setView}
      />
      <ScrollView
        ref={page}
        keyboardShouldPersistTaps="handled"
        scrollEnabled={!isDragging}
        scrollEventThrottle={64}
        onScroll={({ nativeEvent: { contentOffset } }) => {
          offset.current = contentOffset.y;
          // Rounded down to a step: 430 gives 400, and so does 590. React skips the render when
          // the state stays the same, so scrolling within a step costs none. Pulled above the top,
          // -30 gives -200, which `useNearby` clamps to 0.
          setScrolled(SCROLL_STEP * Math.floor(contentOffset.y / SCROLL_STEP));
        }}
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
        refreshControl={refreshControl}
      >
        {drawnView === 'board' && notes.length > 0 && (
          <Hint text="Press and hold a note to pick it up, then drag it anywhere." />
        )}
        {pinnedLine.settled && pinnedHint}
        {drawNotes()}
        {!pinnedLine.settled && !isArchived && pinnedCount > 0 && pinnedHint}
      </ScrollView>
      {editing && (
        <StickyNoteEditorSheet
          note={editing}
          suggestedTags={tags}
          onSave={save}
          onClose={() => setEditing((held) => (held === editing ? null : held))}
          onDelete={() => actions.onDelete(editing as StickyNote)}
        />
      )}
    </AboveKeyboard>
  );
}

/**
 * Allows an updater function, which `removeNote` needs to see the draft held after its waits.
 */
type SetEditing = React.Dispatch<React.SetStateAction<StickyDraft | null>>;

/** The actions of the cards. */
function useNoteActions(setEditing: SetEditing, hold: (changed: StickyNote) => void) {
  // The toggles send the id and the changed field, not the whole note, so that they don't
  // overwrite what was changed elsewhere.
  const [update] = useUpdateStickyNoteMutation();
  const [remove] = useDeleteStickyNoteMutation();
  const untilRead = useAwaitRefetch();

  // The order matters. A failed deletion returns early, with the draft and the editor untouched.
  // After a successful one the draft goes, then the list is read again, and the editor closes
  // last, so that the deleted card isn't seen behind it. If the editor has another note by then,
  // it stays open.
  async function removeNote(id: string) {
    const { error } = await remove(id);
    if (error) return reportFailure(error, 'Could not delete', 'Please try again.');
    discardDraft(currentUserId(), stickyDraftKey(id));
    await untilRead('getStickyNotes');
    setEditing((held) => (held?._id === id ? null : held));
  }
  return useStableCallbacks({
    onEdit: (note: StickyNote) => setEditing(note),
    onTogglePin(note: StickyNote) {
      const isPinned = !note.isPinned;
      hold({ ...note, isPinned });
      void update({ id: note._id, isPinned });
    },
    onToggleItem(note: StickyNote, at: number) {
      // The service gets just the tick, while the same tick is applied here to the checklist of
      // the held note.
      const tick = { checklist: note.checklist, at };
      hold({ ...note, checklist: withTick(note.checklist, tick) as StickyNote['checklist'] });
      void update({ id: note._id, tick });
    },
    onArchive(note: StickyNote) {
      const isArchived = !note.isArchived;
      hold({ ...note, isArchived });
      void update({ id: note._id, isArchived });
    },
    // Unlike the toggles, this holds nothing: it passes the new position straight to the service.
    onPersist: ({ _id: id }: StickyNote, position: { x: number; y: number }) =>
      void update({ id, ...position }),
    onDelete: ({ _id: id }: StickyNote) =>
      dialog.confirm({
        title: 'Delete sticky note?',
        message: 'This note will be permanently removed.',
        confirmLabel: 'Delete',
        variant: 'danger',
        icon: 'trash-2',
        // Nothing is deleted before the user confirms.
        onConfirm: () => removeNote(id),
      }),
  });
}

/**
 * Hidden by opacity, which keeps its room in the layout; `aria-hidden` keeps it from screen
 * readers as well.
 */
const Hint = ({ text, isHidden = false }: { text: string; isHidden?: boolean }) => (
  <Text
    className={`text-xs/5 text-secondary ${isHidden ? 'opacity-0' : ''}`}
    aria-hidden={isHidden}
  >
    {text}
  </Text>
);

/**
 * The columns have the same two heights in opposite order, so they are staggered but end level.
 * The heights are also the keys, so they must differ within a column.
 */
const LoadingNotes = () => (
  <View className="flex-row gap-3" accessibilityLabel="Loading">
    {[
      [128, 96],
      [96, 128],
    ].map((heights, column) => (
      <View key={column} className="flex-1 gap-3">
        {heights.map((height) => (
          <Skeleton key={height} height={height} radius={16} />
        ))}
      </View>
    ))}
  </View>
);
