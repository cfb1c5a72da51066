/*
 * Connects route names with the components that draw them. Each entry is a function that returns a
 * component, so an import is read only when its screen is asked for and not while the table is
 * built. The key type is derived from the route parameters, which makes the compiler report a
 * route without a screen as well as a screen without a route. Navigation code can thus look up any
 * later screen by its name alone.
 */
import { AboutScreen } from '../features/home/info/AboutScreen';
import { AppUsageScreen } from '../features/home/appUsage/AppUsageScreen';
import { ArenaChallengeScreen } from '../features/play/arena/challenge/ArenaChallengeScreen';
import { ArenaGameList } from '../features/play/arena/ArenaGameList';
import { ArenaScreen } from '../features/play/arena/ArenaScreen';
import { BrainHub } from '../features/play/brain/BrainHub';
import { BrainPlayScreen } from '../features/play/brain/BrainPlayScreen';
import { BrainProfileScreen } from '../features/play/brain/BrainProfileScreen';
import { ContactScreen } from '../features/home/info/ContactScreen';
import { CountdownScreen } from '../features/plan/countdown/CountdownScreen';
import { CustomTestScreen } from '../features/practise/customTest/CustomTestScreen';
import { EbookPreviewScreen } from '../features/read/library/EbookPreviewScreen';
import { FeedScreen } from '../features/read/feed/FeedScreen';
import { FlashNotesScreen } from '../features/revise/saved/flashCards/FlashNotesScreen';
import { FlashStudyScreen } from '../features/revise/flashStudy/FlashStudyScreen';
import { FocusScreen } from '../features/organise/focus/FocusScreen';
import { ForgotPasswordScreen } from '../features/account/signIn/ForgotPasswordScreen';
import { GamePlayScreen } from '../features/play/arena/games/GamePlayScreen';
import { GuideScreen } from '../features/home/info/GuideScreen';
import { HabitTrackerScreen } from '../features/organise/habits/HabitTrackerScreen';
import { LoginScreen } from '../features/account/signIn/LoginScreen';
import { MistakesScreen } from '../features/revise/review/MistakesScreen';
import { MyNotesScreen } from '../features/organise/notes/MyNotesScreen';
import { NotificationsScreen } from '../features/account/notifications/NotificationsScreen';
import { PowerCheckScreen } from '../features/revise/review/PowerCheckScreen';
import { PracticeByStatusScreen } from '../features/practise/byStatus/PracticeByStatusScreen';
import { PrivacyScreen } from '../features/home/info/PrivacyScreen';
import { ProfileScreen } from '../features/account/analysis/ProfileScreen';
import { QuestionHistoryScreen } from '../features/revise/saved/questions/QuestionHistoryScreen';
import { QuizRunnerScreen } from '../features/practise/quizRunner/QuizRunnerScreen';
import { QuizScreen } from '../features/play/QuizScreen';
import { RegisterScreen } from '../features/account/signIn/RegisterScreen';
import { ResetPasswordScreen } from '../features/account/signIn/ResetPasswordScreen';
import { RevisionScheduleScreen } from '../features/revise/schedule/RevisionScheduleScreen';
import { RevisionScreen } from '../features/revise/RevisionScreen';
import { RunPlayScreen } from '../features/play/arena/run/RunPlayScreen';
import { SearchScreen } from '../features/home/search/SearchScreen';
import { StickyNotesScreen } from '../features/organise/stickyNotes/StickyNotesScreen';
import { SixMonthsScreen } from '../features/plan/sixMonths/SixMonthsScreen';
import { StudyModeScreen } from '../features/read/reader/StudyModeScreen';
import { StudyNotesScreen } from '../features/revise/saved/highlights/StudyNotesScreen';
import { StudyPlanScreen } from '../features/plan/studyPlan/StudyPlanScreen';
import { StudyReportScreen } from '../features/account/analysis/report/StudyReportScreen';
import { SyllabusPlannerScreen } from '../features/plan/syllabusPlanner/SyllabusPlannerScreen';
import { TermsScreen } from '../features/home/info/TermsScreen';
import { TestRunnerScreen } from '../features/practise/testRunner/TestRunnerScreen';
import { TimetableScreen } from '../features/organise/timetable/TimetableScreen';
import { TodoScreen } from '../features/organise/todo/TodoScreen';
import { WeeklyTestScreen } from '../features/practise/weeklyTest/WeeklyTestScreen';
import { StudyTabs } from './StudyTabs';
import { createOnce, type GetScreen } from './getScreen';
import type { MainTabParams, RootStackParams } from './routes';

