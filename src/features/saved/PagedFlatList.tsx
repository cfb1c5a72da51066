import { useEffect, useRef, useState, type ReactElement } from 'react';
import {
  ActivityIndicator,
  FlatList,
  RefreshControl,
  Text,
  View,
  type FlatListProps,
  type ListRenderItem,
  type ListRenderItemInfo,
} from 'react-native';
import { failureMessage } from '../../core/requests/failureMessage';
import type { ApiError } from '../../core/requests/types';
import { useSpaceBelow } from '../../overlays/floatingBottom';
import { FailedLine } from '../../ui/FailedLine';
import { LoadFailed } from '../../ui/LoadFailed';
import { tints } from '../../ui/theme';
import type { PagedList } from './usePagedRows';

/** So near to the end, the next page is asked for. */
const NEAR_END = 400;

interface PagedFlatListProps<Row> extends Pick<FlatListProps<Row>, 'contentContainerClassName'> {
  renderItem: ListRenderItem<Row>;
  paged: PagedList<Row>;
  /** The rows that the phone's own filters leave. */
  rows: Row[];
  keyOf: (row: Row) => string;
  header?: ReactElement;
  /** While the first page loads. */
  loading: ReactElement;
  /** Once all pages are in and none has a row to show. */
  empty: ReactElement;
  /** Pulling has failed; the old rows stay. */
  onRefreshFailed: (message: string) => void;
}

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
  const [isPulled, setPulled] = useState(false);
  // `onEndReached` speaks once for each length of the content, so it can't be relied on here.
  const seen = useRef({ room: 0, offset: 0, length: 0, rows: 0 });

  function loadNearEnd() {
    const { room, offset, length } = seen.current;
    // Rows that have just come are longer than what was measured: each page would bring the next one.
    if (rows.length > seen.current.rows) return;
    // Both are 0 in a browser while another screen is in front.
    if (room > 0 && length > 0 && offset + room > length - NEAR_END) paged.list.more();
  }
  useEffect(loadNearEnd);

  async function pull() {
    setPulled(true);
    const failure = await paged.list.refresh();
    setPulled(false);
    if (failure) onRefreshFailed(sentenceOf(failure));
  }

  const { hasLoaded, hasMore, failure } = paged;
  const isEmpty = hasLoaded && !rows.length && !hasMore;
  return (
    <FlatList
      {...list}
      data={hasLoaded ? rows : []}
      keyExtractor={keyOf}
      renderItem={(info) => <DrawnRow {...info} draw={renderItem} />}
      ListHeaderComponent={header}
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
      contentContainerStyle={{ paddingBottom: spaceBelow }}
      // Cards are heavy: more of them at once would hold up a slow phone's scrolling.
      initialNumToRender={4}
      maxToRenderPerBatch={1}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      refreshControl={
        <RefreshControl
          refreshing={isPulled}
          colors={[tints.indigo]}
          tintColor={tints.indigo}
          onRefresh={() => void pull()}
        />
      }
      scrollEventThrottle={200}
      onLayout={({ nativeEvent: { layout } }) => {
        seen.current.room = layout.height;
        loadNearEnd();
      }}
      onContentSizeChange={(_width, length) => {
        seen.current.length = length;
        seen.current.rows = rows.length;
        loadNearEnd();
      }}
      onScroll={({ nativeEvent: { contentOffset } }) => {
        seen.current.offset = contentOffset.y;
        loadNearEnd();
      }}
    />
  );
}

interface NextPageProps {
  isLoading: boolean;
  failure: unknown;
  onRetry: () => void;
}

/** Stands at the end while there is more: it is on its way, or waits to be asked for again. */
function NextPage({ isLoading, failure, onRetry }: NextPageProps) {
  if (!failure) {
    return (
      <View className="min-h-14 flex-row items-center justify-center gap-2" aria-busy={isLoading}>
        {/* Below the screen it would turn for as long as the list is open. */}
        {isLoading && (
          <>
            <ActivityIndicator size="small" color={tints.indigo} accessibilityLabel="Loading" />
            <Text className="text-xs/5 text-muted">Loading more…</Text>
          </>
        )}
      </View>
    );
  }
  return (
    <View className="py-2">
      <FailedLine message={sentenceOf(failure)} onRetry={onRetry} />
    </View>
  );
}
