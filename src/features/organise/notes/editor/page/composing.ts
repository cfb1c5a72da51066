import { text } from './page';

/** Whether a keyboard is composing a word. A phone's keyboard loses the word when its text node is split. */
export let isComposing = false;
let waiting: (() => void)[] = [];

function endWord() {
  isComposing = false;
  const due = waiting;
  waiting = [];
  for (const run of due) run();
}
text.addEventListener('compositionstart', () => {
  // A command may have ended the last word without a `compositionend`.
  endWord();
  isComposing = true;
});
text.addEventListener('compositionend', endWord);
text.addEventListener('beforeinput', (input) => {
  if (!input.isComposing) endWord();
});

/** Runs at once, or when the word that is being composed has ended. */
export function afterWord(run: () => void): void {
  if (isComposing) waiting.push(run);
  else run();
}
