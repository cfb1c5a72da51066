import { element } from '../../../../../components/study/reader/page/element';
import { displayText } from '../../../../../core/displayText';
import { pastedHtml } from './cleaning';
import { apply } from './commands';
import { text } from './page';
import { rememberSelection, selectedRange } from './selection';

const WHOLES = 'ol, ul, table';
const PARTS = 'li, tr, thead, tbody, tfoot';
const EMPTY = ':empty:not(td):not(th):not(br):not(hr):not([src])';

/** A copy of what is selected. Items and rows are copied with their list or table. */
function copyOf(range: Range): HTMLElement {
  const copy = element('div', '', range.cloneContents());
  let around = range.commonAncestorContainer as Element;
  while (around.matches(`${PARTS}, ${WHOLES}`)) {
    const outer = around.cloneNode() as Element;
    outer.append(...copy.childNodes);
    copy.append(outer);
    if (around.matches(WHOLES)) break;
    around = around.parentElement!;
  }
  return copy;
}

function numberOf(item: HTMLLIElement): number {
  let before = 0;
  for (let one: Element | null = item; one; one = one.previousElementSibling) {
    if (!(one instanceof HTMLLIElement)) continue;
    if (one.value) return one.value + before;
    before++;
  }
  return (item.parentElement as HTMLOListElement).start + before - 1;
}

/**
 * Copies a selection with several items of lists. A message takes the plain text, from which the browser leaves out
 * their bullets and numbers.
 */
function copyLists(event: ClipboardEvent): void {
  const { clipboardData: data } = event;
  const range = selectedRange();
  if (!data || !range || range.commonAncestorContainer instanceof Text) return;
  const copy = copyOf(range);
  const items = [...copy.querySelectorAll('li')];
  // Of an element right before or behind the selection, the copy contains an empty one.
  for (const part of [...copy.querySelectorAll('*')].reverse())
    if (part.matches(EMPTY)) part.remove();
  if (copy.querySelectorAll('li').length < 2) return;

  data.setData('text/html', copy.innerHTML);
  // Cleaned as in a paste: the note may contain marks and colours that only its page can show.
  data.setData('text/html', pastedHtml(data));
  // Items that end right before the selection touch it, too, but the copy lacks them.
  const originals = [...text.querySelectorAll('li')]
    .filter((item) => range.intersectsNode(item))
    .slice(-items.length);
  // The selection may begin in the middle of a list: its items keep their numbers.
  items.forEach((item, at) => (item.value = numberOf(originals[at]!)));
  // As entities, so that "\neq" isn't taken for a line break.
  data.setData('text/plain', displayText(copy.innerHTML.replace(/\\/g, '&#92;')));
  event.preventDefault();
  if (event.type !== 'cut') return;
  // The browser reports a new selection only later.
  rememberSelection();
  apply('delete');
}
text.addEventListener('copy', copyLists);
text.addEventListener('cut', copyLists);
