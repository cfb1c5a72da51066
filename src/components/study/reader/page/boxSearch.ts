import { searchMatches, type Span } from '../../searchMatches';
import { post } from './page';
import { scrollToElement } from './scrolling';
import { showAllBlocks } from './visualNotes';

/** The boxes of both sections, without headings and filters. */
const BOXES = '#blocks > :not(.section-head):not(.chips), #aids .box';
const NOT_SEARCHED = '[hidden], .apart, button:not(.cover)';

interface Match extends Span {
  node: Text;
}

let query = '';
let current = -1;

function textsIn(box: Element): Text[] {
  const texts = document.createTreeWalker(box, NodeFilter.SHOW_TEXT);
  const found: Text[] = [];
  while (texts.nextNode()) {
    const node = texts.currentNode as Text;
    if (!node.parentElement?.closest(NOT_SEARCHED)) found.push(node);
  }
  return found;
}

function matchesIn(node: Text): Match[] {
  // Same Unicode form as the query: some letters can be written as one character or two.
  const text = node.data.normalize('NFC');
  if (text !== node.data) node.data = text;
  return searchMatches(text, query).map((match) => ({ node, ...match }));
}

/** Old web views can't construct a `StaticRange`. */
const rangeOf = ({ node, start, end }: Match) =>
  new StaticRange({
    startContainer: node,
    startOffset: start,
    endContainer: node,
    endOffset: end,
  });

/** Marks the matches by CSS highlights, which leave the elements of the boxes as they are. */
function markMatches(): Match[] {
  const matches = query
    ? [...document.querySelectorAll(BOXES)].flatMap(textsIn).flatMap(matchesIn)
    : [];
  // Old web views have no CSS highlights: there, the box is only scrolled into view.
  if ('highlights' in CSS) {
    const others = new Highlight();
    for (const match of matches) others.add(rangeOf(match));
    const found = matches[current];
    CSS.highlights.set('match', others);
    CSS.highlights.set('current', found ? new Highlight(rangeOf(found)) : new Highlight());
  }
  return matches;
}

/** Posts the number of matches to the app. */
export function searchBoxes(wanted: string): void {
  query = wanted;
  current = -1;
  if (query) showAllBlocks();
  post({ type: 'boxMatches', query, count: markMatches().length });
}

export function showBoxMatch(index: number): void {
  current = index;
  scrollToElement(markMatches()[index]?.node.parentElement, 'center');
}

/** Filters and the recall mode redraw the boxes, which then need their marks again. */
export function keepBoxesMarked(): void {
  const blocks = document.getElementById('blocks');
  if (!blocks) return;
  const change = { childList: true, subtree: true };
  new MutationObserver(() => query && markMatches()).observe(blocks, change);
}
