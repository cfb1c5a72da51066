import { element } from '../../../../../components/study/reader/page/element';
import { icon } from './icons';

/** Closer to an end than this, no tool is hidden there. */
const END = 8;
/** How much of the row's width an arrow moves it on, for people with a mouse. */
const STEP = 0.8;

/** Tools in a row that scrolls sideways, with an arrow on each side where there are more. */
export function toolLine(...tools: Node[]): HTMLElement {
  const row = element('div', 'row', ...tools);
  const before = arrow('before', -1);
  const after = arrow('after', 1);
  function arrow(name: 'before' | 'after', direction: number) {
    const drawn = icon(name);
    // Fingers scroll the row itself.
    drawn.addEventListener('pointerup', ({ pointerType }) => {
      if (pointerType !== 'mouse') return;
      row.scrollBy({ left: direction * row.clientWidth * STEP, behavior: 'smooth' });
    });
    return drawn;
  }
  function showArrows() {
    const { scrollLeft, scrollWidth, clientWidth } = row;
    before.classList.toggle('off', scrollLeft < END);
    after.classList.toggle('off', scrollLeft + clientWidth > scrollWidth - END);
  }
  row.addEventListener('scroll', showArrows, { passive: true });
  // Also once the row is first shown.
  new ResizeObserver(showArrows).observe(row);
  return element('div', 'line', before, row, after);
}
