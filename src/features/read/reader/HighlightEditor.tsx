import { useState } from 'react';
import { Text, View } from 'react-native';
import {
  useCreateHighlightMutation,
  useDeleteHighlightMutation,
  useUpdateHighlightMutation,
} from '../../../api/booksApi';
import type { StudyHighlight } from '../../../api/shapes/books';
import { HIGHLIGHT_COLORS, highlightPaint } from '../../../components/study/highlightColors';
import {
  highlightId,
  type HighlightDraft,
  type NewMark,
} from '../../../components/study/highlights';
import { forgetWords, useKeptWords } from '../../../core/keptWords';
import { heldUserId } from '../../../core/session/session';
import { useClosedWithUser } from '../../../core/session/useHeldUser';
import { leaveText } from '../../../core/unsavedText';
import { FilterChip } from '../../../ui/FilterSheet';
import { Dot } from '../../../ui/icons';
import { COLOR_NAMES, MARK_COLORS } from '../../../ui/markColors';
import { TextButton } from '../../../ui/TextButton';
import { useThemeColors } from '../../../ui/theme';
import { TextField } from '../../../ui/TextField';
import { WideButton } from '../../../ui/WideButton';
import { FormSheet, useSending } from './FormSheet';
import { HighlightLookUp, HighlightPassage } from './HighlightPassage';
import { placeOf, type OpenMaterial } from './openMaterial';

interface HighlightEditorProps {
  visible: boolean;
  onClose: () => void;
  highlight: HighlightDraft | StudyHighlight;
  open: OpenMaterial;
  onShare: (text: string) => void;
  onAddToNote: (text: string) => void;
}

/** Makes a highlight or changes one; mounted anew for each. */
export function HighlightEditor({
  visible,
  onClose,
  highlight,
  open,
  onShare,
  onAddToNote,
}: HighlightEditorProps) {
  const { danger } = useThemeColors();
  const { material, subTopicId } = open;
  const { text } = highlight;
  const isDraft = 'isDraft' in highlight;
  const [color, setColor] = useState(highlight.color);
  const place = `highlight ${isDraft ? `${subTopicId} ${highlight.startOffset}` : highlightId(highlight)}`;
  const [note, setNote] = useKeptWords(place, highlight.note || '', visible);
  const [createHighlight] = useCreateHighlightMutation();
  const [updateHighlight] = useUpdateHighlightMutation();
  const [deleteHighlight] = useDeleteHighlightMutation();
  const { isSending, failure, send } = useSending(visible, 'Highlight not saved');

  function save() {
    const change = { color, note: note.trim() };
    if (!isDraft) return updateHighlight({ highlightId: highlightId(highlight), ...change });
    const { startOffset, endOffset } = highlight;
    const mark: NewMark = { text, startOffset, endOffset, ...change };
    return createHighlight({ subTopicId, ...placeOf(material), ...mark });
  }

  const hasWords = note.trim() !== (highlight.note || '').trim();
  useClosedWithUser(visible, onClose);
  // Out of sight, it stays until the next one opens.
  const forget = () => forgetWords(heldUserId(), place);
  const leave = () => {
    forget();
    onClose();
  };
  const close = () => leaveText(hasWords, leave);
  const closeWhenDone = (isStillOpen: boolean) => {
    forget();
    if (isStillOpen) onClose();
  };

  return (
    <FormSheet
      visible={visible}
      onClose={close}
      title={isDraft ? 'Create Highlight' : 'Edit Highlight'}
      subtitle="Select a color and save your note"
      maxHeight="90%"
      failure={failure}
      buttons={
        <View className="flex-row flex-wrap items-center gap-2">
          {!isDraft && (
            <TextButton
              className="px-1"
              icon="trash-2"
              label="Delete"
              tint={danger}
              disabled={isSending}
              onPress={() =>
                void send(() => deleteHighlight(highlightId(highlight)), closeWhenDone)
              }
            />
          )}
          <View className="ml-auto flex-row gap-2">
            <WideButton label="Cancel" isOutlined onPress={close} />
            <WideButton
              isFilled
              label={isDraft ? 'Create' : 'Update'}
              busy={isSending}
              onPress={() => void send(save, closeWhenDone)}
            />
          </View>
        </View>
      }
    >
      {text.trim() !== '' && (
        <HighlightPassage
          text={text}
          color={highlightPaint(color).bg}
          onShare={() => onShare(text)}
        />
      )}
      <View className="gap-2">
        <Text className="text-xs/5 font-semibold text-secondary">Highlight Color</Text>
        <View className="flex-row flex-wrap gap-2">
          {MARK_COLORS.map((key) => (
            <FilterChip
              key={key}
              label={COLOR_NAMES[key]}
              icon={Dot}
              tint={HIGHLIGHT_COLORS[key].bg}
              active={key === color}
              onPress={() => setColor(key)}
            />
          ))}
        </View>
      </View>
      <View className="gap-2">
        <Text className="text-xs/5 font-semibold text-secondary">Note (optional)</Text>
        <TextField
          accessibilityLabel="Note (optional)"
          placeholder="Add a note…"
          multiline
          // What were typed now would go with the editor when the note has arrived.
          editable={!isSending}
          value={note}
          onChangeText={setNote}
        />
      </View>
      {text.trim() !== '' && (
        <HighlightLookUp
          text={text}
          material={material}
          onAddToNote={() =>
            leaveText(hasWords, () => {
              forget();
              onAddToNote(text.trim());
            })
          }
        />
      )}
    </FormSheet>
  );
}
