import { post } from './page';
import { content } from './studyText';

/**
 * The highlight that was opened by keyboard. When the app's sheet closes, only the page as a whole gets the
 * focus back, and passes it on to this highlight.
 */
let openedId = '';

/** Lets people scroll the text and open its highlights by keyboard. */
export function listenToKeys(): void {
  content.tabIndex = 0;
  // Android's screen reader reads a focusable element as one piece, unless a child is focusable too.
  const [firstLine] = content.children;
  if (firstLine) (firstLine as HTMLElement).tabIndex = -1;

  document.addEventListener('keydown', ({ key }) => {
    if (key !== 'Tab') return;
    openedId = '';
    makeHighlightsFocusable();
  });
  content.addEventListener('keydown', (event) => {
    const id = (event.target as HTMLElement).dataset.highlight;
    if (!id || (event.key !== 'Enter' && event.key !== ' ')) return;
    // Otherwise the space key scrolls the page.
    event.preventDefault();
    if (event.repeat) return;
    openedId = id;
    post({ type: 'tapHighlight', id });
  });
  addEventListener('focus', () => {
    if (!openedId) return;
    // The highlight may have been redrawn or deleted.
    const mark = makeHighlightsFocusable().find(({ dataset }) => dataset.highlight === openedId);
    (mark ?? content).focus({ preventScroll: true });
  });
}

/**
 * The Tab key reaches each highlight on the screen once. Highlights further away would scroll the
 * reader away, and delay the Tab key's way out of the text; the app lists them.
 */
function makeHighlightsFocusable(): HTMLElement[] {
  const focusable = new Map<string | undefined, HTMLElement>();
  for (const mark of content.querySelectorAll('mark')) {
    const { top, bottom } = mark.getBoundingClientRect();
    const id = mark.dataset.highlight;
    const isFocusable = bottom > 0 && top < innerHeight && !focusable.has(id);
    mark.tabIndex = isFocusable ? 0 : -1;
    if (isFocusable) focusable.set(id, mark);
  }
  return [...focusable.values()];
}
