// Finds the next focus after the focused row was removed. Only for the browser's files.
import { focusableIn, nameOf } from './focusable';

/** An element that had the focus, and its position in the document. */
export interface TrackedElement {
  element: HTMLElement;
  /** A live range: after the row was removed, it marks where the row was. */
  spot: Range;
}

export function trackElement(element: HTMLElement): TrackedElement {
  const spot = new Range();
  spot.setStart(element, 0);
  spot.collapse(true);
  return { element, spot };
}

const roleOf = (element: Element) => element.getAttribute('role') ?? element.tagName;

/** Whether an element can take the focus without opening an on-screen keyboard. */
const isPressable = (element: HTMLElement) => !element.matches(':disabled, input, textarea');

const controlsOf = (row: Node) => (row instanceof Element ? focusableIn(row) : []);

/** The same control in the next row, or else in the previous one. */
export function sameControlNearby({ element, spot }: TrackedElement): HTMLElement | undefined {
  // The root of a removed element is the removed row.
  const controls = controlsOf(element.getRootNode());
  // A name may contain the row's title. Then the same position among as many controls will do.
  const isSame = (one: HTMLElement, at: number, { length }: HTMLElement[]) =>
    roleOf(one) === roleOf(element) &&
    (nameOf(one) === nameOf(element) || (length === controls.length && controls[at] === element));
  const rows = [...spot.startContainer.childNodes];
  const before = rows.splice(0, spot.startOffset).reverse();
  for (const row of [...rows, ...before]) {
    const same = controlsOf(row).find(isSame);
    if (same && isPressable(same)) return same;
  }
  return undefined;
}

/** The element that scrolls a node; null if the node's screen was removed, too. */
function pageAround(node: Node | null): Element | null {
  if (!(node instanceof Element)) return null;
  const { overflowY } = getComputedStyle(node);
  return overflowY === 'auto' || overflowY === 'scroll' ? node : pageAround(node.parentElement);
}

/** The same control in a neighbouring row; if no row is left, the next control on the page, or else the last one. */
export function neighbourOf(lost: TrackedElement): HTMLElement | undefined {
  const { spot } = lost;
  const page = pageAround(spot.startContainer);
  if (!page) return undefined;
  const next = sameControlNearby(lost);
  if (next) return next;
  const others = focusableIn(page).filter(isPressable);
  return others.find((one) => spot.comparePoint(one, 0) >= 0) ?? others.at(-1);
}
