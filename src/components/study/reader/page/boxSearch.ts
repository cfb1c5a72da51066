import { searchMatches, type Span } from '../../searchMatches';
import { post } from './page';
import { leadTo } from './scrolling';
import { showAllBlocks } from './visualNotes';

/** The boxes of both sections, without what only leads through them. */
const BOXES = '#blocks > :not(.section-head):not(.chips), #aids .box';
const NOT_READ = '[hidden], .apart, button:not(.cover)';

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
    if (!node.parentElement?.closest(NOT_READ)) found.push(node);
  }
  return found;
}

function matchesIn(node: Text): Match[] {
  // As the query is written: some letters can be one character or two.
  const text = node.data.normalize('NFC');
  if (text !== node.data) node.data = text;
  return searchMatches(text, query).map((match) => ({ node, ...match }));
}

/** Old web views can't make any. */
const rangeOf = ({ node, start, end }: Match) =>
  new StaticRange({
    startContainer: node,
    startOffset: start,
    endContainer: node,
    endOffset: end,
  });

/** Marks them without a change to the boxes, which shared images are made of, too. */
function markMatches(): Match[] {
  const matches = query
    ? [...document.querySelectorAll(BOXES)].flatMap(textsIn).flatMap(matchesIn)
    : [];
  // Old web views can't: there, the box is only brought into view.
  if ('highlights' in CSS) {
    const others = new Highlight();
    for (const match of matches) others.add(rangeOf(match));
    const found = matches[current];
    CSS.highlights.set('match', others);
    CSS.highlights.set('current', found ? new Highlight(rangeOf(found)) : new Highlight());
  }
  return matches;
}

/** Tells the app how many there are. */
export function searchBoxes(wanted: string): void {
  query = wanted;
  current = -1;
  if (query) showAllBlocks();
  post({ type: 'boxMatches', query, count: markMatches().length });
}

export function showBoxMatch(index: number): void {
  current = index;
  leadTo(markMatches()[index]?.node.parentElement, 'center');
}

/** A filter and the recall mode draw the boxes anew. */
export function keepBoxesMarked(): void {
  const blocks = document.getElementById('blocks');
  if (!blocks) return;
  const change = { childList: true, subtree: true };
  new MutationObserver(() => query && markMatches()).observe(blocks, change);
}
