import { element } from '../../../../../components/study/reader/page/element';
import { pixels } from './unseen';

// What a page folds, or lets people press, is text as well: questions, answers, headings. A note holds
// nothing but text, in the lines that it had there.

const LINES =
  'address, article, aside, blockquote, dd, div, dl, dt, figure, footer, h1, h2, h3, h4, h5, h6, ' +
  'header, hr, li, main, nav, ol, p, pre, section, table, td, th, tr, ul';
const LONGEST_LINE = 2000;
const PRESSED = 'button, label, summary, details, option';

const isFilled = (part: Node) =>
  Boolean(part.textContent!.trim()) ||
  (part instanceof Element && part.querySelector('img') !== null);
const filled = (part: Node) => [...part.childNodes].filter(isFilled);

function makeSpan(part: HTMLElement): void {
  const made = element('span', '', ...part.childNodes);
  made.style.cssText = part.style.cssText;
  part.replaceWith(made);
}

const isRow = ({ display, flexDirection }: CSSStyleDeclaration) =>
  /flex$/.test(display) && !flexDirection.startsWith('column');

/** One text, whatever stands around it. */
function isShort(part: Node): boolean {
  if (!(part instanceof Element)) return true;
  if (part.matches(LINES) && !part.matches('div')) return false;
  if (!part.querySelector(LINES)) return !part.querySelector('br');
  const [only, ...more] = filled(part);
  return !more.length && (!only || isShort(only));
}

/** Wide enough that its words don't run into others. */
const hasRoom = (part: Node) =>
  part instanceof HTMLElement &&
  (part.matches(PRESSED) ||
    ['margin-left', 'margin-right', 'padding-left', 'padding-right'].some(
      (room) => pixels(part.style.getPropertyValue(room)) >= 4,
    ));

/** "A" into "Jaipur", but no word into its question mark. */
export const runsInto = (before: string, after: string) =>
  /[^\s([{“‘/-]$/.test(before) && /^[^\s)\]}”’?.,;:!%/-]/.test(after);

const isApart = ({ style }: HTMLElement, cells: Node[]) =>
  pixels(style.columnGap) > 0 || style.justifyContent.startsWith('space-') || cells.some(hasRoom);

/** "A" and "Jaipur" side by side are a line, and no "AJaipur". */
function joinRow(row: HTMLElement): void {
  // Whole pages stand in rows as well: they are no line, and reading each anew would take long.
  if (row.textContent!.length > LONGEST_LINE) return;
  const cells = filled(row);
  if (!isApart(row, cells)) return;
  const isLine = cells.every(isShort);
  const texts = cells.map((cell) => cell.textContent!);
  cells.forEach((cell, at) => {
    if (at && runsInto(texts[at - 1]!, texts[at]!)) cell.before(' ');
    if (!isLine || !(cell instanceof HTMLElement)) return;
    for (const part of [...cell.querySelectorAll<HTMLElement>('*'), cell]) {
      part.style.display = 'inline';
      if (part.matches('div')) makeSpan(part);
    }
  });
}

/** What stands beside it in the same line. */
function beside(part: Node, side: 'previousSibling' | 'nextSibling'): Node | null {
  for (let node: Node = part; ;) {
    const next: Node | null = node[side];
    const { parentNode } = node;
    if (next && (isFilled(next) || next instanceof HTMLBRElement)) {
      return next instanceof Element && next.matches(`${LINES}, br`) ? null : next;
    }
    if (next) node = next;
    else if (parentNode instanceof Element && !parentNode.matches(LINES)) node = parentNode;
    else return null;
  }
}

function hasOwnLine(part: HTMLElement): boolean {
  const around = part.parentElement?.style;
  if (around && isRow(around)) return false;
  if (/^(block|flex|grid|table|list-item|-webkit-box)$/.test(part.style.display)) return true;
  if (part.matches('summary, details') || (around && /(flex|grid)$/.test(around.display)))
    return true;
  // One within a sentence is a word of it.
  const isWord = (['previousSibling', 'nextSibling'] as const).some((side) => {
    const next = beside(part, side);
    return (
      next && !(next instanceof Element && (next.matches(PRESSED) || next.querySelector(PRESSED)))
    );
  });
  return part.matches('button, label') && !isWord;
}

export function keepApart(part: HTMLElement): void {
  const text = part.textContent!;
  const before = (part.previousSibling ?? beside(part, 'previousSibling'))?.textContent ?? '';
  const after = (part.nextSibling ?? beside(part, 'nextSibling'))?.textContent ?? '';
  if (runsInto(before, text)) part.before(' ');
  if (runsInto(text, after)) part.after(' ');
}

/** Of a choice one text is seen. Which one, only the plain copy tells. */
export function keepChosen(copy: DocumentFragment, plain: string): void {
  const lines = plain.split('\n').map((line) => line.trim());
  for (const choice of copy.querySelectorAll('select')) {
    const seen = [...choice.options].filter((option) => option.text && lines.includes(option.text));
    choice.replaceWith(seen.length === 1 ? seen[0]!.text : '');
  }
}

export function keepLines(copy: DocumentFragment): void {
  for (const row of [...copy.querySelectorAll<HTMLElement>('[style*="flex"]')].reverse()) {
    if (isRow(row.style)) joinRow(row);
  }
  for (const part of copy.querySelectorAll<HTMLElement>(`${PRESSED}, span, a`)) {
    if (!isFilled(part)) {
      // It had an icon.
      if (part.matches(PRESSED)) part.remove();
      continue;
    }
    if (!part.querySelector(LINES) && hasOwnLine(part)) {
      if (beside(part, 'previousSibling')) part.before(element('br'));
      if (beside(part, 'nextSibling')) part.after(element('br'));
    } else if (hasRoom(part)) {
      keepApart(part);
    }
    if (part.matches(PRESSED)) makeSpan(part);
  }
}
