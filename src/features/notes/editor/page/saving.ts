/*
 * Posts the note's title, body and word count out of the editor page, either at once or after a
 * pause in typing. Each edit restarts one shared timer and marks the note as changed; a save
 * cancels that timer and clears the mark.
 */
import { dropColorsOfPage } from './colors';
import { withoutMarks } from './marking';
import { post, text, title } from './page';
import { countWords, showWordsSoon } from './words';

const PAUSE_MS = 800;

let timer = 0;
let isChanged = false;

/** What a browser leaves where everything was deleted. */
const EMPTY_LINE = ['br', 'p', 'div', 'h1', 'h2', 'h3', 'span', 'b', 'i', 'u'];
/**
 * Matches an element that is none of the tags above. A note with an image but no letters therefore
 * isn't blank, while one with only <p><br></p> is.
 */
const SOMETHING = EMPTY_LINE.map((tag) => `:not(${tag})`).join('');
const isBlank = () => !text.textContent && !text.querySelector(SOMETHING);

export function save(isFlushed: boolean): void {
  clearTimeout(timer);
  post({
    type: 'save',
    name: title.value || 'Untitled',
    body: isBlank() ? '' : withoutMarks(),
    isChanged,
    isFlushed,
  });
  // Cleared only after the message has taken the value, so a second save without an edit reports
  // false.
  isChanged = false;
  post({ type: 'wc', count: countWords() });
}

export function saveSoon(): void {
  isChanged = true;
  clearTimeout(timer);
  timer = window.setTimeout(() => save(false), PAUSE_MS);
}

export const showPlaceholder = (): boolean => text.classList.toggle('blank', isBlank());

/** After every change of the text. */
export function edited(): void {
  dropColorsOfPage();
  saveSoon();
  showPlaceholder();
  showWordsSoon();
}
