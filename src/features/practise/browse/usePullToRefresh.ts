/*
 * One pull runs the caller's `refresh` and, past the cache, fetches the syllabus again, plus study
 * progress and pins for a signed-in user.
 */
import { authApi } from '../../../api/authApi';
import { pinsApi } from '../../../api/pinsApi';
import { studyProgressApi } from '../../../api/studyProgressApi';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { useRefreshControl } from '../../../ui/useRefreshControl';

/** Refetches all that the screen shows. The spinner doesn't wait for the figures (`refresh`). */
export function usePullToRefresh(refresh: () => void) {
  const dispatch = useThunkDispatch();
  const dataName = useDataName();
  const isGuest = !useCurrentUserId();
  // Left out for a guest, who has no user id and so no progress or pins to fetch.
  const own = [
    () => dispatch(studyProgressApi.endpoints.getStudyProgress.initiate(undefined, FORCE_REFETCH)),
    () => dispatch(pinsApi.endpoints.getPins.initiate(undefined, FORCE_REFETCH)),
  ];
  // `refresh` returns nothing, so it gives no promise to wait for; the other entries return their
  // request's.
  return useRefreshControl([
    refresh,
    () => dispatch(authApi.endpoints.getCategories.initiate(dataName, FORCE_REFETCH)),
    ...(isGuest ? [] : own),
  ]);
}
