/*
 * Posts the note to the app, after a pause in the edits or at once through `save`. Edits share one
 * timer, and `isChanged` and `changedAt` describe the time since the first edit that isn't posted
 * yet.
 */
import { dropLookOfPage } from './colors';
import { withoutEdgeLines } from './edgeLines';
import { withoutMarks } from './marking';
import { post, text, title } from './page';
import { keepReadableSoon } from './readable';
import { showWordsSoon } from './wordCount';

const PAUSE_MS = 800;
/** The most that somebody who types without a pause can lose when the app ends. */
const LONGEST_MS = 3000;

let timer = 0;
let isChanged = false;
let changedAt = 0;

/** The elements that a browser leaves behind when all text is deleted. */
const LEFTOVERS = ['br', 'p', 'div', 'h1', 'h2', 'h3', 'span', 'b', 'i', 'u'];
const CONTENT = LEFTOVERS.map((tag) => `:not(${tag})`).join('');
/**
 * An image or a list counts as content even without text, since its tag isn't among the leftovers.
 */
const isBlank = () => !text.textContent && !text.querySelector(CONTENT);

export function save(isFlushed: boolean): void {
  clearTimeout(timer);
  post({
    type: 'save',
    name: title.value || 'Untitled',
    body: isBlank() ? '' : withoutEdgeLines(withoutMarks()),
    isChanged,
    isFlushed,
  });
  // Reset after the message has reported it, so the next edit starts a new limit.
  isChanged = false;
}

export function saveSoon(): void {
  if (!isChanged) changedAt = performance.now();
  isChanged = true;
  clearTimeout(timer);
  // An edit 2500 ms after the first unsaved one waits 500 ms instead of 800.
  const left = changedAt + LONGEST_MS - performance.now();
  timer = window.setTimeout(() => save(false), Math.min(PAUSE_MS, left));
}

export const updatePlaceholder = (): boolean => text.classList.toggle('blank', isBlank());

export function afterEdit(): void {
  dropLookOfPage();
  keepReadableSoon();
  saveSoon();
  updatePlaceholder();
  showWordsSoon();
}
