import { useDeferredValue, useState } from 'react';
import { View } from 'react-native';
import { bookmarkApi } from '../../../../api/bookmarkApi';
import { pluralize } from '../../../../core/pluralize';
import { useJustChanged } from '../../../../core/doubleTap';
import { discardDraft, hasDraft, markSending } from '../../../../core/drafts';
import { textOf } from '../../../../core/fields';
import { useUnsavedTextGuard } from '../../../../core/navigation/leaveGuard';
import { failureMessage, notDoneTitle } from '../../../../core/requests/failureMessage';
import { userId } from '../../../../core/session/authSlice';
import { currentUserId } from '../../../../core/session/session';
import { useDataName, useCurrentUser } from '../../../../core/session/useCurrentUser';
import { useReportFailure } from '../../../../core/useReportFailure';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import { PlayAllButton } from '../../../../overlays/narration/PlayAllButton';
import { ScreenToast } from '../../../../overlays/ScreenToast';
import { confirmCardRemoval } from '../../../../questions/confirmCardRemoval';
import { AboveKeyboard } from '../../../../ui/AboveKeyboard';
import { EmptyState } from '../../../../ui/EmptyState';
import { featherIcon } from '../../../../ui/icons';
import { Loading } from '../../../../ui/Loading';
import { PillButton } from '../../../../ui/PillButton';
import { ScreenHeader } from '../../../../ui/ScreenHeader';
import { tints } from '../../../../ui/theme';
import { useToast } from '../../../../ui/Toast';
import { ClearFiltersButton, OrderButton } from '../ListButtons';
import { PagedFlatList } from '../../../../overlays/PagedFlatList';
import { itemIdOf, useBookmarkedRows, type BookmarkEntry } from '../useBookmarkedRows';
import type { RowStates } from '../useRowState';
import { useRemoval } from '../useRemoval';
import { useStoredFilters } from '../../../../core/useStoredFilters';
import { FlashFilterPanel } from './FlashFilterPanel';
import { flashNoteFormKey, type CardState } from './FlashNoteCard';
import { FlashNoteRow } from './FlashNoteRow';
import {
  bookmarkOpOf,
  DEFAULT_FILTERS,
  filterCards,
  hasFilter,
  withoutFilters,
} from './flashNotes';
import { PLAY_TINT, PlaySheet } from './PlaySheet';
import { CountBar, SelectionBar } from './SelectionBar';
import { useCardNotes } from './useCardNotes';

const LayersIcon = featherIcon('layers');
const FilterIcon = featherIcon('sliders');
const PlayIcon = featherIcon('zap');

const NONE: ReadonlySet<string> = new Set();

function removeCard(entry: BookmarkEntry, user: string) {
  const flip = { ...bookmarkOpOf(entry, user), isSaved: false };
  return bookmarkApi.endpoints.toggleBookmark.initiate(flip, { track: false });
}

/** The user's saved flash cards. The key resets everything for another user or exam. */
export function FlashNotesScreen() {
  const user = userId(useCurrentUser());
  return <FlashNotes key={`${user} ${useDataName()}`} />;
}

