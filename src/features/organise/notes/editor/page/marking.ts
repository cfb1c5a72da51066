import { element } from '../../../../../components/study/reader/page/element';
import { dropNoFills, NO_FILL } from './colors';
import { finishWord, isComposing } from './composing';
import { keepingSelection } from './selection';
import { area, text } from './page';
import { joinTexts, splitText } from './splits';

/** The class of the spans that mark what is being read aloud. They aren't saved. */
const MARK_CLASS = 'tts-hl';
const PAUSE_MS = 600;

/** What is being read aloud, whether or not the text contains it. */
let chunk: string | null = null;
let timer = 0;

// Before the text's own listener, which may delete what is selected.
area.addEventListener('compositionstart', pauseMarking, true);

function removeMarks(within: HTMLElement): boolean {
  const marks = within.querySelectorAll(`span.${MARK_CLASS}`);
  for (const mark of marks) mark.replaceWith(...mark.childNodes);
  return marks.length > 0;
}

function unmark(): void {
  if (removeMarks(text)) joinTexts();
}

/** The HTML of the text without what only serves the open page. */
export function withoutMarks(): string {
  const html = text.innerHTML;
  if (!text.querySelector(`span.${MARK_CLASS}`) && !html.includes(NO_FILL)) return html;
  const copy = text.cloneNode(true) as HTMLElement;
  removeMarks(copy);
  dropNoFills(copy);
  return copy.innerHTML;
}

/** A space of the chunk may stand for the border of two blocks, between which the text has none. */
function patternOf(words: string): RegExp | null {
  const literal = words.split(' ').map((word) => word.replace(/[.*+?^${}()|[\]\\/-]/g, '\\$&'));
  try {
    return new RegExp(literal.join('[\\s\\u200b]*'), 'i');
  } catch {
    return null;
  }
}

function textNodes(): Text[] {
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  const nodes: Text[] = [];
  while (walker.nextNode()) nodes.push(walker.currentNode as Text);
  return nodes;
}

/** The original node has to keep the text before the mark, or the browser could no longer undo. */
function markPart(node: Text, from: number, to: number): HTMLElement {
  if (to < node.length) splitText(node, to);
  const part = from > 0 ? splitText(node, from) : node;
  const mark = element('span', MARK_CLASS);
  part.replaceWith(mark);
  mark.append(part);
  return mark;
}

function mark(words: string): HTMLElement | undefined {
  const nodes = textNodes();
  const match = patternOf(words)?.exec(nodes.map(({ data }) => data).join(''));
  if (!match) return undefined;
  const end = match.index + match[0].length;
  const composed = isComposing ? getSelection()?.anchorNode : null;
  let at = 0;
  let first: HTMLElement | undefined;
  for (const node of nodes) {
    const [from, to] = [Math.max(match.index, at) - at, Math.min(end, at + node.length) - at];
    at += node.length;
    if (from < to && node !== composed) {
      const marked = markPart(node, from, to);
      first ??= marked;
    }
  }
  return first;
}

function refreshMark(): HTMLElement | undefined {
  timer = 0;
  const words = (chunk ?? '').replace(/\s+/g, ' ').trim();
  let first: HTMLElement | undefined;
  // The keyboard would lose a finished word that it has taken up, and write it twice.
  if (!isComposing) finishWord();
  keepingSelection(() => {
    unmark();
    if (words) first = mark(words);
  });
  return first;
}

export function markSpoken(spoken: string | null): void {
  chunk = spoken;
  // While somebody writes, the mark waits for a pause: the page would scroll away from the caret.
  if (!timer) refreshMark()?.scrollIntoView({ behavior: 'smooth', block: 'center' });
}

/**
 * Removes the mark until the text has rested. To be called before every change: the browser undoes
 * changes by their position, and a mark that is removed later would shift it.
 */
export function pauseMarking(): void {
  if (!chunk) return;
  if (text.querySelector(`span.${MARK_CLASS}`)) keepingSelection(unmark);
  clearTimeout(timer);
  timer = window.setTimeout(refreshMark, PAUSE_MS);
}
