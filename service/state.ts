import type { ArenaProgress, ArenaSession, Challenge } from '../src/api/shapes/arena';
import type { StudyHighlight, MaterialQuery } from '../src/api/shapes/books';
import type { BookmarkItemType, QuestionQuery } from '../src/api/shapes/bookmarks';
import type { BrainResult } from '../src/api/shapes/brain';
import type { SixMonthsRun } from '../src/api/shapes/sixMonths';
import type { SavedBox } from '../src/api/shapes/feed';
import type { NotificationItem, PinRecord, PushTokenRegistration } from '../src/api/shapes/home';
import type { NoteNode, StickyNote } from '../src/api/shapes/notes';
import type {
  ExamCountdown,
  FocusCountdown,
  FocusLog,
  Habit,
  TimeBlock,
  TimeBlockLog,
  TodoItem,
} from '../src/api/shapes/organisers';
import type { SavedTest } from '../src/api/shapes/profile';
import type {
  RecallQuality,
  RevisionEntry,
  StudyProgressItem,
  SyllabusPlan,
} from '../src/api/shapes/study';
import type { WeeklySubmission } from '../src/api/shapes/weekly';
import type { AuthUser } from '../src/core/session/authSlice';
import { INDIA } from './days';
import { newId } from './ids';
import { hashPassword } from './passwords';
import type { AnswerBook } from './rules/answers';
import { emptyUsage, type Usage } from './rules/usage';
import type { Session } from './sessions';

export interface State {
  users: Record<string, User>;
  /** By the digest of the session's cookie. */
  sessions: Record<string, Session>;
  guestPushTokens: PushTokenRegistration[];
  /** By the digest of the token in the e-mailed link. */
  passwordResets: Record<string, { userId: string; endsAt: number }>;
  /** By code. */
  challenges: Record<string, ArenaChallenge>;
  feedback: { message: string; name: string; email: string; at: string }[];
}

/** A user and everything that belongs to them: deleting the record deletes it all. */
export interface User {
  profile: AuthUser & { _id: string; name: string; email: string; role: 'user' | 'admin' };
  password: string;
  /** Minutes from local time to UTC, as the phone last sent them. */
  tzOffset: number;
  notifications: NotificationItem[];
  pushTokens: PushTokenRegistration[];
  usage: Usage;
  todos: TodoItem[];
  countdowns: ExamCountdown[];
  focusLogs: (FocusLog & { stoppedAt?: string })[];
  focusCountdowns: FocusCountdown[];
  habits: Habit[];
  timeBlocks: TimeBlock[];
  timeBlockLogs: TimeBlockLog[];
  notes: NoteNode[];
  /** The newest first. */
  stickyNotes: StickyNote[];
  arena: ArenaProgress;
  brainResults: (BrainResult & { playedAt: string })[];
  /** The newest last. */
  challengeRuns: SixMonthsRun[];
  /** What belongs to one exam's content, by data name. */
  exams: Record<string, ExamRecords>;
}

export interface ExamRecords extends AnswerBook {
  /** By the item's identifier. */
  bookmarks: Record<string, Bookmark>;
  tests: SavedTest[];
  /** By week and variant, joined by ":". */
  weeklyPapers: Record<string, WeeklyPaperRecord>;
  arenaSessions: ArenaSession[];
  ticks: (StudyProgressItem & { createdAt: string })[];
  plan: SyllabusPlan | null;
  pins: PinRecord[];
  revisions: RevisionEntry[];
  revisionsDone: RevisionDone[];
  /** Subtopics read to their end. */
  studied: { subTopicId: string; at: string }[];
  highlights: StudyHighlight[];
  boxes: SavedBox[];
  materialQueries: (MaterialQuery & { subTopicId: string })[];
  questionQueries: (QuestionQuery & { _id: string; createdAt: string })[];
  studyBookmarks: string[];
  /** When a card of the feed was last seen, by its key. */
  feedSeen: Record<string, number>;
}

export interface Bookmark {
  itemType: BookmarkItemType;
  note: string;
  bookmarkedAt: string;
}

interface RevisionDone {
  subTopicId: string;
  at: string;
  quality: RecallQuality;
  /** After this revision. */
  stage: number;
}

export interface WeeklyPaperRecord {
  openedAt: string;
  questionIds: string[];
  /** How many of them came from the variant's own pool. */
  fromPrimary: number;
  submission?: WeeklySubmission & { submittedAt: string };
}

export type ArenaChallenge = Omit<Challenge, 'status' | 'winnerId'> & {
  dataName: string;
  questionIds: string[];
  createdAt: string;
};

export const emptyState = (): State => ({
  users: {},
  sessions: {},
  guestPushTokens: [],
  passwordResets: {},
  challenges: {},
  feedback: [],
});

const emptyRecords = (): Omit<User, 'profile' | 'password'> => ({
  tzOffset: INDIA,
  notifications: [],
  pushTokens: [],
  usage: emptyUsage(),
  todos: [],
  countdowns: [],
  focusLogs: [],
  focusCountdowns: [],
  habits: [],
  timeBlocks: [],
  timeBlockLogs: [],
  notes: [],
  stickyNotes: [],
  arena: { bests: {} },
  brainResults: [],
  challengeRuns: [],
  exams: {},
});

const emptyExamRecords = (): ExamRecords => ({
  answers: [],
  questions: {},
  bookmarks: {},
  tests: [],
  weeklyPapers: {},
  arenaSessions: [],
  ticks: [],
  plan: null,
  pins: [],
  revisions: [],
  revisionsDone: [],
  studied: [],
  highlights: [],
  boxes: [],
  materialQueries: [],
  questionQueries: [],
  studyBookmarks: [],
  feedSeen: {},
});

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
    for (const [dataName, records] of Object.entries<Partial<ExamRecords>>(user.exams)) {
      // The first version had no questions yet, so its answers belong to none.
      const { ticks = [] } = records;
      user.exams[dataName] = {
        ...emptyExamRecords(),
        ...(records.questions ? records : { ticks }),
      };
    }
  }
  return state;
}
