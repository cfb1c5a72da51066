import type { StudyHighlight } from '../../api/shapes/books';
import { recordsOf } from '../../core/fields';
import { esc } from '../../share/print/markup';
import { highlightColors } from './highlightColors';
import { nearestOccurrence, plainText } from './plainText';
import type { Span } from './searchMatches';

// Highlights as `mark` elements in an HTML document.

type TextRange = Pick<StudyHighlight, 'startOffset' | 'endOffset'>;

interface TextSelection extends TextRange {
  text: string;
  range: Range;
}

/** Ranges that only touch don't overlap. */
export const highlightsOverlap = (one: TextRange, other: TextRange): boolean =>
  one.startOffset < other.endOffset && one.endOffset > other.startOffset;

export function clearSelection(): void {
  if (typeof document !== 'undefined') document.getSelection()?.removeAllRanges();
}

/**
 * The selection inside the container, and its position in the plain text. Without a plain text, the
 * position refers to the container's own text, not counting highlighted passages.
 */
export function getTextSelection(container: Element | null, plain?: string): TextSelection | null {
  const selection = typeof document === 'undefined' ? null : document.getSelection();
  if (!container || !selection?.rangeCount) return null;
  const range = selection.getRangeAt(0);
  if (!container.contains(range.commonAncestorContainer)) return null;
  const text = withoutStrayStart(plainText(selection.toString().trim()));
  if (!text) return null;

  const before = (node: Node, offset: number) => {
    const part = document.createRange();
    part.setStart(container, 0);
    part.setEnd(node, offset);
    return part.cloneContents();
  };
  const ahead = before(range.startContainer, range.startOffset);
  const through = before(range.endContainer, range.endOffset);
  const found = plain
    ? findInPlain(plainText(plain), selection.toString(), text, {
        start: flatText(ahead).length,
        end: flatText(through).length,
        whole: flatText(container),
      })
    : { text, startOffset: unmarkedLength(ahead), endOffset: unmarkedLength(through) };
  return { ...found, range: range.cloneRange() };
}

/** Drops a few letters of the next paragraph, which a selection easily includes by mistake. */
function withoutStrayStart(text: string): string {
  const lastBreak = text.lastIndexOf('\n');
  const head = text.slice(0, Math.max(lastBreak, 0)).trimEnd();
  const tail = text.slice(lastBreak + 1).trim();
  return tail.length < 4 && head.length >= 10 ? head : text;
}

function unmarkedLength(part: DocumentFragment): number {
  for (const mark of part.querySelectorAll('[data-highlight-id]')) mark.textContent = '';
  return part.textContent.length;
}

/** The text of a node, with each `br` as one character. */
function flatText(node: Node): string {
  if (node.nodeName === 'BR') return '\n';
  if (node.nodeType === Node.TEXT_NODE) return (node as Text).data;
  return Array.from(node.childNodes, flatText).join('');
}

const CONTEXT = 40;

function findInPlain(
  plain: string,
  untrimmed: string,
  text: string,
  { start, end, whole }: Span & { whole: string },
): TextRange & { text: string } {
  const before = plainText(whole.slice(Math.max(start - CONTEXT, 0), start));
  const after = plainText(whole.slice(end, end + CONTEXT));
  const at = best(occurrences(plain, text), (index) => {
    const context =
      agreement(plain.slice(0, index), before, 'end') +
      agreement(plain.slice(index + text.length), after, 'start');
    return context - Math.abs(index - start) / 1000;
  });
  if (at !== undefined) return { text, startOffset: at, endOffset: at + text.length };

  const raw = plainText(untrimmed);
  const rawAt = best(occurrences(plain, raw), (index) =>
    index >= start ? start - index : 1.25 * (index - start),
  );
  if (rawAt !== undefined) {
    return { text: raw, startOffset: rawAt, endOffset: rawAt + raw.length };
  }
  return { text, startOffset: start, endOffset: end > start ? end : start + text.length };
}

function occurrences(text: string, part: string): number[] {
  const found: number[] = [];
  for (let at = text.indexOf(part); part && at >= 0; at = text.indexOf(part, at + 1)) {
    found.push(at);
  }
  return found;
}

