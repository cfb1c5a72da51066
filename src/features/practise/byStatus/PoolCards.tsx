/*
 * Shows a card for each status pool, with its count under the current filters and buttons that
 * start a session. Counts come from `usePoolCounts` and sessions from `usePoolSession`; both get
 * the same filters, so a card's number and its questions belong together.
 */
import { View } from 'react-native';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { PoolCard } from '../../../questions/PoolCard';
import { hasNameWithComma } from '../../../questions/dealBySubject';
import { usePoolCounts } from '../../../questions/usePoolCounts';
import { SET_SIZE } from '../../../questions/useRandomSets';
import type { ShowToast } from '../../../ui/Toast';
import { paramsOf, type StatusFilters } from './statusFilters';
import { countText, emptyText, STATUS_POOLS } from './statusPools';
import { usePoolSession } from './usePoolSession';

interface PoolCardsProps {
  filters: StatusFilters;
  showToast: ShowToast;
}

export function PoolCards({ filters, showToast }: PoolCardsProps) {
  const user = useCurrentUserId();
  // The counts misread a subject name that contains a comma, so `usePoolCounts` is told when the
  // filters hold one.
  const areFiltersUnderstood = !hasNameWithComma(filters.subjects);
  const { countOf, mastered } = usePoolCounts(user, paramsOf(filters), areFiltersUnderstood);
  const { startPoolSession, loadingOf } = usePoolSession(filters, showToast);
  return (
    <View className="gap-3 pt-3">
      {STATUS_POOLS.map((pool) => {
        const { key, title, icon, color, describe } = pool;
        // Undefined while the count is unknown. The description names the size of the set, not of
        // the pool: a count of 3 gives 3, a larger one at most `SET_SIZE`. For 0 or an unknown
        // count it gets no number.
        const found = countOf(key);
        return (
          <PoolCard
            key={key}
            title={title}
            icon={icon}
            color={color}
            description={describe(found?.count ? Math.min(found.count, SET_SIZE) : undefined)}
            found={found}
            countText={countText(pool, filters, found?.count)}
            emptyText={emptyText(pool, filters)}
            mastered={key === 'weak' ? mastered : 0}
            loading={loadingOf(pool)}
            onStart={(mode) => startPoolSession(pool, mode)}
          />
        );
      })}
    </View>
  );
}
