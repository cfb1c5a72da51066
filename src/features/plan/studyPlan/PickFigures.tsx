import { Text, View } from 'react-native';
import type { PerformerRow } from '../../../api/shapes/profile';
import { grouped } from '../../../core/grouped';
import { tints, useTintInk } from '../../../ui/theme';

/** How the user has done so far in a subject or topic. */
export function PickFigures({ row }: { row: PerformerRow }) {
  const amber = useTintInk()(tints.amber);
  const { accuracy, totalAttempted: tried, unattempted: unseen } = row as Partial<PerformerRow>;
  const figures = [
    { label: 'Accuracy', value: tried ? `${Math.round(accuracy ?? 0)}%` : '—', color: amber },
    { label: 'Tried', value: grouped(tried ?? 0) },
    { label: 'Unseen', value: unseen === undefined ? '—' : grouped(unseen) },
  ];
  return (
    <View className="flex-row gap-2">
      {figures.map(({ label, value, color }) => (
        <View
          key={label}
          accessible
          className="flex-1 items-center rounded-xl bg-black/5 px-1 py-2 dark:bg-white/5"
        >
          <Text className="text-lg/7 font-extrabold text-text-strong" style={color && { color }}>
            {value}
          </Text>
          <Text className="text-xs/5 text-secondary">{label}</Text>
        </View>
      ))}
    </View>
  );
}
