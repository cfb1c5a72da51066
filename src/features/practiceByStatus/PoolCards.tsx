/*
 * Draws one card for each entry of STATUS_POOLS. useStatusCounts supplies the numbers and
 * usePoolSession starts the sessions; both get the same filters, so a change of filters reaches
 * the counts and the next deal together.
 */
import { View } from 'react-native';
import { userId } from '../../core/session/authSlice';
import { useHeldUser } from '../../core/session/useHeldUser';
import type { ShowToast } from '../../ui/Toast';
import type { StatusFilters } from './statusFilters';
import { STATUS_POOLS } from './statusPools';
import { StatusPoolCard } from './StatusPoolCard';
import { usePoolSession } from './usePoolSession';
import { useStatusCounts } from './useStatusCounts';

interface PoolCardsProps {
  filters: StatusFilters;
  showToast: ShowToast;
}

export function PoolCards({ filters, showToast }: PoolCardsProps) {
  const { countOf, mastered } = useStatusCounts(userId(useHeldUser()), filters);
  // One session hook serves all the cards: loadingOf compares pools, so a fetch for one card
  // leaves the others without a loading mark.
  const { startPoolSession, loadingOf } = usePoolSession(filters, showToast);
  return (
    <View className="gap-3 pt-3">
      {STATUS_POOLS.map((pool) => (
        <StatusPoolCard
          key={pool.key}
          pool={pool}
          filters={filters}
          found={countOf(pool)}
          mastered={pool.key === 'weak' ? mastered : 0}
          loading={loadingOf(pool)}
          onStart={(mode) => startPoolSession(pool, mode)}
        />
      ))}
    </View>
  );
}
