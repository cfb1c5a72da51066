import { element } from '../../../../../components/study/reader/page/element';
import { apply } from './commands';
import { text } from './page';
import { selectedRange } from './selection';

const COLORS = [
  ['Yellow', '253, 224, 71'],
  ['Green', '134, 239, 172'],
  ['Blue', '147, 197, 253'],
  ['Pink', '249, 168, 212'],
  ['Red', '252, 165, 165'],
  ['Purple', '196, 181, 253'],
  ['Orange', '253, 186, 116'],
  ['Cyan', '103, 232, 249'],
] as const;

const MARGIN = 8;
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
  ...COLORS.map(([name, rgb]) => dot(name, `rgba(${rgb}, 0.8)`, `rgb(${rgb})`)),
  dot('Remove highlight', 'transparent', '✕'),
];

/** Offers the colours under what is selected. */
export const popup = element('div', 'popup', ...highlightDots());
popup.hidden = true;
let timer = 0;
/** What has just got its colour, and is still selected. */
let colored = '';

function showPopup() {
  const range = selectedRange();
  const selectedText = range?.toString() ?? '';
  if (selectedText !== colored) colored = '';
  popup.hidden = !range || range.collapsed || colored !== '';
  if (!range || popup.hidden) return;
  const selected = range.getBoundingClientRect();
  const width = popup.offsetWidth || 280;
  const height = popup.offsetHeight || 48;
  let top = selected.bottom + MARGIN;
  if (top + height > innerHeight - MARGIN) top = selected.top - height - MARGIN;
  const left = selected.left + selected.width / 2 - width / 2;
  popup.style.top = `${Math.max(MARGIN, top)}px`;
  popup.style.left = `${Math.max(MARGIN, Math.min(left, innerWidth - width - MARGIN))}px`;
}

/** After every change of the selection. */
export function showPopupSoon(): void {
  clearTimeout(timer);
  timer = window.setTimeout(showPopup, SHOW_AFTER_MS);
}

text.addEventListener('blur', () => {
  setTimeout(() => {
    popup.hidden = true;
  }, HIDE_AFTER_MS);
});
