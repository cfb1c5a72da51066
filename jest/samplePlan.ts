import type { CategoryMain } from '../src/api/shapes/auth';
import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../src/api/shapes/study';
import { generatePlan } from '../src/syllabus/plan/generatePlan';
import { buildStudiedSet, type PlanUnit } from '../src/syllabus/plan/planUnits';

type Counts = Record<string, number>;

/** A subject with one chapter. Identifiers are made of the first titles that a subtopic had. */
export const subjectOf = (mainTopic: string, topicTitle: string, counts: Counts): CategoryMain => ({
  mainTopic,
  topics: [
    {
      topicTitle,
      subTopics: Object.entries(counts).map(([subTopicTitle, questionCount]) => ({
        subTopicTitle,
        subTopicId: `id of ${subTopicTitle}`,
        questionCount,
      })),
    },
  ],
});

export const POLITY = { Preamble: 30, Rights: 35, Duties: 25 };
export const ECONOMY = { Banking: 30, Budget: 28, Taxes: 32 };
export const syllabus = {
  subject: [subjectOf('Polity', 'Constitution', POLITY), subjectOf('Economy', 'Money', ECONOMY)],
  exam: [],
};

const CHAPTERS: Record<string, string> = { Polity: 'Constitution', Economy: 'Money' };

export const unit = (subTopic: string, mainTopic = 'Polity', questionCount = 0): PlanUnit => ({
  scope: 'subject',
  mainTopic,
  topic: CHAPTERS[mainTopic] ?? 'Chapter',
  subTopic,
  subTopicId: `id of ${subTopic}`,
  questionCount,
});

export const item = (
  subTopic: string,
  plannedDate: string,
  weight = 1,
  mainTopic?: string,
): PlanItem => ({ ...unit(subTopic, mainTopic), plannedDate, weight });

export const tick = (
  { mainTopic, topic, subTopic }: PlanUnit,
  day: string,
  level: StudyProgressItem['level'] = 'subtopic',
): StudyProgressItem => ({
  level,
  mainTopic,
  topic: level === 'subject' ? null : topic,
  subTopic: level === 'subtopic' ? subTopic : null,
  createdAt: new Date(`${day}T12:00`).toISOString(),
});

export const planOf = (more: Partial<SyllabusPlan>): SyllabusPlan => ({
  scope: 'subject',
  startDate: '2026-12-01',
  endDate: '2026-12-31',
  mode: 'hybrid',
  windowSize: 2,
  weighting: 'balanced',
  offDays: [],
  bufferDays: 0,
  dailyCapacity: 3,
  subjects: [],
  subjectOrder: [],
  autoRebalance: true,
  items: [],
  ...more,
});

/** As the wizard lays out chapters of these weights; its load follows from the days, unless it is given. */
export function planByWizard(weights: number[], more: Partial<SyllabusPlan> = {}): SyllabusPlan {
  const config = planOf({ dailyCapacity: 0, ...more });
  const counts = weights.map((weight, index) => [`Part ${index + 1}`, weight * 15] as const);
  const chapters = subjectOf('Polity', 'Constitution', Object.fromEntries(counts));
  const { items, capacity } = generatePlan({
    config,
    categories: { subject: [chapters], exam: [] },
    studiedSet: buildStudiedSet([]),
    progressItems: [],
    today: config.startDate,
  });
  return { ...config, dailyCapacity: capacity, items };
}
