import { useState, useSyncExternalStore } from 'react';
import { ActivityIndicator, Pressable, ScrollView, Text, View } from 'react-native';
import {
  currentDialog,
  dialog,
  subscribeDialog,
  type DialogVariant,
  type OpenDialog,
} from '../core/dialog';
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

// White on amber or green is hard to read in sunlight without an edge.
const labelShadow = {
  textShadowColor: 'rgba(0,0,0,0.45)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 2,
};

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | null | undefined)?.then === 'function';

/** Draws the app's one dialog; mounted once, above every screen. */
export function DialogHost() {
  const current = useSyncExternalStore(subscribeDialog, currentDialog);
  // The closed dialog stays drawn while the layer fades out.
  const [shown, setShown] = useState(current);
  if (current && current !== shown) setShown(current);
  // Belongs to the host: a dialog that replaces a busy one waits for the same promise.
  const [busy, setBusy] = useState(false);

  // What a callback opened itself stays.
  const closeIfCurrent = ({ id }: OpenDialog) => {
    if (currentDialog()?.id === id) dialog.close();
  };

  const cancel = () => {
    if (busy || !current) return;
    current.onCancel?.();
    closeIfCurrent(current);
  };

  const confirm = async () => {
    if (busy || !current) return;
    try {
      const result = current.onConfirm?.();
      if (isPromise(result)) {
        setBusy(true);
        await result;
      }
    } catch {
      // The caller reports its own failure; the dialog stays for another try.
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
      onClose={cancel}
      onTapBeside={() => (current?.dismissable ?? true) && cancel()}
    >
      {shown && (
        <DialogCard
          options={shown}
          busy={busy}
          onCancel={cancel}
          onConfirm={() => void confirm()}
        />
      )}
    </ModalCard>
  );
}

interface DialogCardProps {
  options: OpenDialog;
  busy: boolean;
  onCancel: () => void;
  onConfirm: () => void;
}

function DialogCard({ options, busy, onCancel, onConfirm }: DialogCardProps) {
  const {
    title,
    message,
    variant = 'warning',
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
          <Icon name={look.icon} size={28} color={look.color} />
        </View>
        {title ? (
          <Text className="mt-4 text-center text-lg/7 font-bold text-text-strong">{title}</Text>
        ) : null}
        {message ? <Text className="mt-2 text-center text-base/6 text-text">{message}</Text> : null}
      </ScrollView>
      <View className="flex-row justify-center gap-3 border-t border-border p-4">
        {!singleAction && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={cancelLabel}
            aria-disabled={busy}
            disabled={busy}
            className={`min-h-12 flex-1 items-center justify-center rounded-xl bg-neutral-200 px-3 py-2 dark:bg-neutral-800 ${busy ? 'opacity-50' : 'active:opacity-80'}`}
            onPress={onCancel}
          >
            <Text className="text-center text-base font-bold text-text">{cancelLabel}</Text>
          </Pressable>
        )}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={confirmLabel}
          aria-disabled={busy}
          aria-busy={busy}
          disabled={busy}
          className={`min-h-12 flex-1 items-center justify-center rounded-xl px-3 py-2 ${busy ? 'opacity-70' : 'active:opacity-80'} ${singleAction ? 'max-w-55' : ''}`}
          style={{ backgroundColor: look.color }}
          onPress={onConfirm}
        >
          {busy ? (
            <ActivityIndicator accessibilityLabel="Loading" size="small" color="#ffffff" />
          ) : (
            <Text className="text-center text-base font-bold text-white" style={labelShadow}>
              {confirmLabel}
            </Text>
          )}
        </Pressable>
      </View>
      {dismissable && (
        <IconButton
          icon="x"
          label="Close"
          className="absolute top-1.5 right-1.5"
          onPress={onCancel}
        />
      )}
    </>
  );
}
