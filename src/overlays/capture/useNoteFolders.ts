import { notesApi, useGetNotesTreeQuery, useNotesOutline } from '../../api/notesApi';
import { notesOutline } from '../../api/notesOutline';
import { useThunkDispatch } from '../../core/requests/useThunkDispatch';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { flattenFolders, type FolderChoice } from '../../organisers/folders';

/** The folders for notes. Guests have none. */
export function useNoteFolders() {
  'use memo';
  const dispatch = useThunkDispatch();
  const isGuest = useCurrentUser() === null;
  const known = useNotesOutline(!isGuest);
  const skip = isGuest || known !== null;
  const { currentData, isError } = useGetNotesTreeQuery(undefined, { skip });
  const folders = isGuest ? [] : flattenFolders(known?.folders ?? currentData?.tree);

  /** The latest folders, read from the store: the sheet may have closed meanwhile. Waits for a request in flight. */
  async function readFolders(): Promise<FolderChoice[]> {
    if (isGuest) return [];
    const outline = notesOutline();
    if (outline) return flattenFolders(outline.folders);
    const options = { subscribe: false, forceRefetch: isError };
    const { tree } = await dispatch(
      notesApi.endpoints.getNotesTree.initiate(undefined, options),
    ).unwrap();
    return flattenFolders(tree);
  }
  return { folders, readFolders };
}
