import { useEffect, useRef, useState } from 'react';
import { Text, View, type TextInput } from 'react-native';
import { useKeptWords } from '../../../core/keptWords';
import { leaveText } from '../../../core/unsavedText';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { DialogButton } from '../../../ui/DialogButton';
import { IconButton } from '../../../ui/IconButton';
import { ModalCard } from '../../../ui/ModalCard';
import { TextField } from '../../../ui/TextField';
import { tints } from '../../../ui/theme';

export type NameMode = 'folder' | 'note' | 'rename';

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
  /** Given a name that has something to read; says why it was refused, or nothing. */
  onConfirm: (name: string) => Promise<string>;
  onClose: () => void;
}

export function NodeNameDialog({ mode, existingName, onConfirm, onClose }: NodeNameDialogProps) {
  const { title, placeholder, confirm } = TEXTS[mode];
  const [name, setName] = useKeptWords(`${mode} ${existingName}`, existingName);
  const field = useRef<TextInput>(null);
  const [failure, setFailure] = useState('');
  const { isRunning, run } = useOneAtATime();
  const isBlank = name.trim() === '';
  const submit = () => {
    if (!isBlank) void run(async () => setFailure(await onConfirm(name.trim())));
  };
  const close = () => {
    if (!isRunning) leaveText(!isBlank && name !== existingName, onClose);
  };

  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <ModalCard visible title={title} className="max-w-90" onClose={close}>
      <View className="flex-row items-center py-1.5 pr-1.5 pl-4">
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          {title}
        </Text>
        <IconButton icon="x" label="Close" disabled={isRunning} onPress={close} />
      </View>
      <View className="gap-4 px-4 pb-4">
        <TextField
          ref={field}
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          maxLength={200}
          returnKeyType="done"
          submitBehavior="submit"
          editable={!isRunning}
          error={failure || undefined}
          value={name}
          onChangeText={setName}
          onSubmitEditing={submit}
        />
        <View className="flex-row gap-2.5">
          <DialogButton label="Cancel" disabled={isRunning} onPress={close} />
          <DialogButton
            label={confirm}
            color={tints.indigo}
            disabled={isBlank}
            busy={isRunning}
            onPress={submit}
          />
        </View>
      </View>
    </ModalCard>
  );
}
