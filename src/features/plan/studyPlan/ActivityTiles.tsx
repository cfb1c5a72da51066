import { Text, View } from 'react-native';
import { grouped } from '../../../core/grouped';
import { tints, useTintInk } from '../../../ui/theme';
import type { ActivitySummary } from './activityModel';

interface ActivityStatTileProps {
  label: string;
  value: string;
  color?: string;
}

/** Two of them stand side by side. */
const ActivityStatTile = ({ label, value, color }: ActivityStatTileProps) => (
  <View accessible className="min-w-[46%] flex-1 rounded-xl border border-border px-3 py-2">
    <Text className="text-[10px]/4 font-bold text-secondary uppercase">{label}</Text>
    <Text
      className="text-xl/8 font-extrabold text-text-strong"
      style={color ? { color } : undefined}
    >
      {value}
    </Text>
  </View>
);

interface ActivityTilesProps {
  /** Null while it isn't known. */
  attempted: number | null;
  summary: ActivitySummary | null;
}

export function ActivityTiles({ attempted, summary }: ActivityTilesProps) {
  const inkOf = useTintInk();
  const countOf = (count: number | null | undefined) =>
    typeof count === 'number' ? grouped(count) : '—';
  const accuracy = summary?.accuracyPct ?? null;
  return (
    <View className="flex-row flex-wrap gap-2">
      <ActivityStatTile label="Attempted" value={countOf(attempted)} />
      <ActivityStatTile
        label="Correct"
        value={countOf(summary?.correct)}
        color={inkOf(tints.emerald)}
      />
      <ActivityStatTile label="Wrong" value={countOf(summary?.wrong)} color={inkOf(tints.rose)} />
      <ActivityStatTile label="Accuracy" value={accuracy === null ? '—' : `${accuracy}%`} />
    </View>
  );
}
