import { useGetStudyProgressQuery } from '../api/studyProgressApi';
import { listOf } from '../core/fields';
import { useCurrentUserId } from '../core/session/useCurrentUser';
import type { Ticked } from './progress';
import { plainKeyOf } from '../api/studyProgressKey';

/** The keys of all ticked entries; empty for a guest, null until they have loaded once. */
export function useTicked(): Ticked | null {
  'use memo'; // There can be thousands of ticks.
  const isGuest = !useCurrentUserId();
  const query = useGetStudyProgressQuery(undefined, { skip: isGuest });
  // Never `data`: it is the previous user's until the new one's has loaded.
  const { currentData } = query;
  if (!isGuest && !currentData) return null;
  return new Set(listOf(currentData?.data).map(plainKeyOf));
}
