import type { SyllabusPlan } from '../../src/api/shapes/study';
import { projectEndDate } from '../../src/syllabus/plan/studyDays';
import { generatePlan } from '../../src/syllabus/plan/generatePlan';
import { buildStudiedSet } from '../../src/syllabus/plan/planUnits';
import type { Bank, ExamContent } from '../bank';
import { civilServices } from '../content/exams';
import { DAY_MS, HOUR_MS, MINUTE_MS, dayOf, iso, startOf } from '../days';
import { seeded } from '../random';
import { examRecords, type ExamRecords, type User } from '../state';
import { giveAnswer } from './answering';
import { sums } from './sums';

// A syllabus small enough to plan by heart, and somebody who has practised on each of the last six
// days, but not today.

/** By subject and chapter, with how many questions each has. */
const SUBTOPICS: Record<string, Record<string, Record<string, number>>> = {
  Polity: { Constitution: { Preamble: 30, Rights: 35, Duties: 25 } },
  Economy: { Money: { Banking: 30, Budget: 28, Taxes: 32 } },
};
const DAYS = 6;
const ANSWERS = 20;
const RIGHT = 15;

export function planningContent(): ExamContent[] {
  const random = seeded('planning');
  const subjects = Object.entries(SUBTOPICS).map(([title, chapters]) => ({
    title,
    topics: Object.entries(chapters).map(([chapter, subTopics]) => ({
      title: chapter,
      subTopics: Object.entries(subTopics).map(([subTopic, count]) => ({
        title: subTopic,
        questions: sums(subTopic, count, random),
      })),
    })),
  }));
  return [{ exam: civilServices, subjects, papers: [] }];
}

export function addPractice(user: User, dataName: string, bank: Bank, now: number): void {
  const records = examRecords(user, dataName);
  // Noon in India: it is the same day in London then, by which the service counts.
  const noon = now - (now % DAY_MS) + 6.5 * HOUR_MS;
  [...bank.questionById.values()].slice(0, DAYS * ANSWERS).forEach((question, index) => {
    const daysAgo = DAYS - Math.floor(index / ANSWERS);
    const number = index % ANSWERS;
    const at = noon - daysAgo * DAY_MS + number * MINUTE_MS;
    giveAnswer(records, question, { at, isCorrect: number < RIGHT });
  });
}

/** Plans what is left of the syllabus, so many subtopics a day. Sundays are free. */
export function planFor(
  { categories }: Bank,
  { ticks }: ExamRecords,
  startDate: string,
  perDay: number,
): SyllabusPlan {
  const subjects = categories.subject.map(({ mainTopic }) => `subject::${mainTopic}`);
  const settings: Omit<SyllabusPlan, 'items'> = {
    scope: 'subject',
    startDate,
    endDate: startDate,
    mode: 'sequential',
    windowSize: 2,
    weighting: 'count',
    offDays: [0],
    bufferDays: 5,
    dailyCapacity: perDay,
    subjects,
    subjectOrder: subjects,
    autoRebalance: true,
  };
  const plan = (endDate: string) =>
    generatePlan({
      config: { ...settings, endDate },
      categories,
      studiedSet: buildStudiedSet(ticks),
      progressItems: ticks,
      today: startDate,
    });
  const endDate = projectEndDate(startDate, [0], perDay, plan(startDate).totalWeight, 5);
  return { ...settings, endDate, items: plan(endDate).items };
}

/** Studies the plan as somebody does: some of it on its day, some later, some not at all. */
export function followPlan(records: ExamRecords, now: number, tzOffset: number): void {
  const today = dayOf(now, tzOffset);
  const past = records.plan!.items.filter(({ plannedDate }) => plannedDate < today);
  past.forEach(({ mainTopic, topic, subTopic, plannedDate }, index) => {
    if (index % 4 === 3) return;
    const hours = index % 4 === 2 ? 31 : 19;
    const createdAt = iso(Math.min(now, startOf(plannedDate, tzOffset) + hours * HOUR_MS));
    const level = subTopic ? ('subtopic' as const) : ('topic' as const);
    records.ticks.push({ level, mainTopic, topic, subTopic: subTopic || null, createdAt });
  });
}
