/*
 * Asks the user to type a phrase before the confirm button works. The dialog keeps only the typed
 * text. The caller runs the action, reports its progress through `loading` and takes the dialog
 * away afterwards, as nothing here closes it.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { DialogButton } from '../../../ui/DialogButton';
import { featherIcon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { ModalCard } from '../../../ui/ModalCard';
import { TextField } from '../../../ui/TextField';
import { tints } from '../../../ui/theme';

/**
 * The keys are also the allowed values of `variant`, so a new look needs only an entry here.
 */
const looks = {
  warning: { icon: featherIcon('alert-triangle'), tint: tints.amber },
  danger: { icon: featherIcon('x-circle'), tint: tints.rose },
};

interface TypedConfirmDialogProps {
  /** What must be typed, in capital letters. */
  phrase: string;
  title: string;
  message: string;
  confirmLabel: string;
  /**
   * Decides the icon and its tint, which also colours the confirm button.
   */
  variant: keyof typeof looks;
  /**
   * While true, the Cancel button is disabled and the confirm button is shown as busy.
   */
  loading: boolean;
  onConfirm: () => void;
  /**
   * Called by the Cancel button and also when the card itself asks to close.
   */
  onCancel: () => void;
}

/** Confirms an action that can't be undone. Mount it only while it is open, so that its field starts empty. */
export function TypedConfirmDialog(props: TypedConfirmDialogProps) {
  const { phrase, title, message, confirmLabel, variant, loading, onConfirm, onCancel } = props;
  const [typed, setTyped] = useState('');
  const { icon, tint } = looks[variant];
  // Spaces around the text and its case don't matter: " end " matches the phrase "END". The phrase
  // itself is compared unchanged, so one with a small letter could never be matched.
  const isTyped = typed.trim().toUpperCase() === phrase;
  return (
    <ModalCard visible title={title} className="max-h-full max-w-100" onClose={onCancel}>
      <ScrollView className="shrink" contentContainerClassName="items-center gap-2 px-5 pt-6">
        <IconTile icon={icon} tint={tint} size={56} iconSize={28} radius={28} alpha="26" />
        <Text
          accessibilityRole="header"
          className="text-center text-lg/7 font-bold text-text-strong"
        >
          {title}
        </Text>
        <Text className="text-center text-sm/6 text-secondary">{message}</Text>
      </ScrollView>
      <View className="items-center gap-2 px-5 pt-4 pb-5">
        <Text className="text-sm/6 text-text">
          Type <Text className="font-extrabold">{phrase}</Text> to confirm
        </Text>
        <View className="self-stretch">
          <TextField
            accessibilityLabel={`Type ${phrase} to confirm`}
            placeholder={phrase}
            textAlign="center"
            valid={isTyped}
            autoCapitalize="characters"
            autoCorrect={false}
            spellCheck={false}
            value={typed}
            onChangeText={setTyped}
          />
        </View>
      </View>
      <View className="flex-row justify-center gap-3 border-t border-border p-4">
        <DialogButton label="Cancel" disabled={loading} onPress={onCancel} />
        <DialogButton
          label={confirmLabel}
          color={tint}
          busy={loading}
          disabled={!isTyped}
          onPress={onConfirm}
        />
      </View>
    </ModalCard>
  );
}
