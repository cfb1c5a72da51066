import { element } from '../../../../../components/study/reader/page/element';
import { apply } from './commands';
import { insertCopied } from './copied';
import { runsInto } from './lines';
import { unmark, withoutMarks } from './marking';
import { text, title } from './page';
import { rememberSelection, selectedRange } from './selection';

const INLINE = 'a, b, code, em, font, i, mark, s, span, strike, strong, sub, sup, u';
/** Such a line stays what it is if it is taken as a whole. */
const BLOCK = 'h1, h2, h3, h4, h5, h6, blockquote, pre, p[style]';

/** As the note holds it: the browser would add the look of the page. */
function markupOf(range: Range): string {
  const part = element('div', '', range.cloneContents());
  unmark(part);
  const around = part.querySelector(':scope > li') ? 'ul, ol' : INLINE;
  const { commonAncestorContainer: place } = range;
  let within = place instanceof Element ? place : place.parentElement!;
  const isTaken = () =>
    within.matches(around) || (within.matches(BLOCK) && within.textContent === range.toString());
  for (; within !== text && isTaken(); within = within.parentElement!) {
    const shell = within.cloneNode() as Element;
    shell.append(...part.childNodes);
    part.append(shell);
  }
  return part.innerHTML;
}

/** What is being dragged from the note itself. */
let own = '';
text.addEventListener('dragstart', ({ dataTransfer, target }) => {
  const range = selectedRange()?.cloneRange();
  if (!range) return;
  if (range.collapsed && target instanceof Node) range.selectNode(target);
  own = markupOf(range);
  dataTransfer?.setData('text/html', own);
});

const LINES = /^<(p|div|h\d|[ou]l|table|pre|blockquote|section|article)\b/;

/** What stands before and after the caret. */
function wordsAround(): [string, string] {
  const { startContainer: node, startOffset: at } = selectedRange() ?? document.createRange();
  if (node instanceof Text) return [node.data.slice(0, at), node.data.slice(at)];
  return [node.childNodes[at - 1]?.textContent ?? '', node.childNodes[at]?.textContent ?? ''];
}

/** Words that are dropped beside others stay words of their own. */
function drop(data: DataTransfer, command: string, dropped: string): void {
  const words = data.getData('text/plain').trim();
  const [before, after] = LINES.test(dropped) ? ['', ''] : wordsAround();
  const start = runsInto(before, words) ? ' ' : '';
  // Another blank would get lost at the beginning of a line.
  apply(command, start + dropped.trim() + (runsInto(words, after) ? '\u00a0' : ''));
}

/** The note after the browser took out what is moved, and before it is put in elsewhere. */
let between = '';
text.addEventListener('beforeinput', (input) => {
  const { inputType, dataTransfer } = input;
  if (inputType !== 'insertFromDrop') return;
  // Never as it comes: it may be anybody's page.
  input.preventDefault();
  if (!dataTransfer) return;
  rememberSelection();
  if (!own || dataTransfer.getData('text/html') !== own) {
    return insertCopied(dataTransfer, (command, html) => drop(dataTransfer, command, html));
  }
  between = withoutMarks();
  drop(dataTransfer, 'insertHTML', own);
});

/** One step undoes a move, or does it again. */
text.addEventListener('input', (event) => {
  const again = /^history(Undo|Redo)$/.exec((event as InputEvent).inputType)?.[1];
  if (!again || !between || withoutMarks() !== between) return;
  // No command runs within another.
  setTimeout(() => apply(again.toLowerCase()));
});

/** The browser would open a file, or a link beside the text, in place of the note. */
function stayHere(drag: DragEvent) {
  const place = drag.target as Node;
  const isText = drag.dataTransfer?.types.some((type) => /^text\/(plain|html)$/.test(type));
  if (isText && (place === title || text.contains(place))) return;
  drag.preventDefault();
  if (drag.dataTransfer) drag.dataTransfer.dropEffect = 'none';
}
addEventListener('dragover', stayHere);
addEventListener('drop', stayHere);
