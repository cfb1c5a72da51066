/*
 * Lists a material's highlights in a bottom sheet, with their number in the title. A row shows the
 * passage and its note in shortened form and hands the whole highlight back to the parent, either
 * to jump to it or to edit it. Nothing is changed or sorted here: the parent owns the list and
 * decides whether the sheet closes after a press.
 */
import { FlatList, Text, View } from 'react-native';
import type { StudyHighlight } from '../../../api/shapes/books';
import { highlightColors } from '../../../components/study/highlightColors';
import { highlightId } from '../../../components/study/highlights';
import { plainText } from '../../../components/study/plainText';
import { BottomSheet } from '../../../ui/BottomSheet';
import { IconButton } from '../../../ui/IconButton';
import { Tappable } from '../../../ui/Tappable';
import { SheetHeader } from './SheetHeader';

interface HighlightListSheetProps {
  visible: boolean;
  onClose: () => void;
  highlights: StudyHighlight[];
  onJump: (highlight: StudyHighlight) => void;
  onEdit: (highlight: StudyHighlight) => void;
}

export function HighlightListSheet({
  visible,
  onClose,
  highlights,
  onJump,
  onEdit,
}: HighlightListSheetProps) {
  // Serves both the sheet and its header, so the two can't differ.
  const title = `Highlights (${highlights.length})`;
  // The key falls back to the row's index when `highlightId` gives an empty text, since rows
  // sharing one empty key would confuse the list.
  return (
    <BottomSheet visible={visible} title={title} onClose={onClose} maxHeight="80%">
      <SheetHeader title={title} onClose={onClose} />
      <FlatList
        keyboardShouldPersistTaps="handled"
        className="shrink"
        contentContainerClassName="gap-2.5 px-5 pb-4"
        data={highlights}
        keyExtractor={(highlight, index) => highlightId(highlight) || String(index)}
        renderItem={({ item }) => (
          <HighlightRow highlight={item} onJump={() => onJump(item)} onEdit={() => onEdit(item)} />
        )}
        ListEmptyComponent={
          <Text className="py-10 text-center text-sm/6 text-secondary">No highlights yet.</Text>
        }
      />
    </BottomSheet>
  );
}

interface HighlightRowProps {
  highlight: StudyHighlight;
  onJump: () => void;
  onEdit: () => void;
}

/**
 * A tap jumps and a long press edits. The pencil edits too, and sits outside the large `Tappable`,
 * so pressing it doesn't also jump.
 */
function HighlightRow({ highlight, onJump, onEdit }: HighlightRowProps) {
  // An empty note becomes null, not an empty string placed directly in a `View`.
  const { color, text, note } = highlight;
  return (
    <View className="flex-row rounded-xl border border-border bg-bg">
      <Tappable
        className="flex-1 flex-row gap-3 py-3 pl-3 active:opacity-70"
        onPress={onJump}
        onLongPress={onEdit}
      >
        <View className="w-1 rounded-full" style={{ backgroundColor: highlightColors(color).bg }} />
        <View className="flex-1 gap-1">
          <Text numberOfLines={3} className="text-sm/6 text-text">
            {plainText(text)}
          </Text>
          {note ? (
            <Text numberOfLines={2} className="text-xs/5 text-secondary">
              📝 {note}
            </Text>
          ) : null}
          <Text className="text-xs/5 text-secondary">Tap to jump · long-press to edit</Text>
        </View>
      </Tappable>
      <IconButton icon="edit-2" label="Edit highlight" isQuiet onPress={onEdit} />
    </View>
  );
}
