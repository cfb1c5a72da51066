import { element } from '../../../../../components/study/reader/page/element';
import { post, text } from './page';

/** A moment after the last key: counting a long note takes longer than a letter may. */
const PAUSE_MS = 120;

export const wordLabel = element('div', 'words', '0 words');
let timer = 0;
let shown = -1;

const countWords = (): number => text.innerText.trim().split(/\s+/).filter(Boolean).length;

/** In the page and, as there is only one truth, in the app's header. */
export function showWords(): void {
  const count = countWords();
  if (count === shown) return;
  shown = count;
  post({ type: 'wc', count });
  wordLabel.textContent = `${count} ${count === 1 ? 'word' : 'words'}`;
}

export function showWordsSoon(): void {
  clearTimeout(timer);
  timer = window.setTimeout(showWords, PAUSE_MS);
}
