import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { listOf, textOf } from '../core/fields';

export interface MatchingItem {
  key: string;
  value: string;
}

export interface MatchingColumns {
  columnA: MatchingItem[];
  columnB: MatchingItem[];
  /** The question's text without the lists. */
  stem: string;
  headerA: string;
  headerB: string;
  isMatching: boolean;
}

type Columns = Pick<MatchingColumns, 'columnA' | 'columnB'>;

const DEVANAGARI = '\\u0905-\\u0939';
const KEY = `[A-Z${DEVANAGARI}0-9\\u0966-\\u096f]`;
const ROMAN = '[ivxIVX]{1,4}';
const DASH = '[-–—]';

const ASKS_TO_MATCH = /जुळवा|जोड्या|जोडा|जोडी|मिलान|match/i;
/** An option such as "A-iii, B-i". */
const ANSWER_CODE = new RegExp(
  `^\\(?${KEY}{1,3}\\)?\\s*${DASH}\\s*\\(?[ivxIVX${DEVANAGARI}0-9\\u0966-\\u096f]{1,4}\\)?\\s*[,;]`,
);

// No pattern may match one run of blanks or dots in two ways: backtracking over a long run would freeze the
// app. For the same reason, all characters at which "." stops become line breaks first.
const LINE_BREAK = /\r\n?|[\u2028\u2029]/g;

// "ii" is tried before "i", and the name must not be the beginning of a longer word.
const LIST_NAME = `(?:यादी|सूची|स्तंभ|list|column)\\s*(?:${DASH}\\s*)?(ii|i|1|2|a|b|अ|ब)(?![a-z0-9\\u0900-\\u0963\\u0966-\\u096f])`;
const HEADER = new RegExp(`^\\(?${LIST_NAME}\\)?\\s*(?:[:.\\-–—]\\s*)?(.*)$`, 'i');
const ANY_LIST_NAME = new RegExp(LIST_NAME, 'i');
const SECOND_LIST = /^(?:ii|2|b|ब)$/i;

const RIGHT_KEY = `(?:[${DEVANAGARI}0-9\\u0966-\\u096f]|${ROMAN})`;
const PAIR_LEFT = new RegExp(`^\\(?(${KEY})[).]?\\s`);
const PAIR_RIGHT = new RegExp(
  `\\s${DASH}\\s+(?:\\((${RIGHT_KEY})\\)|(${RIGHT_KEY})[).])\\s*(?=\\S)`,
  'g',
);
const ROMAN_ITEM = new RegExp(`^\\(?(${ROMAN})[).]\\s*(.+)$`);
const LETTER_ITEM = new RegExp(`^\\(?(${KEY})[).]\\s*(.+)$`);

const item = (key = '', value = ''): MatchingItem => ({ key, value: value.trim() });
const romanItem = (key = '', value = '') => item(key.toLowerCase(), value);

/** "A. Kalidas - (ii) Meghdoot" */
function readPair(line: string): { left: MatchingItem; right: MatchingItem } | null {
  const left = PAIR_LEFT.exec(line);
  if (!left) return null;
  const valueStart = left[0].length;
  PAIR_RIGHT.lastIndex = valueStart + 1;
  const right = PAIR_RIGHT.exec(line);
  return (
    right && {
      left: item(left[1], line.slice(valueStart, right.index)),
      right: romanItem(right[1] ?? right[2], line.slice(PAIR_RIGHT.lastIndex)),
    }
  );
}

function readLines(lines: string[]) {
  const read = {
    headerA: '',
    headerB: '',
    left: [] as MatchingItem[],
    right: [] as MatchingItem[],
    letters: [] as MatchingItem[],
    romans: [] as MatchingItem[],
    others: [] as string[],
  };
  for (const line of lines) {
    const header = HEADER.exec(line);
    // "List I and List II are given below" is a sentence, no header.
    if (header && !ANY_LIST_NAME.test(header[2]!)) {
      read[SECOND_LIST.test(header[1]!) ? 'headerB' : 'headerA'] = header[2]!.trim();
      continue;
    }
    const pair = readPair(line);
    const roman = ROMAN_ITEM.exec(line);
    const letter = LETTER_ITEM.exec(line);
    if (pair) {
      read.left.push(pair.left);
      read.right.push(pair.right);
    } else if (roman) {
      read.romans.push(romanItem(roman[1], roman[2]));
    } else if (letter) {
      read.letters.push(item(letter[1], letter[2]));
    } else {
      read.others.push(line);
    }
  }
  return read;
}

