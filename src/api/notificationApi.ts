import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { readRows } from './readRows';
import type { NotificationAnswers, NotificationItem, PushTokenRegistration } from './shapes/home';

interface InboxAsked {
  limit?: number;
  unreadOnly?: boolean;
}

export const notificationApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getMyNotifications: build.query<NotificationAnswers['getMyNotifications'], InboxAsked | void>({
      async queryFn(asked, _api, _extra, request) {
        const { limit = 20, unreadOnly } = asked ?? {};
        const read = await readRows<NotificationAnswers['getMyNotifications'], NotificationItem>({
          limit,
          ask: (size, _seen, page) => {
            const params = { page, limit: size, unreadOnly: unreadOnly ? 'true' : undefined };
            return request({ url: '/notifications', params });
          },
          rowsOf: ({ data }) => data,
          hasMore: ({ pagination }, seen) => seen < (pagination?.total ?? 0),
        });
        if (read.error) return read;
        // One that arrives between two pages moves the last of the first page to the second.
        const rows = [...new Map(read.rows.map((row) => [row._id, row])).values()];
        // The last page may bring more than wanted: if it all showed, the next "Load more" would do nothing.
        return { data: { ...read.answer, data: rows.slice(0, limit) }, meta: read.meta };
      },
      providesTags: ['Notification'],
    }),
    getUnreadCount: build.query<NotificationAnswers['getUnreadCount'], void>({
      query: () => '/notifications/unread-count',
      providesTags: ['NotificationCount'],
    }),
    markAsRead: build.mutation<NotificationAnswers['markAsRead'], string>({
      query: (id) => ({
        url: path`/notifications/${id}/read`,
        method: 'PUT',
        // Not resent: opening the message waits for the answer, and the next list shows the outcome.
        ifInDoubt: null,
      }),
      invalidatesTags: ['Notification', 'NotificationCount'],
    }),
    markAllAsRead: build.mutation<NotificationAnswers['markAllAsRead'], void>({
      query: () => ({ url: '/notifications/mark-all-read', method: 'PUT' }),
      invalidatesTags: ['Notification', 'NotificationCount'],
    }),
    registerPushToken: build.mutation<
      NotificationAnswers['registerPushToken'],
      PushTokenRegistration
    >({
      query: (body) => ({
        url: '/notifications/push-token',
        method: 'POST',
        body,
        ifInDoubt: 'again',
      }),
    }),
    registerGuestPushToken: build.mutation<
      NotificationAnswers['registerGuestPushToken'],
      PushTokenRegistration
    >({
      query: (body) => ({
        url: '/notifications/push-token/guest',
        method: 'POST',
        body,
        ifInDoubt: 'again',
      }),
    }),
    unregisterPushToken: build.mutation<
      NotificationAnswers['unregisterPushToken'],
      { token: string }
    >({
      query: (body) => ({
        url: '/notifications/push-token',
        method: 'DELETE',
        body,
        // A queue of its own: a sign-out can't wait for the answer to a registration.
        about: 'the end of push messages',
      }),
    }),
  }),
});

export const {
  useGetMyNotificationsQuery,
  useGetUnreadCountQuery,
  useMarkAsReadMutation,
  useMarkAllAsReadMutation,
  useRegisterPushTokenMutation,
  useRegisterGuestPushTokenMutation,
} = notificationApi;