/**
 * Takes the names of both navigators. 'Tabs' and 'Home' are left out, so whoever uses the table
 * must supply these two elsewhere. A route added to either parameter list becomes a required key
 * of `screens` at once, and one that is removed makes its entry an error.
 */
export type LaterScreen =
  Exclude<keyof RootStackParams, 'Tabs'> | Exclude<keyof MainTabParams, 'Home'>;

/** Every screen but Home, which most starts begin with. */
export const screens: Record<LaterScreen, GetScreen> = {
  Feed: () => FeedScreen,
  // This entry leads to a set of tabs and not to a single screen.
  Study: () => StudyTabs,
  Quiz: createOnce(() => {
    // The component is made inside createOnce because React tells components apart by identity. If
    // each call returned a new function, React would take it for another component, unmount the
    // tab and lose its state. The other entries return an imported component, which is the same at
    // each call.
    return function PlayTab() {
      // The two parts are handed over as getters, too, so QuizScreen decides when to ask for them.
      return <QuizScreen getGames={() => ArenaGameList} getBrain={() => BrainHub} />;
    };
  }),
  // Not to be confused with RevisionSchedule below, which is a route of its own.
  Revision: () => RevisionScreen,
  Profile: () => ProfileScreen,
  QuizRunner: () => QuizRunnerScreen,
  FlashStudy: () => FlashStudyScreen,
  StudyMode: () => StudyModeScreen,
  TestRunner: () => TestRunnerScreen,
  StudyPlan: () => StudyPlanScreen,
  SyllabusPlanner: () => SyllabusPlannerScreen,
  RevisionSchedule: () => RevisionScheduleScreen,
  // The route and its component differ in name: this is the six months plan, while challenges
  // between players open under ArenaChallenge.
  StudyChallenge: () => SixMonthsScreen,
  StudyReport: () => StudyReportScreen,
  QuestionHistory: () => QuestionHistoryScreen,
  Mistakes: () => MistakesScreen,
  PowerCheck: () => PowerCheckScreen,
  Arena: () => ArenaScreen,
  GamePlay: () => GamePlayScreen,
  RunPlay: () => RunPlayScreen,
  ArenaChallenge: () => ArenaChallengeScreen,
  BrainPlay: () => BrainPlayScreen,
  // Separate from Profile, which shows the account's analysis.
  BrainProfile: () => BrainProfileScreen,
  WeeklyTest: () => WeeklyTestScreen,
  CustomTest: () => CustomTestScreen,
  PracticeByStatus: () => PracticeByStatusScreen,
  EbookPreview: () => EbookPreviewScreen,
  // Four routes have similar names. FlashNotes and StudyNotes show what was saved while revising,
  // as flash cards and as highlights; MyNotes and StickyNotes belong to the tools for organising.
  FlashNotes: () => FlashNotesScreen,
  StudyNotes: () => StudyNotesScreen,
  MyNotes: () => MyNotesScreen,
  StickyNotes: () => StickyNotesScreen,
  Todo: () => TodoScreen,
  Focus: () => FocusScreen,
  Countdown: () => CountdownScreen,
  AppUsage: () => AppUsageScreen,
  HabitTracker: () => HabitTrackerScreen,
  Timetable: () => TimetableScreen,
  Search: () => SearchScreen,
  Notifications: () => NotificationsScreen,
  // The table doesn't look at who is signed in. A screen that needs a user has to be guarded where
  // it is opened or in the screen itself.
  Login: () => LoginScreen,
  Register: () => RegisterScreen,
  ForgotPassword: () => ForgotPasswordScreen,
  ResetPassword: () => ResetPasswordScreen,
  Guide: () => GuideScreen,
  About: () => AboutScreen,
  Contact: () => ContactScreen,
  Terms: () => TermsScreen,
  Privacy: () => PrivacyScreen,
};
