import type { StudyHighlight } from '../../src/api/shapes/books';
import type { SavedBox } from '../../src/api/shapes/feed';
import type { Unit } from '../bank';
import { newId } from '../ids';
import { previewOf } from '../rules/boxes';

/** Marks a passage of a unit's material, as its reader would. */
export function highlightOf(
  { place, material }: Unit,
  text: string,
  look: Pick<StudyHighlight, 'color' | 'note' | 'createdAt'>,
): StudyHighlight {
  // The text must stand word for word in the study material; if it occurs twice, the first place
  // is marked.
  const startOffset = material!.studyMaterial.indexOf(text);
  // The end is exclusive: 25 characters found at 40 give 40 and 65.
  const endOffset = startOffset + text.length;
  return { ...place, _id: newId(), text, startOffset, endOffset, ...look };
}

/**
 * A snapshot's own type wins; without one, the kind 'trap' gives the block type 'TRAP'.
 */
export const savedBox = (
  { place, scope }: Unit,
  box: Pick<SavedBox, 'kind' | 'blockIndex' | 'snapshot'>,
): SavedBox => ({
  ...place,
  ...box,
  _id: newId(),
  contentType: scope,
  blockType: String(box.snapshot?.type ?? box.kind.toUpperCase()),
  preview: previewOf(box.snapshot),
});
