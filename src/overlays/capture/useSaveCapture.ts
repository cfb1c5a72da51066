import { useEffect, useRef } from 'react';
import { useCreateNoteMutation } from '../../api/notesApi';
import type { TodoItem } from '../../api/shapes/organisers';
import { useCreateStickyNoteMutation } from '../../api/stickyNotesApi';
import { useCreateTodoMutation, useUpdateTodoMutation } from '../../api/todoApi';
import { dialog } from '../../core/dialog';
import { examLabel } from '../../core/examScope';
import { keepWords, keptWords } from '../../core/keptWords';
import { failureMessage, notDoneTitle } from '../../core/requests/failureMessage';
import type { ApiError } from '../../core/requests/types';
import { userId } from '../../core/session/authSlice';
import { heldUserId } from '../../core/session/session';
import { useHeldUser } from '../../core/session/useHeldUser';
import { DEFAULT_FOLDER, isDefaultFolder, type FolderChoice } from '../../organisers/folders';
import type { CaptureFields } from './captureFields';
import type { CaptureEvent, CaptureItem } from './captureState';
import type { ShowToast } from '../../ui/Toast';
import type { CaptureMode } from './QuickCaptureSheet';
import { noteOf, stickyNoteOf, taskExamLabel, taskOf } from './records';

interface Capture {
  fields: CaptureFields;
  item: CaptureItem | null;
  dispatch: (event: CaptureEvent) => void;
  existingTodo: TodoItem | null;
  /** This or something else is being saved. */
  isBusy: boolean;
  readFolders: () => Promise<FolderChoice[]>;
  showToast: ShowToast;
  /** Says what was saved, once the sheet is closed. */
  onSaved: ShowToast;
  onClose: () => void;
}

/** Saves what the sheet holds, and closes it. */
export function useSaveCapture(capture: Capture) {
  const { fields, item, dispatch, existingTodo, isBusy, showToast, onSaved, onClose } = capture;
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

  /** Of a sheet that was left during the save: whoever was signed out finds them when it opens again. */
  function leaveWords() {
    if (!item || keptWords(item.userId, item.place, item.start) !== item.start) return;
    keepWords(item.userId, item.place, item.start, fields);
  }

  function reportFailure(error: ApiError, kind: CaptureMode) {
    const message = failureMessage(error, 'Failed to save');
    if (isShown.current) return showToast(message, 'error');
    // Closed meanwhile, the sheet holds the text no longer: the button says what becomes of it.
    dialog.confirm({
      title: notDoneTitle(error, 'Not saved'),
      message,
      variant: 'danger',
      confirmLabel: 'Try again',
      cancelLabel: 'Discard',
      dismissable: false,
      onConfirm: () => void saveCapture(kind),
    });
  }

  async function saveCapture(kind: CaptureMode = existingTodo ? 'todo' : fields.mode) {
    if (isBusy || fields.text.trim() === '') return;
    // The service would say that a session has expired which there never was.
    if (!user) return showToast('Please log in to continue.', 'error');
    dispatch({ type: 'save', isShown: isShown.current });
    let message;
    try {
      message = await saves[kind]();
    } catch (error) {
      dispatch({ type: 'answer', isShown: isShown.current, isSaved: false });
      if (heldUserId() !== userId(user)) return leaveWords();
      return reportFailure(error as ApiError, kind);
    }
    dispatch({ type: 'answer', isShown: isShown.current, isSaved: true });
    onSaved(message);
    if (isShown.current) onClose();
  }
  return saveCapture;
}
