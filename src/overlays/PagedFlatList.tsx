import { useEffect, useRef, type ReactElement } from 'react';
import {
  FlatList,
  View,
  type FlatListProps,
  type ListRenderItem,
  type ListRenderItemInfo,
} from 'react-native';
import { failureMessage } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useSpaceBelow } from './floatingBottom';
import { listScroll } from '../ui/listScroll';
import { LoadFailed } from '../ui/LoadFailed';
import type { AnswerOf } from '../ui/WhenLoaded';
import { growingListFooter, NextPage } from '../ui/NextPage';
import { useRefreshControl } from '../ui/useRefreshControl';
import { useResultsInSight } from '../ui/useResultsInSight';

/** A list that is loaded page by page. */
export interface Paging {
  /** False until the first page is loaded. */
  hasLoaded: boolean;
  hasMore: boolean;
  loading: string | null;
  /** Why the first or the next page couldn't be loaded. */
  failure: unknown;
  list: {
    more: () => void;
    retry: () => void;
    /** Gives the failure, if any. */
    refresh: () => Promise<unknown>;
  };
}

interface PagedFlatListProps<Row> extends Pick<FlatListProps<Row>, 'contentContainerClassName'> {
  renderItem: ListRenderItem<Row>;
  paged: Paging;
  /** The loaded rows that match the screen's filters. */
  rows: Row[];
  keyOf: (row: Row) => string;
  header?: ReactElement;
  /** Shown while the first page loads. */
  loading: ReactElement;
  /** Shown once all pages are loaded and no row matches. */
  empty: ReactElement;
  /** Called when a pull to refresh has failed; the old rows stay. */
  onRefreshFailed?: (message: string) => void;
}

const GAP = 12;
// A `gap` on the container would make a browser's list miscalculate its rows' positions, and sometimes draw them all.
const Gap = () => <View style={{ height: GAP }} />;

interface DrawnRowProps<Row> extends ListRenderItemInfo<Row> {
  draw: ListRenderItem<Row>;
}

/** Skips unchanged rows: the list renders all of them at each step of scrolling. */
function DrawnRow<Row>({ draw, item, index, separators }: DrawnRowProps<Row>) {
  'use memo';
  return draw({ item, index, separators });
}

const sentenceOf = (failure: unknown) => failureMessage(failure as ApiError);

/**
 * Draws the rows near the viewport, and loads more pages while the end is visible, even if nothing can be scrolled.
 */
export function PagedFlatList<Row>({
  paged,
  rows,
  keyOf,
  header,
  loading,
  empty,
  onRefreshFailed,
  renderItem,
  ...list
}: PagedFlatListProps<Row>) {
  const spaceBelow = useSpaceBelow();
  const page = useRef<FlatList<Row>>(null);
  const resultsInSight = useResultsInSight((offset) => page.current?.scrollToOffset({ offset }));
  /** How many rows there were when the end became visible; null once the number has changed. */
  const rowsAtEnd = useRef<number>(null);

  // If the filters hide a whole page, the end stays visible, but `onEndReached` isn't called again.
  useEffect(() => {
    if (rows.length === rowsAtEnd.current) paged.list.more();
    else rowsAtEnd.current = null;
  });

  const refreshControl = useRefreshControl(async () => {
    const reason = await paged.list.refresh();
    if (reason) onRefreshFailed?.(sentenceOf(reason));
  });

  const { hasLoaded, hasMore, failure } = paged;
  const isEmpty = hasLoaded && !rows.length && !hasMore;
  return (
    <FlatList
      ref={page}
      {...list}
      {...resultsInSight}
      data={hasLoaded ? rows : []}
      keyExtractor={keyOf}
      renderItem={(info) => <DrawnRow {...info} draw={renderItem} />}
      ListHeaderComponent={header}
      ListHeaderComponentStyle={header && { marginBottom: GAP }}
      ItemSeparatorComponent={Gap}
      ListEmptyComponent={
        hasLoaded ? undefined : failure ? (
          <LoadFailed message={sentenceOf(failure)} onRetry={() => paged.list.retry()} />
        ) : (
          loading
        )
      }
      ListFooterComponent={
        isEmpty ? (
          empty
        ) : hasLoaded && hasMore ? (
          <NextPage
            isLoading={paged.loading === 'more'}
            failure={failure}
            onRetry={() => paged.list.retry()}
          />
        ) : undefined
      }
      ListFooterComponentStyle={growingListFooter}
      contentContainerStyle={{ paddingBottom: spaceBelow }}
      // Cards take long to draw: more of them at once would make scrolling stutter on a slow phone.
      initialNumToRender={4}
      maxToRenderPerBatch={1}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      renderScrollComponent={listScroll}
      refreshControl={refreshControl}
      onEndReachedThreshold={0.5}
      onEndReached={() => {
        rowsAtEnd.current = rows.length;
        paged.list.more();
      }}
    />
  );
}

/** Adapts a query that returns the whole list at once. */
export const wholeList = ({
  currentData,
  isFetching,
  error,
  refetch,
}: AnswerOf<unknown>): Paging => ({
  hasLoaded: currentData !== undefined,
  hasMore: false,
  loading: null,
  failure: isFetching ? null : error,
  list: {
    more: () => {},
    retry: () => void refetch(),
    refresh: async () => ((await refetch()) as { error?: unknown } | undefined)?.error,
  },
});
