import type { NavigatorScreenParams } from '@react-navigation/native';
import type { CategorySubTopic } from '../api/shapes/auth';
import type { Scope } from '../api/shapes/common';
import type { EbookItem } from '../api/shapes/home';
import type { FlashCard, Question, QuizMeta } from '../api/shapes/questions';
import type { QuestionFilter } from '../api/shapes/quiz';
import type { WeeklyTestRef } from '../api/shapes/weekly';
import type { TestSummary } from '../features/practise/testRunner/scoreTest';

/** One subtopic of the syllabus, for screens that load its content themselves. */
interface SubtopicParams {
  collectionName?: string;
  subTopicId?: string;
  title?: string;
  dataName?: string;
  mainTopic?: string;
  topicTitle?: string;
  subTopics?: CategorySubTopic[];
}

/** A ready deck, or a subtopic whose questions the screen loads. */
interface DeckParams extends SubtopicParams {
  questions?: Question[];
  meta?: QuizMeta;
  filter?: QuestionFilter;
  pyqOnly?: boolean;
  /** The window of the daily quiz that the questions belong to, and the subject that was chosen there. */
  dailyPeriodIndex?: number;
  dailySubject?: string;
  /** The service's own name for `dailySubject`. */
  dailyFilterCollectionName?: string;
}

export interface QuizRunnerParams extends DeckParams {
  tryUntilCorrect?: boolean;
  mistakeSession?: boolean;
}

export interface TestRunnerParams extends DeckParams {
  /** The user resumes a test that was left unfinished. */
  isResumed?: boolean;
  /** The test is handed in: the next start of the app doesn't open it again. */
  isOver?: boolean;
  /** The result of the handed-in test, shown again after a sign-in if the session ran out meanwhile. */
  result?: TestSummary;
  weeklyTest?: WeeklyTestRef;
}

interface FlashStudyParams extends SubtopicParams {
  preloadedCards?: FlashCard[];
}

export interface StudyModeParams extends SubtopicParams {
  highlightId?: string;
}

/** What to open in the syllabus browser, by exact titles. */
interface BrowseRouteParams {
  section?: Scope;
  openMainTopic?: string;
  openTopic?: string;
  highlight?: string;
}

export type StudyTabParams = {
  Today: undefined;
  Subject: BrowseRouteParams | undefined;
  Exam: BrowseRouteParams | undefined;
  Ebooks: undefined;
};

export type MainTabParams = {
  Home: undefined;
  Feed: undefined;
  Study: NavigatorScreenParams<StudyTabParams> | undefined;
  Quiz: { section?: 'quiz' | 'games' | 'brain' } | undefined;
  Revision: undefined;
  Profile: { isFromTop?: boolean } | undefined;
};

export type RootStackParams = {
  Tabs: NavigatorScreenParams<MainTabParams> | undefined;
  QuizRunner: QuizRunnerParams | undefined;
  FlashStudy: FlashStudyParams | undefined;
  StudyMode: StudyModeParams | undefined;
  TestRunner: TestRunnerParams | undefined;
  StudyPlan: undefined;
  SyllabusPlanner: undefined;
  RevisionSchedule: undefined;
  StudyChallenge: undefined;
  StudyReport: { initialDate?: string } | undefined;
  QuestionHistory: undefined;
  Mistakes: undefined;
  PowerCheck: undefined;
  Arena: undefined;
  GamePlay: { gameId?: string } | undefined;
  RunPlay: { modeId?: string; vs?: string } | undefined;
  ArenaChallenge: { code?: string } | undefined;
  BrainPlay: { engineId?: string; modeId?: string } | undefined;
  BrainProfile: undefined;
  WeeklyTest: undefined;
  CustomTest: undefined;
  PracticeByStatus: undefined;
  EbookPreview: { item?: EbookItem } | undefined;
  FlashNotes: undefined;
  StudyNotes: undefined;
  MyNotes: { noteId?: string } | undefined;
  StickyNotes: undefined;
  Todo: undefined;
  Focus: { initialMode?: 'stopwatch' | 'pomodoro' | 'countdown' } | undefined;
  Countdown: undefined;
  AppUsage: undefined;
  HabitTracker: undefined;
  Timetable: undefined;
  Search: { query?: string } | undefined;
  Notifications: undefined;
  Login: undefined;
  Register: undefined;
  ForgotPassword: undefined;
  ResetPassword: { resetToken?: string } | undefined;
  Guide: undefined;
  About: undefined;
  Contact: undefined;
  Terms: undefined;
  Privacy: undefined;
};

declare global {
  // Types every `useNavigation` and the navigation reference, in any folder, without an import.
  namespace ReactNavigation {
    interface RootParamList extends RootStackParams {}
  }
}
