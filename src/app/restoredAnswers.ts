import { amended } from '../api/optimistic';
import { tryStore } from '../core/kv';
import { baseApi, type TagType } from '../core/requests/baseApi';
import {
  isSnapshotEndpoint,
  readQuerySnapshots,
  renewSnapshots,
} from '../core/requests/querySnapshots';
import type { AppStore } from './store';

// Imported to register their endpoints, whose answers are restored at the start.
import '../api/appUsageApi';
import '../api/authApi';
import '../api/countdownApi';
import '../api/habitApi';
import '../api/pinsApi';
import '../api/profileApi';
import '../api/questionsApi';
import '../api/reportApi';
import '../api/reviewApi';
import '../api/revisionScheduleApi';
import '../api/studyProgressApi';
import '../api/syllabusPlanApi';
import '../api/timetableApi';
import '../api/todoApi';

type Entries = Parameters<typeof baseApi.util.upsertQueryEntries>[0];

/** The request ids of restored answers in the cache, until fresh ones replace them. */
const restoredIds = new Set<string | undefined>();

function insert(
  store: AppStore,
  entries: { endpointName: string; arg: unknown; value: unknown }[],
) {
  const action = baseApi.util.upsertQueryEntries(entries as unknown as Entries);
  restoredIds.add((action as unknown as { meta: { requestId: string } }).meta.requestId);
  store.dispatch(action);
}

interface Definition {
  forceRefetch?: (params: { endpointState?: { requestId?: string } }) => boolean;
}

/** Makes the first screen that uses a restored answer show it, and refetch it. */
function refetchRestored(definition: Definition) {
  const ownRule = definition.forceRefetch;
  definition.forceRefetch = (params) =>
    restoredIds.has(params.endpointState?.requestId) || ownRule?.(params) === true;
}

/** Loads the last run's answers, so that the first screens have something to show at once. */
export function hydrateQuerySnapshots(store: AppStore): number {
  const endpointNames = Object.keys(baseApi.endpoints).filter(isSnapshotEndpoint);
  const snapshots = readQuerySnapshots().filter((one) => endpointNames.includes(one.endpointName));
  if (!snapshots.length) return 0;

  baseApi.enhanceEndpoints({
    endpoints: Object.fromEntries(endpointNames.map((name) => [name, refetchRestored])),
  });
  insert(
    store,
    snapshots.flatMap(({ endpointName, args, data }) => {
      // A corrupt snapshot must not keep the others from being restored.
      const value = tryStore(() => amended(endpointName, data));
      return value === null ? [] : [{ endpointName, arg: args, value }];
    }),
  );
  renewSnapshots();
  return snapshots.length;
}

/**
 * Invalidates tags, but keeps restored answers that no screen has used yet: an invalidation drops them,
 * and an offline start would have nothing to show.
 */
export function refreshTags(store: AppStore, tags: TagType[]): void {
  const state = store.getState();
  const middleware = store.dispatch(baseApi.util.getMiddlewareState());
  const unused = baseApi.util.selectInvalidatedBy(state, tags).flatMap((entry) => {
    const cached = state.baseApi.queries[entry.queryCacheKey];
    const isUsed = middleware?.getSubscriptionCount(entry.queryCacheKey);
    if (isUsed || !restoredIds.has(cached?.requestId)) return [];
    return [{ endpointName: entry.endpointName, arg: entry.originalArgs, value: cached?.data }];
  });
  store.dispatch(baseApi.util.invalidateTags(tags));
  if (unused.length) insert(store, unused);
}
