import type { CategoryMain, CategoryTree } from '../../api/shapes/auth';
import type { Scope } from '../../api/shapes/common';
import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, localDateKey, parseYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { displayText } from '../../core/displayText';
import { idOfSubTopic } from '../idOfSubTopic';
import { createEntryIndex, type EntryIndex } from './entryIndex';

// The syllabus as the plan sees it: a flat list of units to study, and which of them are done.

/** A subtopic, or a chapter that has none: its `subTopic` is then empty. */
export type PlanUnit = Omit<PlanItem, 'weight' | 'plannedDate'>;
export type Weighting = SyllabusPlan['weighting'];
type Syllabus = Partial<CategoryTree['categories']>;

/** Partial, because a stored plan may have any text as its scope. */
const SCOPES: Partial<Record<string, Scope[]>> = { exam: ['exam'], both: ['subject', 'exam'] };

function unitsOf(scope: Scope, { mainTopic, topics }: CategoryMain): PlanUnit[] {
  return listOf(topics).flatMap(({ topicTitle: topic, subTopics, questionCount = 0 }) => {
    if (!listOf(subTopics).length) {
      return [{ scope, mainTopic, topic, subTopic: '', subTopicId: null, questionCount }];
    }
    return listOf(subTopics).map((subTopic) => ({
      scope,
      mainTopic,
      topic,
      subTopic: subTopic.subTopicTitle,
      subTopicId: idOfSubTopic(subTopic) || null,
      questionCount: subTopic.questionCount ?? 0,
    }));
  });
}

export const buildSyllabusUnits = (
  syllabus: Syllabus | undefined,
  scope: SyllabusPlan['scope'] = 'subject',
): PlanUnit[] =>
  (SCOPES[scope] ?? ['subject']).flatMap((each) =>
    listOf(syllabus?.[each]).flatMap((subject) => unitsOf(each, subject)),
  );

/** Identifies a subject in the plan's `subjects` and `subjectOrder`. */
export const subjectKeyOf = ({ scope, mainTopic }: Pick<PlanUnit, 'scope' | 'mainTopic'>): string =>
  `${scope}::${mainTopic}`;

const plainSubjectKey = (key: string): string => key.split('::').map(displayText).join('::');

/** Stored keys of subjects as today's syllabus has them: a title may have been corrected since. */
export function subjectKeysOfToday(stored: string[] | null | undefined, today: string[]): string[] {
  const byPlainKey = new Map(today.map((key) => [plainSubjectKey(key), key]));
  return listOf(stored).flatMap((key) =>
    today.includes(key) ? key : (byPlainKey.get(plainSubjectKey(key)) ?? []),
  );
}

/** Identifies a unit. Ticks have another key, without the scope. */
export const unitKeyOf = ({ scope, mainTopic, topic, subTopic }: PlanUnit): string =>
  [scope, mainTopic, topic, subTopic].join('|');

/** Like `unitKeyOf`, but the same for every spelling of the titles. */
export const plainUnitKeyOf = ({ scope, mainTopic, topic, subTopic }: PlanUnit): string =>
  [scope, ...[mainTopic, topic, subTopic].map(displayText)].join('|');

/** The units of the given subjects, or all units when none is given. */
export function filterToSelectedSubjects<Unit extends PlanUnit>(
  units: Unit[],
  subjects: string[] | undefined,
): Unit[] {
  if (!listOf(subjects).length) return units;
  const selected = new Set(subjectKeysOfToday(subjects, [...new Set(units.map(subjectKeyOf))]));
  return units.filter((unit) => selected.has(subjectKeyOf(unit)));
}

const QUESTIONS_PER_WEIGHT = 15;

/** How much of a day's capacity a unit takes: 1 to 5 by its number of questions, or always 1. */
export function unitWeight(
  { questionCount }: Pick<PlanUnit, 'questionCount'>,
  weighting: Weighting = 'balanced',
): number {
  if (weighting === 'count') return 1;
  const weight = Math.round((Number(questionCount) || 0) / QUESTIONS_PER_WEIGHT);
  return Math.max(1, Math.min(5, weight));
}

