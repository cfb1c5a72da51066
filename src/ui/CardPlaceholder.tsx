import { View } from 'react-native';

const ROW = 88;
/** Enough to fill a screen. */
const MOST_ROWS = 8;

const BAR = 'h-[11px] rounded-lg bg-neutral-200 dark:bg-neutral-800';

/** The placeholder of a card that is loading. Not animated: many of them wait out of sight. */
export function CardPlaceholder({ minHeight }: { minHeight: number }) {
  const rows = Math.max(1, Math.floor(minHeight / ROW));
  return (
    <View
      accessible
      role="status"
      aria-busy
      aria-label="Loading"
      className="overflow-hidden rounded-2xl border border-border"
      style={{ height: minHeight }}
    >
      {Array.from({ length: Math.min(rows, MOST_ROWS) }, (_, row) => (
        <View key={row} className="justify-center gap-2 px-4" style={{ height: minHeight / rows }}>
          <View className={`${BAR} w-[55%]`} />
          {minHeight >= ROW && <View className={`${BAR} w-4/5`} />}
        </View>
      ))}
    </View>
  );
}
