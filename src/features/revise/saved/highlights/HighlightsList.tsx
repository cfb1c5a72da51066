/*
 * Shows the highlights as a paged list with filters, and removes one after the user confirms. The
 * stored filters give the order to useHighlightRows, and the rows that come back are filtered here
 * by colour and place; the header controls write changes back through setFilters. Filtering sees
 * only the rows loaded so far, so a filtered count is a lower bound while more pages remain, and
 * "Play All" fetches the whole list first. The removal state drives the confirmation card, and
 * rows leave the list only after the service has agreed.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { authApi } from '../../../../api/authApi';
import { useDeleteHighlightMutation } from '../../../../api/booksApi';
import type { StudyHighlight } from '../../../../api/shapes/books';
import { highlightId } from '../../../../components/study/highlights';
import { pluralize } from '../../../../core/pluralize';
import { notDoneMessage } from '../../../../core/requests/failureMessage';
import { useCurrentUser, useDataName } from '../../../../core/session/useCurrentUser';
import { PlayAllButton } from '../../../../overlays/narration/PlayAllButton';
import type { ContentFont } from '../../../../questions/contentFont';
import { EmptyState } from '../../../../ui/EmptyState';
import { featherIcon } from '../../../../ui/icons';
import { LatePart } from '../../../../ui/LatePart';
import { Loading } from '../../../../ui/Loading';
import type { ShowToast } from '../../../../ui/Toast';
import { PagedFlatList } from '../../../../overlays/PagedFlatList';
import { useStoredFilters } from '../../../../core/useStoredFilters';
import { HighlightCard } from './HighlightCard';
import { ColorLine, HighlightFilterBar } from './HighlightFilterBar';
import {
  examsOf,
  filterHighlights,
  filterOptions,
  FIRST_FILTERS,
  hasFilter,
  NO_FILTERS,
} from './highlightFilters';
import { RemoveHighlightCard } from './RemoveHighlightCard';
import { markRemoved, useHighlightRows } from './useHighlightRows';

const MarkerIcon = featherIcon('edit-3');

/**
 * Starts with the id alone while the card asks, then has isRunning during the request. It ends as
 * null on success, or with a failure, from which the user can try again.
 */
interface Removal {
  id: string;
  isRunning?: boolean;
  /** Why the last attempt failed. */
  failure?: string;
}

interface HighlightsListProps {
  font: ContentFont;
  onOpen: (highlight: StudyHighlight) => void;
  showToast: ShowToast;
}

