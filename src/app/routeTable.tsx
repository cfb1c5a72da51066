import { StudyReportScreen } from '../features/analysis/report/StudyReportScreen';
import { AppUsageScreen } from '../features/appUsage/AppUsageScreen';
import { ArenaScreen } from '../features/arena/ArenaScreen';
import { ArenaChallengeScreen } from '../features/arena/challenge/ArenaChallengeScreen';
import { GamePlayScreen } from '../features/arena/games/GamePlayScreen';
import { RunPlayScreen } from '../features/arena/run/RunPlayScreen';
import { CountdownScreen } from '../features/countdown/CountdownScreen';
import { CustomTestScreen } from '../features/customTest/CustomTestScreen';
import { FlashStudyScreen } from '../features/flashStudy/FlashStudyScreen';
import { FocusScreen } from '../features/focus/FocusScreen';
import { HabitTrackerScreen } from '../features/habits/HabitTrackerScreen';
import { AboutScreen } from '../features/info/AboutScreen';
import { ContactScreen } from '../features/info/ContactScreen';
import { GuideScreen } from '../features/info/GuideScreen';
import { PrivacyScreen } from '../features/info/PrivacyScreen';
import { TermsScreen } from '../features/info/TermsScreen';
import { EbookPreviewScreen } from '../features/library/EbookPreviewScreen';
import { MyNotesScreen } from '../features/notes/MyNotesScreen';
import { NotificationsScreen } from '../features/notifications/NotificationsScreen';
import { PracticeByStatusScreen } from '../features/practiceByStatus/PracticeByStatusScreen';
import { QuizRunnerScreen } from '../features/practice/QuizRunnerScreen';
import { StudyModeScreen } from '../features/reader/StudyModeScreen';
import { MistakesScreen } from '../features/review/MistakesScreen';
import { PowerCheckScreen } from '../features/review/PowerCheckScreen';
import { RevisionScheduleScreen } from '../features/revisionSchedule/RevisionScheduleScreen';
import { FlashNotesScreen } from '../features/saved/flashCards/FlashNotesScreen';
import { StudyNotesScreen } from '../features/saved/highlights/StudyNotesScreen';
import { QuestionHistoryScreen } from '../features/saved/questions/QuestionHistoryScreen';
import { ForgotPasswordScreen } from '../features/signIn/ForgotPasswordScreen';
import { BrainPlayScreen } from '../features/brain/BrainPlayScreen';
import { BrainProfileScreen } from '../features/brain/BrainProfileScreen';
import { LoginScreen } from '../features/signIn/LoginScreen';
import { RegisterScreen } from '../features/signIn/RegisterScreen';
import { ResetPasswordScreen } from '../features/signIn/ResetPasswordScreen';
import { SearchScreen } from '../features/search/SearchScreen';
import { StickyNotesScreen } from '../features/stickyNotes/StickyNotesScreen';
import { StudyChallengeScreen } from '../features/studyChallenge/StudyChallengeScreen';
import { StudyPlanScreen } from '../features/studyPlan/StudyPlanScreen';
import { SyllabusPlannerScreen } from '../features/syllabusPlanner/SyllabusPlannerScreen';
import { TimetableScreen } from '../features/timetable/TimetableScreen';
import { TodoScreen } from '../features/todo/TodoScreen';
import { TestRunnerScreen } from '../features/testRunner/TestRunnerScreen';
import { WeeklyTestScreen } from '../features/weeklyTest/WeeklyTestScreen';
import type { GetScreen } from './getScreen';
import type { RootStackParams } from './routes';

interface Route {
  screen: GetScreen;
  /** A guest sees this title and a way to sign in, in place of the screen. */
  gate?: string;
  /** Slides up from the bottom; other screens come in from the right. */
  modal?: true;
}

