import { memo, useState } from 'react';
import { View } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { useDrawnRows } from '../../../core/useDrawnRows';
import type { Place } from '../../../ui/dragTypes';
import { Liftable } from '../../../ui/Liftable';
import { boardHeight, boardSize, landing, slotOf, storedPlace } from './board';
import { StickyNoteCard, type StickyNoteActions } from './StickyNoteCard';

interface BoardActions extends StickyNoteActions {
  onPersist: (note: StickyNote, place: Place) => void;
  onDrag: (isDragging: boolean) => void;
}

interface StickyNotesBoardProps extends BoardActions {
  notes: StickyNote[];
  canPin: boolean;
  windowWidth: number;
}

/** All notes where the user has put them. */
export function StickyNotesBoard({ notes, windowWidth, ...card }: StickyNotesBoardProps) {
  const { drawn } = useDrawnRows('board', notes, Infinity);
  return (
    <View
      className="rounded-2xl border border-dashed border-border"
      style={{ width: boardSize(windowWidth).width, height: boardHeight(notes) }}
    >
      {drawn.map((note, index) => (
        <DraggableStickyNote
          key={note._id}
          note={note}
          index={index}
          windowWidth={windowWidth}
          {...card}
        />
      ))}
    </View>
  );
}

interface DraggableStickyNoteProps extends BoardActions {
  note: StickyNote;
  /** Its place in the list. */
  index: number;
  canPin: boolean;
  windowWidth: number;
}

const DraggableStickyNote = memo(function DraggableStickyNote({
  note,
  index,
  windowWidth,
  onPersist,
  onDrag,
  ...card
}: DraggableStickyNoteProps) {
  const size = boardSize(windowWidth);
  const stored = storedPlace(note);
  /** Where it was when it was first shown, or was put since: it doesn't move under the finger. */
  const [kept, setKept] = useState(stored);
  const place = landing(stored ? (kept ?? stored) : slotOf(index, size), size);

  function land(dropped: Place): Place {
    const { x, y } = landing(dropped, size);
    const rest = { x: Math.round(x), y: Math.round(y) };
    setKept(rest);
    onPersist(note, rest);
    return rest;
  }
  return (
    <Liftable place={place} width={size.cardWidth} onLift={onDrag} land={land}>
      <StickyNoteCard note={note} {...card} />
    </Liftable>
  );
});
