import { View } from 'react-native';
import { Skeleton } from './Skeleton';

const ROW = 88;
/** As many fill the screen. */
const MOST_ROWS = 8;

/** The outline of a card that is still to come. */
export function CardPlace({ minHeight }: { minHeight: number }) {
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
          <Skeleton width="55%" height={11} />
          {minHeight >= ROW && <Skeleton width="80%" height={11} />}
        </View>
      ))}
    </View>
  );
}