/** Every full-screen route but the tabs, in order. */
export const routeTable: Record<Exclude<keyof RootStackParams, 'Tabs'>, Route> = {
  QuizRunner: { screen: () => QuizRunnerScreen },
  FlashStudy: { screen: () => FlashStudyScreen },
  StudyMode: { screen: () => StudyModeScreen },
  TestRunner: { screen: () => TestRunnerScreen },
  StudyPlan: { screen: () => StudyPlanScreen, gate: 'Sign in to use the Study Plan' },
  SyllabusPlanner: { screen: () => SyllabusPlannerScreen, gate: 'Sign in to plan your syllabus' },
  RevisionSchedule: {
    screen: () => RevisionScheduleScreen,
    gate: 'Sign in to view your revision schedule',
  },
  StudyChallenge: { screen: () => StudyChallengeScreen, gate: 'Sign in to start your challenge' },
  StudyReport: { screen: () => StudyReportScreen, gate: 'Sign in to view your Study Report' },
  QuestionHistory: {
    screen: () => QuestionHistoryScreen,
    gate: 'Sign in to see your question history',
  },
  Mistakes: { screen: () => MistakesScreen, gate: 'Sign in to review your mistakes' },
  PowerCheck: {
    screen: () => PowerCheckScreen,
    gate: 'Sign in to power-check your correct answers',
  },
  Arena: { screen: () => ArenaScreen, gate: 'Sign in to play the Arena' },
  GamePlay: { screen: () => GamePlayScreen, gate: 'Sign in to play the Arena' },
  RunPlay: { screen: () => RunPlayScreen, gate: 'Sign in to play the Arena' },
  ArenaChallenge: { screen: () => ArenaChallengeScreen, gate: 'Sign in to play this challenge' },
  BrainPlay: { screen: () => BrainPlayScreen, gate: 'Sign in to play Brain Games' },
  BrainProfile: { screen: () => BrainProfileScreen, gate: 'Sign in to see your practice' },
  WeeklyTest: { screen: () => WeeklyTestScreen, gate: 'Sign in to take the weekly test' },
  CustomTest: { screen: () => CustomTestScreen, gate: 'Sign in to build a custom test' },
  PracticeByStatus: {
    screen: () => PracticeByStatusScreen,
    gate: 'Sign in to practice by status',
  },
  EbookPreview: { screen: () => EbookPreviewScreen },
  FlashNotes: { screen: () => FlashNotesScreen, gate: 'Sign in to view Flash Notes' },
  StudyNotes: { screen: () => StudyNotesScreen, gate: 'Sign in to view Study Notes' },
  MyNotes: { screen: () => MyNotesScreen, gate: 'Sign in to view your notes' },
  StickyNotes: { screen: () => StickyNotesScreen, gate: 'Sign in to use Sticky Notes' },
  Todo: { screen: () => TodoScreen, gate: 'Sign in to manage your tasks' },
  Focus: { screen: () => FocusScreen, gate: 'Sign in to use Focus mode' },
  Countdown: { screen: () => CountdownScreen, gate: 'Sign in to use Countdowns' },
  AppUsage: { screen: () => AppUsageScreen, gate: 'Sign in to see your app usage' },
  HabitTracker: { screen: () => HabitTrackerScreen, gate: 'Sign in to track your habits' },
  Timetable: { screen: () => TimetableScreen, gate: 'Sign in to use your Timetable' },
  Search: { screen: () => SearchScreen, gate: 'Sign in to search' },
  Notifications: { screen: () => NotificationsScreen, gate: 'Sign in to view notifications' },
  Login: { screen: () => LoginScreen, modal: true },
  Register: { screen: () => RegisterScreen, modal: true },
  ForgotPassword: { screen: () => ForgotPasswordScreen, modal: true },
  ResetPassword: { screen: () => ResetPasswordScreen, modal: true },
  Guide: { screen: () => GuideScreen },
  About: { screen: () => AboutScreen },
  Contact: { screen: () => ContactScreen },
  Terms: { screen: () => TermsScreen },
  Privacy: { screen: () => PrivacyScreen },
};
