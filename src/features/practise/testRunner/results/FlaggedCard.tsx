import { Text, View } from 'react-native';
import { Icon } from '../../../../ui/icons';
import { ResultCard } from './ResultCard';
import { firstLine, statusOf, type NumberedRow } from './resultRows';
import { statusLooks } from './statusLooks';

const ROWS = 10;

/** Cards of ten rows each, so that the list draws only those near the viewport. */
export const flaggedCards = (rows: NumberedRow[]) =>
  Array.from({ length: Math.ceil(rows.length / ROWS) }, (_, index) => (
    <FlaggedCard
      key={`flagged-${index}`}
      title={index === 0 ? `Flagged for Review (${rows.length})` : undefined}
      rows={rows.slice(index * ROWS, (index + 1) * ROWS)}
    />
  ));

function FlaggedCard({ title, rows }: { title?: string; rows: NumberedRow[] }) {
  return (
    <ResultCard title={title}>
      {rows.map((row) => {
        const { label, icon, color } = statusLooks[statusOf(row)];
        return (
          <View key={row.number} accessible className="flex-row gap-2">
            <View role="img" aria-label={label} className="h-6 justify-center">
              <Icon name={icon} size={16} color={color} />
            </View>
            <Text className="flex-1 text-sm/6 text-text">{firstLine(row)}</Text>
          </View>
        );
      })}
    </ResultCard>
  );
}
