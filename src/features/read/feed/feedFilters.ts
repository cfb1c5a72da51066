import type { FeedItemType, FeedSubject } from '../../../api/shapes/feed';
import { isRecord, listOf, textsOf } from '../../../core/fields';
import { kv, tryStore, trySet } from '../../../core/kv';

const GROUPS_KEY = 'feed-content-groups';
const PYQ_KEY = 'feed-question-source';
const SUBJECTS_KEY = 'feed-subjects';

export type FeedGroupId = 'study' | 'mcq' | 'flashcard';
/** Where questions come from. Empty for any source. */
export type PyqSource = '' | 'pyq' | 'practice';

export const FEED_GROUPS: readonly {
  id: FeedGroupId;
  label: string;
  hint: string;
  types: readonly FeedItemType[];
}[] = [
  {
    id: 'study',
    label: 'Study',
    hint: 'Notes, visual blocks, mnemonics',
    types: ['block', 'topic', 'aid'],
  },
  { id: 'mcq', label: 'Questions', hint: 'Practice MCQs', types: ['mcq'] },
  { id: 'flashcard', label: 'Flash', hint: 'Concept cards', types: ['flashcard'] },
];
export const ALL_GROUP_IDS = FEED_GROUPS.map(({ id }) => id);

export const FEED_PYQ_SOURCES: readonly { value: PyqSource; label: string; hint: string }[] = [
  { value: '', label: 'Any', hint: 'Both kinds' },
  { value: 'pyq', label: '📜 Past paper', hint: 'Only questions really asked in a paper' },
  { value: 'practice', label: 'Practice', hint: 'Only authored practice questions' },
];

export interface FeedFilters {
  groups: FeedGroupId[];
  /** Collection names; none stands for all. */
  subjects: string[];
  pyq: PyqSource;
}

export const NO_FILTERS: FeedFilters = { groups: ALL_GROUP_IDS, subjects: [], pyq: '' };

export const typesForGroups = (groups: readonly FeedGroupId[]): FeedItemType[] =>
  FEED_GROUPS.filter(({ id }) => groups.includes(id)).flatMap(({ types }) => types);

export const activeFilterCount = (
  groups: readonly FeedGroupId[],
  subjects: readonly string[],
  pyq: PyqSource = '',
): number =>
  [groups.length < FEED_GROUPS.length, subjects.length > 0, pyq !== ''].filter(Boolean).length;

/** The filters that leave something out, with their labels above the cards. */
export function activeFilters(
  { groups, subjects, pyq }: FeedFilters,
  choices: readonly FeedSubject[],
): { axis: keyof FeedFilters; label: string }[] {
  const chosenGroups = FEED_GROUPS.filter(({ id }) => groups.includes(id));
  const found = choices.filter(({ collectionName }) => subjects.includes(collectionName));
  const labels = {
    groups:
      groups.length < FEED_GROUPS.length && chosenGroups.map(({ label }) => label).join(' + '),
    subjects:
      subjects.length > 0 && (found.length === 1 ? found[0]!.name : `${subjects.length} subjects`),
    pyq: pyq && (FEED_PYQ_SOURCES.find(({ value }) => value === pyq)?.label ?? pyq),
  };
  return (['groups', 'subjects', 'pyq'] as const).flatMap((axis) => {
    const label = labels[axis];
    return label ? { axis, label } : [];
  });
}

export function readStoredGroups(): FeedGroupId[] {
  const stored = listOf(tryStore(() => kv.getJSON<FeedGroupId[]>(GROUPS_KEY)));
  const known = stored.filter((id) => ALL_GROUP_IDS.includes(id));
  return known.length ? known : ALL_GROUP_IDS;
}

export const writeStoredGroups = (groups: FeedGroupId[]) => kv.setJSON(GROUPS_KEY, groups);

export function readStoredPyq(): PyqSource {
  const stored = tryStore(() => kv.getString(PYQ_KEY));
  return stored === 'pyq' || stored === 'practice' ? stored : '';
}

export const writeStoredPyq = (pyq: PyqSource) => void trySet(PYQ_KEY, pyq);

/** Ignores subjects that were chosen for another exam. */
export function readStoredSubjects(dataName: string): string[] {
  const stored = tryStore(() =>
    kv.getJSON<{ dataName?: string; subjects?: string[] }>(SUBJECTS_KEY),
  );
  if (!isRecord(stored)) return [];
  if (dataName && stored.dataName && stored.dataName !== dataName) return [];
  return textsOf(stored.subjects).filter(Boolean);
}

export const writeStoredSubjects = (dataName: string, subjects: string[]) =>
  kv.setJSON(SUBJECTS_KEY, { dataName, subjects });
