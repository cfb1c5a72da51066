/*
 * Asks for the name of a new folder, a new note or an existing node, and hands it to the caller.
 * The text lives in a draft of `useDraft`, which also runs the saving and the closing. Typing goes
 * through `write`, while the confirm button and the keyboard's Done key both end in `submit`. The
 * message of a failed save is shown as the field's error.
 */
import { useEffect, useRef, useState } from 'react';
import { Text, View, type TextInput } from 'react-native';
import type { NoteNode } from '../../../api/shapes/notes';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useDraft, type Saving } from '../../../core/useDraft';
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

/** Until the dialog's opening animation has ended. */
const FOCUS_AFTER_MS = 180;

interface NodeNameDialogProps {
  mode: NameMode;
  /** The folder or note to rename. */
  target?: NoteNode;
  /** Gets a trimmed name that isn't empty. */
  onConfirm: (name: string) => Saving;
  onClose: () => void;
}

export function NodeNameDialog({ mode, target, onConfirm, onClose }: NodeNameDialogProps) {
  const existingName = target?.name ?? '';
  const { title, placeholder, confirm } = TEXTS[mode];
  // The first argument tells the drafts apart: renaming the node with the id 42 gives `rename 42`,
  // while a new folder or note has no target and is told apart by its mode alone.
  const { words, write, isSaving, close, save } = useDraft(
    `${mode} ${target?._id ?? ''}`,
    { title: existingName },
    // An emptied name isn't worth a draft.
    { textOf: (held) => held.title.trim() || existingName, isEdit: mode === 'rename', onClose },
  );
  const field = useRef<TextInput>(null);
  const [failure, setFailure] = useState('');
  // The field keeps what was typed, and only this trimmed copy is checked and handed over: `
  // Ideas ` is saved as `Ideas`. Nothing but spaces gives an empty name, which disables the
  // confirm button.
  const name = words.title.trim();

  // The Done key gets here even while the confirm button is disabled, so the empty name has to be
  // stopped here as well.
  const submit = () =>
    name !== '' &&
    void save(() => onConfirm(name), {
      refusedText: 'Not saved',
      tell: (_, error) => setFailure(failureMessage(error)),
    });

  // Runs once, on mounting. If the dialog closes within the 180 ms, the cleanup cancels the timer.
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);

  // `visible` is constant because the caller shows and hides the dialog by mounting it. The card,
  // the X and Cancel use the draft's `close` and not `onClose`, so that `useDraft` takes part in
  // each way of closing.
  return (
    <ModalCard visible title={title} className="max-w-90" onClose={close}>
      <View className="flex-row items-center py-1.5 pr-1.5 pl-4">
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          {title}
        </Text>
        <IconButton icon="x" label="Close" disabled={isSaving} onPress={close} />
      </View>
      <View className="gap-4 px-4 pb-4">
        <TextField
          ref={field}
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          maxLength={200}
          returnKeyType="done"
          blurOnSubmit={false}
          editable={!isSaving}
          error={failure || undefined}
          value={words.title}
          onChangeText={(text) => write({ title: text })}
          onSubmitEditing={submit}
        />
        <View className="flex-row gap-2.5">
          <DialogButton label="Cancel" disabled={isSaving} onPress={close} />
          <DialogButton
            label={confirm}
            color={tints.indigo}
            disabled={!name}
            busy={isSaving}
            onPress={submit}
          />
        </View>
      </View>
    </ModalCard>
  );
}