/** The user's highlights in all materials. */
export function HighlightsList({ font, onOpen, showToast }: HighlightsListProps) {
  'use memo';
  const [filters, setFilters] = useStoredFilters('revision-filters-study-notes', FIRST_FILTERS);
  // Only the order goes to the hook. A new colour or place leaves its argument unchanged and just
  // filters the rows again.
  const paged = useHighlightRows(filters.order);
  // A highlight whose id is in maybeGone stays listed, but its remove button is disabled.
  const { list, rows, loading, hasLoaded, hasMore, failure, maybeGone } = paged;
  const language = useCurrentUser()?.selectedExam?.language;
  // From the cache: the Home tab has loaded the syllabus.
  const syllabus = authApi.endpoints.getCategories.useQueryState(useDataName());
  // useQueryState starts no request, so the categories are undefined here if the cache has none.
  const exams = examsOf(syllabus.currentData?.categories);

  // While another list loads, the filters keep the options of the previous one.
  const [listed, setListed] = useState(rows);
  // Setting state during render makes React render again at once, before the children see the old
  // options. The comparison is by identity and ends the loop, so rows must stay the same array
  // while nothing has changed.
  if (hasLoaded && listed !== rows) setListed(rows);
  // Built from the unfiltered rows. Options taken from the shown rows would shrink to the current
  // choice and leave nothing to switch to.
  const options = filterOptions(listed, filters, exams);
  const hasColors = options.color.length > 0;

  const [deleteHighlight] = useDeleteHighlightMutation();
  const [removal, setRemoval] = useState<Removal | null>(null);
  const isFocused = useIsFocused();

  // Keeps the id and not the highlight, so that the card's visibility is checked against the
  // current rows.
  const askToRemove = (highlight: StudyHighlight) => setRemoval({ id: highlightId(highlight) });

  // The mutation returns its error as a field instead of throwing, so a failure is handled by the
  // branch below and needs no catch.
  async function remove(id: string) {
    // Replaces the whole object, which also clears the failure of an earlier attempt.
    setRemoval({ id, isRunning: true });
    const { error } = await deleteHighlight(id);
    if (error) {
      setRemoval({ id, failure: notDoneMessage(error, 'Failed to remove highlight') });
      // A failed request doesn't prove that the highlight still exists: the answer may have been
      // lost after the deletion.
      list.recheck([id]);
      return;
    }
    // Reached only on success, so a failure leaves the row and the count as they were.
    markRemoved(id);
    list.drop(new Set([id]));
    setRemoval(null);
    showToast('Highlight removed');
  }

  const shown = filterHighlights(rows, filters, exams);
  // Applies the same filters to the complete list, so that "Play All" reads the selection on the
  // screen and not just its loaded part.
  const loadShown = async () => filterHighlights(await list.whole(), filters, exams);
  const isFiltered = hasFilter(filters);
  // Fields that NO_FILTERS doesn't name, such as the order, keep their values.
  const clearFilters = () => setFilters({ ...filters, ...NO_FILTERS });
  // Without filters the total covers pages not loaded yet. With a total of 250 and 7 matches among
  // the loaded rows, the header shows "250 highlights" unfiltered, and "7+ highlights" filtered
  // while hasMore is true.
  const count = isFiltered ? shown.length : paged.total;
  return (
    <>
      <PagedFlatList
        paged={paged}
        rows={shown}
        keyOf={highlightId}
        contentContainerClassName="px-4 pt-3"
        renderItem={({ item, index }) => (
          <HighlightCard
            highlight={item}
            index={index + 1}
            fontPx={font.fontPx}
            canRemove={!maybeGone.has(highlightId(item))}
            onOpen={onOpen}
            onRemove={askToRemove}
          />
        )}
        header={
          <View className="gap-2">
            <LatePart
              name="studyNotes.colors"
              firstHeight={44}
              isKnown={hasLoaded || hasColors || Boolean(failure)}
              hasFailed={!hasLoaded && Boolean(failure)}
            >
              {hasColors && (
                <ColorLine
                  colors={options.color}
                  filters={filters}
                  onChange={setFilters}
                  disabled={loading === 'first'}
                />
              )}
            </LatePart>
            <HighlightFilterBar
              filters={filters}
              onChange={setFilters}
              options={options}
              isLoading={loading === 'first'}
              font={font}
            >
              <PlayAllButton
                mode="study-notes"
                items={shown}
                onFetchAll={hasMore ? loadShown : undefined}
                language={language}
              />
            </HighlightFilterBar>
            {shown.length > 0 && (
              <View className="min-h-6 flex-row items-center gap-2">
                <Text className="text-sm/6 font-semibold text-text">
                  {isFiltered && hasMore ? `${count}+ highlights` : pluralize(count, 'highlight')}
                </Text>
                {isFiltered && (
                  <Text className="rounded-full bg-surface2 px-2 text-xs/5 font-bold text-text">
                    Filtered
                  </Text>
                )}
              </View>
            )}
          </View>
        }
        loading={<Loading message="Loading highlights…" />}
        empty={
          isFiltered ? (
            <EmptyState
              icon={MarkerIcon}
              title="No highlights found matching your filters."
              actionLabel="Clear Filters"
              onAction={clearFilters}
            />
          ) : (
            <EmptyState
              icon={MarkerIcon}
              title="No highlights found."
              message="Highlight text while reading study material to save it here."
            />
          )
        }
        onRefreshFailed={(message) => showToast(message, 'error')}
      />
      <RemoveHighlightCard
        // Hidden while another screen is focused, and once a reload shows that the highlight is gone.
        visible={
          isFocused && removal !== null && rows.some((row) => highlightId(row) === removal.id)
        }
        isRemoving={removal?.isRunning === true}
        failure={removal?.failure}
        onClose={() => setRemoval(null)}
        onRemove={() => removal && void remove(removal.id)}
      />
    </>
  );
}
