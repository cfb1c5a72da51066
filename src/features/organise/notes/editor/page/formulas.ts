import { spelled } from './spelling';
import { isUnseen } from './unseen';

// Pages draw a formula by styles, which don't stay: of "10⁸" they would leave "108". What they tell
// screen readers has its structure.

/** What hides a formula, and nothing else. */
function unseenAround(math: Element): HTMLElement | null {
  for (let part = math.parentElement; part; part = part.parentElement) {
    if (part.textContent!.trim() !== math.textContent!.trim()) return null;
    if (isUnseen(part)) return part;
  }
  return null;
}

const beside = (part: Element, side: 'nextSibling' | 'previousSibling'): HTMLElement | null => {
  let node = part[side];
  while (node instanceof Text && !node.data.trim()) node = node[side];
  return node instanceof HTMLElement ? node : null;
};

/** Each formula comes once, and as it was seen. */
export function spellFormulas(copy: DocumentFragment): void {
  for (const math of copy.querySelectorAll('math')) {
    const unseen = unseenAround(math);
    if (!unseen) {
      math.replaceWith(spelled(math));
      continue;
    }
    const neighbours = [beside(unseen, 'nextSibling'), beside(unseen, 'previousSibling')];
    const drawn =
      neighbours.find((part) => part?.getAttribute('aria-hidden') === 'true') ??
      neighbours.find((part) => part?.textContent!.trim() === math.textContent!.trim());
    // A mere text is what was seen, and so are real powers; else it was set part by part.
    const isClear = drawn && (!drawn.firstElementChild || drawn.querySelector('sup, sub'));
    if (isClear && drawn.textContent!.trim()) continue;
    (drawn ?? unseen).replaceWith(spelled(math));
  }
}
