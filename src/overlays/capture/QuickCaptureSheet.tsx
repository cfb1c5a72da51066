import { useState } from 'react';
import { Modal, View } from 'react-native';
import type { TodoItem } from '../../api/shapes/organisers';
import { leaveText } from '../../core/unsavedText';
import { useHeldUser } from '../../core/session/useHeldUser';
import { AboveKeyboard } from '../../ui/AboveKeyboard';
import { Backdrop } from '../../ui/Backdrop';
import { useToast } from '../../ui/Toast';
import { ScreenToast } from '../ScreenToast';
import {
  fieldsAtOpening,
  hasOwnWords,
  NO_FIELDS,
  type CaptureFields,
  type ChangeFields,
} from './captureFields';
import { CaptureForm } from './CaptureForm';

export type CaptureMode = 'todo' | 'note' | 'sticky';

export interface QuickCaptureSheetProps {
  /**
   * Each time it turns true, the fields are filled anew from the other properties. Only the words of a new
   * item that was left by a tap beside it or by Back are still there, unless it begins with a text.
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
  const [fields, setFields] = useState(NO_FIELDS);
  // Kept here: whoever closes the sheet during a save and opens it again must not start another.
  const [isSaving, setSaving] = useState(false);
  // A save closes the sheet: what it says is drawn above the screen.
  const { toast, showToast } = useToast(3000);

  const userId = useHeldUser()?._id;
  // A new item that was left unfinished: where it began, and whose it is. While a task is edited in its
  // place, its fields wait here.
  const [draft, setDraft] = useState<{ start: string; userId?: string; fields?: CaptureFields }>();

  // Each opening mounts the modal anew, or a browser would show it below those mounted since.
  const [opening, setOpening] = useState({ holds: '', count: 0 });
  const holds = visible ? existingTodo?._id || 'new' : '';
  if (holds !== opening.holds) {
    setOpening({ holds, count: opening.count + (visible ? 1 : 0) });
    if (visible) {
      const atOpening = fieldsAtOpening(props);
      const unfinished = draft?.fields ?? fields;
      if (existingTodo) {
        setDraft(draft && { ...draft, fields: unfinished });
        setFields({ ...fields, ...atOpening });
      } else {
        const start = JSON.stringify(atOpening);
        // A guest may have signed in to save it.
        const isOwn = draft !== undefined && (!draft.userId || draft.userId === userId);
        const { title, text } = unfinished;
        const words = isOwn && !atOpening.text ? { title, text } : {};
        const isSame = isOwn && draft.start === start;
        setFields(isSame ? unfinished : { ...fields, ...atOpening, ...words });
        setDraft({ start, userId });
      }
    }
  }
  if (opening.count === 0) return null;

  const change: ChangeFields = (changes) =>
    setFields((held) => ({
      ...held,
      ...(typeof changes === 'function' ? changes(held) : changes),
    }));

  const finish = () => {
    if (!existingTodo) setDraft(undefined);
    onClose();
  };
  // What is being saved is no longer only here.
  const isUnsaved = !isSaving && hasOwnWords(fields, props);
  const discard = () => leaveText(isUnsaved, finish);
  // A new item waits for the next opening; one that began with a text would then be replaced.
  const isKept = !isSaving && !existingTodo && !props.initialText;
  const leave = isKept ? onClose : discard;

  return (
    <>
      <Modal
        key={opening.count}
        visible={visible}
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
                change={change}
                existingTodo={existingTodo ?? null}
                isSaving={isSaving}
                setSaving={setSaving}
                onSaved={showToast}
                onClose={finish}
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
