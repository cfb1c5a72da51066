import { useEffect, useEffectEvent, useLayoutEffect, useReducer } from 'react';
import { Modal, View } from 'react-native';
import type { TodoItem } from '../../api/shapes/organisers';
import { djb2 } from '../../core/hash';
import { discardDraft, saveDraft, openDraft } from '../../core/drafts';
import { useCloseOnSignOut, useCurrentUserId } from '../../core/session/useCurrentUser';
import { confirmDiscard } from '../../core/confirmDiscard';
import { AboveKeyboard } from '../../ui/AboveKeyboard';
import { Backdrop } from '../../ui/Backdrop';
import { useToast } from '../../ui/Toast';
import { ScreenToast } from '../ScreenToast';
import { fieldsAtOpening, hasNewText } from './captureFields';
import { CaptureForm } from './CaptureForm';
import { captureReducer, NO_CAPTURE } from './captureState';

export type CaptureMode = 'todo' | 'note' | 'sticky';

export interface QuickCaptureSheetProps {
  /** Each time it turns true, the fields are set from the other properties, and from the draft for the same text. */
  visible: boolean;
  /** Called when the user has closed the sheet, or saved. */
  onClose: () => void;
  /** Called once the service has what was entered, even if the sheet was closed meanwhile. */
  onSaved?: () => void;
  /** Called, after `onClose`, when a guest goes to the sign-in to save what was entered. */
  onSignIn?: () => void;
  /** The task to edit. Without one, the sheet creates something new. */
  existingTodo?: TodoItem | null;
  initialText?: string;
  initialSubject?: string;
  initialTopic?: string;
  initialSubtopic?: string;
  initialMode?: CaptureMode;
  /** A day key. */
  initialDueDate?: string | null;
}

/** Creates a task, a note or a sticky note, or edits a task. Renders nothing before it is first opened. */
export function QuickCaptureSheet(props: QuickCaptureSheetProps) {
  'use memo'; // Each key would otherwise render every field again. The same holds for the form.
  const { visible, onClose, onSaved, existingTodo } = props;
  // A save closes the sheet, so its toast is drawn above the screen.
  const { toast, showToast } = useToast(3000);
  const userId = useCurrentUserId();
  const [state, dispatch] = useReducer(captureReducer, NO_CAPTURE);
  const { isOpen, openings, fields, item, isSaving, saves } = state;

  const openOrClose = useEffectEvent(() => {
    if (!visible) return dispatch({ type: 'close' });
    const formKey = `capture ${existingTodo?._id ?? djb2(props.initialText ?? '')}`;
    const start = fieldsAtOpening(props, fields);
    const words = openDraft(userId, formKey, start);
    dispatch({ type: 'open', item: { userId, formKey, start }, fields: words });
  });
  const contentId = visible ? existingTodo?._id || 'new' : '';
  // A layout effect, so that the fields are set before the sheet is painted. It depends on the user, because the
  // sheet can open before the service has confirmed the session.
  useLayoutEffect(() => openOrClose(), [contentId, userId]);
  useEffect(() => {
    // A draft in flight must not change.
    if (!item || isSaving) return;
    const { userId: owner, formKey, start } = item;
    // Without a text, a chosen day or priority would turn up in some later task.
    saveDraft(owner, formKey, start, hasNewText(fields, start) ? fields : start);
  }, [item, fields, isSaving]);
  useCloseOnSignOut(visible, onClose);
  if (!item) return null;

  const discardAndClose = () => {
    discardDraft(item.userId, item.formKey);
    onClose();
  };
  const isUnsaved = !isSaving && hasNewText(fields, item.start);
  const discard = () => confirmDiscard(isUnsaved, discardAndClose);
  // Closing keeps the draft of a new item for the next opening. With a given text it has a draft of its own, which
  // may never be opened again: then closing asks before it is discarded.
  const isKept = !isSaving && !existingTodo && !props.initialText;
  const leave = isKept ? onClose : discard;

  return (
    <>
      <Modal
        // Mounted anew at each opening: a browser would show it below layers that were mounted later.
        key={openings}
        visible={isOpen}
        transparent
        animationType="fade"
        aria-label={existingTodo ? 'Edit Task' : 'New Task / Note'}
        onRequestClose={leave}
      >
        <AboveKeyboard className="bg-black/70">
          <View className="flex-1 items-center justify-center p-3">
            <Backdrop className="" visible={isOpen} onPress={leave} />
            <View className="max-h-[92%] w-full max-w-110 rounded-2xl border border-border bg-surface1 dark:border-neutral-700">
              <CaptureForm
                fields={fields}
                item={item}
                dispatch={dispatch}
                existingTodo={existingTodo ?? null}
                isSaving={isSaving}
                isBusy={saves > 0}
                onSaved={(message) => {
                  onSaved?.();
                  showToast(message);
                }}
                onClose={onClose}
                onSignIn={props.onSignIn}
                // What a guest has written is kept for whoever signs in.
                onLeave={item.userId ? discard : leave}
              />
            </View>
          </View>
        </AboveKeyboard>
      </Modal>
      <ScreenToast toast={toast} />
    </>
  );
}
