/*
 * Sends the sheet's fields as a task, note or sticky note, and keeps the draft, the reducer and
 * the dialogs in step with the outcome. `saveCapture` marks the draft as sent, announces the save,
 * runs the entry of `saves` for the kind, and then either discards the draft or keeps it and calls
 * `offerRetry`. Each `save` event must be followed by exactly one `answer`, as the reducer counts
 * the saves in flight. The sheet may close or the user may change during a request, so both are
 * checked again after it.
 */
import { useEffect, useRef } from 'react';
import { useCreateNoteMutation } from '../../api/notesApi';
import type { TodoItem } from '../../api/shapes/organisers';
import { useCreateStickyNoteMutation } from '../../api/stickyNotesApi';
import { useCreateTodoMutation, useUpdateTodoMutation } from '../../api/todoApi';
import { dialog } from '../../core/dialog';
import { examLabel } from '../../core/examScope';
import { markSending } from '../../core/drafts';
import { reportFailure } from '../../core/failureDialogs';
import {
  failureMessage,
  needsSignIn,
  notDoneTitle,
  wasAborted,
} from '../../core/requests/failureMessage';
import { outcomeOf } from '../../core/requests/outcome';
import type { ApiError } from '../../core/requests/types';
import { userId } from '../../core/session/authSlice';
import { currentUserId } from '../../core/session/session';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { DEFAULT_FOLDER, isDefaultFolder, type FolderChoice } from '../../organisers/folders';
import type { CaptureFields } from './captureFields';
import type { CaptureEvent, CaptureItem } from './captureState';
import type { ShowToast } from '../../ui/Toast';
import type { CaptureMode } from './QuickCaptureSheet';
import { noteOf, stickyNoteOf, taskExamLabel, taskOf } from './records';

type SentDraft = ReturnType<typeof markSending>;

/**
 * Turns an error that `outcomeOf` returns into a throw, so that the one `catch` in `saveCapture`
 * handles the failures of every kind of save.
 */
async function sendOrThrow(send: Parameters<typeof outcomeOf>[0]): Promise<void> {
  const { error } = await outcomeOf(send);
  if (error) throw error;
}

interface Capture {
  fields: CaptureFields;
  item: CaptureItem;
  dispatch: (event: CaptureEvent) => void;
  existingTodo: TodoItem | null;
  /** A save is in flight. */
  isBusy: boolean;
  readFolders: () => Promise<FolderChoice[]>;
  showToast: ShowToast;
  /** Shows a toast after the sheet has closed. */
  onSaved: ShowToast;
  onClose: () => void;
  onSignIn?: () => void;
}

/** Saves the sheet's content and closes it. */
export function useSaveCapture(capture: Capture) {
  const { fields, item, dispatch, existingTodo, isBusy, showToast, onSaved, onClose } = capture;
  const user = useCurrentUser();
  const exam = user?.selectedExam;
  const [createTodo] = useCreateTodoMutation();
  const [updateTodo] = useUpdateTodoMutation();
  const [createNote] = useCreateNoteMutation();
  const [createStickyNote] = useCreateStickyNoteMutation();

  // A ref, because a save reads it after its request, when the closure's own values are those of
  // an older render. The effect sets it to true on each mount, since a cleanup may have run
  // before.
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  // Finds the default folder or creates it first, because a note needs the id of its parent. If
  // reading or creating fails, the error reaches `saveCapture` and no note is sent.
  async function defaultFolderId(): Promise<string> {
    const known = (await capture.readFolders()).find(isDefaultFolder);
    if (known) return known.id;
    const folder = { type: 'folder', name: DEFAULT_FOLDER, exam: examLabel(exam) } as const;
    return (await createNote(folder).unwrap())._id;
  }

  /** Each returns the message for a successful save. */
  const saves: Record<CaptureMode, () => Promise<string>> = {
    async todo() {
      const task = taskOf(fields);
      // An edited task is updated by its id, without an exam. Only a new one is sent with the
      // exam's label.
      if (existingTodo) {
        await sendOrThrow(() => updateTodo({ id: existingTodo._id, ...task }));
        return 'Task updated successfully!';
      }
      await sendOrThrow(() => createTodo({ ...task, exam: taskExamLabel(exam) }));
      return 'Task added successfully!';
    },
    async note() {
      // Only null asks for the default folder, so a chosen folder costs no lookup.
      const folderId = fields.folderId ?? (await defaultFolderId());
      await sendOrThrow(() => createNote(noteOf(fields, folderId, exam)));
      return 'Note created! View in Revision → My Notes';
    },
    async sticky() {
      await sendOrThrow(() => createStickyNote(stickyNoteOf(fields, exam)));
      return 'Sticky note added! Pin it to float it over the app.';
    },
  };

  // The order matters: an aborted request says nothing, a missing sign-in has its own dialog, and
  // a toast is of use only while the sheet is shown. The dialog with a retry is left for a sheet
  // that has closed.
  function offerRetry(error: ApiError, kind: CaptureMode, sending: SentDraft) {
    if (wasAborted(error)) return;
    const message = failureMessage(error, 'Failed to save');
    if (needsSignIn(error)) return reportFailure(error, 'Not saved', message, onClose);
    if (isShown.current) return showToast(message, 'error');
    // The sheet was closed during the save. If neither button is pressed, the draft stays for its next opening.
    dialog.confirm({
      title: notDoneTitle(error, 'Not saved'),
      message,
      variant: 'danger',
      confirmLabel: 'Try again',
      cancelLabel: 'Discard',
      // This is the `saveCapture` of the render that failed, so it sends the same fields again
      // even if the sheet holds others by now. Its `isBusy` is still the false that let the first
      // attempt through.
      onConfirm: () => void saveCapture(kind, sending),
      onCancel: sending.discard,
      onDismiss: () => {},
    });
  }

  async function saveCapture(
    kind: CaptureMode = existingTodo ? 'todo' : fields.mode,
    failed?: SentDraft,
  ) {
    // Stops a second tap during a save, and a text of nothing but spaces. A title alone isn't
    // enough to save.
    if (isBusy || fields.text.trim() === '') return;
    if (!user) {
      return reportFailure({ status: 401 }, 'Not saved', undefined, () => {
        onClose();
        capture.onSignIn?.();
      });
    }
    // A retry goes on with the draft of its first attempt instead of marking the sheet's current
    // one.
    const sending = failed ?? markSending(item.userId, item.formKey, existingTodo !== null);
    failed?.resend();
    dispatch({ type: 'save', isShown: isShown.current });
    let message;
    try {
      message = await saves[kind]();
    } catch (error) {
      dispatch({ type: 'answer', isShown: isShown.current, isSaved: false });
      // `keep` has to run before the checks below, so that the draft is kept even when nobody is
      // asked about it.
      const isNewest = sending.keep();
      // After a sign-out, the user finds the draft when the sheet next opens.
      if (!isNewest || currentUserId() !== userId(user)) return;
      return offerRetry(error as ApiError, kind, sending);
    }
    sending.discard();
    dispatch({ type: 'answer', isShown: isShown.current, isSaved: true });
    if (currentUserId() !== userId(user)) return;
    onSaved(message);
    // Read once more, so that a late answer doesn't call `onClose` for a sheet that has gone.
    if (isShown.current) onClose();
  }
  return saveCapture;
}
