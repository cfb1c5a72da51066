/*
 * Lays the texts kept on the device over the tree read from the service, and appends the notes
 * that only the device knows.
 */
import { useMemo, useSyncExternalStore } from 'react';
import { useGetNotesTreeQuery } from '../../../api/notesApi';
import { noteTextsOf, subscribeNoteTexts } from '../../../api/noteTexts';
import { recordsOf } from '../../../core/fields';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { unlisted, withTexts } from './noteTree';

/** The user's notes with their newest texts, and the query that reads the notes. */
export function useNoteForest() {
  const owner = useCurrentUserId();
  const answer = useGetNotesTreeQuery(undefined, { skip: !owner, refetchOnMountOrArgChange: true });
  const texts = useSyncExternalStore(subscribeNoteTexts, () => noteTextsOf(owner));
  const tree = answer.currentData?.tree;
  const forest = useMemo(() => {
    const nodes = recordsOf(tree);
    // Without a tree the forest stays empty even if texts are waiting: each of them would count as
    // unlisted and stand at the top level.
    return tree ? [...withTexts(nodes, texts), ...unlisted(nodes, texts)] : [];
  }, [tree, texts]);
  return { answer, forest, owner };
}
