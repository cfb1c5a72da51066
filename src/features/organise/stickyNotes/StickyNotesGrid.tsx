import { startTransition, useState } from 'react';
import { View } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { cardsIn, endsOf, likelyHeight, useNearby } from './nearby';
import { StickyNoteCard, type StickyNoteActions } from './StickyNoteCard';

interface StickyNotesGridProps extends StickyNoteActions {
  notes: StickyNote[];
  canPin: boolean;
  /** How far the page is. */
  scrolled: number;
}

const GAP = 12;

/**
 * The notes in two columns, in turn. One that comes or goes moves all that follow it to the other column,
 * where they are drawn anew: only those near what is seen are drawn at all.
 */
export function StickyNotesGrid({ notes, canPin, scrolled, ...actions }: StickyNotesGridProps) {
  'use memo';
  const { heightOf, keepHeight } = useHeights();
  const columns = [0, 1].map((column) => {
    const cards = notes.filter((_, index) => index % 2 === column);
    return { cards, ends: endsOf(cards.map(heightOf), GAP) };
  });
  const nearby = useNearby(scrolled, Math.max(...columns.map(({ ends }) => ends.at(-1) ?? 0)));
  return (
    <View className="flex-row gap-3">
      {columns.map(({ cards, ends }, column) => {
        const { from, until, above, below } = cardsIn(ends, nearby);
        return (
          <View
            key={column}
            className="flex-1"
            style={{ gap: GAP, paddingTop: above, paddingBottom: below }}
          >
            {cards.slice(from, until).map((note) => (
              <StickyNoteCard
                key={note._id}
                note={note}
                canPin={canPin}
                onHeight={keepHeight}
                {...actions}
              />
            ))}
          </View>
        );
      })}
    </View>
  );
}

/** How high the cards were when they were last drawn. */
function useHeights() {
  'use memo';
  const [heights, setHeights] = useState<ReadonlyMap<string, number>>(new Map());
  return {
    heightOf: (note: StickyNote) => heights.get(note._id) ?? likelyHeight(note),
    keepHeight({ _id: id }: StickyNote, height: number) {
      // In a browser it has none while another screen hides it.
      if (!height) return;
      startTransition(() =>
        setHeights((held) => (held.get(id) === height ? held : new Map(held).set(id, height))),
      );
    },
  };
}
