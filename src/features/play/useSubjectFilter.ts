import { useState } from 'react';
import { displayText } from '../../core/displayText';
import { trimmedText } from '../../core/fields';
import { kv, tryStore } from '../../core/kv';
import { userId, type AuthUser } from '../../core/session/authSlice';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import type { StoredKey } from '../../core/storedKeys';
import type { DailyStatus } from './dailyTexts';

interface StoredFilter {
  filterCollectionName?: string;
}

/** One key for each user and exam; empty for guests and before an exam is chosen. */
function storageKey(user: AuthUser | null): StoredKey | '' {
  const dataName = trimmedText(user?.selectedExam?.dataName);
  const id = userId(user);
  return id && dataName && `dailyQuizSubjectFilter:v1:${id}:${dataName}`;
}

const readFilter = (key: StoredKey | ''): string =>
  trimmedText(key && tryStore(() => kv.getJSON<StoredFilter>(key))?.filterCollectionName);

/** The subject chosen for the daily quiz. Remount the caller for another user or exam. */
export function useSubjectFilter(subjects: DailyStatus['availableSubjects']) {
  'use memo'; // Keeps the identity of `filter`: a new object would re-render the past windows.
  const key = storageKey(useCurrentUser());
  const [chosen, setChosen] = useState(() => readFilter(key));
  const subject = subjects?.find(
    (each) => chosen && displayText(each.collectionName) === displayText(chosen),
  );
  // Until the subjects have loaded, the stored choice is trusted.
  const collectionName = subjects ? (subject?.collectionName ?? '') : chosen;

  return {
    filter: { collectionName, label: displayText(subject?.label || collectionName) },
    /** Choosing the current subject again clears the filter. */
    choose(name: string): void {
      const next = name === collectionName ? '' : name.trim();
      setChosen(next);
      if (key) kv.setJSON(key, { filterCollectionName: next } satisfies StoredFilter);
    },
  };
}

export type SubjectFilter = ReturnType<typeof useSubjectFilter>;
