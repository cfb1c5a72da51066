import { post } from './page';
import { content } from './studyText';

/** Opened by key. The app's sheet gives the focus back to the page, not to what had it there. */
let opened = '';

/** Who reads without a finger scrolls the text by keys, and opens the highlights in it. */
export function listenToKeys(): void {
  content.tabIndex = 0;
  // Android's screen reader takes what can have the focus as one piece, unless a part of it can, too.
  const [firstLine] = content.children;
  if (firstLine) (firstLine as HTMLElement).tabIndex = -1;

  document.addEventListener('keydown', ({ key }) => {
    if (key !== 'Tab') return;
    opened = '';
    offerHighlights();
  });
  content.addEventListener('keydown', (event) => {
    const id = (event.target as HTMLElement).dataset.highlight;
    if (!id || (event.key !== 'Enter' && event.key !== ' ')) return;
    // Otherwise the page scrolls.
    event.preventDefault();
    if (event.repeat) return;
    opened = id;
    post({ type: 'tapHighlight', id });
  });
  addEventListener('focus', () => {
    if (!opened) return;
    // It may have been painted anew, or deleted.
    const mark = offerHighlights().find(({ dataset }) => dataset.highlight === opened);
    (mark ?? content).focus({ preventScroll: true });
  });
}

/**
 * The Tab key comes once to each highlight on the screen. All others would lie between the text and
 * what follows it, and take the reader away from their place; the app has a list of them.
 */
function offerHighlights(): HTMLElement[] {
  const offered = new Map<string | undefined, HTMLElement>();
  for (const mark of content.querySelectorAll('mark')) {
    const { top, bottom } = mark.getBoundingClientRect();
    const id = mark.dataset.highlight;
    const isOffered = bottom > 0 && top < innerHeight && !offered.has(id);
    mark.tabIndex = isOffered ? 0 : -1;
    if (isOffered) offered.set(id, mark);
  }
  return [...offered.values()];
}
