import { KEY_SEQUENCES } from '../core/listKeys';
import { REQUEST } from './matchingHeadings';

/** An item of a list: its key, such as "A", "ii" or "अ", and where that begins, where the words begin and end. */
export interface Item {
  key: string;
  at: number;
  from: number;
  end: number;
}
export interface Lists {
  first: Item[];
  second: Item[];
  /** The last item in the text. It ends with its line, or where a request follows. */
  last: Item;
}

const KEY = '([ivx]{1,4}|[IVX]{1,4}|[A-Za-z0-9०-९अ-ह])';
export const MARK = `\\(?${KEY}[).]`;
/** Between two columns. Wide gaps are tabs by now. */
const GAP = '(?:\\t| [-–—:|] )';
/** "A." or "(A)" where a line or a column begins; "A" in a cell of its own, or in front of another column's key */
const PLACED = new RegExp(
  `(?:(?:\\n|${GAP})${MARK}| \\| ${KEY}(?= \\|)|\\n${KEY}(?=\\s.*${GAP}\\(?${KEY}(?:[).]| \\|)))[\\t |]*`,
  'g',
);
const ANYWHERE = new RegExp(`\\s${MARK}`, 'g');
const LAST_ITEM = new RegExp(`^\\s*.*?(?=\\n|\\s${REQUEST}|$)`);

const SEQUENCES = KEY_SEQUENCES.flatMap((keys) => [keys, keys.map((key) => key.toUpperCase())]);
const ALL_KEYS = SEQUENCES.map((keys) => `\n${keys.join(' ')} `).join('');
const areInOrder = (keys: string[]) => ALL_KEYS.includes(`\n${keys.join(' ')} `);
const areOfOneKind = (keys: string[]) =>
  SEQUENCES.some((all) => keys.every((key) => all.includes(key)));
const isComplete = (list: Item[]) =>
  SEQUENCES.some((all) => list.every((_, at) => list.some(({ key }) => key === all[at])));

/**
 * The first two lists, one below the other or side by side: by keys where lines or columns begin or, in a sentence,
 * by keys anywhere. They end where a key comes again, or where a third list begins.
 */
export function findLists(text: string, isSentence: boolean): Lists | undefined {
  const marks = Array.from(text.matchAll(isSentence ? ANYWHERE : PLACED), (match) => {
    const [mark, placed, inCell, alone] = match;
    const key = (placed ?? inCell ?? alone)!;
    // In a sentence, "21 (A)" is no key of the list "A. B. C.".
    const form = isSentence ? mark.trim().replace(key, '') : '';
    return { key, form, at: match.index, from: match.index + mark.length, end: 0 };
  });
  const distinct = [...new Map(marks.map((mark) => [mark.key + mark.form, mark])).values()];
  const first: typeof marks = [];
  const second: typeof marks = [];
  for (const mark of marks) {
    const areOneList = (list: typeof marks) =>
      list.every(({ form }) => form === mark.form) &&
      // Beside the first list, the second one may stand in any order.
      (isSentence || !first.length ? areInOrder : areOfOneKind)(list.map(({ key }) => key));
    // Neither "A.D. 1813" nor "Article 21 (A)" begins a list.
    const begins = () =>
      areOneList([mark]) &&
      ((!isSentence && text[mark.at] === '\n') ||
        distinct.some((next) => next.key !== mark.key && areOneList([mark, next])));
    if ([...first, ...second].some(({ key, form }) => key + form === mark.key + mark.form)) break;
    const list = [first, second].find((own) =>
      own.length ? areOneList([...own, mark]) : begins(),
    );
    if (list) list.push(mark);
    else if (begins()) break;
  }
  const items = [...first, ...second].sort((one, other) => one.at - other.at);
  const order = items.map((item) => (first.includes(item) ? 'A' : 'B')).join('');
  const last = items.at(-1);
  const areLists = /^(?:AA+B+|(?:AB){2,}(?:A*|B*))$/.test(order);
  if (!last || !areLists || !isComplete(first) || !isComplete(second)) return undefined;
  items.forEach((item, at) => (item.end = items[at + 1]?.at ?? 0));
  last.end = last.from + LAST_ITEM.exec(text.slice(last.from))![0].length;
  return { first, second, last };
}

/** Words and keys. "A1" holds two, "१" is 1, and a formula's commands, such as "\to", are none. */
const wordsIn = (text: string): string[] =>
  text
    .replace(/\\[a-z]+/gi, ' ')
    .replace(/[०-९]/g, (digit) => String(digit.charCodeAt(0) - 0x966))
    .toLowerCase()
    .match(/[a-z\u0900-\u0963\u0971-\u097f]+|\d+/g) ?? [];

const TWO_KEYS = /^([ivx]+|[a-hp-uअ-ह])([ivx]+|[a-hp-uअ-ह\d])$/;
/** The keys of an answer such as "A-iii, B-i", "Aiii and Bi" or "iii i"; none if it is anything else. */
export function keysIn(answer: string): string[] {
  const words = wordsIn(answer.replace(/\band\b|और|आणि|तथा/gi, ' '));
  const keys = words.flatMap((word) =>
    /^[ivx]+$/.test(word) ? word : (TWO_KEYS.exec(word)?.slice(1) ?? word),
  );
  return words.length > 1 && keys.every((key) => /^(?:[ivx]{1,4}|.)$/.test(key)) ? keys : [];
}

/** Whether the options choose between pairs of just these lists, and don't stand there as items themselves. */
export function areMeant({ first, second, last }: Lists, text: string, options: string[]): boolean {
  const keysOf = (list: Item[]) => list.flatMap(({ key }) => wordsIn(key));
  const [keysA, keysB] = [keysOf(first), keysOf(second)];
  const textOf = ({ from, end }: Item) => text.slice(from, end).trim().split('\n', 1)[0]!;
  const itemsB = second.map(textOf);
  /** "A-3, B-1" is "ABAB" here, "3 1" is "BB", and "Only 1" is "?B". */
  const shapeOf = (words: string[]) =>
    words.map((word) => (keysA.includes(word) ? 'A' : keysB.includes(word) ? 'B' : '?')).join('');

  const codes = options.map(keysIn).filter((keys) => keys.length);
  if (codes.length) {
    const all = (pair: string) => pair.repeat(first.length);
    const namesPairs = (shape: string) =>
      // In front of its pairs, an option may repeat its own letter.
      [all('AB'), all('BA'), all('B')].includes(shape) || shape.slice(1) === all('AB');
    const isAnswer = (shape: string) => shape.length >= first.length && !shape.includes('?');
    return (
      codes.every((keys) => namesPairs(shapeOf(keys))) &&
      // What no option names is an item only if its key begins a line: in "1526 ई.", there is none.
      keysB.every((key, at) => text[second[at]!.at] === '\n' || codes.flat().includes(key)) &&
      !itemsB.some((item) => isAnswer(shapeOf(keysIn(item))))
    );
  }
  // Options such as "A" or "Both" say nothing about the lists. Then no item may be an answer, or hold another key.
  const offered = options.map((option) => wordsIn(option).join(' '));
  const isDoubtful = (item: string) =>
    offered.includes(wordsIn(item).join(' ')) ||
    keysIn(item).length > 2 ||
    Array.from(item.matchAll(ANYWHERE)).some(([, key]) =>
      [first, second].some((list) => areOfOneKind([...list.map((own) => own.key), key!])),
    );
  return (
    second.includes(last) &&
    ![...first.map(textOf), ...itemsB].some(isDoubtful) &&
    [...itemsB, ...options].every((answer) => /^(?:A|\?*)$/.test(shapeOf(wordsIn(answer))))
  );
}
