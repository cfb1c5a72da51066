import { element } from '../../../../../components/study/reader/page/element';
import { HIGHLIGHTS, highlightFill } from './colors';
import { apply } from './commands';
import { area, text } from './page';
import { positionPopup } from './popupPosition';
import { selectedRange } from './selection';

const SHOW_AFTER_MS = 120;
const HIDE_AFTER_MS = 200;

function dot(name: string, value: string, face: string): HTMLButtonElement {
  const button = element('button', 'dot', value === 'transparent' && face);
  button.type = 'button';
  button.title = name;
  button.setAttribute('aria-label', name);
  if (value !== 'transparent') button.style.background = face;
  button.onclick = () => {
    apply('hiliteColor', value);
    colored = selectedRange()?.toString() ?? '';
    popup.hidden = true;
  };
  return button;
}

/** One for each colour, and one that takes the highlight away. */
export const highlightDots = (): HTMLButtonElement[] => [
  ...HIGHLIGHTS.map(([name, rgb]) => dot(name, highlightFill(rgb), `rgb(${rgb})`)),
  dot('Remove highlight', 'transparent', '✕'),
];

/** Offers the highlight colours below the selection. */
export const popup = element('div', 'popup', ...highlightDots());
popup.hidden = true;
let timer = 0;
/** The text that has just got its colour and is still selected: the popup stays closed for it. */
let colored = '';

function showPopup() {
  const range = selectedRange();
  const selectedText = range?.toString() ?? '';
  if (selectedText !== colored) colored = '';
  popup.hidden = !range || range.collapsed || colored !== '';
  if (!range || popup.hidden) return;
  positionPopup(popup, range.getBoundingClientRect());
}

export function showPopupSoon(): void {
  clearTimeout(timer);
  timer = window.setTimeout(showPopup, SHOW_AFTER_MS);
}

// The popup would cover the lines to which the words are dragged.
text.addEventListener('dragstart', () => {
  clearTimeout(timer);
  popup.hidden = true;
});
// "More" makes the toolbar higher, and the keyboard makes the page lower.
new ResizeObserver(() => popup.hidden || showPopup()).observe(area);
text.addEventListener('blur', () => {
  setTimeout(() => {
    // A tool for lines only leaves the text for a moment.
    popup.hidden = popup.hidden || document.activeElement !== text;
  }, HIDE_AFTER_MS);
});
