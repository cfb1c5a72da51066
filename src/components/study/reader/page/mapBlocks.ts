import { listOf, textOf } from '../../../../core/fields';
import { box, line, numberRow, rows, type BlockOf } from './box';
import { seriesColor } from './chart';
import { element } from './page';
import { answer } from './recall';

export function mindMap({ title, center, branches }: BlockOf<'MINDMAP'>) {
  const drawn = rows(branches, ({ label, children }, index) => {
    const pill = element('span', 'branch', textOf(label));
    pill.style.borderColor = seriesColor(index);
    pill.style.backgroundColor = `${seriesColor(index)}22`;
    const points = listOf(children).map((child) => answer(child, 'child'));
    return element('li', '', pill, element('div', '', ...points));
  });
  const map = element('div', 'map', line('center', center), drawn);
  return box('indigo', 'Mind map', title, map);
}

type TreeNodes = BlockOf<'TREE'>['nodes'];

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
  drawn.className = 'tree';
  return box('violet', 'Classification', title, drawn);
}

function picture(address: unknown, description: unknown, onFail: () => void) {
  const drawn = element('img');
  drawn.alt = textOf(description);
  drawn.onerror = onFail;
  drawn.src = textOf(address);
  return drawn;
}

export function image({ url, alt, caption }: BlockOf<'IMAGE'>) {
  if (!url) return null;
  const figure = element('figure');
  figure.append(picture(url, alt, () => figure.remove()));
  const text = line('muted', caption);
  if (text) figure.append(text);
  return figure;
}

export function diagram(block: BlockOf<'DIAGRAM'>) {
  const drawn = block.image ? picture(block.image, block.title, () => drawn?.remove()) : null;
  const parts = rows(block.parts, ({ label, detail }, index) =>
    numberRow('teal', index, label, detail),
  );
  return box('teal', 'Diagram', block.title, drawn, parts, line('muted', block.caption));
}
