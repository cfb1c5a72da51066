/*
 * Asks for the name of a folder or note, for a new one as well as for a rename. The mode selects
 * the wording only; what happens with the name is left to the caller. The draft lives in this
 * component, and both the keyboard's done key and the confirm button send it through the same
 * check. Confirming doesn't close the dialog, so the caller has to do that.
 */
import { useEffect, useRef, useState } from 'react';
import { Text, View, type TextInput } from 'react-native';
import { DialogButton } from '../../ui/DialogButton';
import { IconButton } from '../../ui/IconButton';
import { ModalCard } from '../../ui/ModalCard';
import { TextField } from '../../ui/TextField';
import { tints } from '../../ui/theme';

export type NameMode = 'folder' | 'note' | 'rename';

/**
 * Typed by NameMode, so a new mode doesn't compile until it has its texts.
 */
const TEXTS: Record<NameMode, { title: string; placeholder: string; confirm: string }> = {
  folder: { title: '📁 New Folder', placeholder: 'Folder name…', confirm: 'Create' },
  note: { title: '📝 New Note', placeholder: 'Note title…', confirm: 'Create' },
  rename: { title: '✏️ Rename', placeholder: 'New name…', confirm: 'Rename' },
};

/** By then the card has come in. */
const FOCUS_AFTER_MS = 180;

interface NodeNameDialogProps {
  mode: NameMode;
  existingName: string;
  /** The name has something to read. */
  onConfirm: (name: string) => void;
  onClose: () => void;
}

export function NodeNameDialog({ mode, existingName, onConfirm, onClose }: NodeNameDialogProps) {
  const { title, placeholder, confirm } = TEXTS[mode];
  // existingName is read at the first render only. To open the dialog for another item, mount it
  // afresh, or the previous draft stays in the field.
  const [name, setName] = useState(existingName);
  const field = useRef<TextInput>(null);
  const isBlank = name.trim() === '';
  // The check is repeated here because the done key also works while the button is disabled. The
  // name goes out trimmed: "  Algebra " becomes "Algebra", and three spaces send nothing.
  const submit = () => !isBlank && onConfirm(name.trim());

  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    // Closing within the delay cancels the timer, so it doesn't fire for a dialog that is gone.
    return () => clearTimeout(timer);
  }, []);

  return (
    <ModalCard visible title={title} className="max-w-90" onClose={onClose}>
      <View className="flex-row items-center py-1.5 pr-1.5 pl-4">
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          {title}
        </Text>
        <IconButton icon="x" label="Close" onPress={onClose} />
      </View>
      <View className="gap-4 px-4 pb-4">
        <TextField
          ref={field}
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          maxLength={200}
          returnKeyType="done"
          submitBehavior="submit"
          value={name}
          onChangeText={setName}
          onSubmitEditing={submit}
        />
        <View className="flex-row gap-2.5">
          <DialogButton label="Cancel" onPress={onClose} />
          <DialogButton label={confirm} color={tints.indigo} disabled={isBlank} onPress={submit} />
        </View>
      </View>
    </ModalCard>
  );
}
