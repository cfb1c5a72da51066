import { useSyncExternalStore } from 'react';
import { recordsOf } from '../core/fields';
import { kv, trySet, tryStore } from '../core/kv';
import { createListeners } from '../core/listeners';
import { repeatEvery } from '../core/repeatEvery';
import { serviceNow } from '../core/serviceClock';
import type { Attempt, QuizAnswers } from './shapes/quiz';
import type { StudyReportData } from './shapes/study';

// A window is one period of the daily quiz, with its own questions. The phone notes which were played on it: the
// service says when a daily quiz was played, but not of which window, and earlier ones can be played later.

type Status = NonNullable<QuizAnswers['getDailyQuizStatus']['data']>;
type Window = Required<Pick<Status, 'periodIndex' | 'periodStart' | 'nextPeriodStart'>>;

interface Practised {
  window: number;
  /** Each subject has its own set of questions. Empty for the set of all subjects. */
  subject: string;
  /** When the last answers were sent, by the service's clock: they count for the day on which they arrive. */
  at: number;
  /** Taken as a timed test, which the study report lists as a test, not as a quiz. */
  isTest?: true;
}

const WINDOW_KEY = 'daily-quiz-window';
const MAX_PRACTISED = 50;

const listeners = createListeners();

/** Runs while answers are being sent: a store that fails must not stop them. */
const readPractised = () => tryStore(() => kv.getRecords<Practised>('pl-daily-quizzes-v1')) ?? [];

/** Call with each status of the daily quiz: the phone keeps its window for times offline. */
export function noteWindow(status: Partial<Status> | undefined): void {
  const { periodIndex, periodStart, nextPeriodStart } = status ?? {};
  if (periodIndex === undefined || !periodStart || !nextPeriodStart) return;
  const window: Window = { periodIndex, periodStart, nextPeriodStart };
  if (trySet(WINDOW_KEY, JSON.stringify(window))) listeners.call();
}

/** The current window, counted on from the last one that the service has named. */
function currentWindow() {
  const known = kv.getJSON<Window>(WINDOW_KEY);
  if (!known) return null;
  const { periodIndex, periodStart, nextPeriodStart } = known;
  const length = nextPeriodStart - periodStart;
  const since = Math.max(0, Math.floor((serviceNow() - periodStart) / length));
  return { index: periodIndex + since, start: periodStart + since * length };
}

const keyOf = ({ window, subject, isTest }: Practised) => `${window} ${isTest} ${subject}`;

function savePractised(latest: Map<string, Practised>): void {
  if (!latest.size) return;
  const others = readPractised().filter((one) => !latest.has(keyOf(one)));
  kv.setJSON('pl-daily-quizzes-v1', [...latest.values(), ...others].slice(0, MAX_PRACTISED));
  listeners.call();
}

/** Call whenever answers are sent, also when they are resent. */
export function noteDailyAnswers(attempts: Attempt[] | undefined): void {
  const latest = new Map<string, Practised>();
  for (const attempt of recordsOf(attempts)) {
    const { dailyQuizPeriodIndex: window, dailyQuizFilterCollectionName: subject = '' } = attempt;
    if (window === undefined) continue;
    const practised = { window, subject, at: serviceNow() };
    latest.set(keyOf(practised), practised);
  }
  savePractised(latest);
}

/** Call when a timed test is handed in. `window` is undefined unless it was a daily quiz. */
export function noteDailyTest(window: number | undefined, subject = ''): void {
  if (window === undefined) return;
  const taken: Practised = { window, subject, at: serviceNow(), isTest: true };
  savePractised(new Map([[keyOf(taken), taken]]));
}

/** Whether a set was taken as a timed test on this phone: the service only counts those that were practised. */
export const useTakenAsTest = (window: number, subject: string): boolean =>
  useSyncExternalStore(listeners.add, () =>
    readPractised().some((one) => one.isTest && one.window === window && one.subject === subject),
  );

/** Whether the current window's quiz has answers; null while unknown. */
export function isDailyQuizStarted(report: StudyReportData | undefined): boolean | null {
  const current = currentWindow();
  if (!current) return null;
  const practised = readPractised();
  if (practised.some(({ window }) => window === current.index)) return true;
  if (!report) return null;
  // The report doesn't say of which window a quiz was, and may list one more than once: they may all be the earlier
  // one that was practised here. Otherwise they were practised on another phone.
  if (practised.some(({ at, isTest }) => !isTest && at >= current.start)) return false;
  return recordsOf(report.timeline).some(
    ({ kind, at }) => kind === 'quiz' && Date.parse(at) >= current.start,
  );
}

/** The index of the current window, also while the service can't be reached; undefined while unknown. */
export const useCurrentWindow = (): number | undefined =>
  useSyncExternalStore(subscribe, () => currentWindow()?.index);

function subscribe(onChange: () => void) {
  const ends = [listeners.add(onChange), repeatEvery(30_000, onChange)];
  return () => ends.forEach((end) => end());
}

/** `report` is today's. */
export const useDailyQuizStarted = (report: StudyReportData | undefined): boolean | null =>
  useSyncExternalStore(subscribe, () => isDailyQuizStarted(report));
