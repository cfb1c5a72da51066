import { useEffect, useRef } from 'react';
import { useCreateNoteMutation } from '../../api/notesApi';
import type { TodoItem } from '../../api/shapes/organisers';
import { useCreateStickyNoteMutation } from '../../api/stickyNotesApi';
import { useCreateTodoMutation, useUpdateTodoMutation } from '../../api/todoApi';
import { dialog } from '../../core/dialog';
import { examLabel } from '../../core/examScope';
import { failureMessage } from '../../core/requests/failureMessage';
import type { ApiError } from '../../core/requests/types';
import { useHeldUser } from '../../core/session/useHeldUser';
import { DEFAULT_FOLDER, isDefaultFolder, type FolderChoice } from '../../organisers/folders';
import { SAVED, type CaptureFields, type ChangeFields } from './captureFields';
import type { ShowToast } from '../../ui/Toast';
import type { CaptureMode } from './QuickCaptureSheet';
import { noteOf, stickyNoteOf, taskExamLabel, taskOf } from './records';

interface Capture {
  fields: CaptureFields;
  change: ChangeFields;
  existingTodo: TodoItem | null;
  isSaving: boolean;
  setSaving: (isSaving: boolean) => void;
  readFolders: () => Promise<FolderChoice[]>;
  showToast: ShowToast;
  /** Says what was saved, once the sheet is closed. */
  onSaved: ShowToast;
  onClose: () => void;
}

/** Saves what the sheet holds, and closes it. */
export function useSaveCapture(capture: Capture) {
  const { fields, change, existingTodo, isSaving, setSaving, showToast, onSaved, onClose } =
    capture;
  const user = useHeldUser();
  const exam = user?.selectedExam;
  const [createTodo] = useCreateTodoMutation();
  const [updateTodo] = useUpdateTodoMutation();
  const [createNote] = useCreateNoteMutation();
  const [createStickyNote] = useCreateStickyNoteMutation();

  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  async function defaultFolderId(): Promise<string> {
    const known = (await capture.readFolders()).find(isDefaultFolder);
    if (known) return known.id;
    const folder = { type: 'folder', name: DEFAULT_FOLDER, exam: examLabel(exam) } as const;
    return (await createNote(folder).unwrap())._id;
  }

  /** Each gives the sentence that says so. */
  const saves: Record<CaptureMode, () => Promise<string>> = {
    async todo() {
      const task = taskOf(fields);
      if (existingTodo) {
        await updateTodo({ id: existingTodo._id, ...task }).unwrap();
        return 'Task updated successfully!';
      }
      await createTodo({ ...task, exam: taskExamLabel(exam) }).unwrap();
      return 'Task added successfully!';
    },
    async note() {
      const folderId = fields.folderId ?? (await defaultFolderId());
      await createNote(noteOf(fields, folderId, exam)).unwrap();
      return 'Note created! View in Revision → My Notes';
    },
    async sticky() {
      await createStickyNote(stickyNoteOf(fields, exam)).unwrap();
      return 'Sticky note added! Pin it to float it over the app.';
    },
  };

  function reportFailure(message: string, kind: CaptureMode) {
    if (isShown.current) return showToast(message, 'error');
    // Closed meanwhile, the sheet holds the text no longer: the button says what becomes of it.
    dialog.confirm({
      title: 'Not saved',
      message,
      variant: 'danger',
      confirmLabel: 'Try again',
      cancelLabel: 'Discard',
      dismissable: false,
      onConfirm: () => void saveCapture(kind),
    });
  }

  async function saveCapture(kind: CaptureMode = existingTodo ? 'todo' : fields.mode) {
    if (isSaving || fields.text.trim() === '') return;
    // The service would say that a session has expired which there never was.
    if (!user) return showToast('Please log in to continue.', 'error');
    setSaving(true);
    let message;
    try {
      message = await saves[kind]();
    } catch (error) {
      return reportFailure(failureMessage(error as ApiError, 'Failed to save'), kind);
    } finally {
      setSaving(false);
    }
    onSaved(message);
    if (!isShown.current) return;
    change(SAVED);
    onClose();
  }
  return saveCapture;
}
