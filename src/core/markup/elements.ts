import { decodeEntities } from '../entities';
import { marksOf } from './listMarks';
import type { Element, Part } from './parseMarkup';
import { BARE_KEY, BEFORE_ITEM, isMarkedByHand } from './typedMarks';

// These signs stand between texts until `breakLines` counts how many line breaks they make.

const LINE_BREAK = '\u0001';
/** The edge of an element on lines of its own. */
const LINE = '\u0002';
/** The edge of an element that has an empty line above and below, such as a paragraph. */
const PARAGRAPH = '\u0003';

/** One or more of these signs. It takes in the newlines and blanks typed beside them, which don't count. */
const GAP = /([\u0001-\u0003](?:\s*[\u0001-\u0003])*[ \t\n]*)/;

function lineBreaksIn(gap: string): string {
  let breaks = 0;
  for (const sign of gap) {
    if (sign === LINE_BREAK) breaks += 1;
    if (sign === LINE) breaks = Math.max(breaks, 1);
    if (sign === PARAGRAPH) breaks = Math.max(breaks, 2);
  }
  return breaks > 1 ? '\n\n' : '\n';
}
/** Splitting at `GAP` keeps the gaps themselves, at the odd places. */
const breakLines = (text: string): string =>
  text
    .split(GAP)
    .map((part, at) => (at % 2 ? lineBreaksIn(part) : part.trimEnd()))
    .join('')
    .trim();

const show = (part: Part): string =>
  typeof part === 'string' ? part : LAYOUTS.get(part.name)!(part);
const flow = (parts: Part[]): string => parts.map(show).join('');
const textOf = ({ parts }: Element): string => breakLines(flow(parts));

const isFilled = (part: Part) => typeof part === 'object' || part.trim() !== '';
const isOneOf =
  (names: RegExp) =>
  (part?: Part): part is Element =>
    typeof part === 'object' && names.test(part.name);
const isItem = isOneOf(/^li$/);
const isList = isOneOf(/^[ou]l$/);
const isCell = isOneOf(/^t[dh]$/);

const line = ({ parts }: Element) => LINE + flow(parts) + LINE;
const paragraph = ({ parts }: Element) => PARAGRAPH + flow(parts) + PARAGRAPH;

/** Paragraphs begin no line at the edges of an item, but a list in it stands apart. */
function itemWith(mark: string, { parts }: Element, text: string): string {
  const isListLast = isList(parts.filter(isFilled).pop());
  return LINE + mark + text + (isListLast ? PARAGRAPH : LINE);
}

/** Editors end lists with an empty item, or put a whole list into an item without a text of its own. */
const takesMark = ({ parts }: Element, text: string) =>
  text !== '' && !isList(parts.find(isFilled));

/** Shows the items of a list, or those that were copied without it. */
function itemsOf(parts: Part[], list: string, markOf: (item: Element) => string): string {
  const texts = new Map(parts.filter(isItem).map((item) => [item, textOf(item)] as const));
  const marked = Array.from(texts).flatMap(([item, text]) => (takesMark(item, text) ? text : []));
  const isMarked = isMarkedByHand(list, marked);
  const shown = parts.map((part) => {
    if (!isItem(part)) return show(part);
    const text = texts.get(part)!;
    return itemWith(!isMarked && takesMark(part, text) ? markOf(part) : '', part, text);
  });
  return shown.join('');
}
const list = (element: Element) =>
  PARAGRAPH + itemsOf(element.parts, element.name, marksOf(element)) + PARAGRAPH;
const looseItem = (element: Element) => itemsOf([element], 'ul', () => '• ');

const inOneLine = (text: string) => text.replace(/\n+/g, ' ');

const cell = (element: Element) => LINE + textOf(element) + LINE;
const heading = (element: Element) => LINE + inOneLine(textOf(element)) + LINE;

/** "1." and "Bihu" in two cells are "1. Bihu". */
function withKeys(cells: string[]): string[] {
  const joined: string[] = [];
  for (const text of cells) {
    const key = joined[joined.length - 1] ?? '';
    if (BARE_KEY.test(key)) joined[joined.length - 1] = `${key} ${text}`;
    else joined.push(text);
  }
  return joined;
}

/** Nobody writes a wider table, and the lists of a hostile one would take quadratic time. */
const MOST_COLUMNS = 30;

