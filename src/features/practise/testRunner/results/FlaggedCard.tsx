/*
 * Lists the flagged questions in cards that a caller spreads into its own list. The rows are cut
 * into slices, each slice becomes one card, and pressing a row hands that row back through
 * `onOpen`. No state is kept here.
 */
import { Text, View } from 'react-native';
import { Icon } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { ResultCard } from './ResultCard';
import { firstLine, statusOf, type NumberedRow } from './resultRows';
import { statusLooks } from './statusLooks';

/**
 * 23 flagged rows give cards of 10, 10 and 3; no rows give no card at all.
 */
const ROWS = 10;

type Open = (row: NumberedRow) => void;

/** Cards of ten rows each, so that the list draws only those near the viewport. */
export const flaggedCards = (rows: NumberedRow[], onOpen: Open) =>
  Array.from({ length: Math.ceil(rows.length / ROWS) }, (_, index) => (
    <FlaggedCard
      key={`flagged-${index}`}
      title={index === 0 ? `Flagged for Review (${rows.length})` : undefined}
      rows={rows.slice(index * ROWS, (index + 1) * ROWS)}
      onOpen={onOpen}
    />
  ));

interface FlaggedCardProps {
  /**
   * Set on the first card only, with the count over all cards; the later ones read as its
   * continuation.
   */
  title?: string;
  rows: NumberedRow[];
  onOpen: Open;
}

function FlaggedCard({ title, rows, onOpen }: FlaggedCardProps) {
  return (
    <ResultCard title={title}>
      <View className="-my-2">
        {rows.map((row) => {
          // The icon has no text of its own, so the label goes to its wrapper for screen readers.
          // Without `collapsable={false}`, the native side might flatten that wrapper away.
          const { label, icon, color } = statusLooks[statusOf(row)];
          return (
            <Tappable
              key={row.number}
              className="min-h-11 flex-row gap-2 py-2 active:opacity-60"
              onPress={() => onOpen(row)}
            >
              <View
                role="img"
                aria-label={label}
                collapsable={false}
                className="h-6 justify-center"
              >
                <Icon name={icon} size={16} color={color} />
              </View>
              <Text className="text-sm/6 font-bold text-accent">{`Q${row.number}`}</Text>
              <Text className="min-w-0 flex-1 text-sm/6 text-text">{firstLine(row)}</Text>
            </Tappable>
          );
        })}
      </View>
    </ResultCard>
  );
}
