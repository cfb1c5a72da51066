import { civilServices } from '../content/exams';
import { addDays } from '../days';
import { newId } from '../ids';
import { addUser, type NewUser, type State, type User } from '../state';
import { addToUsage } from '../usage';
import { notices, type Notice } from './notices';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** The first account is the one to look around with. */
interface DataSet {
  accounts: readonly [NewUser, ...NewUser[]];
  fill(state: State, now: number): void;
}

const password = 'study-daily';
const asha: NewUser = {
  name: 'Asha Kulkarni',
  email: 'asha@example.com',
  password,
  selectedExam: civilServices,
};
const rohan: NewUser = { name: 'Rohan Patil', email: 'rohan@example.com', password };

export type DataName = 'demo' | 'inbox' | 'empty';

export const dataSets: Record<DataName, DataSet> = {
  /** Three months of use, and a second user who has just begun. */
  demo: {
    accounts: [asha, rohan],
    fill(state, now) {
      const user = addUser(state, asha);
      const ages = [12 * MINUTE, 5 * HOUR, 20 * HOUR, 2 * DAY, 4 * DAY, 6 * DAY, 9 * DAY, 13 * DAY];
      ages.forEach((age, index) => notify(user, notices[index], now - age, index >= 3));
      addMonthsOfUse(user, now);
      addUser(state, rohan);
    },
  },
  /** 45 notifications, 12 of them unread, of every age that the inbox words differently. */
  inbox: {
    accounts: [asha],
    fill(state, now) {
      const user = addUser(state, asha);
      const recent = [MINUTE / 2, 59 * MINUTE, 5 * HOUR, 23 * HOUR, 3 * DAY, 6 * DAY, 8 * DAY];
      const unread = new Set([0, 1, 2, 3, 5, 6, 8, 10, 13, 19, 22, 40]);
      notices.forEach((notice, index) => {
        const age = recent[index] ?? (index + 2) * 2 * DAY;
        notify(user, notice, now - age, !unread.has(index));
      });
    },
  },
  /** Somebody who hasn't even chosen an exam. */
  empty: {
    accounts: [rohan],
    fill(state) {
      addUser(state, rohan);
    },
  },
};

function notify(user: User, notice: Notice | undefined, at: number, isRead: boolean) {
  if (!notice) return;
  const createdAt = new Date(at).toISOString();
  user.notifications.push({ _id: newId(), ...notice, isRead, createdAt });
}

function addMonthsOfUse(user: User, now: number) {
  const today = new Date(now).toISOString().slice(0, 10);
  const daysAgo = Array.from({ length: 90 }, (_, index) => index + 1);
  const entries = daysAgo
    .filter((ago) => ago % 11 !== 7)
    .map((ago) => ({
      flushId: newId(),
      date: addDays(today, -ago),
      seconds: 1500 + ((ago * 7919) % 4200),
      sessions: 1 + (ago % 4),
      platform: ago % 6 === 5 ? ('web' as const) : ('android' as const),
    }));
  addToUsage(user.usage, entries);
}
