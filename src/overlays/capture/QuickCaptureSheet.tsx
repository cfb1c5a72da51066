import { useEffect, useEffectEvent, useLayoutEffect, useReducer } from 'react';
import { Modal, View } from 'react-native';
import type { TodoItem } from '../../api/shapes/organisers';
import { djb2 } from '../../core/hash';
import { discardDraft, saveDraft, openDraft } from '../../core/drafts';
import { userId as idOf } from '../../core/session/authSlice';
import { useClosedWithUser, useCurrentUser } from '../../core/session/useCurrentUser';
import { leaveText } from '../../core/unsavedText';
import { AboveKeyboard } from '../../ui/AboveKeyboard';
import { Backdrop } from '../../ui/Backdrop';
import { useToast } from '../../ui/Toast';
import { ScreenToast } from '../ScreenToast';
import { fieldsAtOpening, hasOwnWords } from './captureFields';
import { CaptureForm } from './CaptureForm';
import { captureReducer, NO_CAPTURE } from './captureState';

export type CaptureMode = 'todo' | 'note' | 'sticky';

export interface QuickCaptureSheetProps {
  /**
   * Each time it turns true, the fields are filled anew from the other properties. Only what the user has
   * written on the same text before, and neither saved nor given up, is still there.
   */
  visible: boolean;
  /** The user has dismissed the sheet, or saved. */
  onClose: () => void;
  /** Edited, in place of creating anything. */
  existingTodo?: TodoItem | null;
  initialText?: string;
  initialSubject?: string;
  initialTopic?: string;
  initialSubtopic?: string;
  initialMode?: CaptureMode;
  /** A day key. */
  initialDueDate?: string | null;
}

/** Takes down a task, a note or a sticky note. Until it is first opened, nothing of it is drawn. */
export function QuickCaptureSheet(props: QuickCaptureSheetProps) {
  'use memo'; // Here and below: each key would otherwise draw every field again.
  const { visible, onClose, existingTodo } = props;
  // A save closes the sheet: what it says is drawn above the screen.
  const { toast, showToast } = useToast(3000);
  const userId = idOf(useCurrentUser());
  const [state, dispatch] = useReducer(captureReducer, NO_CAPTURE);
  const { isOpen, openings, fields, item, isSaving, saves } = state;

  const follow = useEffectEvent(() => {
    if (!visible) return dispatch({ type: 'close' });
    const place = `capture ${existingTodo?._id ?? djb2(props.initialText ?? '')}`;
    const start = fieldsAtOpening(props, fields);
    const words = openDraft(userId, place, start);
    dispatch({ type: 'open', item: { userId, place, start }, fields: words });
  });
  const holds = visible ? existingTodo?._id || 'new' : '';
  // Before anything is painted: the sheet comes with its fields filled. At a start, it may be open before the
  // service has said who this is.
  useLayoutEffect(() => follow(), [holds, userId]);
  useEffect(() => {
    // What is being saved is kept apart.
    if (!item || isSaving) return;
    const { userId: owner, place, start } = item;
    // A day or a priority without words would wait for a task that has nothing to do with it.
    saveDraft(owner, place, start, hasOwnWords(fields, start) ? fields : start);
  }, [item, fields, isSaving]);
  useClosedWithUser(visible, onClose);
  if (!item) return null;

  const giveUp = () => {
    discardDraft(item.userId, item.place);
    onClose();
  };
  // What is being saved is no longer only here.
  const isUnsaved = !isSaving && hasOwnWords(fields, item.start);
  const discard = () => leaveText(isUnsaved, giveUp);
  // A new item waits for the next opening; one that began with a text would then be replaced.
  const isKept = !isSaving && !existingTodo && !props.initialText;
  const leave = isKept ? onClose : discard;

  return (
    <>
      <Modal
        // Anew at each opening, or a browser would show it below what was mounted since.
        key={openings}
        visible={isOpen}
        transparent
        statusBarTranslucent
        navigationBarTranslucent
        animationType="fade"
        aria-label={existingTodo ? 'Edit Task' : 'New Task / Note'}
        onRequestClose={leave}
      >
        <AboveKeyboard className="bg-black/70">
          <View className="flex-1 items-center justify-center p-3">
            <Backdrop className="" onPress={leave} />
            <View className="max-h-[92%] w-full max-w-110 rounded-2xl border border-border bg-surface1 dark:border-neutral-700">
              <CaptureForm
                fields={fields}
                item={item}
                dispatch={dispatch}
                existingTodo={existingTodo ?? null}
                isSaving={isSaving}
                isBusy={saves > 0}
                onSaved={showToast}
                onClose={onClose}
                onDiscard={discard}
              />
            </View>
          </View>
        </AboveKeyboard>
      </Modal>
      <ScreenToast toast={toast} />
    </>
  );
}
