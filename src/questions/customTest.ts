import { clampBetween } from '../core/clampBetween';
import type { QuizMeta } from '../api/shapes/questions';
import type { DeckMode } from './useDeck';
import type { CustomTestConfig } from './customTestConfig';

export const MOST_QUESTIONS = 100;
const USUAL_COUNT = 10;
const COUNT_FOR_ALL = 50;

/** Without chosen subjects only the total counts. */
export const isPerSubject = ({ distribution, subjects }: CustomTestConfig): boolean =>
  distribution === 'perSubject' && subjects.length > 0;

/** A subject's number of questions. One that was chosen on the Today page has no number of its own yet. */
export const countOf = ({ subjectCounts }: CustomTestConfig, name: string): number =>
  subjectCounts[name] ?? USUAL_COUNT;

const countsOf = (config: CustomTestConfig) => config.subjects.map((name) => countOf(config, name));

export const totalOf = (config: CustomTestConfig): number =>
  isPerSubject(config)
    ? countsOf(config).reduce((sum, count) => sum + count, 0)
    : config.questionCount;

/** A name that is both a subject and an exam can be listed twice: both go at once. */
export function toggleSubject(config: CustomTestConfig, name: string): CustomTestConfig {
  const subjectCounts = { ...config.subjectCounts };
  if (config.subjects.includes(name)) {
    delete subjectCounts[name];
    return {
      ...config,
      subjects: config.subjects.filter((other) => other !== name),
      subjectCounts,
    };
  }
  subjectCounts[name] ??= USUAL_COUNT;
  return { ...config, subjects: [...config.subjects, name], subjectCounts };
}

export function chooseAll(config: CustomTestConfig, names: string[]): CustomTestConfig {
  const share = Math.max(1, Math.floor(COUNT_FOR_ALL / Math.max(1, names.length)));
  const shares = Object.fromEntries(names.map((name) => [name, share]));
  return { ...config, subjects: names, subjectCounts: { ...shares, ...config.subjectCounts } };
}

export const chooseNone = (config: CustomTestConfig): CustomTestConfig => ({
  ...config,
  subjects: [],
  subjectCounts: {},
});

/** Applies what was typed. Without a number in it, the last total stays. */
export function enterTotal(config: CustomTestConfig, entry: string): CustomTestConfig {
  const count = parseInt(entry, 10);
  return Number.isNaN(count)
    ? config
    : { ...config, questionCount: clampBetween(count, 1, MOST_QUESTIONS) };
}

export function enterCount(
  config: CustomTestConfig,
  name: string,
  entry: string,
): CustomTestConfig {
  const count = clampBetween(parseInt(entry, 10) || 0, 0, MOST_QUESTIONS);
  return { ...config, subjectCounts: { ...config.subjectCounts, [name]: count } };
}

/** Why no test can be made of this choice; null if one can. */
export function missingIn(config: CustomTestConfig): string | null {
  if (config.distribution === 'equal') return null;
  if (!config.subjects.length) return 'Select at least one subject';
  return totalOf(config) > 0 ? null : 'Set at least 1 question for selected subjects';
}

/** The service takes either a total or a count for each subject. */
export function requestOf(config: CustomTestConfig) {
  const { subjects, questionCount, distribution } = config;
  return {
    ...(subjects.length && { subjects: subjects.join(',') }),
    ...(isPerSubject(config) ? { counts: countsOf(config).join(',') } : { limit: questionCount }),
    distribution,
  };
}

export const metaOf = ({ subjects }: CustomTestConfig, mode: DeckMode): QuizMeta => ({
  collectionName: 'Custom Test',
  mainTopic: subjects.join(', ') || 'All Subjects',
  topic: mode === 'practice' ? 'Practice' : 'Test',
  subTopic: 'Custom',
  subTopicId: `custom-${mode}`,
  type: 'subject',
});
