/*
 * Turns one study block into its element by handing it to the drawing function for its `type`. The
 * switch only chooses, and narrows the union so that each function gets its own kind of block.
 */
import type { StudyBlock } from '../../../../api/shapes/blocks';
import { chart } from './chart';
import { mindMap, tree } from './mapBlocks';
import { flowchart, timeline } from './orderBlocks';
import { diagram, image } from './pictureBlocks';
import { tableBlock } from './tableBlock';
import * as text from './textBlocks';

/** Null for a kind that this version of the app doesn't know. */
export function drawBlock(block: StudyBlock): HTMLElement | null {
  switch (block.type) {
    case 'HEADING':
      return text.heading(block);
    case 'PARAGRAPH':
      return text.paragraph(block);
    case 'LIST':
      return text.list(block);
    case 'TABLE':
      return tableBlock(block);
    case 'DEFINITION':
      return text.definition(block);
    case 'FORMULA':
      return text.formula(block);
    case 'EXAMPLE':
      return text.example(block);
    case 'FACT':
      return text.fact(block);
    case 'SUMMARY':
      return text.summary(block);
    case 'MINDMAP':
      return mindMap(block);
    case 'TREE':
      return tree(block);
    case 'FLOWCHART':
      return flowchart(block);
    case 'TIMELINE':
      return timeline(block);
    case 'CHART':
      return chart(block);
    case 'IMAGE':
      return image(block);
    case 'DIAGRAM':
      return diagram(block);
    case 'QUESTION':
      return text.question(block);
    default:
      // For the compiler only: a kind added to `StudyBlock` without a case here would no longer be
      // `never` and fail the type check. At run time this does nothing.
      block satisfies never;
      return null;
  }
}
