import { useState } from 'react';
import { trimmedText } from '../../core/fields';
import { kv, tryStore } from '../../core/kv';
import { userId, type AuthUser } from '../../core/session/authSlice';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import type { DailyStatus } from './dailyTexts';

interface StoredFilter {
  filterCollectionName?: string;
}

/** Each user has one for each exam; empty for a guest and before an exam is chosen. */
function storageKey(user: AuthUser | null): string {
  const dataName = trimmedText(user?.selectedExam?.dataName);
  const id = userId(user);
  return id && dataName && `dailyQuizSubjectFilter:v1:${id}:${dataName}`;
}

const readFilter = (key: string): string =>
  trimmedText(key && tryStore(() => kv.getJSON<StoredFilter>(key))?.filterCollectionName);

/** The subject that the daily sets are drawn from. Use it anew for another user or exam. */
export function useSubjectFilter(subjects: DailyStatus['availableSubjects']) {
  'use memo'; // The filter stays the same object: another one would draw the past windows anew.
  const key = storageKey(useCurrentUser());
  const [chosen, setChosen] = useState(() => readFilter(key));
  const subject = subjects?.find(({ collectionName }) => collectionName === chosen);
  // Until the subjects are known, the last choice is believed.
  const collectionName = subjects && !subject ? '' : chosen;

  return {
    filter: { collectionName, label: subject?.label || collectionName },
    /** The chosen one once more leaves all subjects. */
    choose(name: string): void {
      const next = name === collectionName ? '' : name.trim();
      setChosen(next);
      if (key) kv.setJSON(key, { filterCollectionName: next } satisfies StoredFilter);
    },
  };
}

export type SubjectFilter = ReturnType<typeof useSubjectFilter>;
