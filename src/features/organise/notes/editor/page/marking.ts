import { element } from '../../../../../components/study/reader/page/element';
import { dropNoFills, NO_FILL } from './colors';
import { isComposing } from './composing';
import { keepingSelection } from './selection';
import { text } from './page';

/** Of the spans that mark what is being read aloud. They are no part of the note. */
const MARK = 'tts-hl';
const PAUSE_MS = 600;

/** What was marked last, found or not. */
let chunk: string | null = null;
let timer = 0;

text.addEventListener('compositionstart', pauseMarking);

function unmark(within: HTMLElement): void {
  const marks = within.querySelectorAll(`span.${MARK}`);
  if (!marks.length) return;
  for (const mark of marks) mark.replaceWith(...mark.childNodes);
  within.normalize();
}

/** The text as it is saved. */
export function withoutMarks(): string {
  const html = text.innerHTML;
  if (!text.querySelector(`span.${MARK}`) && !html.includes(NO_FILL)) return html;
  const copy = text.cloneNode(true) as HTMLElement;
  unmark(copy);
  dropNoFills(copy);
  return copy.innerHTML;
}

/** Blocks follow each other without a blank, although the chunk has one there. */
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

/** The node itself keeps what stands before the mark, or the browser could no longer undo. */
function markPart(node: Text, from: number, to: number): HTMLElement {
  if (to < node.length) node.splitText(to);
  const part = from > 0 ? node.splitText(from) : node;
  const mark = element('span', MARK);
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

function markAgain(): HTMLElement | undefined {
  clearTimeout(timer);
  const words = (chunk ?? '').replace(/\s+/g, ' ').trim();
  let first: HTMLElement | undefined;
  keepingSelection(() => {
    unmark(text);
    if (words) first = mark(words);
  });
  return first;
}

export function markSpoken(spoken: string | null): void {
  chunk = spoken;
  markAgain()?.scrollIntoView({ behavior: 'smooth', block: 'center' });
}

/**
 * Before every change of the text, until it rests: the browser undoes by place, and a mark that has
 * gone since would lead it to other words.
 */
export function pauseMarking(): void {
  if (!chunk) return;
  if (text.querySelector(`span.${MARK}`)) keepingSelection(() => unmark(text));
  clearTimeout(timer);
  timer = window.setTimeout(markAgain, PAUSE_MS);
}
