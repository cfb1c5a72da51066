/*
 * Shows a card's note with an edit button, or a text field with Save and Cancel once editing has
 * begun. The parent owns the text: `draft` decides which view appears, and each change goes up
 * through `onDraft` and comes back as the field's value. The one piece of state kept here is
 * whether a save is running, which locks the field and both buttons.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { IconButton } from '../../../../ui/IconButton';
import { featherIcon, StickyNote } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { TextField } from '../../../../ui/TextField';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { Labelled } from './Labelled';

const SaveIcon = featherIcon('check');
const CancelIcon = featherIcon('x');

interface NoteAreaProps {
  /** The saved note. */
  note: string;
  /** The edited note; null while it isn't edited. */
  draft: string | null;
  /**
   * Changes nothing here: the editor appears when the parent answers with a `draft` that isn't
   * null. An empty string counts as a draft, so clearing the text keeps the editor open.
   */
  onEdit: () => void;
  onDraft: (draft: string) => void;
  onCancel: () => void;
  /** Closes the editor once the note is saved. */
  onSave: (draft: string) => Promise<void>;
}

/** The user's own note to a card. */
export function NoteArea({ note, draft, onEdit, onDraft, onCancel, onSave }: NoteAreaProps) {
  const inkOf = useTintInk();
  const [isSaving, setSaving] = useState(false);

  // The editor closes when the parent sets `draft` to null. If it is still set after the promise
  // resolves, the field unlocks with the text in place for another try.
  async function save(text: string) {
    setSaving(true);
    await onSave(text);
    // Needed even if the editor has closed by now: this component can stay mounted to show the
    // note, and the next edit would start locked.
    setSaving(false);
  }

  return (
    <View className="px-3 py-2" style={{ backgroundColor: withAlpha(tints.amber, '1a') }}>
      {draft === null ? (
        <View className="flex-row items-start gap-2">
          <View className="h-11 justify-center">
            <StickyNote size={14} color={inkOf(tints.amber)} />
          </View>
          <Text className="flex-1 py-2.5 text-sm/6" style={{ color: inkOf(tints.amber) }}>
            {note}
          </Text>
          <IconButton
            size={16}
            icon="edit-2"
            label="Edit note"
            tint={inkOf(tints.amber)}
            onPress={onEdit}
          />
        </View>
      ) : (
        <>
          <Labelled text="Personal Note" tint={tints.amber} />
          <TextField
            accessibilityLabel="Personal Note"
            placeholder="Add your notes, mnemonics, or reminders…"
            multiline
            // Text that is typed during the save would be lost.
            editable={!isSaving}
            value={draft}
            onChangeText={onDraft}
          />
          <View className="flex-row gap-2 pt-1">
            <PillButton
              label={isSaving ? 'Saving…' : 'Save'}
              icon={SaveIcon}
              tint={tints.amber}
              busy={isSaving}
              onPress={() => void save(draft)}
            />
            <PillButton
              label="Cancel"
              icon={CancelIcon}
              tint={tints.slate}
              disabled={isSaving}
              onPress={onCancel}
            />
          </View>
        </>
      )}
    </View>
  );
}
