/*
 * Shows the user's saved flash cards as a list that can be filtered, selected, played and read
 * aloud. The rows come from `useBookmarkedRows`, pass through `filterCards`, and the result feeds
 * the list, the counts, the selection and the audio button alike. Notes and removals are handled
 * by two hooks that share the toast, and the removal hook is also given the notes. The screen owns
 * the map with the state of the cards, so rows can unmount without losing it.
 */
import { useDeferredValue, useState } from 'react';
import { View } from 'react-native';
import { useCurrentUser, useOwnerKey } from '../../../../core/session/useCurrentUser';
import { PlayAllButton } from '../../../../overlays/narration/PlayAllButton';
import { ScreenToast } from '../../../../overlays/ScreenToast';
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
import { itemIdOf, useBookmarkedRows } from '../useBookmarkedRows';
import type { RowStates } from '../useRowState';
import { useStoredFilters } from '../../../../core/useStoredFilters';
import { FlashFilterPanel } from './FlashFilterPanel';
import type { CardState } from './FlashNoteCard';
import { FlashNoteRow } from './FlashNoteRow';
import { DEFAULT_FILTERS, filterCards, hasFilter, withoutFilters } from './flashNotes';
import { PLAY_TINT, PlaySheet } from './PlaySheet';
import { CountBar, SelectionBar } from './SelectionBar';
import { useCardNotes } from './useCardNotes';
import { useCardRemoval } from './useCardRemoval';

/**
 * Created once outside the component, so that every render passes on the same icons.
 */
const LayersIcon = featherIcon('layers');
const FilterIcon = featherIcon('sliders');
const PlayIcon = featherIcon('zap');

/** The user's saved flash cards. The key resets everything for another user or exam. */
export const FlashNotesScreen = () => <FlashNotes key={useOwnerKey()} />;

function FlashNotes() {
  'use memo'; // Each key in the search renders the screen: unchanged cards must be skipped.
  const user = useCurrentUser();
  const [filters, setFilters] = useStoredFilters('revision-filters-flash-notes', DEFAULT_FILTERS);
  const { order, showFilters } = filters;
  // Only the order goes into loading. The other filters work on the rows loaded so far, so matches
  // on later pages appear once those pages are there.
  const paged = useBookmarkedRows('flashcard', { order });
  const { list, rows: loaded, total, hasLoaded, maybeGone } = paged;
  const { toast, showToast } = useToast();
  // The setter is left out on purpose: the map stays the same object for as long as the screen is
  // mounted, and cards read and change their entries in it.
  const [states] = useState<RowStates<CardState>>(() => new Map());
  const [isPlaying, setPlaying] = useState(false);
  // Serves as the key of the filter panel. Raising it mounts a new panel, so no typed text of the
  // old one survives clearing.
  const [clearings, setClearings] = useState(0);

  // Deferred, so that a pressed chip responds before the cards are filtered.
  const applied = useDeferredValue(filters);
  // Can lag one render behind `filters`, which the buttons and `isFiltered` use directly.
  const shown = filterCards(loaded, applied);
  const isFiltered = hasFilter(filters);
  // Loads the remaining pages before filtering, and uses the current filters rather than the
  // deferred ones, so playing never starts with an outdated choice.
  const loadShown = async () => filterCards(await paged.loadAll(), filters);

  function clear() {
    setFilters(withoutFilters);
    setClearings(clearings + 1);
  }

  // Has to come before `useCardRemoval`, which needs it to ask about notes that would be deleted.
  const notes = useCardNotes(list, showToast);
  const { markUnsaved, submitNote } = notes;
  const removal = useCardRemoval(paged, shown, notes, showToast);
  // `selected` is null unless the user is selecting, and an empty set is still selecting. `chosen`
  // holds just the selected cards that the filters show: with three selected and one shown, one is
  // removed.
  const { selected, setSelected, chosen, select, onRemove, onRemoveChosen } = removal;

  // The search merges into the latest filters instead of those of this render, so late typing
  // can't undo another change. The audio button gets a loader only while pages are missing, so a
  // complete list plays without a connection. One chosen card that may already be gone locks the
  // removal of all, because a second toggle could save it again.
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
          onRemove={onRemoveChosen}
        />
      )}
    </View>
  );

  // The empty text depends on whether any rows are loaded, to tell a filter without matches from a
  // list without cards. The toast is not drawn while the play sheet is open.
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
        renderItem={({ item, index }) => (
          <FlashNoteRow
            entry={item}
            index={index + 1}
            states={states}
            canRemove={!maybeGone.has(itemIdOf(item))}
            isSelected={selected && selected.has(itemIdOf(item))}
            onSelect={select}
            onRemove={onRemove}
            onSaveNote={submitNote}
            onUnsaved={markUnsaved}
          />
        )}
        onRefreshFailed={(message) => showToast(message, 'error')}
      />
      {!isPlaying && <ScreenToast toast={toast} />}
      <PlaySheet visible={isPlaying} onClose={() => setPlaying(false)} loadCards={loadShown} />
    </AboveKeyboard>
  );
}
