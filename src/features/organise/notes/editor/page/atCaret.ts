import { blockAround } from './separateTexts';
import { NO_FILL } from './colors';
import { text } from './page';
import { elementAt, isSameRange, select, selectedRange } from './selection';

// At a caret, a command applies to the text that is typed next. There the browser's own commands can't
// end a highlight, clear all formatting or remove a link.

/** Switches off the given formats at the caret. */
export function switchOff(...formats: string[]): void {
  for (const format of formats) {
    if (document.queryCommandState(format)) document.execCommand(format);
  }
}

/** The caret for whose next letters a format was chosen. It moves on as they are written. */
let chosenAt: Range | null = null;

export function noteChoice(): void {
  chosenAt = selectedRange()?.cloneRange() ?? null;
}
text.addEventListener('input', () => chosenAt && noteChoice());
document.addEventListener('selectionchange', () => {
  if (!isSameRange(chosenAt, selectedRange())) chosenAt = null;
});

/** What can be chosen for the next letters, and the styles that some blocks have by themselves. */
const LOOKS = {
  bold: 'fontWeight',
  italic: 'fontStyle',
  fontSize: 'fontSize',
  underline: null,
  strikeThrough: null,
  superscript: null,
  subscript: null,
  foreColor: null,
  backColor: null,
} as const;
const looksAtCaret = () => Object.keys(LOOKS).map((name) => document.queryCommandValue(name));

/** To be called before the caret leaves the text for a while: what it returns chooses the same for the next letters again. */
export function choicesAtCaret(): () => void {
  const caret = selectedRange();
  // Unasked, the browser also keeps the format of a deleted word: chosen again, it would spread to other words.
  if (!caret?.collapsed || !isSameRange(caret, chosenAt)) return () => {};
  const chosen = looksAtCaret();
  const before = caret.startContainer.childNodes[caret.startOffset - 1];
  // Setting the caret again drops the chosen formats, which leaves those of the text for comparison. Behind a
  // horizontal line, the caret would take the formats of the next line.
  if (before?.nodeName === 'HR') getSelection()!.collapse(before, 0);
  else select(caret);
  const own = looksAtCaret();
  return () => {
    const block = getComputedStyle(blockAround(elementAt(selectedRange()!)));
    const plain = getComputedStyle(text);
    Object.entries(LOOKS).forEach(([name, style], at) => {
      const look = chosen[at]!;
      // A new heading is bold even if "Bold" was switched off before.
      const isOfBlock = style && block[style] !== plain[style];
      if (look === own[at] || isOfBlock || look === document.queryCommandValue(name)) return;
      document.execCommand(name, false, look);
    });
  };
}

const hasStyle = (element: Element, name: string) => element.closest(`[style*="${name}"]`) !== null;

function endHighlight(element: Element): void {
  if (hasStyle(element, 'background')) document.execCommand('hiliteColor', false, NO_FILL);
}

function clearFormatting(start: Element): void {
  const block = blockAround(start);
  // On an empty line, the browser's commands keep underlines. A new line break drops all formatting,
  // except in a list, where the commands below do it.
  if (block !== start && !block.textContent) document.execCommand('insertHTML', false, '<br>');
  const element = elementAt(selectedRange()!);
  const { fontWeight, fontStyle, color } = getComputedStyle(block);
  if (hasStyle(element, 'color:')) document.execCommand('foreColor', false, color);
  if (hasStyle(element, 'font-size')) document.execCommand('fontSize', false, '3');
  endHighlight(element);
  // Headings are always bold, and quotes italic.
  if (Number(fontWeight) < 600) switchOff('bold');
  if (fontStyle === 'normal') switchOff('italic');
  switchOff('superscript', 'subscript', 'strikeThrough', 'underline');
}

function removeLink(link: Element, { startContainer, startOffset }: Range): void {
  getSelection()!.selectAllChildren(link);
  document.execCommand('unlink');
  getSelection()!.collapse(startContainer, startOffset);
}

/** Links can't be nested: the new one goes behind the link in which the caret stands, or in front if it stands at the start. */
function leaveLink(link: Element, caret: Range): void {
  const before = caret.cloneRange();
  before.setStart(link, 0);
  const isAtStart = !before.toString();
  if (!isAtStart) {
    getSelection()!.selectAllChildren(link);
    getSelection()!.collapseToEnd();
  }
  document.execCommand('insertText', false, ' ');
  if (isAtStart) getSelection()!.modify('move', 'backward', 'character');
}

/** Returns false if the browser's own command does the rest. */
export function executeAtCaret(command: string, value?: string): boolean {
  const caret = selectedRange();
  if (!caret?.collapsed) return false;
  const element = elementAt(caret);
  const link = element.closest('a');
  // Also drops a format that was just chosen for the next letters: the commands below only see that of the text.
  if (command === 'removeFormat' || value === 'transparent') select(caret);
  if (command === 'removeFormat') clearFormatting(element);
  else if (value === 'transparent') endHighlight(element);
  else if (command === 'unlink' && link) removeLink(link, caret);
  else {
    if (command === 'createLink' && link) leaveLink(link, caret);
    return false;
  }
  return true;
}
