import { useEffect, useState } from 'react';
import { profileApi } from '../../../api/profileApi';
import { recordsOf } from '../../../core/fields';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import type { PerfSort } from './browseFilters';
import { rankingOf, type Performer, type Section } from './chartRows';
import type { Refresh } from './useRefreshes';

const PAGE = 20;

interface Ranking {
  rows: Performer[];
  hasMore: boolean;
}
const NOTHING: Ranking = { rows: [], hasMore: false };

export interface Performers extends Ranking {
  isLoading: boolean;
  /** Why the last request failed. */
  failure: string | null;
  loadMore: () => void;
  /** Repeats the failed request. */
  retry: () => void;
}

/**
 * The topics or subtopics of the whole syllabus, ranked by the service and loaded page by page; nothing
 * without a section. A new sort, refresh, user or exam starts with the first page again, and supersedes
 * requests in flight.
 */
export function usePerformers(
  section: Section | null,
  sort: PerfSort,
  { count }: Refresh,
): Performers {
  const dispatch = useThunkDispatch();
  const user = useCurrentUserId();
  const { sortBy, order } = rankingOf(sort);
  const key = [user, useDataName(), section, sortBy, order].join(' ');

  /** The rankings by key: none is ever shown to another user, or under another exam or sort. */
  const [held, setHeld] = useState<Record<string, Ranking>>({});
  const [asked, setAsked] = useState({ key, count, offset: 0 });
  const [answered, setAnswered] = useState<{ asked?: typeof asked; failure: string | null }>({
    failure: null,
  });
  if (asked.key !== key || asked.count !== count) setAsked({ key, count, offset: 0 });

  useEffect(() => {
    if (!user || !section) return;
    let newest = true;
    const isNewest = () => newest;

    async function ask(from: Section) {
      const { offset } = asked;
      const args = {
        userId: user,
        include: 'performers' as const,
        section: from,
        limit: PAGE,
        ...(offset > 0 && { offset }),
        sortBy,
        order,
      };
      const { getRunningQueryThunk } = profileApi.util;
      // A request in flight may lack the last answers: this waits for it, then asks again.
      await dispatch(getRunningQueryThunk('getDetailedAnalytics', args));
      if (!isNewest()) return;
      const { initiate } = profileApi.endpoints.getDetailedAnalytics;
      const { data, error } = await dispatch(initiate(args, FORCE_REFETCH));
      if (!isNewest()) return;
      // After a failure, `data` is still the earlier answer.
      if (data && !error) {
        const page = data.analytics?.allPerformers;
        const hasMore = from === 'topics' ? page?.hasMoreTopics : page?.hasMoreSubtopics;
        setHeld((now) => {
          const before = offset ? (now[asked.key]?.rows ?? []) : [];
          const rows = [...before, ...recordsOf(page?.[from])];
          return { ...now, [asked.key]: { rows, hasMore: hasMore ?? false } };
        });
      }
      setAnswered({ asked, failure: error ? failureMessage(error) : null });
    }

    void ask(section);
    return () => {
      newest = false;
    };
  }, [dispatch, user, section, sortBy, order, asked]);

  const ranking = held[key] ?? NOTHING;
  const isLoading = answered.asked !== asked;
  return {
    ...ranking,
    isLoading,
    failure: isLoading ? null : answered.failure,
    loadMore: () => setAsked({ key, count, offset: ranking.rows.length }),
    retry: () => setAsked({ ...asked }),
  };
}