function columnsOfLines({ left, right, letters, romans }: ReturnType<typeof readLines>): Columns {
  if (left.length) return { columnA: left, columnB: right };
  if (letters.length && romans.length) return { columnA: letters, columnB: romans };
  const digits = letters.filter(({ key }) => /[0-9०-९]/.test(key));
  const devanagari = letters.filter(({ key }) => /[अ-ह]/.test(key));
  return digits.length > 1 && devanagari.length > 1
    ? { columnA: digits, columnB: devanagari }
    : { columnA: [], columnB: [] };
}

const tidy = (value: string) =>
  value
    .trim()
    .replace(/(?<![.,;।])[.,;।]+$/, '')
    .trim();

/** "(A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT" */
const BRACKETED = new RegExp(`\\(([A-Z${DEVANAGARI}]|[ivxIVX]+)\\)`, 'g');
/** "A. Delhi B. Mumbai i. Maharashtra ii. NCT" */
const DOTTED = new RegExp(
  `(?<=^|[\\s,;])([A-Z${DEVANAGARI}]|i{1,3}|iv|vi{0,3}|ix|xi{0,2})\\.\\s`,
  'g',
);

/** Finds the two lists within a sentence, and where they begin. Fewer marks than `fewest` aren't lists. */
function columnsWithin(sentence: string, mark: RegExp, fewest: number) {
  const marks = [...sentence.matchAll(mark)];
  const items = marks.map(({ 0: written, 1: key, index }, at) =>
    item(key, tidy(sentence.slice(index + written.length, marks[at + 1]?.index))),
  );
  const isRoman = ({ key }: MatchingItem) => /^[ivx]+$/i.test(key);
  const found = marks.length < fewest ? [] : items.filter(({ value }) => value);
  return {
    columnA: found.filter((entry) => !isRoman(entry)),
    columnB: found.filter(isRoman).map(({ key, value }) => romanItem(key, value)),
    start: marks[0]?.index,
  };
}

const isFilled = ({ columnA, columnB }: Columns) => columnA.length > 0 && columnB.length > 0;

/** What the two lists are called, in the question's language. */
export const listNames = ({ stem }: MatchingColumns): [string, string] =>
  /[\u0900-\u097f]/.test(stem) ? ['यादी-I', 'यादी-II'] : ['List I', 'List II'];

/** The two lists of a match-the-pairs question, which arrive as part of its text. */
export function parseMatchingQuestion(
  question: Pick<Question, 'question' | 'options'> | null | undefined,
): MatchingColumns | null {
  const text = displayText(question?.question).replace(LINE_BREAK, '\n');
  if (!text || !question?.options) return null;
  const firstOption = textOf(listOf(question.options)[0]).trim();
  if (!ASKS_TO_MATCH.test(text) && !ANSWER_CODE.test(firstOption)) return null;

  const lines = text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);
  const read = readLines(lines);
  const stem = read.others[0] ?? lines[0] ?? '';
  const words = { stem, headerA: read.headerA, headerB: read.headerB };
  const listed = columnsOfLines(read);
  if (isFilled(listed)) return { ...listed, ...words, isMatching: true };

  const sentence = text.replaceAll('\n', ' ');
  const found = [
    columnsWithin(sentence, BRACKETED, 2),
    columnsWithin(sentence, DOTTED, 4), // Initials and abbreviations have dots too.
  ].find(isFilled);
  if (!found) return { columnA: [], columnB: [], ...words, isMatching: false };
  const { start, ...columns } = found;
  const lead = text.slice(0, start).trim();
  if (lead && lead.length < stem.length) words.stem = lead;
  return { ...columns, ...words, isMatching: true };
}
