import { element } from '../../../../../components/study/reader/page/element';
import { choicesAtCaret } from './atCaret';
import { pauseMarking } from './marking';
import { text } from './page';

// The browser undoes only its own commands, but those of all fields of the page in one order. So for each change that the
// page makes by itself, it has a letter written into a field that nobody sees. "Undo" takes the letter away in its turn, and
// the page puts the text together as it was: of the same elements, to which the browser's earlier commands refer.

export const counter = element('div', 'counter');
counter.contentEditable = 'true';
counter.tabIndex = -1;
counter.setAttribute('aria-hidden', 'true');

/** The children of each element that a change concerns. */
export type Content = Map<Element, ChildNode[]>;
type Selected = [start: Node, startOffset: number, end: Node, endOffset: number];
type State = [content: Content, selected: Selected];

const steps: [before: State, after: State][] = [];
/** How many of the steps are in the text: the others were undone. */
let done = 0;

function fill(content: Content): void {
  for (const [parent, children] of content) {
    const kept = new Set(children);
    for (const child of [...parent.childNodes]) if (!kept.has(child)) child.remove();
  }
  for (const [parent, children] of content) {
    let next = parent.firstChild;
    for (const child of children) {
      // What stands there already stays: a long note would be laid out anew.
      if (child === next) next = child.nextSibling;
      else parent.insertBefore(child, next);
    }
  }
}

/** Selects a part of the changed text, and reports the change as the browser does for its own. */
function finish(selected: Selected, inputType?: string): void {
  text.focus({ preventScroll: true });
  getSelection()!.setBaseAndExtent(...selected);
  text.dispatchEvent(new InputEvent('input', { inputType }));
}

/** Changes the text, and selects what is told then. "Undo" takes back both. */
export function takeStep(content: Content, selectedThen: () => Selected): void {
  const { anchorNode, anchorOffset, focusNode, focusOffset } = getSelection()!;
  const chooseAgain = choicesAtCaret();
  const former: Content = new Map([...content.keys()].map((part) => [part, [...part.childNodes]]));
  fill(content);
  const selected = selectedThen();
  getSelection()!.selectAllChildren(counter);
  getSelection()!.collapseToEnd();
  document.execCommand('insertHTML', false, '.');
  const before: State = [former, [anchorNode!, anchorOffset, focusNode!, focusOffset]];
  steps.splice(done, Infinity, [before, [content, selected]]);
  done = counter.textContent.length;
  finish(selected);
  chooseAgain();
}

counter.addEventListener('input', (input) => {
  const { inputType } = input as InputEvent;
  if (!inputType.startsWith('history')) return;
  pauseMarking();
  const isUndone = counter.textContent.length < done;
  const [content, selected] = isUndone ? steps[--done]![0] : steps[done++]![1];
  fill(content);
  finish(selected, inputType);
});
