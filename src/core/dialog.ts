import { createListeners } from './listeners';

export type DialogVariant = 'warning' | 'danger' | 'info' | 'success';

export interface DialogOptions {
  title?: string;
  message?: string;
  variant?: DialogVariant;
  /** In place of the variant's. */
  icon?: 'trash-2' | 'rotate-ccw';
  confirmLabel?: string;
  cancelLabel?: string;
  /** Nothing replaces it until it is closed: what else would open then is of no use to anybody. */
  isLast?: boolean;
  /** Only the confirm button is shown. */
  singleAction?: boolean;
  /** A tap beside the card and a close icon cancel the dialog. */
  dismissable?: boolean;
  /**
   * While a returned promise runs the dialog is busy. If it rejects, the dialog stays open, and shows
   * the message of a `NotDone`: what the screen says lies under it.
   */
  onConfirm?: () => unknown;
  onCancel?: () => void;
  /** For whoever closes the dialog without choosing either; `onCancel` when absent. */
  onDismiss?: () => void;
  id?: number;
}

export class NotDone extends Error {}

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

/** One dialog at a time, opened from anywhere; a new one replaces any but an `isLast` one for good. */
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

/** For the host that draws the dialog. */
export const currentDialog = (): OpenDialog | null => current;

export const subscribeDialog = listeners.add;

/** A dialog replaces the one that is open: nothing that people are reading may go for what can wait. */
export function onceUncovered(open: () => void): void {
  if (!current) return open();
  const stop = subscribeDialog(() => {
    if (current) return;
    stop();
    open();
  });
}
