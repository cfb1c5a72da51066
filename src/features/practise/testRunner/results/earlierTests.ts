import { isSentValue } from '../../../../api/sentValues';
import type { SavedTest } from '../../../../api/shapes/profile';
import type { TestSummary } from '../scoreTest';

const TREND = 8;

type History = Partial<SavedTest>[];

export interface EarlierTests {
  previous?: Partial<SavedTest>;
  /** The accuracies of the last tests in whole percent, this one at the end. */
  trend: number[];
}

/**
 * The earlier tests with which to compare this one. `history` has the newest test first. If that isn't this
 * test, nothing is compared: it waits to be sent, was refused, or the list is stale.
 */
export function earlierTests(history: History, { endedAt }: TestSummary): EarlierTests {
  // The service may send an instant as a number or as a date, to the second.
  const isThis = ({ testEndTime }: Partial<SavedTest>) => isSentValue(testEndTime, endedAt);
  if (!history[0] || !isThis(history[0])) return { trend: [] };
  // A test that was sent twice, because the first answer was lost, is in the list twice.
  const tests = history.filter((test, index) => index === 0 || !isThis(test));
  if (tests.length < 2) return { trend: [] };
  return {
    previous: tests[1],
    trend: tests
      .slice(0, TREND)
      .map(({ accuracy = 0 }) => Math.round(accuracy))
      .reverse(),
  };
}

export interface Change {
  text: string;
  /** Absent when nothing has changed. */
  isBetter?: boolean;
}

const change = (text: string, gain: number): Change =>
  gain === 0 ? { text } : { text, isBetter: gain > 0 };

/** This test compared with the one before. */
export function changesSince(previous: Partial<SavedTest>, summary: TestSummary): Change[] {
  const gain = Math.round(100 * (summary.accuracy - (previous.accuracy ?? 0))) / 100;
  const sign = gain > 0 ? '▲' : gain < 0 ? '▼' : '=';
  const accuracy = change(`${sign}${Math.abs(gain)}% vs last`, gain);
  // Times can only be compared for the same number of questions.
  const isSameLength = previous.totalQuestions === summary.total;
  if (!previous.totalTimeMs || !isSameLength) return [accuracy];
  const minutes = Math.round((summary.totalTimeMs - previous.totalTimeMs) / 60_000);
  return [accuracy, change(`${minutes > 0 ? '+' : ''}${minutes}m time`, -minutes)];
}
