import { element } from '../../../../components/study/reader/page/element';
import { text } from './page';

/** A moment after the last key: counting a long note takes longer than a letter may. */
const PAUSE_MS = 120;

export const wordLabel = element('div', 'words', '0 words');
let timer = 0;

export const countWords = (): number => text.innerText.trim().split(/\s+/).filter(Boolean).length;

function showWords() {
  const count = countWords();
  wordLabel.textContent = `${count} ${count === 1 ? 'word' : 'words'}`;
}

export function showWordsSoon(): void {
  clearTimeout(timer);
  timer = window.setTimeout(showWords, PAUSE_MS);
}
