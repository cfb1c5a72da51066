import { groupBy } from '../core/groupBy';
import { areInSequence, KEY_SEQUENCES } from '../core/listKeys';

/** A key that was found in the text: the "A", "ii" or "अ" in front of an item. */
export interface Mark {
  key: string;
  /** Where it begins, and where its item does. */
  at: number;
  from: number;
}

const KEY = '([ivx]{1,4}|[IVX]{1,4}|[A-Za-z0-9०-९अ-ह])';
export const MARK = `\\(?${KEY}[).]`;
/** Between two columns. Wide gaps are tabs by now. */
const GAP = '(?:\\t| [-–—:|] )';
/** "A." or "(A)" where a line or a column begins; "A" in a cell of its own, or in front of another column's key */
export const PLACED = new RegExp(
  `(?:(?:^|${GAP})${MARK}| \\| ${KEY}(?= \\|)|^${KEY}(?=\\s.*${GAP}\\(?${KEY}(?:[).]| \\|)))[\\t |]*`,
  'gm',
);
const ANYWHERE = new RegExp(`(?<=\\s)${MARK}`, 'g');
const ITEM_END = new RegExp(`\\n|\\s${MARK}`);

export const marksIn = (text: string, pattern = PLACED): Mark[] =>
  Array.from(text.matchAll(pattern), ({ index, 0: mark, 1: key, 2: inCell, 3: alone }) => ({
    key: (key ?? inCell ?? alone)!,
    at: index,
    from: index + mark.length,
  }));

const KINDS = [/^[ivx]/i, /[a-h]/, /[A-H]/, /[a-z]/, /[A-Z]/, /[0-9०-९]/, /[अ-ह]/];
const kindOf = ({ key }: Mark) => KINDS.findIndex((kind) => kind.test(key));

/** Whether a list can have these keys: "A, B, C", but not the initials "C, V, S". */
function isList(marks: Mark[]): boolean {
  const keys = marks.map(({ key }) => key.toLowerCase());
  return KEY_SEQUENCES.some((all) => keys.every((_, at) => keys.includes(all[at]!)));
}

/**
 * The list of each key, 0 or 1: "0011" if one list stands below the other, "0101" if they stand side by side. Empty
 * unless there are exactly two complete lists.
 */
export function orderOf(marks: Mark[]): string {
  const lists = [...groupBy(marks, kindOf).values()];
  const order = marks.map((mark) => lists.findIndex((list) => list.includes(mark))).join('');
  return lists.every(isList) && /^(?:00+1+|(?:01){2,}(?:0*|1*))$/.test(order) ? order : '';
}

/** Drops single keys within a line: neither "A.D. 1813" nor "Article 21 (A)" begins a list. */
const withoutLoners = (marks: Mark[], text: string) =>
  marks.filter(
    (one) =>
      /^\n\S/.test(text.slice(one.at - 1, one.from)) ||
      marks.some((other) => other !== one && kindOf(other) === kindOf(one)),
  );

export const wordsIn = (text: string) =>
  text
    .toLowerCase()
    .split(/[^a-z0-9\u0900-\u0963\u0966-\u097f]+/)
    .filter(Boolean);
/** An option such as "A-iii, B-i" or "iii i" */
export const isCode = (
  words: string[],
  isKey = (word: string) => /^(?:[ivx]{1,4}|.)$/i.test(word),
) => words.length > 1 && words.every(isKey);

/** Whether an option stands there: one that is offered, or nothing but the lists' own keys. */
function isAnswer(text: string, { key, from }: Mark, marks: Mark[], offered: string[]): boolean {
  const [value = ''] = text.slice(from).split(ITEM_END, 1);
  const words = wordsIn(value);
  const isOwn = (word: string) => marks.some((mark) => mark.key.toLowerCase() === word);
  return (
    isCode(words, isOwn) || offered.includes(words.join(' ')) || offered.includes(key.toLowerCase())
  );
}

/** The keys of the lists: from the first one that begins a sequence to one that comes again, or to an answer. */
export function placedMarks(text: string, offered: string[]): Mark[] {
  const marks: Mark[] = [];
  let isOver = false;
  for (const mark of marksIn(text)) {
    if (!marks.length && (!mark.at || !isList([mark]))) continue;
    const isKnown = marks.some(({ key }) => key === mark.key);
    if (isKnown || isAnswer(text, mark, marks, offered)) isOver = true;
    // The key that came again was none: the lists go on.
    else if (isOver) return [];
    else marks.push(mark);
  }
  return withoutLoners(marks, text);
}

/** The blank before a request for an answer, such as "Choose the …". It may follow the last item in the same line. */
export const TASK =
  /\s(?=(?:Choose|Select|Pick|Mark|Which of) (?:the|one) |नीचे दि|(?:निम्न|खालील|वरील)\S*(?:पैकी| में से)|(?:निम्नलिखित|खालील|योग्य|अचूक|सही) (?:विकल्प|पर्याय|उत्तर)|(?:Codes?|CODES?|Options?|(?:(?:योग्य|सही|उत्तर) )?(?:कूट|कोड|पर्यायी?(?: उत्तरे)?))\s*:)/;
const INITIAL = /[\s(.][^\s().]{1,4}\. [A-Zअ-ह]\.$/;

/** The keys of lists within a sentence; none if one could begin an item at two places. */
export function marksInSentence(text: string, offered: string[]): Mark[] {
  const marks: Mark[] = [];
  let end = text.length;
  const formOf = ({ key, at, from }: Mark) => text.slice(at, from).replace(key, '');
  for (const mark of marksIn(text, ANYWHERE)) {
    if (mark.at > end || isAnswer(text, mark, marks, offered)) break;
    const list = marks.filter((other) => kindOf(other) === kindOf(mark));
    if (list.some(({ key }) => key === mark.key)) return [];
    if (!areInSequence([...list, mark].map(({ key }) => key.toLowerCase()))) continue;
    const isInitial = INITIAL.test(text.slice(Math.max(0, mark.at - 7), mark.from));
    if (list[0] && (isInitial || formOf(list[0]) !== formOf(mark))) return [];
    if (!marks.length) end = mark.at + text.slice(mark.at).split(TASK, 1)[0]!.length;
    marks.push(mark);
  }
  return withoutLoners(marks, text);
}
