import { useState, useSyncExternalStore } from 'react';
import { SUBMIT_PAPER } from '../../../api/weeklyTestApi';
import type { WeeklySubmission } from '../../../api/shapes/weekly';
import { recordsOf } from '../../../core/fields';
import { unsentFor } from '../../../core/offline/unsentWrites';
import { subscribeQueue, queuedFor } from '../../../core/offline/queueStore';

const idOf = (variant: string, weekIndex: number | undefined) => `${variant}:${weekIndex}`;

/** The papers that were submitted but have not reached the service. One without answers stays open. */
const unsentPapers = (): string[] =>
  [...queuedFor<WeeklySubmission>(SUBMIT_PAPER), ...unsentFor<WeeklySubmission>(SUBMIT_PAPER)]
    .filter(({ questionResults }) =>
      recordsOf(questionResults).some(({ isUnattempted }) => !isUnattempted),
    )
    .map(({ variant, weekIndex }) => idOf(variant, weekIndex));

export const isUnsent = (variant: string, weekIndex: number | undefined): boolean =>
  unsentPapers().includes(idOf(variant, weekIndex));

export type IsSubmitted = ReturnType<typeof useSubmittedPapers>;

/**
 * Tells which papers are submitted, also before the service's status says so: those that wait on this phone,
 * and those that have left it since the previous status came: the newest may have been requested before.
 * `answeredAt`: when the newest status came.
 */
export function useSubmittedPapers(answeredAt: number) {
  const unsent = useSyncExternalStore(subscribeQueue, () => unsentPapers().join());
  const [last, setLast] = useState({ answeredAt, unsentSince: unsent, unsentBefore: '' });
  const isNew = last.answeredAt !== answeredAt;
  const unsentBefore = isNew ? last.unsentSince : last.unsentBefore;
  const unsentSince = [
    ...new Set([...(isNew ? [] : last.unsentSince.split(',')), ...unsent.split(',')]),
  ].join();
  if (isNew || unsentSince !== last.unsentSince) setLast({ answeredAt, unsentSince, unsentBefore });

  const papers = [...unsentSince.split(','), ...unsentBefore.split(',')];
  return (variant: string, weekIndex: number | undefined): boolean =>
    papers.includes(idOf(variant, weekIndex));
}
