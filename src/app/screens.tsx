import { AboutScreen } from '../features/info/AboutScreen';
import { AppUsageScreen } from '../features/appUsage/AppUsageScreen';
import { ArenaChallengeScreen } from '../features/arena/challenge/ArenaChallengeScreen';
import { ArenaGameList } from '../features/arena/ArenaGameList';
import { ArenaScreen } from '../features/arena/ArenaScreen';
import { BrainHub } from '../features/brain/BrainHub';
import { BrainPlayScreen } from '../features/brain/BrainPlayScreen';
import { BrainProfileScreen } from '../features/brain/BrainProfileScreen';
import { ContactScreen } from '../features/info/ContactScreen';
import { CountdownScreen } from '../features/countdown/CountdownScreen';
import { CustomTestScreen } from '../features/customTest/CustomTestScreen';
import { EbookPreviewScreen } from '../features/library/EbookPreviewScreen';
import { FeedScreen } from '../features/feed/FeedScreen';
import { FlashNotesScreen } from '../features/saved/flashCards/FlashNotesScreen';
import { FlashStudyScreen } from '../features/flashStudy/FlashStudyScreen';
import { FocusScreen } from '../features/focus/FocusScreen';
import { ForgotPasswordScreen } from '../features/signIn/ForgotPasswordScreen';
import { GamePlayScreen } from '../features/arena/games/GamePlayScreen';
import { GuideScreen } from '../features/info/GuideScreen';
import { HabitTrackerScreen } from '../features/habits/HabitTrackerScreen';
import { LoginScreen } from '../features/signIn/LoginScreen';
import { MistakesScreen } from '../features/review/MistakesScreen';
import { MyNotesScreen } from '../features/notes/MyNotesScreen';
import { NotificationsScreen } from '../features/notifications/NotificationsScreen';
import { PowerCheckScreen } from '../features/review/PowerCheckScreen';
import { PracticeByStatusScreen } from '../features/practiceByStatus/PracticeByStatusScreen';
import { PrivacyScreen } from '../features/info/PrivacyScreen';
import { ProfileScreen } from '../features/analysis/ProfileScreen';
import { QuestionHistoryScreen } from '../features/saved/questions/QuestionHistoryScreen';
import { QuizRunnerScreen } from '../features/practice/QuizRunnerScreen';
import { QuizScreen } from '../features/play/QuizScreen';
import { RegisterScreen } from '../features/signIn/RegisterScreen';
import { ResetPasswordScreen } from '../features/signIn/ResetPasswordScreen';
import { RevisionScheduleScreen } from '../features/revisionSchedule/RevisionScheduleScreen';
import { RevisionScreen } from '../features/revision/RevisionScreen';
import { RunPlayScreen } from '../features/arena/run/RunPlayScreen';
import { SearchScreen } from '../features/search/SearchScreen';
import { StickyNotesScreen } from '../features/stickyNotes/StickyNotesScreen';
import { StudyChallengeScreen } from '../features/studyChallenge/StudyChallengeScreen';
import { StudyModeScreen } from '../features/reader/StudyModeScreen';
import { StudyNotesScreen } from '../features/saved/highlights/StudyNotesScreen';
import { StudyPlanScreen } from '../features/studyPlan/StudyPlanScreen';
import { StudyReportScreen } from '../features/analysis/report/StudyReportScreen';
import { SyllabusPlannerScreen } from '../features/syllabusPlanner/SyllabusPlannerScreen';
import { TermsScreen } from '../features/info/TermsScreen';
import { TestRunnerScreen } from '../features/testRunner/TestRunnerScreen';
import { TimetableScreen } from '../features/timetable/TimetableScreen';
import { TodoScreen } from '../features/todo/TodoScreen';
import { WeeklyTestScreen } from '../features/weeklyTest/WeeklyTestScreen';
import { StudyTabs } from './StudyTabs';
import { madeOnce, type GetScreen } from './getScreen';
import type { MainTabParams, RootStackParams } from './routes';

export type LaterScreen =
  Exclude<keyof RootStackParams, 'Tabs'> | Exclude<keyof MainTabParams, 'Home'>;

/** Every screen but Home, which most starts begin with. */
export const screens: Record<LaterScreen, GetScreen> = {
  Feed: () => FeedScreen,
  Study: () => StudyTabs,
  Quiz: madeOnce(() => {
    return function PlayTab() {
      return <QuizScreen getGames={() => ArenaGameList} getBrain={() => BrainHub} />;
    };
  }),
  Revision: () => RevisionScreen,
  Profile: () => ProfileScreen,
  QuizRunner: () => QuizRunnerScreen,
  FlashStudy: () => FlashStudyScreen,
  StudyMode: () => StudyModeScreen,
  TestRunner: () => TestRunnerScreen,
  StudyPlan: () => StudyPlanScreen,
  SyllabusPlanner: () => SyllabusPlannerScreen,
  RevisionSchedule: () => RevisionScheduleScreen,
  StudyChallenge: () => StudyChallengeScreen,
  StudyReport: () => StudyReportScreen,
  QuestionHistory: () => QuestionHistoryScreen,
  Mistakes: () => MistakesScreen,
  PowerCheck: () => PowerCheckScreen,
  Arena: () => ArenaScreen,
  GamePlay: () => GamePlayScreen,
  RunPlay: () => RunPlayScreen,
  ArenaChallenge: () => ArenaChallengeScreen,
  BrainPlay: () => BrainPlayScreen,
  BrainProfile: () => BrainProfileScreen,
  WeeklyTest: () => WeeklyTestScreen,
  CustomTest: () => CustomTestScreen,
  PracticeByStatus: () => PracticeByStatusScreen,
  EbookPreview: () => EbookPreviewScreen,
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
