/*
 * Sends the changes of folders and notes to the service and then brings the screen in line with
 * them. What is open is read through `openNode.get()` after each request, not taken from the
 * render, because the user can move on while it runs. `make` and `rename` return an object that
 * has an `error` if they failed, and leave showing it to their caller. A removal reports its own
 * failure, since it starts from the dialog that `confirmRemoval` opens.
 */
import {
  useCreateNoteMutation,
  useDeleteNoteMutation,
  useUpdateNoteMutation,
} from '../../../api/notesApi';
import { deleteWithTexts } from '../../../api/noteTexts';
import type { NoteNode } from '../../../api/shapes/notes';
import { dialog } from '../../../core/dialog';
import { examLabel } from '../../../core/examScope';
import { failureMessage } from '../../../core/requests/failureMessage';
import { userId } from '../../../core/session/authSlice';
import { currentUserId } from '../../../core/session/session';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import type { useLiveState } from '../../../core/useLiveState';
import { useReportFailure } from '../../../core/useReportFailure';
import type { ShowToast } from '../../../ui/Toast';
import { flatAll } from './noteTree';

/** The open folder or note; null at the top level. */
export type OpenNode = Pick<NoteNode, '_id' | 'type'> | null;

/** Creates, renames and deletes folders and notes. A new one is opened, a deleted one is left. */
export function useNodeChanges(
  openNode: ReturnType<typeof useLiveState<OpenNode>>,
  showToast: ShowToast,
  goToTop: () => void,
) {
  const user = useCurrentUser();
  const owner = userId(user);
  const [create] = useCreateNoteMutation();
  const [update] = useUpdateNoteMutation();
  const [remove] = useDeleteNoteMutation();
  const reportFailure = useReportFailure();

  async function removeNode(node: NoteNode) {
    // The request names only the node itself, but the ids include everything below it: for a
    // folder A with the notes B and C, `remove` gets A while `deleteWithTexts` gets A, B and C.
    const ids = flatAll([node]).map(({ _id: id }) => id);
    const { error } = await deleteWithTexts(owner, ids, () => remove(node._id));
    // Another user may have signed in meanwhile, who has nothing to do with this deletion.
    if (currentUserId() !== owner) return;
    if (error) {
      const refused = 'Delete failed';
      return reportFailure(error, refused, () =>
        showToast(failureMessage(error, refused), 'error'),
      );
    }
    // Someone who has opened another node since then stays there.
    if (openNode.get()?._id === node._id) goToTop();
    showToast('Deleted');
  }

  return {
    async make(type: NoteNode['type'], name: string, parentId?: string) {
      // Kept as an object to compare by identity once the request is done.
      const from = openNode.get();
      const exam = examLabel(user?.selectedExam);
      const { data: made, error } = await create({ type, name, parentId, exam });
      if (error) return { error };
      showToast(type === 'folder' ? 'Folder created' : 'Note created');
      // The user may have opened something else meanwhile.
      if (openNode.get() === from) {
        // A new note is opened itself. For a new folder it is the parent that opens, and a folder
        // made at the top level leaves everything as it is.
        if (made.type === 'note') openNode.set(made);
        else if (parentId) openNode.set({ _id: parentId, type: 'folder' });
      }
      return {};
    },
    async rename({ _id: id }: NoteNode, name: string) {
      const { error } = await update({ id, name });
      if (error) return { error };
      showToast('Renamed');
      return {};
    },
    confirmRemoval: (node: NoteNode) =>
      dialog.confirm({
        title: node.type === 'folder' ? 'Delete folder?' : 'Delete note?',
        message:
          node.type === 'folder'
            ? 'This deletes everything inside. Cannot be undone.'
            : "This can't be undone.",
        confirmLabel: 'Delete',
        variant: 'danger',
        icon: 'trash-2',
        onConfirm: () => removeNode(node),
      }),
  };
}
