import { useSyncExternalStore } from 'react';
import { EXAM_KEYS } from '../core/examKeys';
import { recordsOf } from '../core/fields';
import { kv, trySet, tryStore } from '../core/kv';
import { createListeners } from '../core/listeners';
import { onTick } from '../core/onTick';
import { serviceNow } from '../core/serviceClock';
import type { Attempt, QuizAnswers } from './shapes/quiz';
import type { StudyReportData } from './shapes/study';

// Which windows of the daily quiz were practised or taken as a test on this phone: the service tells when
// somebody has practised one, but not which, and people take up earlier ones, too.

type Status = NonNullable<QuizAnswers['getDailyQuizStatus']['data']>;
type Window = Required<Pick<Status, 'periodIndex' | 'periodStart' | 'nextPeriodStart'>>;

interface Practised {
  window: number;
  /** Each subject has a set of its own; empty for the one of all. */
  subject: string;
  /** When answers left last, by the service's clock: it counts them for the day they arrive. */
  at: number;
  /** Taken as a timed test: the service counts its answers as those of any other test. */
  isTest?: true;
}

const WINDOW_KEY = 'daily-quiz-window';
const MOST_PRACTISED = 20;

const listeners = createListeners();

/** Answers are on their way meanwhile: a store that fails must not hold them up. */
const readPractised = () => tryStore(() => kv.getRecords<Practised>(EXAM_KEYS.dailyQuizzes)) ?? [];

/** To be called with each answer that tells the window. It is kept for times without a connection. */
export function noteWindow(status: Partial<Status> | undefined): void {
  const { periodIndex, periodStart, nextPeriodStart } = status ?? {};
  if (periodIndex === undefined || !periodStart || !nextPeriodStart) return;
  const window: Window = { periodIndex, periodStart, nextPeriodStart };
  if (trySet(WINDOW_KEY, JSON.stringify(window))) listeners.call();
}

/** The window that runs now, though nobody may have asked since it began. */
function runningWindow() {
  const known = kv.getJSON<Window>(WINDOW_KEY);
  if (!known) return null;
  const { periodIndex, periodStart, nextPeriodStart } = known;
  const length = nextPeriodStart - periodStart;
  const since = Math.max(0, Math.floor((serviceNow() - periodStart) / length));
  return { index: periodIndex + since, start: periodStart + since * length };
}

const keyOf = ({ window, subject, isTest }: Practised) => `${window} ${isTest} ${subject}`;

function note(latest: Map<string, Practised>): void {
  if (!latest.size) return;
  const others = readPractised().filter((one) => !latest.has(keyOf(one)));
  kv.setJSON(EXAM_KEYS.dailyQuizzes, [...latest.values(), ...others].slice(0, MOST_PRACTISED));
  listeners.call();
}

/** To be called with answers as they leave, each time that they do. */
export function noteDailyAnswers(attempts: Attempt[] | undefined): void {
  const latest = new Map<string, Practised>();
  for (const attempt of recordsOf(attempts)) {
    const { dailyQuizPeriodIndex: window, dailyQuizFilterCollectionName: subject = '' } = attempt;
    if (window === undefined) continue;
    const practised = { window, subject, at: serviceNow() };
    latest.set(keyOf(practised), practised);
  }
  note(latest);
}

/** To be called when a timed test is handed in. `window`: absent for one of other questions. */
export function noteDailyTest(window: number | undefined): void {
  if (window === undefined) return;
  const taken: Practised = { window, subject: '', at: serviceNow(), isTest: true };
  note(new Map([[keyOf(taken), taken]]));
}

/** Whether the quiz of the running window has answers; null while that isn't known. */
export function isDailyQuizBegun(report: StudyReportData | undefined): boolean | null {
  const running = runningWindow();
  if (!running) return null;
  const practised = readPractised();
  if (practised.some(({ window }) => window === running.index)) return true;
  if (!report) return null;
  // What the phone doesn't know of was practised on another one, where it will have been this one.
  const quizzes = recordsOf(report.timeline).filter(
    ({ kind, at }) => kind === 'quiz' && Date.parse(at) >= running.start,
  );
  const known = practised.filter(({ at, isTest }) => !isTest && at >= running.start);
  return quizzes.length > known.length;
}

function subscribe(onChange: () => void) {
  const ends = [listeners.add(onChange), onTick(30_000, onChange)];
  return () => ends.forEach((end) => end());
}

/** `report`: of today. */
export const useDailyQuizBegun = (report: StudyReportData | undefined): boolean | null =>
  useSyncExternalStore(subscribe, () => isDailyQuizBegun(report));
