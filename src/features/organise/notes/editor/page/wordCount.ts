import { element } from '../../../../../components/study/reader/page/element';
import { post, text } from './page';

/** Counting the words of a long note would delay typing: it waits for a pause. */
const PAUSE_MS = 120;

export const wordLabel = element('div', 'words', '0 words');
let timer = 0;
let shown = -1;

const countWords = (): number => text.innerText.trim().split(/\s+/).filter(Boolean).length;

/** Updates the count in the page and in the app's header. */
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