/** Stored items may lack a weight. */
export const weightOf = ({ weight }: { weight?: number }): number => weight || 1;

export const totalWeightOf = (items: { weight?: number }[]): number =>
  items.reduce((sum, item) => sum + weightOf(item), 0);

/** The ticks, found by the level and titles of their entry. */
export type StudiedSet = EntryIndex<StudyProgressItem>;

export function buildStudiedSet(ticks: StudyProgressItem[] | undefined): StudiedSet {
  const studied = createEntryIndex<StudyProgressItem>();
  for (const tick of listOf(ticks)) studied.set(tick, tick);
  return studied;
}

type Titles = Pick<PlanUnit, 'mainTopic' | 'topic' | 'subTopic'>;

/** The value of the most specific tick that covers a unit: its own, else its chapter's, else its subject's. */
const findCovering = <Value>({ mainTopic, topic, subTopic }: Titles, ticks: EntryIndex<Value>) =>
  (subTopic ? ticks.get('subtopic', mainTopic, topic, subTopic) : undefined) ??
  (topic ? ticks.get('topic', mainTopic, topic) : undefined) ??
  ticks.get('subject', mainTopic);

/** The entry that a tap on a unit ticks: the unit alone, never all of its subject. */
export const ownMarkOf = ({ mainTopic, topic, subTopic }: Titles) => ({
  level: subTopic ? ('subtopic' as const) : ('topic' as const),
  mainTopic,
  topic: topic || null,
  subTopic: subTopic || null,
});

export const isUnitDone = (unit: Titles, studied: StudiedSet): boolean =>
  findCovering(unit, studied) !== undefined;

/** The units that were ticked today, with their ticks. */
export function tickedToday<Unit extends Titles>(
  units: readonly Unit[],
  studied: StudiedSet,
  today: string,
) {
  const midnight = parseYMD(today).getTime();
  // Parsing thousands of dates is slow: comparing their texts rules most of them out first.
  const yesterday = addDays(today, -1);
  return units.flatMap((unit) => {
    const tick = findCovering(unit, studied);
    const at = tick?.createdAt ?? '';
    return tick && at >= yesterday && Date.parse(at) >= midnight ? [{ unit, tick }] : [];
  });
}

/** The day of the latest tick of any of the units; empty when none is ticked. */
export function lastDoneDay(units: readonly Titles[], studied: StudiedSet): string {
  const latest = units.reduce((last, unit) => {
    const at = findCovering(unit, studied)?.createdAt ?? '';
    return at > last ? at : last;
  }, '');
  return latest && localDateKey(new Date(latest));
}

/** Both parts keep the order of the units. */
export function splitDone<Unit extends Titles>(units: readonly Unit[], studied: StudiedSet) {
  const done: Unit[] = [];
  const left: Unit[] = [];
  for (const unit of units) (isUnitDone(unit, studied) ? done : left).push(unit);
  return { done, left };
}

export const countDone = (units: readonly Titles[], studied: StudiedSet): number =>
  units.filter((unit) => isUnitDone(unit, studied)).length;

/** The first day on which each entry was ticked. */
export type CompletionIndex = EntryIndex<string>;

export function buildCompletionIndex(ticks: StudyProgressItem[] | undefined): CompletionIndex {
  const days = createEntryIndex<string>();
  for (const tick of listOf(ticks)) {
    if (!tick.createdAt) continue;
    const day = localDateKey(new Date(tick.createdAt));
    const earlier = days.get(tick.level, tick.mainTopic, tick.topic, tick.subTopic);
    if (!earlier || day < earlier) days.set(tick, day);
  }
  return days;
}

/** The day of the most specific tick, even if a broader one is older; null when there is none. */
export const doneDateOf = (unit: Titles, days: CompletionIndex): string | null =>
  findCovering(unit, days) ?? null;
