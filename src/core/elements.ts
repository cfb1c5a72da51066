import { marksOf } from './listMarks';
import type { Element, Part } from './markup';
import { BARE_KEY, BEFORE_ITEM, isMarkedByHand } from './typedMarks';

/** An element on lines of its own, such as a paragraph. One without text is a line break. */
interface Block {
  text: string;
  /** The least line breaks to the block above and below: two leave an empty line. */
  above: number;
  below: number;
}
/** An element within a line, such as bold words, is a string. */
type Shown = string | Block;

const show = (part: Part): Shown => (typeof part === 'string' ? part : RULES.get(part.name)!(part));
const textOf = ({ parts }: Element) => flow(parts).text.trim();

const isFilled = (part: Part) => typeof part === 'object' || part.trim() !== '';
const isOneOf =
  (names: RegExp) =>
  (part?: Part): part is Element =>
    typeof part === 'object' && names.test(part.name);
const isItem = isOneOf(/^li$/);
const isList = isOneOf(/^[ou]l$/);
const isCell = isOneOf(/^t[dh]$/);
const isListOrTable = isOneOf(/^(?:[ou]l|table)$/);

const LINES = ['', '\n', '\n\n'];
const lineBreaks = (count: number) => LINES[Math.min(2, count)]!;

/**
 * Puts words behind one another and blocks below one another, with at most one empty line between them. Text outside
 * all blocks has none beside it, but for one above a list or a table.
 */
function flow(parts: Part[], showPart = show): Block {
  let text = '';
  let space = '';
  let breaks = 0;
  let above = 0;
  let below = 0;
  for (const part of parts) {
    const shown = showPart(part);
    if (typeof shown === 'object') {
      space = '';
      if (!shown.text) {
        breaks += 1;
        continue;
      }
      const isBehindText = text !== '' && below + breaks === 0;
      if (isBehindText && !isListOrTable(part)) text += '\n';
      else if (text) text += lineBreaks(Math.max(shown.above, below + breaks));
      else above = shown.above;
      text += shown.text;
      below = shown.below;
      breaks = 0;
      continue;
    }
    const isNewLine = !text || below + breaks > 0;
    const written = isNewLine ? shown.replace(/^[ \t\n]+/, '') : shown;
    const words = written.trimEnd();
    if (!words) {
      if (!isNewLine) space += written;
      continue;
    }
    if (text) text += lineBreaks(breaks + Math.min(1, below));
    text += space + words;
    space = written.slice(words.length);
    below = breaks = 0;
  }
  return { text, above, below };
}

const LINE_BREAK: Block = { text: '', above: 0, below: 0 };

const blockWith =
  (margin: number) =>
  ({ parts }: Element): Block => {
    const { text, above, below } = flow(parts);
    return { text, above: Math.max(above, margin), below: Math.max(below, margin) };
  };
const line = blockWith(1);
const paragraph = blockWith(2);

interface Item extends Block {
  /** Not for an item without a text of its own: editors end lists with such an item, or put a whole list into it. */
  takesMark: boolean;
}

/** Paragraphs begin no line at the edges of an item, but a list in it stands apart. */
function itemOf(element: Element): Item {
  const text = textOf(element);
  const filled = element.parts.filter(isFilled);
  const takesMark = text !== '' && !isList(filled[0]);
  return { text, takesMark, above: 1, below: isList(filled[filled.length - 1]) ? 2 : 1 };
}

const withMark = (item: Item, mark: string): Block =>
  item.takesMark ? { ...item, text: mark + item.text } : item;

/** An item that was copied without its list. */
function looseItem(element: Element): Block {
  const item = itemOf(element);
  return isMarkedByHand('ul', [item.text]) ? item : withMark(item, '• ');
}

function list(element: Element): Block {
  const items = new Map(element.parts.filter(isItem).map((part) => [part, itemOf(part)] as const));
  const texts = Array.from(items.values()).flatMap((item) => (item.takesMark ? item.text : []));
  const markOf = isMarkedByHand(element.name, texts) ? () => '' : marksOf(element);
  const { text } = flow(element.parts, (part) =>
    isItem(part) ? withMark(items.get(part)!, markOf(part)) : show(part),
  );
  return { text, above: 2, below: 2 };
}