/** The index with the highest score, the first one if several are equal. */
function best(indexes: number[], scoreOf: (index: number) => number): number | undefined {
  const scores = indexes.map(scoreOf);
  return indexes[scores.indexOf(scores.reduce((one, other) => Math.max(one, other), -Infinity))];
}

/** 100 if the whole context is found beside an occurrence, else the number of characters that agree. */
function agreement(beside: string, context: string, side: 'start' | 'end'): number {
  let same = 0;
  const at = (text: string) => text[side === 'start' ? same : text.length - 1 - same];
  while (same < context.length && at(beside) === at(context)) same++;
  return context && same === context.length ? 100 : same;
}

interface Mark extends Span {
  id: string;
  tag: string;
}

/** The HTML with its highlights in `mark` elements; unchanged if none can be located in it. */
export function applyHighlightsToContent(
  html: string,
  highlights: StudyHighlight[] = [],
  plain?: string,
): string {
  const text = plainText(plain);
  if (!html || !text) return html;
  const indexes = htmlIndexes(html);
  if (indexes.length <= text.length) return html;

  const marks: Mark[] = [];
  for (const highlight of recordsOf<Partial<StudyHighlight> & { id?: string }>(highlights)) {
    const id = String(highlight._id ?? highlight.id ?? `h-${marks.length}`);
    const { start, end } = spanOf(text, highlight);
    if (start < 0 || end > text.length || start >= end) continue;
    if (marks.some((mark) => mark.id === id)) continue;
    const span = { start: indexes[start]!, end: indexes[end]! };
    if (span.end > span.start) marks.push({ ...span, id, tag: openingTag(id, highlight.color) });
  }
  return withoutOverlaps(marks).reduceRight(
    (marked, { start, end, tag }) =>
      `${marked.slice(0, start)}${tag}${marked.slice(start, end)}</mark>${marked.slice(end)}`,
    html,
  );
}

/** The index in the HTML of each character of the plain text, followed by the length of the HTML. */
function htmlIndexes(html: string): number[] {
  const indexes: number[] = [];
  // A tag, an entity, or any other character. A tag that never closes ends the text.
  for (const { 0: part, index } of html.matchAll(/<[^>]*(?:>|$)|&[^;]{0,9};|[^]/g)) {
    if (part.startsWith('<') && !part.endsWith('>')) break;
    if (!part.startsWith('<') || /^<br\s*\/?\s*>$/i.test(part)) indexes.push(index);
  }
  return [...indexes, html.length];
}

function spanOf(text: string, highlight: Partial<StudyHighlight>): Span {
  const { startOffset: start = -1, endOffset: end = -1 } = highlight;
  const saved = plainText(highlight.text ?? '');
  const slice = start >= 0 && end <= text.length && start < end ? text.slice(start, end) : '';
  const isThere =
    slice && (slice.includes(saved) || saved.includes(slice) || inOneLine(slice) === saved);
  const found = isThere || !saved ? -1 : nearestOccurrence(text, saved, start);
  return found < 0 ? { start, end } : { start: found, end: found + saved.length };
}

const inOneLine = (text: string) => text.replace(/\s+/g, ' ').trim();

function openingTag(id: string, color = 'yellow'): string {
  const { bgAlpha, border } = highlightColors(color);
  const style = [
    `background: ${bgAlpha}`,
    `border-bottom: 2px solid ${border}`,
    'padding: 2px 4px',
    'border-radius: 3px',
    'display: inline',
  ].map((declaration) => `${declaration} !important`);
  return `<mark data-highlight-id="${esc(id)}" data-highlight-color="${esc(String(color))}" class="study-highlight" style="${style.join('; ')}">`;
}

/** Cuts overlapping marks into pieces without overlap: the mark that begins later covers the others. */
function withoutOverlaps(marks: Mark[]): Mark[] {
  const edges = [...new Set(marks.flatMap(({ start, end }) => [start, end]))].sort((a, b) => a - b);
  const opened = [...marks].sort((one, other) => one.start - other.start);
  return edges.slice(1).flatMap((end, index) => {
    const start = edges[index]!;
    const top = opened.filter((mark) => mark.start <= start && mark.end >= end).pop();
    return top ? { ...top, start, end } : [];
  });
}
