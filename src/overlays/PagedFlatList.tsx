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
import type { AnswerOf } from '../ui/UntilKnown';
import { growingListFooter, NextPage } from '../ui/NextPage';
import { useRefreshControl } from '../ui/useRefreshControl';

/** A list that comes page by page. */
export interface Paging {
  /** False until the first page has come. */
  hasLoaded: boolean;
  hasMore: boolean;
  loading: string | null;
  /** Why the first or the next page didn't come. */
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
  /** The rows that the phone's own filters leave. */
  rows: Row[];
  keyOf: (row: Row) => string;
  header?: ReactElement;
  /** While the first page loads. */
  loading: ReactElement;
  /** Once all pages are in and none has a row to show. */
  empty: ReactElement;
  /** Pulling has failed; the old rows stay. */
  onRefreshFailed?: (message: string) => void;
}

const GAP = 12;
/**
 * A part of each row: a gap of the container's own would have a browser's list misjudge where its rows
 * lie, and now and then draw them all.
 */
const Gap = () => <View style={{ height: GAP }} />;

interface DrawnRowProps<Row> extends ListRenderItemInfo<Row> {
  draw: ListRenderItem<Row>;
}

/** The list draws all its rows at each step of scrolling: those that haven't changed are passed over. */
function DrawnRow<Row>({ draw, item, index, separators }: DrawnRowProps<Row>) {
  'use memo';
  return draw({ item, index, separators });
}

const sentenceOf = (failure: unknown) => failureMessage(failure as ApiError);

/**
 * A long list that draws what is near and loads on while its end is in sight, also where filters or
 * removals have left it too short to be scrolled.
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
  /** How many rows there were as the end came in sight; null once there are others. */
  const rowsAtEnd = useRef<number>(null);

  // A page that adds none leaves the end in sight, and `onEndReached` doesn't say so again.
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
      {...list}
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
      // Cards are heavy: more of them at once would hold up a slow phone's scrolling.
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

/** A list that comes whole, drawn in the same way. */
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
