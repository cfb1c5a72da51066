import { memo, useDeferredValue, useState } from 'react';
import { View } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import type { Point } from '../../../ui/dragTypes';
import { Liftable } from '../../../ui/Liftable';
import { boardHeight, boardSize, landing, slotOf, storedPosition } from './board';
import { useHeights, useNearby, type Stretch } from './nearby';
import { StickyNoteCard, type StickyCardProps } from './StickyNoteCard';

interface BoardCardProps extends StickyCardProps {
  onPersist: (note: StickyNote, position: Point) => void;
  onDrag: (isDragging: boolean) => void;
}

interface StickyNotesBoardProps extends BoardCardProps {
  notes: StickyNote[];
  screenWidth: number;
  /** How far the page is scrolled. */
  scrolled: number;
}

/** All notes where the user has put them. */
export function StickyNotesBoard({ notes, screenWidth, scrolled, ...card }: StickyNotesBoardProps) {
  'use memo';
  const height = boardHeight(notes);
  // Deferred: the board's cards lie close together, and drawing them at once would hold up the scrolling.
  const nearby = useNearby(useDeferredValue(scrolled), height);
  const { heightOf, keepHeight } = useHeights();
  return (
    <View
      className="rounded-2xl border border-dashed border-border"
      style={{ width: boardSize(screenWidth).width, height }}
    >
      {notes.map((note, index) => (
        <DraggableStickyNote
          key={note._id}
          note={note}
          index={index}
          screenWidth={screenWidth}
          nearby={nearby}
          height={heightOf(note)}
          onHeight={keepHeight}
          {...card}
        />
      ))}
    </View>
  );
}

interface DraggableStickyNoteProps extends BoardCardProps {
  note: StickyNote;
  /** Its index in the list. */
  index: number;
  screenWidth: number;
  nearby: Stretch;
  height: number;
  onHeight: (note: StickyNote, height: number) => void;
}

const DraggableStickyNote = memo(function DraggableStickyNote({
  note,
  index,
  screenWidth,
  nearby,
  height,
  onPersist,
  onDrag,
  ...card
}: DraggableStickyNoteProps) {
  const size = boardSize(screenWidth);
  const stored = storedPosition(note);
  /** Where it was first shown, or dropped since: an answer of the service doesn't move it under the finger. */
  const [kept, setKept] = useState(stored);
  const position = landing(stored ? (kept ?? stored) : slotOf(index, size), size);

  function land(dropped: Point): Point {
    const { x, y } = landing(dropped, size);
    const rest = { x: Math.round(x), y: Math.round(y) };
    setKept(rest);
    onPersist(note, rest);
    return rest;
  }
  if (position.y > nearby.bottom || position.y + height < nearby.top) return null;
  return (
    <Liftable position={position} width={size.cardWidth} onLift={onDrag} land={land}>
      <StickyNoteCard note={note} {...card} />
    </Liftable>
  );
});
