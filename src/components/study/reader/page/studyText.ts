import type { StudyHighlight } from '../../../../api/shapes/books';
import { RULE_LINE } from '../../../../core/ruleLines';
import { HIGHLIGHT_COLORS, highlightColors } from '../../highlightColors';
import { linesOf, paintsOf, type Marks, type Paint, type TextLine } from './linePaints';
import { element } from './element';
import { start } from './page';
import { locateHighlights } from './locateHighlights';
import { scrollToElement } from './scrolling';

interface DrawnLine extends TextLine {
  box: HTMLElement;
  /** The marks of the last painting. Newer ones are painted when the line comes near the screen. */
  marks?: Marks;
  /** The line's paints as JSON. */
  look: string;
}

const FLASH_MS = 1700;

export const content = element('section');
content.id = 'content';
content.setAttribute('aria-label', 'Study text');

let lines: DrawnLine[] = [];
let marks: Marks = { highlights: [], chunk: null, query: '', currentMatch: -1 };

export function buildStudyText(): void {
  lines = linesOf(start.text).map((line) => {
    const box = element('div', RULE_LINE.test(line.text) ? 'rule' : '', line.text);
    return { ...line, box, look: '[]' };
  });
  for (const { box } of lines) content.append(box);
  document.body.append(content);
  setHighlights(start.hls);
  addEventListener('scroll', paintNearLines, { passive: true });
  addEventListener('resize', paintNearLines);
}

export const setHighlights = (highlights: StudyHighlight[]): void =>
  mark({ highlights: locateHighlights(start.text, highlights) });

export function mark(change: Partial<Marks>): void {
  marks = { ...marks, ...change };
  paintNearLines();
}

/** Lines far from the screen wait: the first letter of a search may match thousands of times. */
export const paintNearLines = (): void => nearLines().forEach(paint);

/** The lines on the screen, or less than another screen away from it. */
export function nearLines(): DrawnLine[] {
  const first = firstLineIndex(({ box }) => box.getBoundingClientRect().bottom > -innerHeight);
  const after = firstLineIndex(({ box }) => box.getBoundingClientRect().top > 2 * innerHeight);
  return lines.slice(first, after);
}

/**
 * The index of the first line for which `isReached` is true. A binary search: it must be true for all later
 * lines, too.
 */
function firstLineIndex(isReached: (line: DrawnLine) => boolean): number {
  let from = 0;
  let to = lines.length;
  while (from < to) {
    const middle = (from + to) >> 1;
    if (isReached(lines[middle]!)) to = middle;
    else from = middle + 1;
  }
  return from;
}

function paint(line: DrawnLine): void {
  if (line.marks === marks) return;
  line.marks = marks;
  const paints = paintsOf(line, marks);
  const look = JSON.stringify(paints);
  // Redrawing the line would clear a selection in it.
  if (look === line.look) return;
  line.look = look;

  const { box, text } = line;
  const textBetween = (from: number, to?: number) =>
    text.slice(from - line.start, to && to - line.start);
  let done = line.start;
  box.textContent = '';
  for (const part of paints) {
    box.append(textBetween(done, part.start), drawn(part, textBetween(part.start, part.end)));
    done = part.end;
  }
  box.append(textBetween(done));
}

function drawn(paint: Paint, text: string): HTMLElement {
  const { start: from, highlight, isShared, isSpoken, match } = paint;
  const names = [
    isShared && 'shared',
    isSpoken && 'spoken',
    match && 'match',
    match === 'current' && 'current',
  ];
  const span = element(highlight ? 'mark' : 'span', names.filter(Boolean).join(' '), text);
  span.dataset.start = String(from);
  if (highlight) {
    const { bgAlpha } = highlightColors(highlight.color);
    span.dataset.highlight = highlight.id;
    span.tabIndex = -1;
    span.setAttribute('role', 'button');
    span.setAttribute('aria-roledescription', 'Highlight');
    span.style.setProperty('--wash', bgAlpha);
    if (bgAlpha === HIGHLIGHT_COLORS.yellow.bgAlpha) span.classList.add('yellow');
  }
  return span;
}

/** Scrolls to the first paint at or after a position, or to the line if it has none. */
export function scrollToOffset(offset: number, isHeard?: boolean): void {
  const line = lines[firstLineIndex(({ start: from, text }) => from + text.length > offset)];
  if (!line || offset < 0) return;
  paint(line);
  const spans = [...line.box.children] as HTMLElement[];
  const span = spans.find(({ dataset }) => Number(dataset.start) >= offset);
  scrollToElement(span ?? line.box, 'center', isHeard);
}

export function flashHighlight(id: string): void {
  const located = marks.highlights.find((highlight) => highlight.id === id);
  if (!located) return;
  const first = firstLineIndex(({ start: from, text }) => from + text.length > located.start);
  const after = firstLineIndex((line) => line.start >= located.end);
  lines.slice(first, after).forEach(paint);
  // Found by position: another highlight may cover parts of this one.
  const spans = [...content.querySelectorAll<HTMLElement>('mark')].filter(
    ({ dataset, textContent }) =>
      Number(dataset.start) < located.end &&
      Number(dataset.start) + textContent.length > located.start,
  );
  const [span] = spans;
  if (!span) return;
  for (const one of spans) one.classList.add('found');
  scrollToElement(span, 'center');
  // On a slow phone, scrolling to the highlight takes a while.
  new IntersectionObserver((entries, watch) => {
    if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
    watch.disconnect();
    setTimeout(() => spans.forEach((one) => one.classList.remove('found')), FLASH_MS);
  }).observe(span);
}
