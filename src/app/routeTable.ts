/*
 * Maps each full-screen route to how it is presented: whether a guest meets a sign-in notice in
 * its place, and whether it slides up as a modal. The key type is derived from RootStackParams, so
 * a route added there without an entry here, or an entry for an unknown route, fails to compile.
 * The order of the entries counts, so a new one should be placed with care.
 */
import type { RootStackParams } from './routes';

/**
 * Both fields are optional, and an empty object is a complete entry: Guide, for example, is open
 * to guests and comes in from the right. modal can only be true or left out, never false. The
 * sign-in screens have no gate, since a guest has to be able to reach them.
 */
interface Route {
  /** A guest sees this title and a way to sign in, in place of the screen. */
  gate?: string;
  /** Slides up from the bottom; other screens come in from the right. */
  modal?: true;
}

/** Every full-screen route but the tabs, in order. */
export const routeTable: Record<Exclude<keyof RootStackParams, 'Tabs'>, Route> = {
  QuizRunner: {},
  FlashStudy: {},
  StudyMode: {},
  TestRunner: {},
  StudyPlan: { gate: 'Sign in to use the Study Plan' },
  SyllabusPlanner: { gate: 'Sign in to plan your syllabus' },
  RevisionSchedule: { gate: 'Sign in to view your revision schedule' },
  StudyChallenge: { gate: 'Sign in to start your challenge' },
  StudyReport: { gate: 'Sign in to view your Study Report' },
  QuestionHistory: { gate: 'Sign in to see your question history' },
  Mistakes: { gate: 'Sign in to review your mistakes' },
  PowerCheck: { gate: 'Sign in to power-check your correct answers' },
  Arena: { gate: 'Sign in to play the Arena' },
  GamePlay: { gate: 'Sign in to play the Arena' },
  RunPlay: { gate: 'Sign in to play the Arena' },
  ArenaChallenge: { gate: 'Sign in to play this challenge' },
  BrainPlay: { gate: 'Sign in to play Brain Games' },
  BrainProfile: { gate: 'Sign in to see your practice' },
  WeeklyTest: { gate: 'Sign in to take the weekly test' },
  CustomTest: { gate: 'Sign in to build a custom test' },
  PracticeByStatus: { gate: 'Sign in to practice by status' },
  EbookPreview: {},
  FlashNotes: { gate: 'Sign in to view Flash Notes' },
  StudyNotes: { gate: 'Sign in to view Study Notes' },
  MyNotes: { gate: 'Sign in to view your notes' },
  StickyNotes: { gate: 'Sign in to use Sticky Notes' },
  Todo: { gate: 'Sign in to manage your tasks' },
  Focus: { gate: 'Sign in to use Focus mode' },
  Countdown: { gate: 'Sign in to use Countdowns' },
  AppUsage: { gate: 'Sign in to see your app usage' },
  HabitTracker: { gate: 'Sign in to track your habits' },
  Timetable: { gate: 'Sign in to use your Timetable' },
  Search: { gate: 'Sign in to search' },
  Notifications: { gate: 'Sign in to view notifications' },
  Login: { modal: true },
  Register: { modal: true },
  ForgotPassword: { modal: true },
  ResetPassword: { modal: true },
  Guide: {},
  About: {},
  Contact: {},
  Terms: {},
  Privacy: {},
};
