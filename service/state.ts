import type { NotificationItem, PushTokenRegistration } from '../src/api/notificationApi';
import type { AuthUser } from '../src/core/session/authSlice';
import type { Answer, Bookmark } from './groups/quiz';
import type { Tick } from './groups/studyProgress';
import { newId } from './ids';
import { hashPassword } from './passwords';
import type { Session } from './sessions';
import { emptyUsage, type Usage } from './usage';

export interface State {
  users: Record<string, User>;
  /** By the digest of the session's cookie. */
  sessions: Record<string, Session>;
  guestPushTokens: PushTokenRegistration[];
}

/** A user and everything that belongs to them: deleting the record deletes it all. */
export interface User {
  profile: AuthUser & { _id: string; email: string };
  password: string;
  notifications: NotificationItem[];
  pushTokens: PushTokenRegistration[];
  usage: Usage;
  /** What belongs to one exam's content, by data name. */
  exams: Record<string, ExamRecords>;
}

export interface ExamRecords {
  ticks: Tick[];
  answers: Answer[];
  bookmarks: Bookmark[];
}

export const emptyState = (): State => ({ users: {}, sessions: {}, guestPushTokens: [] });

const emptyRecords = () => ({
  notifications: [],
  pushTokens: [],
  usage: emptyUsage(),
  exams: {},
});

const emptyExamRecords = (): ExamRecords => ({ ticks: [], answers: [], bookmarks: [] });

export interface NewUser {
  name: string;
  email: string;
  password: string;
  selectedExam?: AuthUser['selectedExam'];
}

export function addUser(state: State, { password, ...profile }: NewUser): User {
  const user: User = {
    profile: { _id: newId(), role: 'user', ...profile },
    password: hashPassword(password),
    ...emptyRecords(),
  };
  state.users[user.profile._id] = user;
  return user;
}

export const findByEmail = (state: State, email: string) =>
  Object.values(state.users).find(({ profile }) => profile.email === email);

export const examRecords = (user: User, dataName: string): ExamRecords =>
  (user.exams[dataName] ??= emptyExamRecords());

/** A state saved by an older version lacks the kinds of records that came later. */
export function completeState(saved: Partial<State>): State {
  const state: State = { ...emptyState(), ...saved };
  for (const [id, user] of Object.entries(state.users)) {
    state.users[id] = { ...emptyRecords(), ...user };
    for (const [dataName, records] of Object.entries(user.exams)) {
      user.exams[dataName] = { ...emptyExamRecords(), ...records };
    }
  }
  return state;
}
