/*
 * Looks up a box of the material by its kind and its index, and turns study aids into blocks so
 * that callers handle one shape.
 */
import type { StudyBlock } from '../../../api/shapes/blocks';
import type { StudyMaterial } from '../../../api/shapes/books';
import type { PageBoxKind } from '../../../components/study/reader/pageTypes';
import { listOf } from '../../../core/fields';
import { aidToShareBlock } from '../../../share/blocks/studyBlockShare';

const LISTS = {
  block: 'blocks',
  mnemonic: 'mnemonics',
  trap: 'examTraps',
  table: 'comparisonTables',
} as const satisfies Record<PageBoxKind, keyof StudyMaterial>;

/**
 * The cast is needed because `Object.keys` returns plain strings.
 */
export const BOX_KINDS = Object.keys(LISTS) as PageBoxKind[];

export const boxesOf = (material: StudyMaterial, kind: PageBoxKind): unknown[] =>
  listOf<unknown>(material[LISTS[kind]]);

/** A box of the material as a block. Null if the box is empty. */
export function boxOnPage(material: StudyMaterial, kind: PageBoxKind, index: number) {
  // An index past the end of the list gives null as well.
  const box = boxesOf(material, kind)[index] ?? null;
  return kind === 'block' ? (box as StudyBlock | null) : aidToShareBlock(kind, box);
}
