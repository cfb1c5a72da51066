/*
 * Shows the saved questions as a paged list under a header of filters, practice buttons, figures
 * and a review suggestion. The stored filters drive it all: they select the rows, the options of
 * the filter sheet and the questions of a practice. Whatever describes the whole list, such as the
 * accuracy or the number of old bookmarks, stays unknown until the last page is there, while the
 * total is known from the first. Both sheets open and close through `show`, which also cancels a
 * practice that is still being prepared.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { useCurrentUser } from '../../../../core/session/useCurrentUser';
import { useNow } from '../../../../core/useNow';
import { useWaiting } from '../../../../core/useWaiting';
import { PlayAllButton } from '../../../../overlays/narration/PlayAllButton';
import { ScreenToast } from '../../../../overlays/ScreenToast';
import { useContentFont } from '../../../../questions/contentFont';
import { FontSizeStepper } from '../../../../questions/FontSizeStepper';
import { continuePractice } from '../../../../questions/useDeck';
import { EmptyState } from '../../../../ui/EmptyState';
import { featherIcon } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { ScreenHeader } from '../../../../ui/ScreenHeader';
import { SkeletonList } from '../../../../ui/Skeleton';
import { useToast } from '../../../../ui/Toast';
import { PagedFlatList } from '../../../../overlays/PagedFlatList';
import { ANYWHERE, choosePlace, hasPlaceFilter } from '../placeFilters';
import { itemIdOf, useBookmarkedRows } from '../useBookmarkedRows';
import { useStoredFilters } from '../../../../core/useStoredFilters';
import { HistoryControls, PlaceChips } from './HistoryControls';
import { HistoryFigures } from './HistoryFigures';
import { PracticeSheet, USUAL_CHOICES } from './PracticeSheet';
import { QuestionFilterSheet } from './QuestionFilterSheet';
import { QuestionHistoryCard, type CardStates } from './QuestionHistoryCard';
import { isFiltered, NO_FILTERS, reviewQueueDeck, savedDaysAgo } from './questionHistory';
import { ReviewBanner } from './ReviewBanner';
import { useBookmarkPractice } from './useBookmarkPractice';
import { useFilterOptions } from './useFilterOptions';
import { useRemoveBookmark } from './useRemoveBookmark';

/**
 * Created once outside the component, so that each render passes the same icons on.
 */
const StarIcon = featherIcon('star');
const PlayIcon = featherIcon('play');
const ChoicesIcon = featherIcon('sliders');

