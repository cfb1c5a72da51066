/*
 * Lists the saved boxes, loads more on request and hides a removed box before the service answers.
 * The query supplies the boxes, and the record from useSavedBoxes decides whether one removed here
 * is still hidden. If a removal fails, the box comes back at the end of the list through putLast.
 */
import { useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { blockBookmarkKey, useGetBlockBookmarksQuery } from '../../../../api/blockBookmarkApi';
import type { SavedBox } from '../../../../api/shapes/feed';
import { useSavedBoxes } from '../../../../components/study/savedBoxes';
import { recordsOf } from '../../../../core/fields';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import { useSpaceBelow } from '../../../../overlays/floatingBottom';
import { keepFocusNear } from '../../../../platform/focusInFront';
import { EmptyState } from '../../../../ui/EmptyState';
import { featherIcon } from '../../../../ui/icons';
import { listScroll } from '../../../../ui/listScroll';
import { LoadFailed } from '../../../../ui/LoadFailed';
import { Loading } from '../../../../ui/Loading';
import { PillButton } from '../../../../ui/PillButton';
import { useReturnedRows } from '../useReturnedRows';
import { SavedBoxCard } from './SavedBoxCard';

/**
 * The limit grows by this much, 20, 40, 60, while skip stays 0. Each answer thus holds the list
 * from its start and replaces the previous one, so pages needn't be joined.
 */
const PAGE_SIZE = 20;
const BookmarkIcon = featherIcon('bookmark');

/**
 * A box is identified by kind, sub-topic and block index. The removed keys, the saved record and
 * the list rows all use this key, so they must change together.
 */
const keyOf = ({ kind, subTopicId, blockIndex }: SavedBox) =>
  blockBookmarkKey(kind, subTopicId, blockIndex);

interface SavedBoxesListProps {
  fontPx?: number;
  /** Opens the material of a box. Without it, boxes have no such button. */
  onOpen?: (box: SavedBox) => void;
}

/** The boxes that the user has saved in the reader and the Feed. */
export function SavedBoxesList({ fontPx = 15, onOpen }: SavedBoxesListProps) {
  'use memo';
  const spaceBelow = useSpaceBelow();
  const [limit, setLimit] = useState(PAGE_SIZE);
  // While a larger limit loads or after it fails, data keeps the last answer, so the boxes stay on
  // the screen.
  const { data, error, isError, isFetching, refetch } = useGetBlockBookmarksQuery({
    limit,
    skip: 0,
  });

  // For boxes removed here, the app's own record counts, because the list can be from before the removal. For all
  // others the list counts: their records can be older.
  const [removed, setRemoved] = useState<readonly string[]>([]);
  const { isSaved, remove } = useSavedBoxes([]);
  const listed = recordsOf(data?.data);
  // Both conditions are needed. The strict comparison hides a box only if the record definitely
  // says it isn't saved, so a failed removal brings it back without taking its key out of removed.
  const isGone = (box: SavedBox) => removed.includes(keyOf(box)) && isSaved(keyOf(box)) === false;
  const { rows: boxes, putLast } = useReturnedRows(
    listed.filter((box) => !isGone(box)),
    keyOf,
  );
  const { removeBox } = useStableCallbacks({
    removeBox(box: SavedBox) {
      // Runs before the state change that takes the card and its pressed button off the screen.
      keepFocusNear();
      const { subTopicId, blockIndex, kind, mainTopic } = box;
      setRemoved([...removed, keyOf(box)]);
      // A result of false means that the box is still saved. It then returns at the end, because
      // in its old place it could land under the user's next tap.
      void remove({ subTopicId, blockIndex, kind, mainTopic }).then(
        (isRemoved) => isRemoved || putLast([keyOf(box)]),
      );
    },
  });

  // Full-screen loading and failure are only for a list that has never arrived. Later errors
  // appear in the footer, below the boxes.
  if (!data) {
    if (!isError) return <Loading message="Loading saved boxes…" />;
    return <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />;
  }
  // Takes the hidden boxes off the service's total: with 25 in total, 20 listed and 2 of these
  // hidden, 25 - (20 - 18) gives 23.
  const total = (data.total ?? listed.length) - (listed.length - boxes.length);
  // Tests the total and not the visible rows. If all 20 listed boxes are hidden but 5 more exist,
  // the list stays, with its button to load them.
  if (total <= 0) {
    return (
      <EmptyState
        icon={BookmarkIcon}
        title="Nothing saved yet"
        message="Tap the bookmark on any table, timeline or mind map — in Study Mode or in the Feed — and it lands here for revision."
      />
    );
  }
  // FlatList skips rows whose data is unchanged, so extraData is what makes a new text size reach
  // them. The footer button repeats the same request after an error, and otherwise raises the
  // limit.
  return (
    <FlatList
      contentContainerClassName="gap-3 px-4 pt-3"
      contentContainerStyle={{ paddingBottom: spaceBelow }}
      data={boxes}
      keyExtractor={keyOf}
      extraData={fontPx}
      initialNumToRender={4}
      windowSize={7}
      renderScrollComponent={listScroll}
      renderItem={({ item, index }) => (
        <SavedBoxCard
          box={item}
          index={index + 1}
          fontPx={fontPx}
          onOpen={onOpen}
          onRemove={removeBox}
        />
      )}
      ListHeaderComponent={
        <Text className="text-sm/6 text-text">
          <Text className="font-bold text-text-strong">{total}</Text>
          {total === 1 ? ' saved box' : ' saved boxes'}
        </Text>
      }
      ListFooterComponent={
        isError || data.hasMore ? (
          <View className="items-center gap-1 py-2">
            {isError ? (
              <Text
                role="alert"
                accessibilityLiveRegion="assertive"
                className="text-center text-sm/6 text-secondary"
              >
                {failureMessage(error)}
              </Text>
            ) : null}
            <PillButton
              label={isFetching ? 'Loading…' : isError ? 'Try again' : 'Load more'}
              disabled={isFetching}
              onPress={() => (isError ? void refetch() : setLimit(limit + PAGE_SIZE))}
            />
          </View>
        ) : undefined
      }
    />
  );
}
