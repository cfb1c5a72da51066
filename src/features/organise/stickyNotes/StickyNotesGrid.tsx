import { useDeferredValue } from 'react';
import { View } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { drawPart } from '../../../ui/drawPart';
import { cardsIn, endsOf, useHeights, useNearby, useTurnedPage, type PagePlace } from './nearby';
import { StickyNoteCard, type StickyCardProps } from './StickyNoteCard';

interface StickyNotesGridProps extends StickyCardProps, PagePlace {
  notes: StickyNote[];
  /** How far the page is. */
  scrolled: number;
}

const GAP = 12;

/**
 * The notes in two columns, in turn. One that comes or goes moves all that follow it to the other column,
 * where they are drawn anew: only those near what is seen are drawn at all.
 */
export function StickyNotesGrid({
  notes,
  scrolled,
  place,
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
  // The last ones, which a key must reach, don't hold up those in sight.
  const isRestDue = useDeferredValue(true, false);
  useTurnedPage(columns[0]!.ends, { place, scrollTo });
  return (
    <View className="flex-row gap-3">
      {columns.map(({ cards, ends }, column) => (
        <View key={column} className="flex-1" style={{ gap: GAP }}>
          {drawPart(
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
