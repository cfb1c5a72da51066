import type { NoteNode } from '../api/shapes/notes';
import { listOf } from '../core/fields';

export interface FolderChoice {
  id: string;
  /** The folder's path. */
  label: string;
  depth: number;
  name: string;
}

/** The folder of notes for which none was chosen. */
export const DEFAULT_FOLDER = 'Default';

/** The folders of a notes tree, each before those inside it. */
export const flattenFolders = (
  nodes: readonly NoteNode[] | undefined,
  parentLabel = '',
  depth = 0,
): FolderChoice[] =>
  listOf(nodes as NoteNode[])
    .filter(({ type }) => type === 'folder')
    .flatMap(({ _id: id, name, children }) => {
      const label = parentLabel ? `${parentLabel} / ${name}` : name;
      return [{ id, label, depth, name }, ...flattenFolders(children, label, depth + 1)];
    });

export const isDefaultFolder = ({ name }: FolderChoice) => name === DEFAULT_FOLDER;
