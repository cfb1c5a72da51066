import { z } from 'zod';
import {
  answered,
  count,
  counts,
  day,
  done,
  enveloped,
  id,
  iso,
  text,
  texts,
  type Answers,
} from './common';

// What Home, the library and the inbox show: quote, updates, pins, books, notifications, usage.

const quoteOfTheDay = z.strictObject(texts('text', 'author', 'tag', 'displayDate'));
export type QuoteOfTheDay = Partial<z.infer<typeof quoteOfTheDay>>;

export const quoteAnswers = { getQuoteOfTheDay: enveloped(quoteOfTheDay) };
export type QuoteAnswers = Answers<typeof quoteAnswers>;

const dailyUpdateDay = z.strictObject({
  date: text,
  updates: z.array(z.strictObject({ title: text })),
});
export type DailyUpdateDay = z.infer<typeof dailyUpdateDay>;

export const updateAnswers = { getDailyUpdates: enveloped(z.array(dailyUpdateDay)) };
export type UpdateAnswers = Answers<typeof updateAnswers>;

export const pinToggle = z.object({
  section: z.enum(['subject', 'exam', 'ebook']),
  /** A place in the syllabus, its parts joined by "|", or a book's identifier. */
  itemKey: text.min(1),
  label: text.default(''),
});
export type PinToggle = z.input<typeof pinToggle>;

const pinRecord = z.strictObject({ ...pinToggle.shape, label: text, createdAt: iso });
export type PinRecord = z.infer<typeof pinRecord>;

export const pinAnswers = {
  getPins: enveloped(z.array(pinRecord)),
  togglePin: answered({ pinned: z.boolean() }),
};
export type PinAnswers = Answers<typeof pinAnswers>;

const ebookItem = z.strictObject({
  _id: id,
  kind: z.enum(['ebook', 'syllabus']),
  title: text,
  subtitle: text.optional(),
  ...counts('pages', 'sizeBytes'),
  createdAt: iso,
});
export type EbookItem = z.infer<typeof ebookItem>;

export const ebookAnswers = {
  getEbookLibrary: enveloped(z.strictObject({ items: z.array(ebookItem) })),
};
export type EbookAnswers = Answers<typeof ebookAnswers>;

const notificationItem = z.strictObject({
  _id: id,
  ...texts('title', 'message'),
  isRead: z.boolean(),
  createdAt: iso,
  /** A path of the service's web site. */
  link: text.optional(),
});
export type NotificationItem = z.infer<typeof notificationItem>;

export const pushToken = z.object({ token: text.min(1) });
export const pushTokenRegistration = z.object({
  ...pushToken.shape,
  platform: text,
  deviceName: text.optional(),
});
export type PushTokenRegistration = z.infer<typeof pushTokenRegistration>;

export const notificationAnswers = {
  getMyNotifications: answered({
    data: z.array(notificationItem),
    unreadCount: count,
    pagination: z.strictObject({ total: count }),
  }),
  getUnreadCount: answered({ unreadCount: count }),
  markAsRead: done,
  markAllAsRead: done,
  registerPushToken: done,
  registerGuestPushToken: done,
  unregisterPushToken: done,
};
export type NotificationAnswers = Answers<typeof notificationAnswers>;

const usage = z.strictObject(counts('seconds', 'sessions', 'days'));

const usageSummary = answered({
  today: day,
  totals: z.strictObject({ today: usage, week: usage, month: usage, year: usage, allTime: usage }),
  ...counts('activeDays', 'streakDays', 'dailyAverageSeconds'),
  byPlatform: z.strictObject(counts('web', 'android', 'ios')),
  trackingSince: day.nullable(),
});

export const appUsageAnswers = {
  getAppUsageSummary: usageSummary,
  getAppUsageHistory: answered({
    series: z.array(z.strictObject({ key: text, seconds: count })),
    totals: z.strictObject({
      best: z.strictObject({ key: text, seconds: count, from: day, to: day }).optional(),
    }),
  }),
};
export type AppUsageAnswers = Answers<typeof appUsageAnswers>;

export interface UsageHistoryAsked {
  from?: string;
  to?: string;
  granularity?: 'day' | 'week' | 'month';
}
