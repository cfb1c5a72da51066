import { useState } from 'react';
import {
  readStoredGroups,
  readStoredPyq,
  readStoredSubjects,
  writeStoredGroups,
  writeStoredPyq,
  writeStoredSubjects,
  type FeedFilters,
} from './feedFilters';

/** The filters that were last chosen on this phone. Subjects are remembered for one exam only. */
export function useFeedFilters(dataName: string) {
  const [filters, setFilters] = useState<FeedFilters>(() => ({
    groups: readStoredGroups(),
    subjects: readStoredSubjects(dataName),
    pyq: readStoredPyq(),
  }));

  function change(part: Partial<FeedFilters>) {
    if (part.groups) writeStoredGroups(part.groups);
    if (part.subjects) writeStoredSubjects(dataName, part.subjects);
    if (part.pyq !== undefined) writeStoredPyq(part.pyq);
    setFilters({ ...filters, ...part });
  }

  return { filters, change };
}
