import { useState, useSyncExternalStore } from 'react';
import { ScrollView, Text, View } from 'react-native';
import {
  currentDialog,
  dialog,
  DialogFailure,
  subscribeDialog,
  type DialogVariant,
  type OpenDialog,
} from '../core/dialog';
import { DialogButton } from './DialogButton';
import { IconButton } from './IconButton';
import { Icon, type IconName } from './icons';
import { ModalCard } from './ModalCard';
import { tints } from './theme';

const looks: Record<DialogVariant, { icon: IconName; color: string; iconBackground: string }> = {
  warning: {
    icon: 'alert-triangle',
    color: tints.amber,
    iconBackground: 'rgba(245,158,11,0.15)',
  },
  danger: { icon: 'x-circle', color: tints.rose, iconBackground: 'rgba(244,63,94,0.15)' },
  info: { icon: 'info', color: tints.blue, iconBackground: 'rgba(59,130,246,0.15)' },
  success: { icon: 'check-circle', color: tints.emerald, iconBackground: 'rgba(16,185,129,0.15)' },
};

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | null | undefined)?.then === 'function';

/** Draws the app's one dialog; mounted once, above every screen. */
export function DialogHost() {
  const current = useSyncExternalStore(subscribeDialog, currentDialog);
  // The closed dialog stays drawn while the layer fades out.
  const [shown, setShown] = useState(current);
  if (current && current !== shown) setShown(current);
  // Kept by the host, not by the dialog: one that replaces a busy dialog waits for the same promise.
  const [busy, setBusy] = useState(false);
  const [failure, setFailure] = useState({ id: 0, message: '' });

  // A dialog that a callback has just opened stays open.
  const closeIfCurrent = ({ id }: OpenDialog) => {
    if (currentDialog()?.id === id) dialog.close();
  };

  const close = (reaction?: () => void) => {
    if (busy || !current) return;
    reaction?.();
    closeIfCurrent(current);
  };
  const cancel = () => close(current?.onCancel);
  const dismiss = () => close(current?.onDismiss ?? current?.onCancel);

  const confirm = async () => {
    if (busy || !current) return;
    try {
      setFailure({ id: 0, message: '' });
      const result = current.onConfirm?.();
      if (isPromise(result)) {
        setBusy(true);
        await result;
      }
    } catch (error) {
      // The dialog stays open for a retry.
      if (error instanceof DialogFailure) setFailure({ id: current.id, message: error.message });
      return;
    } finally {
      setBusy(false);
    }
    closeIfCurrent(current);
  };

  return (
    <ModalCard
      visible={current !== null}
      title={shown?.title || shown?.message}
      blur={30}
      className="max-h-full max-w-90"
      onClose={dismiss}
      onTapBeside={() => (current?.dismissable ?? true) && dismiss()}
    >
      {shown && (
        <DialogCard
          options={shown}
          busy={busy}
          failure={failure.id === shown.id ? failure.message : ''}
          onCancel={cancel}
          onDismiss={dismiss}
          onConfirm={() => void confirm()}
        />
      )}
    </ModalCard>
  );
}

interface DialogCardProps {
  options: OpenDialog;
  busy: boolean;
  failure: string;
  onCancel: () => void;
  onDismiss: () => void;
  onConfirm: () => void;
}

function DialogCard(props: DialogCardProps) {
  const { options, busy, failure, onCancel, onDismiss, onConfirm } = props;
  const {
    title,
    message,
    variant = 'warning',
    icon = looks[variant].icon,
    confirmLabel = 'Confirm',
    cancelLabel = 'Cancel',
    singleAction = false,
    dismissable = true,
  } = options;
  const look = looks[variant];
  return (
    <>
      <ScrollView className="shrink" contentContainerClassName="items-center px-6 pt-7 pb-5">
        <View
          className="size-14 items-center justify-center rounded-full"
          style={{ backgroundColor: look.iconBackground }}
        >
          <Icon name={icon} size={28} color={look.color} />
        </View>
        {title ? (
          <Text className="mt-4 text-center text-lg/7 font-bold text-text-strong">{title}</Text>
        ) : null}
        {message ? <Text className="mt-2 text-center text-base/6 text-text">{message}</Text> : null}
        {failure ? (
          <Text
            role="alert"
            accessibilityLiveRegion="polite"
            className="mt-3 text-center text-sm/6 font-semibold text-rose-600 dark:text-rose-400"
          >
            {failure}
          </Text>
        ) : null}
      </ScrollView>
      <View className="flex-row justify-center gap-3 border-t border-border p-4">
        {!singleAction && <DialogButton label={cancelLabel} disabled={busy} onPress={onCancel} />}
        <DialogButton label={confirmLabel} color={look.color} busy={busy} onPress={onConfirm} />
      </View>
      {dismissable && (
        <IconButton
          icon="x"
          label="Close"
          className="absolute top-1.5 right-1.5"
          onPress={onDismiss}
        />
      )}
    </>
  );
}
