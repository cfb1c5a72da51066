import { View } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { useDrawnRows } from '../../../core/useDrawnRows';
import { StickyNoteCard, type StickyNoteActions } from './StickyNoteCard';

interface StickyNotesGridProps extends StickyNoteActions {
  notes: StickyNote[];
  canPin: boolean;
}

/** The notes in two columns, in turn. */
export function StickyNotesGrid({ notes, canPin, ...actions }: StickyNotesGridProps) {
  'use memo';
  const { drawn } = useDrawnRows('grid', notes, Infinity);
  return (
    <View className="flex-row gap-3">
      {[0, 1].map((column) => (
        <View key={column} className="flex-1 gap-3">
          {drawn
            .filter((_, index) => index % 2 === column)
            .map((note) => (
              <StickyNoteCard key={note._id} note={note} canPin={canPin} {...actions} />
            ))}
        </View>
      ))}
    </View>
  );
}
