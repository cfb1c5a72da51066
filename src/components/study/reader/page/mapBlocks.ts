/*
 * Draws mind maps and classification trees as nested lists. Children of a branch and details of a
 * node go through `answer`, so recall mode covers them, while the labels stay visible as cues.
 */
import type { BlockOf } from '../../../../api/shapes/blocks';
import { listOf, textOf } from '../../../../core/fields';
import { separator, box, line, rows } from './box';
import { seriesColor } from './chart';
import { element } from './element';
import { answer } from './recall';

export function mindMap({ title, center, branches }: BlockOf<'MINDMAP'>) {
  const drawn = rows(branches, ({ label, children }, index) => {
    const pill = element('span', 'branch', textOf(label));
    pill.style.borderColor = seriesColor(index);
    // The two added hex digits are the opacity: 22 is 34 of 255, about 13%, a pale tint of the
    // border colour.
    pill.style.backgroundColor = `${seriesColor(index)}22`;
    // The separator stands outside the covered answers, and the first child has none before it.
    const points = listOf(children).flatMap((child, at) => [
      at > 0 && separator(','),
      answer(child, 'child'),
    ]);
    return element('li', '', pill, element('div', '', ...points));
  });
  const map = element('div', 'map', line('center', center), drawn);
  return box('indigo', 'Mind map', title, map);
}

type TreeNodes = BlockOf<'TREE'>['nodes'];

/**
 * Calls itself for the children of a node. Only the top level is bold; deeper labels get an arrow.
 * The recursion ends at nodes without children.
 */
const nodeList = (nodes: TreeNodes, isTop: boolean): HTMLElement =>
  rows(nodes, ({ label, detail, children }) =>
    element(
      'li',
      '',
      element(isTop ? 'b' : 'span', '', (isTop ? '' : '↳ ') + textOf(label)),
      textOf(detail) && element('span', 'muted', ' — ', answer(detail)),
      listOf(children).length > 0 && nodeList(children, false),
    ),
  );

export function tree({ title, nodes }: BlockOf<'TREE'>) {
  const drawn = nodeList(nodes, true);
  // Set on the outermost list alone, not on the nested ones.
  drawn.className = 'tree';
  return box('violet', 'Classification', title, drawn);
}
