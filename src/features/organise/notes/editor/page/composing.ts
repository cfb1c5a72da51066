import { text } from './page';

/** A phone's keyboard loses the word that it is composing when its text is cut apart. */
export let isComposing = false;
let waiting: (() => void)[] = [];

function endWord() {
  isComposing = false;
  const due = waiting;
  waiting = [];
  for (const run of due) run();
}
text.addEventListener('compositionstart', () => {
  // The browser doesn't tell when a command has ended the last one.
  endWord();
  isComposing = true;
});
text.addEventListener('compositionend', endWord);
text.addEventListener('beforeinput', (input) => {
  if (!input.isComposing) endWord();
});

/** At once, unless a word is being composed. */
export function afterWord(run: () => void): void {
  if (isComposing) waiting.push(run);
  else run();
}
