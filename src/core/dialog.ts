import { createListeners } from './listeners';

export type DialogVariant = 'warning' | 'danger' | 'info' | 'success';

export interface DialogOptions {
  title?: string;
  message?: string;
  variant?: DialogVariant;
  /** Replaces the variant's icon. */
  icon?: 'trash-2' | 'rotate-ccw';
  confirmLabel?: string;
  cancelLabel?: string;
  /** No other dialog replaces it: after a forced sign-out, the failures that follow are only noise. */
  isLast?: boolean;
  /** Only the confirm button is shown. */
  singleAction?: boolean;
  /** A tap beside the card and a close icon cancel the dialog. */
  dismissable?: boolean;
  /**
   * The dialog is busy until a returned promise settles. If it rejects, the dialog stays open and shows the
   * message of a `DialogFailure`: it would cover a toast on the screen.
   */
  onConfirm?: () => unknown;
  onCancel?: () => void;
  /** Called if the dialog is closed without pressing a button; defaults to `onCancel`. */
  onDismiss?: () => void;
  id?: number;
}

export class DialogFailure extends Error {}

export type OpenDialog = DialogOptions & { id: number };

let current: OpenDialog | null = null;
let lastId = 0;
const listeners = createListeners();

function change(next: OpenDialog | null) {
  current = next;
  listeners.call();
}

function show(options: DialogOptions): void {
  if (current?.isLast) return;
  lastId += 1;
  change({ ...options, id: lastId });
}

const notice =
  (variant: DialogVariant) => (title: string, message: string, options?: DialogOptions) =>
    show({ title, message, singleAction: true, confirmLabel: 'OK', variant, ...options });

/** Opens dialogs from anywhere, one at a time: a new one replaces the open one, unless the open one `isLast`. */
export const dialog = {
  show,
  close: () => change(null),
  alert: notice('info'),
  success: notice('success'),
  error: notice('danger'),
  confirm: (options: DialogOptions) =>
    show({
      variant: 'warning',
      confirmLabel: 'Confirm',
      cancelLabel: 'Cancel',
      singleAction: false,
      ...options,
    }),
};

/** For `DialogHost`, which draws it. */
export const currentDialog = (): OpenDialog | null => current;

export const subscribeDialog = listeners.add;

/** Waits until no dialog is open: `open` would otherwise replace one that people are reading. */
export function whenNoDialogOpen(open: () => void): void {
  if (!current) return open();
  const stop = subscribeDialog(() => {
    if (current) return;
    stop();
    open();
  });
}