const inOneLine = (text: string) => text.replace(/\n+/g, ' ');
const lineOf = (text: string): Block => ({ text, above: 1, below: 1 });

const cell = (element: Element) => lineOf(textOf(element));
const heading = (element: Element) => lineOf(inOneLine(textOf(element)));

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
function row({ parts }: Element): Shown {
  const cells = withKeys(parts.filter(isFilled).map((part) => flow([part]).text));
  if (!cells.some(Boolean)) return '';
  // Pages put whole texts into a table, too.
  if (cells.length === 1) return lineOf(cells[0]!);
  if (cells.length > MOST_COLUMNS) return lineOf(cells.map(inOneLine).join(' | '));
  const lists = cells.map((text) => text.split(BEFORE_ITEM).map(inOneLine));
  const lengths = lists.map(({ length }) => length);
  // The names of a list may stand in the cell behind its keys.
  const columns = cells.map((text, at) => {
    const lines = text.split(/\n+/);
    return lengths.includes(lines.length) ? lines : lists[at]!;
  });
  const longest = columns.reduce((one, other) => (other.length > one.length ? other : one));
  const lines = longest.map((_, at) => withKeys(columns.map((column) => column[at] ?? '')));
  return lineOf(lines.map((texts) => texts.join(' | ').trim()).join('\n'));
}

/** A picture's own words, if it has any. The picture itself may be stored in its tag, as thousands of letters. */
const picture = ({ attributes }: Element): string =>
  /\salt\s*=\s*(["'])\s*(?!\1)(\S.*?)\1/is.exec(attributes)?.[2] ?? '[picture]';

const SUPERSCRIPT = {
  hasSigns: /^[-+=()\dno]*$/,
  signs: '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁼⁽⁾ⁿ°',
  mark: '^',
  /** "19th", "४२ व्या" */
  plain: /^(?:st|nd|rd|th|['"′″®™*]+)$|[\u0900-\u097f]/i,
};
const SUBSCRIPT = {
  hasSigns: /^[-+=()\dn]*$/,
  signs: '₀₁₂₃₄₅₆₇₈₉₊₋₌₍₎ₙ',
  mark: '_',
  plain: /^[a-z]{2,}$/i,
};

/** Without its tags, 10<sup>8</sup> would become 108. */
function scriptOf(written: string, script: typeof SUPERSCRIPT): string {
  const { hasSigns, signs, mark, plain } = script;
  const text = written.trim().replace(/[−–]/g, '-');
  if (hasSigns.test(text))
    return text.replace(/./g, (letter) => signs['0123456789+-=()no'.indexOf(letter)]!);
  if (plain.test(text)) return text;
  return mark + (text.length > 1 ? `(${text})` : text);
}

type Rule = (element: Element) => Shown;
const rules = (names: string, rule: Rule) => names.split(' ').map((name) => [name, rule] as const);

/** How each element is shown. All others leave only what stands in them. */
const RULES = new Map<string, Rule>([
  ...rules('br hr', () => LINE_BREAK),
  ...rules('p h1 h2 h3 h4 h5 h6 blockquote pre figure table dl', paragraph),
  ...rules('div center dt dd caption figcaption section article header footer main', line),
  ...rules('aside nav address form fieldset legend option details summary', line),
  ...rules('ol ul', list),
  ['li', looseItem],
  ['tr', row],
  ['td', cell],
  ['th', heading],
  ['img', picture],
  ['sup', (element) => scriptOf(textOf(element), SUPERSCRIPT)],
  ['sub', (element) => scriptOf(textOf(element), SUBSCRIPT)],
  // Formulas aren't laid out, but a power, 10 and 8, must not become 108.
  ...rules('mi mn mo', line),
]);

export const hasRule = (name: string) => RULES.has(name);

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
  root.parts.some(isCell)
    ? flow([{ ...root, name: 'tr' }]).text.trim()
    : textOf(onlyItem(root) ?? root);
