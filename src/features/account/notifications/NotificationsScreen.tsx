import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { ActivityIndicator, FlatList, View } from 'react-native';
import {
  useGetMyNotificationsQuery,
  useMarkAllAsReadMutation,
  useMarkAsReadMutation,
} from '../../../api/notificationApi';
import type { NotificationItem } from '../../../api/shapes/home';
import { openFromList } from '../../../core/navigation/returnToList';
import { reportFailure } from '../../../core/failureDialogs';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { useNow } from '../../../core/useNow';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { growingListFooter } from '../../../ui/NextPage';
import { TextButton } from '../../../ui/TextButton';
import { tints } from '../../../ui/theme';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { resolveNotificationLink } from './links';
import { NotificationRow } from './NotificationRow';
import { NotificationsHeader } from './NotificationsHeader';
import { relativeTime } from './relativeTime';

const PAGE = 20;
const BellIcon = featherIcon('bell');

export function NotificationsScreen() {
  const navigation = useNavigation();
  const paddingBottom = useSpaceBelow();
  const now = useNow();
  const [limit, setLimit] = useState(PAGE);
  const lastTapped = useRef('');

  // `data` keeps the earlier rows while a larger page is in flight.
  const { data, error, isError, isFetching, refetch } = useGetMyNotificationsQuery(
    { limit },
    { skip: useCurrentUser() === null, refetchOnMountOrArgChange: true },
  );
  const refreshControl = useRefreshControl(refetch);
  const [markAsRead, marking] = useMarkAsReadMutation();
  const [markAllAsRead, markingAll] = useMarkAllAsReadMutation();
  const openingId = marking.isLoading ? marking.originalArgs : undefined;

  const items = data?.data ?? [];
  const hasMore = items.length < (data?.pagination?.total ?? 0);

  async function open(item: NotificationItem) {
    if (item._id === openingId) return;
    lastTapped.current = item._id;
    if (!item.isRead) await markAsRead(item._id);
    // On a slow connection, the user may have gone elsewhere meanwhile.
    if (lastTapped.current !== item._id || !navigation.isFocused()) return;
    const route = resolveNotificationLink(item.link);
    if (route) openFromList(...route);
  }

  async function markAll() {
    const result = await markAllAsRead();
    if (result.error) reportFailure(result.error, 'Not marked as read');
  }

  const failure = isError && (
    <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />
  );

  return (
    <View className="flex-1 bg-bg">
      <NotificationsHeader
        unreadCount={data?.unreadCount ?? 0}
        isMarkingAll={markingAll.isLoading}
        onMarkAll={() => void markAll()}
      />
      {!data && !isError ? (
        <Loading message="Loading notifications..." color={tints.indigo} />
      ) : (
        <FlatList
          data={items}
          keyExtractor={(item) => item._id}
          renderItem={({ item }) => (
            <NotificationRow
              item={item}
              age={relativeTime(item.createdAt, now)}
              isOpening={item._id === openingId}
              onOpen={open}
            />
          )}
          initialNumToRender={12}
          maxToRenderPerBatch={12}
          windowSize={11}
          removeClippedSubviews
          contentContainerStyle={{ flexGrow: 1, paddingBottom }}
          refreshControl={refreshControl}
          onEndReachedThreshold={0.4}
          onEndReached={() => {
            if (hasMore && !isFetching && !isError) setLimit(limit + PAGE);
          }}
          ListEmptyComponent={
            <View className="flex-1 justify-center">
              {failure || (
                <EmptyState
                  icon={BellIcon}
                  title="No notifications yet"
                  message="You'll see notifications here when your queries get replies"
                />
              )}
            </View>
          }
          ListFooterComponent={
            hasMore
              ? failure || (
                  <LoadMore isLoading={isFetching} onPress={() => setLimit(limit + PAGE)} />
                )
              : null
          }
          ListFooterComponentStyle={growingListFooter}
        />
      )}
    </View>
  );
}

function LoadMore({ isLoading, onPress }: { isLoading: boolean; onPress: () => void }) {
  if (isLoading) {
    return (
      <ActivityIndicator className="my-5" color={tints.indigo} accessibilityLabel="Loading more" />
    );
  }
  return <TextButton label="Load more" className="my-2" onPress={onPress} />;
}
