/*
 * Edits the daily goal as text in a field of up to three digits. The keyboard's done key and the
 * button both hand the entry to the parent, which also decides when the editor closes.
 */
import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { IconButton } from '../../ui/IconButton';
import { TextButton } from '../../ui/TextButton';
import { useThemeColors } from '../../ui/theme';

interface GoalEditorProps {
  goal: number;
  /**
   * Gets the text as typed, without conversion: it is empty if the user has deleted all digits.
   */
  onSave: (entry: string) => void;
  onCancel: () => void;
}

export function GoalEditor({ goal, onSave, onCancel }: GoalEditorProps) {
  // The goal only fills the field at first; a later change of it doesn't overwrite what is being
  // typed.
  const [entry, setEntry] = useState(String(goal));
  const { muted } = useThemeColors();
  const save = () => onSave(entry);
  return (
    <View className="ml-auto flex-row items-center">
      <TextInput
        accessibilityLabel="Daily goal"
        autoFocus
        selectTextOnFocus
        inputMode="numeric"
        maxLength={3}
        returnKeyType="done"
        value={entry}
        // In a browser, other characters than digits can be typed.
        onChangeText={(text) => setEntry(text.replace(/\D/g, ''))}
        onSubmitEditing={save}
        className="h-11 w-14 rounded-xl border border-border bg-bg px-2 text-center text-base text-text web:outline-accent"
      />
      <TextButton label="Set" accessibilityLabel="Set daily goal" onPress={save} />
      <IconButton
        icon="x"
        label="Cancel editing goal"
        size={18}
        tint={muted}
        className="-mr-2"
        onPress={onCancel}
      />
    </View>
  );
}