function FlashNotes() {
  'use memo'; // Each key in the search renders the screen: unchanged cards must be skipped.
  const user = useCurrentUser();
  const [filters, setFilters] = useStoredFilters('revision-filters-flash-notes', DEFAULT_FILTERS);
  const { order, showFilters } = filters;
  const paged = useBookmarkedRows('flashcard', { order });
  const { list, rows: loaded, total, hasLoaded, maybeGone } = paged;
  const saveNote = useCardNotes(list);
  const { toast, showToast } = useToast();
  const remove = useRemoval(paged, removeCard, showToast);

  const [states] = useState<RowStates<CardState>>(() => new Map());
  /** The cards whose notes have unsaved text. */
  const [unsaved, setUnsaved] = useState<ReadonlySet<string>>(NONE);
  const discardNote = (id: string) => discardDraft(userId(user), flashNoteFormKey(id));
  useUnsavedTextGuard({
    isUnsaved: unsaved.size > 0,
    discard: () => unsaved.forEach(discardNote),
  });
  const reportFailure = useReportFailure();
  const [selected, setSelected] = useState<ReadonlySet<string> | null>(null);
  // After a refusal, the selection comes back by itself: a tap can still be aimed at a card's button.
  const [refusals, setRefusals] = useState(0);
  const hasJustReturned = useJustChanged(refusals);
  const [isPlaying, setPlaying] = useState(false);
  const [clearings, setClearings] = useState(0);

  // Deferred, so that a pressed chip responds before the cards are filtered.
  const applied = useDeferredValue(filters);
  const shown = filterCards(loaded, applied);
  const isFiltered = hasFilter(filters);
  const chosen = selected ? shown.filter((entry) => selected.has(itemIdOf(entry))) : [];
  const loadShown = async () => filterCards(await paged.loadAll(), filters);

  function clear() {
    setFilters(withoutFilters);
    setClearings(clearings + 1);
  }

  function select(id: string) {
    if (hasJustReturned) return;
    setSelected((last) => {
      const next = new Set(last);
      if (!next.delete(id)) next.add(id);
      return next;
    });
  }

  const markUnsaved = (id: string, isUnsaved: boolean) =>
    setUnsaved((held) => {
      if (held.has(id) === isUnsaved) return held;
      return new Set(isUnsaved ? [...held, id] : [...held].filter((other) => other !== id));
    });

  /** Also true for a note that isn't saved yet. */
  const hasNote = (entry: BookmarkEntry) =>
    textOf(entry.note).trim() !== '' || hasDraft(userId(user), flashNoteFormKey(itemIdOf(entry)));

  const confirmRemoval = (entries: BookmarkEntry[], onConfirm: () => void) =>
    confirmCardRemoval(entries.length, entries.filter(hasNote).length, onConfirm);

  async function removeCards(entries: BookmarkEntry[], refused: string) {
    // Leaving the screen needs no confirmation for text that is no longer shown.
    for (const entry of entries) markUnsaved(itemIdOf(entry), false);
    const result = await remove(entries, refused);
    result?.removed.forEach((entry) => discardNote(itemIdOf(entry)));
    return result;
  }

  async function removeOne(entry: BookmarkEntry) {
    const result = await removeCards([entry], 'Failed to remove bookmark');
    if (result?.isAll) showToast('Flashcard bookmark removed');
  }

  const { onRemove } = useStableCallbacks({
    onRemove: (entry: BookmarkEntry) => confirmRemoval([entry], () => void removeOne(entry)),
  });

  async function removeChosen() {
    // At once: later, the list would move up under the next tap.
    setSelected(null);
    const result = await removeCards(chosen, 'Some removals failed — please retry');
    if (!result) return;
    if (result.isAll) showToast(`Removed ${pluralize(result.removed.length, 'bookmark')}`);
    else {
      setRefusals((count) => count + 1);
      setSelected((last) => new Set([...(last ?? []), ...chosen.map(itemIdOf)]));
    }
  }

  async function submitNote(entry: BookmarkEntry, note: string) {
    const id = itemIdOf(entry);
    const sending = markSending(userId(user), flashNoteFormKey(id), true);
    // Leaving the screen needs no confirmation for a note in flight.
    markUnsaved(id, false);
    const error = await saveNote(entry, note);
    if (!error) {
      sending.discard();
      showToast('Note saved');
      return true;
    }
    markUnsaved(id, true);
    // The next user must not see this failure.
    if (!sending.keep() || currentUserId() !== userId(user)) return false;
    const title = 'Note not saved';
    reportFailure(error, title, () =>
      showToast(`${notDoneTitle(error, title)}. ${failureMessage(error)}`, 'error'),
    );
    return false;
  }

  const header = (
    <View className="gap-2 px-3 pt-3 pb-2">
      <View className="flex-row flex-wrap items-center gap-x-2">
        <PillButton
          label={showFilters ? 'Hide Filters' : 'Show Filters'}
          icon={FilterIcon}
          onPress={() => setFilters({ ...filters, showFilters: !showFilters })}
        />
        <PillButton
          label="Play Flash"
          icon={PlayIcon}
          tint={PLAY_TINT}
          isFilled
          disabled={loaded.length === 0}
          onPress={() => setPlaying(true)}
        />
        <OrderButton filters={filters} disabled={paged.loading === 'first'} onChange={setFilters} />
        {isFiltered && <ClearFiltersButton onPress={clear} />}
        <PlayAllButton
          mode="flash-notes"
          items={shown}
          onFetchAll={paged.hasMore ? loadShown : undefined}
          language={user?.selectedExam?.language}
          buttonLabel="Play Audio"
        />
      </View>
      {showFilters && (
        <FlashFilterPanel
          key={clearings}
          entries={loaded}
          filters={filters}
          onChange={setFilters}
          onSearch={(search) => setFilters((last) => ({ ...last, search }))}
        />
      )}
      {hasLoaded && total > 0 && (
        <CountBar
          shown={shown.length}
          total={total}
          isFiltered={isFiltered}
          isSelecting={selected !== null}
          onSelecting={(isSelecting) => setSelected(isSelecting ? new Set() : null)}
        />
      )}
      {selected && shown.length > 0 && (
        <SelectionBar
          selected={chosen.length}
          shown={shown.length}
          canRemove={!chosen.some((entry) => maybeGone.has(itemIdOf(entry)))}
          onSelectAll={(all) => setSelected(new Set(all ? shown.map(itemIdOf) : []))}
          onRemove={() => confirmRemoval(chosen, () => void removeChosen())}
        />
      )}
    </View>
  );

  return (
    <AboveKeyboard>
      <ScreenHeader
        title="Flash Notes"
        subtitle="Bookmarked flashcards from Flash Study"
        icon={LayersIcon}
      />
      <PagedFlatList
        paged={paged}
        rows={shown}
        keyOf={itemIdOf}
        header={header}
        loading={<Loading message="Loading flash notes…" color={tints.indigo} />}
        empty={
          <EmptyState
            icon={LayersIcon}
            title={
              loaded.length
                ? 'No flashcards found matching your filters.'
                : 'No bookmarked flashcards found.'
            }
            message={
              isFiltered ? undefined : 'Open Flash Study and tap Save on cards to save them here.'
            }
            actionLabel={isFiltered ? 'Clear Filters' : undefined}
            onAction={clear}
          />
        }
        renderItem={({ item, index }) => {
          const id = itemIdOf(item);
          return (
            <FlashNoteRow
              entry={item}
              index={index + 1}
              states={states}
              canRemove={!maybeGone.has(id)}
              isSelected={selected && selected.has(id)}
              onSelect={select}
              onRemove={onRemove}
              onSaveNote={submitNote}
              onUnsaved={markUnsaved}
            />
          );
        }}
        onRefreshFailed={(message) => showToast(message, 'error')}
      />
      {!isPlaying && <ScreenToast toast={toast} />}
      <PlaySheet visible={isPlaying} onClose={() => setPlaying(false)} loadCards={loadShown} />
    </AboveKeyboard>
  );
}
