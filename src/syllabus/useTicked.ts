import { useGetStudyProgressQuery } from '../api/studyProgressApi';
import { listOf } from '../core/fields';
import { userId } from '../core/session/authSlice';
import { useCurrentUser } from '../core/session/useCurrentUser';
import type { Ticked } from './progress';
import { studyProgressKey } from './studyProgressKey';

/** What the user has ticked, a guest nothing; null until it has been loaded once. */
export function useTicked(): Ticked | null {
  'use memo'; // There can be thousands.
  const isGuest = !userId(useCurrentUser());
  const query = useGetStudyProgressQuery(undefined, { skip: isGuest });
  // Never `data`, which is that of the last user until the new one's has come.
  const { currentData } = query;
  if (!isGuest && !currentData) return null;
  return new Set(listOf(currentData?.data).map(studyProgressKey));
}
