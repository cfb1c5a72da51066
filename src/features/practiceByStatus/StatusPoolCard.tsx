import { Text, View } from 'react-native';
import { StartButtons } from '../../questions/StartButtons';
import type { DeckMode } from '../../questions/useDeck';
import { groupedIndian } from '../../core/grouped';
import { IconTile } from '../../ui/IconTile';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { tints, useTintInk, withAlpha } from '../../ui/theme';
import type { StatusFilters } from './statusFilters';
import { countText, emptyText, SET_SIZE, type StatusPool } from './statusPools';
import type { PoolCount } from './useStatusCounts';

interface StatusPoolCardProps {
  pool: StatusPool;
  /** Absent where none is asked for. */
  found?: PoolCount;
  /** Those that the count is for. */
  filters: StatusFilters;
  /** Weak questions that have become strong this week. */
  mastered?: number;
  loading: readonly DeckMode[];
  onStart: (mode: DeckMode) => void;
}

/** Questions with one kind of past: how many there are, and the ways to begin. */
export function StatusPoolCard(props: StatusPoolCardProps) {
  const { pool, filters, found, mastered = 0, loading, onStart } = props;
  const inkOf = useTintInk();
  const count = found?.count;
  const isEmpty = count === 0 && !found?.isOld;
  const countInk = inkOf(pool.color);
  return (
    <SurfaceCard level="sm" className="gap-3 p-4">
      <View className="flex-row items-center gap-3">
        <IconTile icon={pool.icon} tint={pool.color} alpha="26" />
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            {pool.title}
          </Text>
          <Text className="text-xs/5 text-muted dark:text-neutral-400">
            {pool.describe(Math.min(count || SET_SIZE, SET_SIZE))}
          </Text>
        </View>
      </View>
      {isEmpty && (
        <Text className="text-sm/6 text-muted italic dark:text-neutral-400">
          {emptyText(pool, filters)}
        </Text>
      )}
      {found && !isEmpty && (
        <Text className="text-sm/6 text-text">
          <Text
            className="text-lg/7 font-extrabold"
            // Half of it: on the phone a text within a text has no opacity of its own.
            style={{ color: found.isOld ? withAlpha(countInk, '80') : countInk }}
          >
            {count === undefined ? '…' : groupedIndian(count)}
          </Text>
          {` ${countText(pool, filters)}`}
        </Text>
      )}
      {mastered > 0 && (
        <Text className="text-sm/6 font-semibold" style={{ color: inkOf(tints.emerald) }}>
          {`🎓 ${groupedIndian(mastered)} mastered this week`}
        </Text>
      )}
      <StartButtons
        of={pool.title}
        loading={loading}
        disabled={isEmpty || loading.length > 0}
        onStart={onStart}
      />
    </SurfaceCard>
  );
}
