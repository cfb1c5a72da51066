/*
 * Shows a form for a highlight's colour and note, both for a fresh selection and for one already
 * stored. The note lives in a draft kept by `useDraft`, while the colour is plain state. Create,
 * update and delete all run through `form.save`, which gets a function that sends the request, and
 * a refusal comes back as the text that `FormSheet` shows above its buttons. The passage can also
 * be shared, looked up or carried into another note.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import {
  useCreateHighlightMutation,
  useDeleteHighlightMutation,
  useUpdateHighlightMutation,
} from '../../../api/booksApi';
import type { StudyHighlight } from '../../../api/shapes/books';
import { HIGHLIGHT_COLORS, highlightColors } from '../../../components/study/highlightColors';
import {
  highlightId,
  type HighlightDraft,
  type NewMark,
} from '../../../components/study/highlights';
import { plainText } from '../../../components/study/plainText';
import { dialog } from '../../../core/dialog';
import { markSending } from '../../../core/drafts';
import { textOf } from '../../../core/fields';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useCloseOnSignOut, useCurrentUserId } from '../../../core/session/useCurrentUser';
import { useDraft, type Saving } from '../../../core/useDraft';
import { FilterChip } from '../../../ui/FilterSheet';
import { Dot } from '../../../ui/icons';
import { COLOR_NAMES, MARK_COLORS } from '../../../ui/markColors';
import { TextButton } from '../../../ui/TextButton';
import { useThemeColors } from '../../../ui/theme';
import { TextField } from '../../../ui/TextField';
import { WideButton } from '../../../ui/WideButton';
import { FormSheet } from './FormSheet';
import { HighlightLookUp, HighlightPassage } from './HighlightPassage';
import { placeOf, type OpenMaterial } from './openMaterial';

interface HighlightEditorProps {
  visible: boolean;
  onClose: () => void;
  highlight: HighlightDraft | StudyHighlight;
  open: OpenMaterial;
  onShare: (text: string) => void;
  /** `onSaved` is to be called once the note is saved. */
  onAddToNote: (text: string, onSaved: () => void) => void;
}

/** Creates or edits one highlight. Needs another `key` for each. */
export function HighlightEditor({
  visible,
  onClose,
  highlight,
  open,
  onShare,
  onAddToNote,
}: HighlightEditorProps) {
  const { danger } = useThemeColors();
  const user = useCurrentUserId();
  const { material, subTopicId } = open;
  // Used for everything below: what is shown, shared, searched and stored for a new highlight.
  const text = plainText(highlight.text);
  // Tests for the key itself, whatever its value, so a stored highlight must not carry an
  // `isDraft` field.
  const isDraft = 'isDraft' in highlight;
  // Read on the first render only: without a new `key`, the next highlight would start with this
  // one's colour.
  const [color, setColor] = useState(highlight.color);
  // A new highlight has no id yet, so its place names the draft: sub-topic `s1` and offset 120
  // give `highlight s1 120`. Selecting from the same start again therefore leads to the same
  // draft.
  const draftKey = `highlight ${isDraft ? `${subTopicId} ${highlight.startOffset}` : highlightId(highlight)}`;
  const form = useDraft(draftKey, textOf(highlight.note), {
    isEdit: !isDraft,
    isShown: visible,
    onClose,
  });
  const { words: note, isSaving } = form;
  const [failure, setFailure] = useState('');
  const [createHighlight] = useCreateHighlightMutation();
  const [updateHighlight] = useUpdateHighlightMutation();
  const [deleteHighlight] = useDeleteHighlightMutation();

  // Returns the request without awaiting it, as `form.save` handles the outcome. An update sends
  // only the id, colour and note; the passage and its offsets are sent just on creation.
  function save() {
    const change = { color, note: note.trim() };
    if (!isDraft) return updateHighlight({ highlightId: highlightId(highlight), ...change });
    const { startOffset, endOffset } = highlight;
    const mark: NewMark = { text, startOffset, endOffset, ...change };
    return createHighlight({ subTopicId, ...placeOf(material), ...mark });
  }

  function addToNote() {
    // The new note also gets what was written here, which stays a draft until that note is saved.
    const draft = markSending(user, draftKey);
    draft.keep();
    // The outer trim matters when one part is empty: a passage without a note would otherwise end
    // in blank lines.
    onAddToNote(`${text.trim()}\n\n${note.trim()}`.trim(), draft.discard);
  }

  useCloseOnSignOut(visible, onClose);
  // Cancelling goes through the draft, which gets `onClose` to run; signing out uses `onClose`
  // directly.
  const close = () => form.leave(onClose);

  // Clears the last failure first, so that an old message doesn't stand beside a new attempt.
  function sendAndClose(send: () => Saving) {
    setFailure('');
    void form.save(send, {
      refusedText: 'Highlight not saved',
      tell: (_, error) => setFailure(failureMessage(error)),
    });
  }

  // Asks first if a note would be lost, be it the stored one or text just typed; spaces alone
  // don't count. Emptying the field of a stored note still asks. The cast holds because the Delete
  // button is rendered only for a stored highlight.
  function remove() {
    const send = () =>
      sendAndClose(() => deleteHighlight(highlightId(highlight as StudyHighlight)));
    if (!textOf(highlight.note).trim() && !note.trim()) return send();
    dialog.confirm({
      title: 'Delete highlight?',
      message: 'The note beside it is deleted, too.',
      confirmLabel: 'Delete',
      variant: 'danger',
      icon: 'trash-2',
      onConfirm: send,
    });
  }

  // The bar beside the passage takes the colour picked just now, before it is saved. A blank
  // passage hides both the quotation and the search buttons, leaving colour and note.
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
              disabled={isSaving}
              onPress={remove}
            />
          )}
          <View className="ml-auto flex-row gap-2">
            <WideButton label="Cancel" isOutlined onPress={close} />
            <WideButton
              isFilled
              label={isDraft ? 'Create' : 'Update'}
              busy={isSaving}
              onPress={() => sendAndClose(save)}
            />
          </View>
        </View>
      }
    >
      {text.trim() !== '' && (
        <HighlightPassage
          text={text}
          color={highlightColors(color).bg}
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
          // The editor closes once the note is saved: text typed meanwhile would be lost.
          editable={!isSaving}
          value={note}
          onChangeText={form.write}
        />
      </View>
      {text.trim() !== '' && (
        <HighlightLookUp text={text} material={material} onAddToNote={addToNote} />
      )}
    </FormSheet>
  );
}
