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
/** "A.", "A)" or "(A).", but not "(A).5" */
export const MARK = `\\(?${KEY}(?:\\)\\.(?!\\d)|\\.\\)|[).])`;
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
        marks.some((next) => next.key !== mark.key && areOneList([mark, next])));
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

/** Whether the answers choose between pairs of just these lists, and don't stand there as items themselves. */
export function areMeant({ first, second, last }: Lists, text: string, options: string[]): boolean {
  const keysOf = (list: Item[]) => list.flatMap(({ key }) => wordsIn(key));
  const [keysA, keysB] = [keysOf(first), keysOf(second)];
  const isNamed = (key: string) => keysA.includes(key) || keysB.includes(key);
  const textOf = ({ from, end }: Item) => text.slice(from, end).trim().split('\n', 1)[0]!;
  const itemsB = second.map(textOf);

  /** Whether an answer names keys of these lists in turn, once for each item of the first list. */
  const names = (answer: string[], ...lists: string[][]) =>
    answer.length === lists.length * first.length &&
    answer.every((key, at) => lists[at % lists.length]!.includes(key));
  const namesPairs = (answer: string[]) =>
    names(answer, keysA, keysB) || names(answer, keysB, keysA) || names(answer, keysB);

  // If the options are only "A" to "D", the answers stand below the lists, maybe under a line "A B C D".
  const areCodes = options.some((option) => keysIn(option).length);
  const answers = areCodes ? options : text.slice(last.end).split(/[\n\t]| (?=\(\w\) [^(])/);
  const codes = answers.map(keysIn).filter((keys) => keys[0] && (areCodes || !names(keys, keysA)));
  if (codes.length) {
    const named = codes.flat();
    const areNumbered = areInOrder(codes.map(([number]) => number!));
    return (
      !itemsB.map(keysIn).some((keys) => keys.length >= first.length && keys.every(isNamed)) &&
      (codes.every(namesPairs) ||
        (areNumbered && codes.every(([, ...answer]) => namesPairs(answer)))) &&
      // What no answer names may be a word, as in "1526 ई.", unless it begins a line or has a bracket.
      second.every(
        ({ at, from }, nth) => named.includes(keysB[nth]!) || /[\n)]/.test(text.slice(at, from)),
      )
    );
  }
  // Nothing names the keys. Then no item may be an answer, nor the first list statements, or pairs: "Bihu - Assam".
  return (
    !itemsB.some((item) => keysIn(item).length > 2) &&
    !itemsB.flatMap(wordsIn).some(isNamed) &&
    !first.every((item) => /[:\t]|\s[-–—|]|[.।]$/.test(textOf(item))) &&
    !first.some((item) => options.includes(textOf(item))) &&
    options.map(wordsIn).every((words) => words.length === 1 || !words.some(isNamed))
  );
}