/** A cell is one line, unless it has the items of a list: the next cell's stand beside them, as people see them. */
function rowOf(parts: Part[]): string {
  const cells = withKeys(parts.filter(isFilled).map((part) => breakLines(show(part))));
  if (!cells.some(Boolean)) return '';
  // Pages put whole texts into a table, too.
  if (cells.length === 1) return cells[0]!;
  if (cells.length > MOST_COLUMNS) return cells.map(inOneLine).join(' | ');
  const lists = cells.map((text) => text.split(BEFORE_ITEM).map(inOneLine));
  const lengths = lists.map(({ length }) => length);
  // The names of a list may stand in the cell behind its keys.
  const columns = cells.map((text, at) => {
    const lines = text.split(/\n+/);
    return lengths.includes(lines.length) ? lines : lists[at]!;
  });
  const longest = columns.reduce((one, other) => (other.length > one.length ? other : one));
  const lines = longest.map((_, at) => withKeys(columns.map((column) => column[at] ?? '')));
  return lines.map((texts) => texts.join(' | ').trim()).join('\n');
}
const row = ({ parts }: Element) => LINE + rowOf(parts) + LINE;

/** A picture's own words, if it has any. The picture itself may be stored in its tag, as thousands of letters. */
function picture({ attributes }: Element): string {
  const words = /\salt\s*=\s*(["'])\s*(?!\1)(\S.*?)\1/is.exec(attributes)?.[2];
  const text = words ? decodeEntities(words) : '[picture]';
  return /display:\s*block/.test(attributes) ? LINE + text + LINE : text;
}

/** The characters that have a superscript and a subscript form, in the order of `signs` below. */
const LINE_SIGNS = ['0123456789+-=()no', '०१२३४५६७८९'];

const SUPERSCRIPT = {
  hasSigns: /^[-+=()\d०-९no]*$/,
  signs: '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁼⁽⁾ⁿ°',
  mark: '^',
  /** "19th", "४२ व्या" */
  plain: /^(?:st|nd|rd|th|['"′″®™*]+)$|[\u0900-\u0963]/i,
};
const SUBSCRIPT = {
  hasSigns: /^[-+=()\d०-९n]*$/,
  signs: '₀₁₂₃₄₅₆₇₈₉₊₋₌₍₎ₙ',
  mark: '_',
  plain: /^[a-z]{2,}$/i,
};

/** Without its tags, 10<sup>8</sup> would become 108. */
function signsOf(written: string, script: typeof SUPERSCRIPT): string {
  const { hasSigns, signs, mark, plain } = script;
  const text = written.replace(/[−–]/g, '-');
  if (hasSigns.test(text))
    return text.replace(
      /./g,
      (sign) => signs[Math.max(...LINE_SIGNS.map((all) => all.indexOf(sign)))]!,
    );
  if (plain.test(text)) return text;
  return mark + (text.length > 1 ? `(${text})` : text);
}

/** In "h<sub>max </sub>and", the blank parts two words. */
function scriptOf({ parts }: Element, script: typeof SUPERSCRIPT): string {
  const written = flow(parts);
  const text = breakLines(written);
  if (!text) return written;
  const before = written.slice(0, written.length - written.trimStart().length);
  return before + signsOf(text, script) + written.slice(written.trimEnd().length);
}

type Layout = (element: Element) => string;
const allAs = (names: string, layout: Layout) =>
  names.split(' ').map((name) => [name, layout] as const);

/** How each element is shown. All others leave only what stands in them. */
const LAYOUTS = new Map<string, Layout>([
  ['br', () => LINE_BREAK],
  ...allAs('hr p h1 blockquote pre figure table dl', paragraph),
  ...allAs('div center dt dd caption figcaption section article header footer main', line),
  ...allAs('aside nav address form fieldset legend option details summary', line),
  ...allAs('ol ul', list),
  ['li', looseItem],
  ['tr', row],
  ['td', cell],
  ['th', heading],
  ['img', picture],
  ['sup', (element) => scriptOf(element, SUPERSCRIPT)],
  ['sub', (element) => scriptOf(element, SUBSCRIPT)],
  // Formulas aren't laid out, but a power, 10 and 8, must not become 108.
  ...allAs('mi mn mo', line),
]);

export const hasLayout = (name: string) => LAYOUTS.has(name);

/** The item of a text that is nothing else: an option that was copied out of a list has no number. */
function onlyItem(element: Element): Element | undefined {
  const first = element.parts.find(isFilled);
  const isOnly = !element.parts.some((part) => part !== first && isFilled(part));
  if (typeof first !== 'object' || !isOnly) return undefined;
  if (isItem(first)) return first.parts.some(isList) ? undefined : first;
  return onlyItem(first);
}

/** The text of a whole markup. An option that was copied out of a table may have lost its row. */
export const shownText = (root: Element): string =>
  root.parts.filter(isFilled).every(isCell) ? rowOf(root.parts) : textOf(onlyItem(root) ?? root);
