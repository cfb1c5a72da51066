// Where a browser's focus goes when the row is gone that had it. For the browser's files alone.
import { focusableIn, nameOf } from './focusable';

/** Something that had the focus, and where. */
export interface Held {
  element: HTMLElement;
  /** The browser keeps it up: once the row is gone, this is where the row was. */
  spot: Range;
}

export function holdPlace(element: HTMLElement): Held {
  const spot = new Range();
  spot.setStart(element, 0);
  spot.collapse(true);
  return { element, spot };
}

const roleOf = (element: Element) => element.getAttribute('role') ?? element.tagName;

/** It takes the focus, and opens no keyboard. */
const isPressable = (element: HTMLElement) => !element.matches(':disabled, input, textarea');

const controlsOf = (row: Node) => (row instanceof Element ? focusableIn(row) : []);

/** The same control of the row that follows, else of the one before. */
export function inNextRow({ element, spot }: Held): HTMLElement | undefined {
  const controls = controlsOf(element.getRootNode());
  // Names may tell of the row.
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

/** What scrolls with it: nothing once its screen has gone, too. */
function pageAround(node: Node | null): Element | null {
  if (!(node instanceof Element)) return null;
  const { overflowY } = getComputedStyle(node);
  return overflowY === 'auto' || overflowY === 'scroll' ? node : pageAround(node.parentElement);
}

/** Where no row is left, it is what comes next on the page, or else stands last before it. */
export function neighbourOf(held: Held): HTMLElement | undefined {
  const { spot } = held;
  const page = pageAround(spot.startContainer);
  if (!page) return undefined;
  const next = inNextRow(held);
  if (next) return next;
  const others = focusableIn(page).filter(isPressable);
  return others.find((one) => spot.comparePoint(one, 0) >= 0) ?? others.at(-1);
}
