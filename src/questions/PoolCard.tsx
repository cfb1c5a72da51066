import { Text, View } from 'react-native';
import { formatIndianNumber } from '../core/formatNumber';
import { IconTile } from '../ui/IconTile';
import type { IconComponent } from '../ui/icons';
import { SurfaceCard } from '../ui/SurfaceCard';
import { tints, useTintInk, withAlpha } from '../ui/theme';
import { StartButtons } from './StartButtons';
import type { DeckMode } from './useDeck';
import type { PoolCount } from './usePoolCounts';

interface PoolCardProps {
  title: string;
  icon: IconComponent;
  color: string;
  description: string;
  /** The number of questions; absent for a guest. */
  found?: PoolCount;
  /** Shown after the count. */
  countText: string;
  /** Shown instead of the count when there are no questions. */
  emptyText: string;
  /** How many weak questions have become strong this week. */
  mastered?: number;
  loading: readonly DeckMode[];
  onStart: (mode: DeckMode) => void;
}

/** Questions with the same history, such as all answered wrong: their number, and buttons to start. */
export function PoolCard(props: PoolCardProps) {
  const { title, icon, color, description, found, countText, emptyText } = props;
  const { mastered = 0, loading, onStart } = props;
  const inkOf = useTintInk();
  const count = found?.count;
  const isEmpty = count === 0 && !found?.isOld;
  const countInk = inkOf(color);
  return (
    <SurfaceCard level="sm" className="gap-3 p-4">
      <View className="flex-row items-center gap-3">
        <IconTile icon={icon} tint={color} alpha="26" />
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            {title}
          </Text>
          <Text className="text-xs/5 text-secondary">{description}</Text>
        </View>
      </View>
      {isEmpty && <Text className="text-sm/6 text-secondary italic">{emptyText}</Text>}
      {found && !isEmpty && (
        <Text className="text-sm/6 text-text">
          <Text
            className="text-lg/7 font-extrabold"
            // Half transparent by its colour: on the phone, a text within a text ignores `opacity`.
            style={{ color: found.isOld ? withAlpha(countInk, '80') : countInk }}
          >
            {count === undefined ? '…' : formatIndianNumber(count)}
          </Text>
          {` ${countText}`}
        </Text>
      )}
      {mastered > 0 && (
        <Text className="text-sm/6 font-semibold" style={{ color: inkOf(tints.emerald) }}>
          {`🎓 ${formatIndianNumber(mastered)} mastered this week`}
        </Text>
      )}
      <StartButtons
        of={title}
        loading={loading}
        disabled={isEmpty || loading.length > 0}
        onStart={onStart}
      />
    </SurfaceCard>
  );
}
