import { useState, useSyncExternalStore } from 'react';
import { SUBMIT_PAPER } from '../../../api/weeklyTestApi';
import type { WeeklySubmission } from '../../../api/shapes/weekly';
import { recordsOf } from '../../../core/fields';
import { unsentFor } from '../../../core/offline/unsentWrites';
import { subscribeQueue, waitingFor } from '../../../core/offline/queueStore';

const idOf = (variant: string, weekIndex: number | undefined) => `${variant}:${weekIndex}`;

/** The papers that were submitted but have not reached the service. One without answers stays open. */
const unsentPapers = (): string[] =>
  [...waitingFor<WeeklySubmission>(SUBMIT_PAPER), ...unsentFor<WeeklySubmission>(SUBMIT_PAPER)]
    .filter(({ questionResults }) =>
      recordsOf(questionResults).some(({ isUnattempted }) => !isUnattempted),
    )
    .map(({ variant, weekIndex }) => idOf(variant, weekIndex));

export const isUnsent = (variant: string, weekIndex: number | undefined): boolean =>
  unsentPapers().includes(idOf(variant, weekIndex));

export type IsSubmitted = ReturnType<typeof useSubmittedPapers>;

/**
 * Tells of which papers the service's status of `answeredAt` can't know yet that they are submitted: they
 * wait on this phone, or have left it only since that status was asked for, which was after the one before.
 */
export function useSubmittedPapers(answeredAt: number) {
  const unsent = useSyncExternalStore(subscribeQueue, () => unsentPapers().join());
  const [known, setKnown] = useState({ answeredAt, since: unsent, before: '' });
  const isNew = known.answeredAt !== answeredAt;
  const before = isNew ? known.since : known.before;
  const since = [
    ...new Set([...(isNew ? [] : known.since.split(',')), ...unsent.split(',')]),
  ].join();
  if (isNew || since !== known.since) setKnown({ answeredAt, since, before });

  const papers = [...since.split(','), ...before.split(',')];
  return (variant: string, weekIndex: number | undefined): boolean =>
    papers.includes(idOf(variant, weekIndex));
}