/** The user's bookmarked questions, to read, practise and remove. */
export function QuestionHistoryScreen() {
  const user = useCurrentUser();
  const now = useNow();
  const isFocused = useIsFocused();
  const font = useContentFont();
  const { toast, showToast } = useToast();
  const [filters, setFilters] = useStoredFilters('revision-filters-question-history', NO_FILTERS);
  const [choices, setChoices] = useState(USUAL_CHOICES);
  // One Map for as long as the screen is mounted, handed to each card. It has no setter: a change
  // inside it doesn't render the screen again.
  const [cardStates] = useState<CardStates>(() => new Map());
  const [openSheet, setOpenSheet] = useState<'filters' | 'practice' | null>(null);
  // An open sheet would cover any other screen, too.
  const sheet = isFocused ? openSheet : null;

  const paged = useBookmarkedRows('mcq', filters);
  const { rows, loading, hasLoaded, hasMore, maybeGone } = paged;
  // Works on the same `paged` list that is rendered. Rows whose ids are in `maybeGone` stay
  // visible, but their cards are locked.
  const { remove } = useRemoveBookmark(paged, showToast);
  // The second argument is true only while the filter sheet is really visible, so it also turns
  // false when the screen loses focus.
  const options = useFilterOptions(filters, sheet === 'filters');
  // The last argument closes the sheet through `setOpenSheet` and not through `show`, which would
  // cancel the practice as well.
  const practice = useBookmarkPractice(filters, paged.loadAll, showToast, () => setOpenSheet(null));

  // While another list loads, the previous total stays, so that the buttons don't move. Before the first one, they keep
  // their place: coming with the questions, they would push the filter chips down.
  const [total, setTotal] = useState<number | null>(null);
  // A loaded list gives its own total and a failed one counts as 0, which hides the buttons. In
  // between, the last total holds: going from 130 questions to a filter with 30, it stays 130
  // until the new list is there.
  const known = hasLoaded ? paged.total : paged.failure ? 0 : total;
  // Setting state while rendering makes React render again at once, before the old total is
  // displayed. The comparison is needed to end this: the second pass finds both values equal.
  if (known !== total) setTotal(known);
  // Null, before the first answer, counts as having buttons; only a known 0 removes them.
  const hasButtons = total !== 0;

  const isFirstLoading = loading === 'first';
  useWaiting(isFirstLoading);
  // Undefined means not known yet and keeps the banner in place with a dash and a disabled button.
  // An empty array means that nothing is old enough, and removes the banner.
  const old = hasMore ? undefined : savedDaysAgo(rows, now);
  // The order survives, as it hides no question; `isFiltered` ignores it for the same reason.
  const clear = () => setFilters({ ...NO_FILTERS, order: filters.order });
  function show(next: typeof openSheet) {
    // Runs on closing as well as on opening, so a deck that was requested from a sheet doesn't
    // open after the user has closed that sheet.
    practice.cancel();
    setOpenSheet(next);
    // The practice starts with the status that the list shows.
    if (next === 'practice') setChoices({ ...choices, status: filters.status });
  }

  // The figures get null instead of the rows while pages are missing, so that they don't count a
  // part as the whole. "Play All" gets `loadAll` only in that case; otherwise the rows it has are
  // complete.
  const head = (
    <View className="gap-3">
      <HistoryControls
        filters={filters}
        onChange={setFilters}
        onClear={clear}
        onOpenSheet={() => show('filters')}
        disabled={isFirstLoading}
      >
        {hasButtons && (
          <PlayAllButton
            mode="question-history"
            items={rows}
            onFetchAll={hasMore ? paged.loadAll : undefined}
            language={user?.selectedExam?.language}
          />
        )}
      </HistoryControls>
      {hasButtons && (
        // The pills' touch areas extend above and below them.
        <View className="-mt-3 -mb-1.5 flex-row flex-wrap gap-x-2">
          <PillButton
            label="All Questions"
            icon={PlayIcon}
            isFilled
            disabled={isFirstLoading}
            busy={practice.isStarting}
            onPress={() =>
              void practice.start({
                from: 'screen',
                status: filters.status,
                order: choices.order,
                label: 'All Questions',
              })
            }
          />
          <PillButton
            label="Practice Quiz"
            icon={ChoicesIcon}
            disabled={isFirstLoading || practice.isStarting}
            onPress={() => show('practice')}
          />
        </View>
      )}
      {hasPlaceFilter(filters) && <PlaceChips filters={filters} onChange={setFilters} />}
      {hasLoaded && total ? (
        <HistoryFigures entries={hasMore ? null : rows} total={total} status={filters.status} />
      ) : null}
      {old?.length !== 0 && (
        <ReviewBanner
          count={old?.length}
          onReview={() => old && continuePractice(reviewQueueDeck(old, filters))}
        />
      )}
    </View>
  );

  // The toast has one place at a time: inside the practice sheet while that is open, since the
  // sheet would cover it, and on the screen otherwise. Resetting in the filter sheet clears only
  // the place and leaves the status and the order as they are.
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title="Question History"
        subtitle="Questions you have bookmarked"
        icon={StarIcon}
      >
        <FontSizeStepper {...font} compact />
      </ScreenHeader>
      <PagedFlatList
        paged={paged}
        rows={rows}
        keyOf={itemIdOf}
        contentContainerClassName="px-4 py-3"
        header={head}
        loading={<SkeletonList rows={5} />}
        empty={
          <EmptyState
            icon={StarIcon}
            title="No bookmarked questions found"
            {...(isFiltered(filters)
              ? {
                  message: 'Nothing matches the current filters.',
                  actionLabel: 'Clear Filters',
                  onAction: clear,
                }
              : { message: 'Bookmark questions while practicing to see them here!' })}
          />
        }
        onRefreshFailed={(message) => showToast(message, 'error')}
        renderItem={({ item, index }) => (
          <QuestionHistoryCard
            entry={item}
            index={index + 1}
            fontPx={font.fontPx}
            states={cardStates}
            isLocked={maybeGone.has(itemIdOf(item))}
            onRemove={remove}
          />
        )}
      />
      <QuestionFilterSheet
        visible={sheet === 'filters'}
        onClose={() => show(null)}
        chosen={filters}
        options={options}
        onChoose={(level, value) => setFilters(choosePlace(filters, level, value))}
        onReset={() => setFilters({ ...filters, ...ANYWHERE })}
        resultCount={hasLoaded ? total : null}
      />
      <PracticeSheet
        visible={sheet === 'practice'}
        onClose={() => show(null)}
        choices={choices}
        onChange={setChoices}
        isStarting={practice.isStarting}
        onStart={() =>
          void practice.start({
            from: 'sheet',
            ...choices,
            label: choices.order === 'random' ? 'Random Practice' : 'In order',
          })
        }
        toast={toast}
      />
      {sheet !== 'practice' && <ScreenToast toast={toast} />}
    </View>
  );
}
