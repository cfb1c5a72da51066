import type { ComponentType } from 'react';
import { AboutScreen } from '../features/info/AboutScreen';
import { ContactScreen } from '../features/info/ContactScreen';
import { GuideScreen } from '../features/info/GuideScreen';
import { PrivacyScreen } from '../features/info/PrivacyScreen';
import { TermsScreen } from '../features/info/TermsScreen';
import { NotificationsScreen } from '../features/notifications/NotificationsScreen';
import { ForgotPasswordScreen } from '../features/signIn/ForgotPasswordScreen';
import { LoginScreen } from '../features/signIn/LoginScreen';
import { RegisterScreen } from '../features/signIn/RegisterScreen';
import { ResetPasswordScreen } from '../features/signIn/ResetPasswordScreen';
import type { RootStackParams } from './routes';
import { toCome } from './ToCome';

interface Route {
  screen: ComponentType;
  /** A guest sees this title and a way to sign in, in place of the screen. */
  gate?: string;
  /** Slides up from the bottom; other screens come in from the right. */
  modal?: true;
}

/** Every full-screen route but the tabs, in order. What is still to come says so here. */
export const routeTable: Record<Exclude<keyof RootStackParams, 'Tabs'>, Route> = {
  QuizRunner: { screen: toCome('Practice') },
  FlashStudy: { screen: toCome('Flash cards') },
  StudyMode: { screen: toCome('Study material') },
  TestRunner: { screen: toCome('Test') },
  StudyPlan: { screen: toCome('Study Plan'), gate: 'Sign in to use the Study Plan' },
  SyllabusPlanner: { screen: toCome('Syllabus Planner'), gate: 'Sign in to plan your syllabus' },
  RevisionSchedule: {
    screen: toCome('Revision Schedule'),
    gate: 'Sign in to view your revision schedule',
  },
  StudyChallenge: { screen: toCome('Study Challenge'), gate: 'Sign in to start your challenge' },
  StudyReport: { screen: toCome('Study Report'), gate: 'Sign in to view your Study Report' },
  QuestionHistory: {
    screen: toCome('Question History'),
    gate: 'Sign in to see your question history',
  },
  Mistakes: { screen: toCome('Mistakes'), gate: 'Sign in to review your mistakes' },
  PowerCheck: {
    screen: toCome('Power Check'),
    gate: 'Sign in to power-check your correct answers',
  },
  Arena: { screen: toCome('Arena'), gate: 'Sign in to play the Arena' },
  GamePlay: { screen: toCome('Game'), gate: 'Sign in to play the Arena' },
  RunPlay: { screen: toCome('Run'), gate: 'Sign in to play the Arena' },
  ArenaChallenge: { screen: toCome('Challenge'), gate: 'Sign in to play this challenge' },
  BrainPlay: { screen: toCome('Brain game'), gate: 'Sign in to play Brain Games' },
  BrainProfile: { screen: toCome('Brain profile'), gate: 'Sign in to see your practice' },
  WeeklyTest: { screen: toCome('Weekly Test'), gate: 'Sign in to take the weekly test' },
  CustomTest: { screen: toCome('Custom Test'), gate: 'Sign in to build a custom test' },
  PracticeByStatus: {
    screen: toCome('Practice by status'),
    gate: 'Sign in to practice by status',
  },
  EbookPreview: { screen: toCome('eBook') },
  FlashNotes: { screen: toCome('Flash Notes'), gate: 'Sign in to view Flash Notes' },
  StudyNotes: { screen: toCome('Study Notes'), gate: 'Sign in to view Study Notes' },
  MyNotes: { screen: toCome('My Notes'), gate: 'Sign in to view your notes' },
  StickyNotes: { screen: toCome('Sticky Notes'), gate: 'Sign in to use Sticky Notes' },
  Todo: { screen: toCome('Tasks'), gate: 'Sign in to manage your tasks' },
  Focus: { screen: toCome('Focus'), gate: 'Sign in to use Focus mode' },
  Countdown: { screen: toCome('Countdowns'), gate: 'Sign in to use Countdowns' },
  AppUsage: { screen: toCome('App usage'), gate: 'Sign in to see your app usage' },
  HabitTracker: { screen: toCome('Habits'), gate: 'Sign in to track your habits' },
  Timetable: { screen: toCome('Timetable'), gate: 'Sign in to use your Timetable' },
  Search: { screen: toCome('Search'), gate: 'Sign in to search' },
  Notifications: { screen: NotificationsScreen, gate: 'Sign in to view notifications' },
  Login: { screen: LoginScreen, modal: true },
  Register: { screen: RegisterScreen, modal: true },
  ForgotPassword: { screen: ForgotPasswordScreen, modal: true },
  ResetPassword: { screen: ResetPasswordScreen, modal: true },
  Guide: { screen: GuideScreen },
  About: { screen: AboutScreen },
  Contact: { screen: ContactScreen },
  Terms: { screen: TermsScreen },
  Privacy: { screen: PrivacyScreen },
};
