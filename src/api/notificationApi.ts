import { baseApi } from '../core/requests/baseApi';

export interface NotificationItem {
  _id: string;
  title: string;
  message: string;
  isRead: boolean;
  createdAt: string;
  /** A path of the service's web site. */
  link?: string;
}

export interface NotificationPage {
  success: true;
  data?: NotificationItem[];
  unreadCount?: number;
  pagination?: { total?: number };
}

export interface PushTokenRegistration {
  token: string;
  platform: 'android';
  deviceName?: string;
}

interface Done {
  success: true;
}

const READ_STATE = ['Notification', 'NotificationCount'] as const;

const registration = ({ token, platform, deviceName }: PushTokenRegistration) => ({
  token,
  platform,
  deviceName,
});

export const notificationApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getMyNotifications: build.query<
      NotificationPage,
      { page?: number; limit?: number; unreadOnly?: boolean } | void
    >({
      query: (asked) => ({
        url: '/notifications',
        params: {
          page: asked?.page ?? 1,
          limit: asked?.limit ?? 20,
          unreadOnly: asked?.unreadOnly ? 'true' : undefined,
        },
      }),
      providesTags: ['Notification'],
    }),
    getUnreadCount: build.query<{ success: true; unreadCount?: number }, void>({
      query: () => '/notifications/unread-count',
      providesTags: ['NotificationCount'],
    }),
    markAsRead: build.mutation<Done, string>({
      query: (id) => ({ url: `/notifications/${encodeURIComponent(id)}/read`, method: 'PUT' }),
      invalidatesTags: [...READ_STATE],
    }),
    markAllAsRead: build.mutation<Done, void>({
      query: () => ({ url: '/notifications/mark-all-read', method: 'PUT' }),
      invalidatesTags: [...READ_STATE],
    }),
    registerPushToken: build.mutation<Done, PushTokenRegistration>({
      query: (device) => ({
        url: '/notifications/push-token',
        method: 'POST',
        body: registration(device),
      }),
    }),
    registerGuestPushToken: build.mutation<Done, PushTokenRegistration>({
      query: (device) => ({
        url: '/notifications/push-token/guest',
        method: 'POST',
        body: registration(device),
      }),
    }),
    unregisterPushToken: build.mutation<Done, { token: string }>({
      query: ({ token }) => ({
        url: '/notifications/push-token',
        method: 'DELETE',
        body: { token },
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
  useUnregisterPushTokenMutation,
} = notificationApi;
