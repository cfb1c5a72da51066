import { useState } from 'react';
import { Modal, View } from 'react-native';
import type { TodoItem } from '../../api/shapes/organisers';
import { AboveKeyboard } from '../../ui/AboveKeyboard';
import { Backdrop } from '../../ui/Backdrop';
import { useToast } from '../../ui/Toast';
import { ScreenToast } from '../ScreenToast';
import { fieldsAtOpening, NO_FIELDS, type ChangeFields } from './captureFields';
import { CaptureForm } from './CaptureForm';

export type CaptureMode = 'todo' | 'note' | 'sticky';

export interface QuickCaptureSheetProps {
  /** Each time it turns true, the fields are filled anew from the other properties. */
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

  // Each opening mounts the modal anew, or a browser would show it below those mounted since.
  const [opening, setOpening] = useState({ holds: '', count: 0 });
  const holds = visible ? existingTodo?._id || 'new' : '';
  if (holds !== opening.holds) {
    setOpening({ holds, count: opening.count + (visible ? 1 : 0) });
    if (visible) setFields({ ...fields, ...fieldsAtOpening(props) });
  }
  if (opening.count === 0) return null;

  const change: ChangeFields = (changes) =>
    setFields((held) => ({
      ...held,
      ...(typeof changes === 'function' ? changes(held) : changes),
    }));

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
        onRequestClose={onClose}
      >
        <AboveKeyboard className="bg-black/70">
          <View className="flex-1 items-center justify-center p-3">
            <Backdrop className="" onPress={onClose} />
            <View className="max-h-[92%] w-full max-w-110 rounded-2xl border border-border bg-surface1 dark:border-neutral-700">
              <CaptureForm
                fields={fields}
                change={change}
                existingTodo={existingTodo ?? null}
                isSaving={isSaving}
                setSaving={setSaving}
                onSaved={showToast}
                onClose={onClose}
              />
            </View>
          </View>
        </AboveKeyboard>
      </Modal>
      <ScreenToast toast={toast} />
    </>
  );
}
