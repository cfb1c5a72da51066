import { useDeferredValue } from 'react';
import { View } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { drawVisibleRows } from '../../../ui/drawVisibleRows';
import { cardsIn, endsOf, useHeights, useNearby, useResizeAnchor, type PageScroll } from './nearby';
import { StickyNoteCard, type StickyCardProps } from './StickyNoteCard';

interface StickyNotesGridProps extends StickyCardProps, PageScroll {
  notes: StickyNote[];
  /** How far the page is scrolled. */
  scrolled: number;
}

const GAP = 12;

/**
 * The notes, in two columns alternately. A new or removed note moves all later ones to the other column,
 * where they are mounted again: to keep that quick, only cards near the viewport are drawn.
 */
export function StickyNotesGrid({
  notes,
  scrolled,
  offset,
  scrollTo,
  ...card
}: StickyNotesGridProps) {
  'use memo';
  const { heightOf, keepHeight } = useHeights();
  const columns = [0, 1].map((column) => {
    const cards = notes.filter((_, index) => index % 2 === column);
    return { cards, ends: endsOf(cards.map(heightOf), GAP) };
  });
  const nearby = useNearby(scrolled, Math.max(...columns.map(({ ends }) => ends.at(-1) ?? 0)));
  // The last cards must be there for the keyboard's focus, but are drawn after the visible ones.
  const isRestDue = useDeferredValue(true, false);
  useResizeAnchor(columns[0]!.ends, { offset, scrollTo });
  return (
    <View className="flex-row gap-3">
      {columns.map(({ cards, ends }, column) => (
        <View key={column} className="flex-1" style={{ gap: GAP }}>
          {drawVisibleRows(
            isRestDue ? cards : cards.slice(0, cardsIn(ends, nearby).until),
            cardsIn(ends, nearby),
            (from, until) => ends[until - 1]! - ends[from - 1]! - GAP,
            (note) => (
              <StickyNoteCard key={note._id} note={note} onHeight={keepHeight} {...card} />
            ),
          )}
        </View>
      ))}
    </View>
  );
}
