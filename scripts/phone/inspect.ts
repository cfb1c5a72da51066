import { Edge } from 'yoga-layout/load';
import { device } from './layout';
import { isText, shownChildren, textOf, viewsIn, type View } from './view';

const isIcon = (text: string) => /^[\ue000-\uf8ff\s]*$/.test(text);

/**
 * A row that wraps is measured as if each growing child with growing parts took a line of its own. A starting width
 * (`basis-[…]`) for these children closes the gap.
 */
export function findGaps(root: View): string[] {
  return viewsIn(root).flatMap((row) => {
    const { flexWrap, height, minHeight, position } = row.props;
    if (flexWrap !== 'wrap' || height || minHeight || position === 'absolute') return [];
    const children = shownChildren(row).filter(({ props }) => props.position !== 'absolute');
    if (children.length === 0) return [];
    const lowest = Math.max(...children.map(({ box }) => box!.y + box!.height));
    const padding = row.layout!.getComputedPadding(Edge.Bottom);
    const gap = Math.round(row.box!.y + row.box!.height - padding - lowest);
    const text = viewsIn(row)
      .filter(isText)
      .map(textOf)
      .find((text) => !isIcon(text));
    return gap > 2 ? [`a gap of ${gap} points below the row with "${text}"`] : [];
  });
}

/** Texts that can be seen where Android draws its clock. */
export function findBeneathClock(root: View): string[] {
  let found: { text: string; top: number; bottom: number }[] = [];
  const visit = (view: View, above: number, below: number) => {
    const { backgroundColor = 0, opacity = 1, overflow } = view.props;
    if (opacity === 0) return;
    const top = Math.max(above, view.box!.y);
    const bottom = Math.min(below, view.box!.y + view.box!.height);
    // What is drawn later covers what was there.
    if (backgroundColor >>> 24 === 255 && opacity === 1 && view.box!.width >= device.width) {
      found = found.filter((text) => text.top < top || Math.min(text.bottom, device.top) > bottom);
    }
    if (isText(view)) {
      const text = textOf(view);
      // A letter's own space may reach below the clock.
      const isBeneath = top < device.top - 6 && bottom > 8 && bottom > top;
      if (isBeneath && !isIcon(text)) found.push({ text, top, bottom });
      return;
    }
    const [from, to] = overflow ? [top, bottom] : [above, below];
    const order = shownChildren(view).sort((a, b) => (a.props.zIndex ?? 0) - (b.props.zIndex ?? 0));
    for (const child of order) visit(child, from, to);
  };
  visit(root, 0, device.height);
  return found.map(({ text }) => text);
}
