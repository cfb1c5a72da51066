import { dayStreak, mondayOf } from '../days';
import { sumOf } from '../figures';

export const PLATFORMS = ['web', 'android', 'ios'] as const;
type Platform = (typeof PLATFORMS)[number];

/** Time spent in the app on one day, as a phone sends it. */
interface UsageEntry {
  flushId: string;
  date: string;
  seconds: number;
  sessions: number;
  platform: Platform;
}

interface UsageDay {
  seconds: number;
  sessions: number;
  byPlatform: Record<Platform, number>;
}

export interface Usage {
  days: Record<string, UsageDay>;
  /** Entries already counted: a phone sends one again when it missed the answer. */
  flushIds: Record<string, true>;
}

export const emptyUsage = (): Usage => ({ days: {}, flushIds: {} });

export function addToUsage(usage: Usage, entries: UsageEntry[]): void {
  for (const { flushId, date, seconds, sessions, platform } of entries) {
    if (usage.flushIds[flushId]) continue;
    usage.flushIds[flushId] = true;
    const day = (usage.days[date] ??= {
      seconds: 0,
      sessions: 0,
      byPlatform: { web: 0, android: 0, ios: 0 },
    });
    day.seconds += seconds;
    day.sessions += sessions;
    day.byPlatform[platform] += seconds;
  }
}

export function summarizeUsage({ days }: Usage, today: string) {
  const active = Object.keys(days)
    .filter((date) => isActive(date))
    .sort();
  const allTime = totalOf(() => true);
  return {
    today,
    totals: {
      today: totalOf((date) => date === today),
      week: totalOf((date) => mondayOf(date) === mondayOf(today)),
      month: totalOf((date) => date.slice(0, 7) === today.slice(0, 7)),
      year: totalOf((date) => date.slice(0, 4) === today.slice(0, 4)),
      allTime,
    },
    activeDays: active.length,
    streakDays: dayStreak(today, isActive),
    dailyAverageSeconds: active.length ? Math.round(allTime.seconds / active.length) : 0,
    byPlatform: {
      web: secondsOn('web'),
      android: secondsOn('android'),
      ios: secondsOn('ios'),
    },
    trackingSince: active[0] ?? null,
  };

  function isActive(date: string) {
    return (days[date]?.seconds ?? 0) > 0;
  }
  function totalOf(belongs: (date: string) => boolean) {
    const total = { seconds: 0, sessions: 0, days: 0 };
    for (const [date, day] of Object.entries(days)) {
      if (!belongs(date)) continue;
      total.seconds += day.seconds;
      total.sessions += day.sessions;
      if (day.seconds > 0) total.days += 1;
    }
    return total;
  }
  function secondsOn(platform: Platform) {
    return sumOf(Object.values(days), ({ byPlatform }) => byPlatform[platform]);
  }
}
