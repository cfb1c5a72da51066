import { textOf } from '../../../../core/fields';

// Reads the structure of exam questions in Marathi, Hindi or English: labelled statements, the keys
// that an option names, what is asked for.

const DEVANAGARI = '\\u0905-\\u0939';
const LABEL_CHAR = `[${DEVANAGARI}A-Za-z0-9\\u0966-\\u096F]`;
const LABEL = `${LABEL_CHAR}{1,4}`;
const DASH = '[-–—]';

/** What words are made of: Latin and Devanagari letters with their signs, and digits. */
export const LETTER = '[A-Za-z0-9\\u00c0-\\u024f\\u0900-\\u0963\\u0966-\\u097f]';

/** Finds these words, but not inside longer ones: "सत्य" is not in "सत्याग्रह". */
export const wholeWords = (words: string, flags = 'i') =>
  new RegExp(`(?<!${LETTER})(?:${words})(?!${LETTER})`, flags);

/** Replaces Devanagari digits: "१" becomes "1". */
export const withLatinDigits = (text: string): string =>
  text.replace(/[\u0966-\u096f]/g, (digit) => String(digit.charCodeAt(0) - 0x0966));

/** A line of a question with its label. */
export interface LabelledLine {
  key: string;
  text: string;
}

/** Maps each left key to the right key that belongs to it. */
export type KeyPairs = Map<string, string>;

/** "(a)", "A." and "a" are the same key. */
export const normalizeKey = (label: string): string =>
  label
    .trim()
    .replace(/^[([{]/, '')
    .replace(/[)\]}.।]+$/, '')
    .trim()
    .toLowerCase();

/** "List II", "स्तंभ अ", but not "List in the order of …" or "List a few …" */
const HEADER = new RegExp(
  `^\\(?(?:यादी|सूची|स्तंभ|[Ll]ist|LIST|[Cc]olumn|COLUMN)\\s*${DASH}?\\s*(?:[IViv]{1,4}|1|2|A|B|अ|ब)(?!${LETTER})`,
);
const LABELLED = new RegExp(`^\\(?(${LABEL})[).।]\\s*(\\S.*)$`);

const linesOf = (text: unknown): string[] =>
  textOf(text)
    .split(/\r?\n/)
    .map((line) => line.trim())
    .filter(Boolean);

/** Whether a line is the heading of a list, such as "List II : Authors". */
const isHeaderLine = (line: string): boolean => HEADER.test(line.trim());

function labelledLine(line: string): LabelledLine | null {
  const [, label = '', text = ''] = (!isHeaderLine(line) && LABELLED.exec(line)) || [];
  const key = normalizeKey(label);
  return (key && { key, text: text.trim() }) || null;
}

export const parseLabelledLines = (stem: unknown): LabelledLine[] =>
  linesOf(stem).flatMap((line) => labelledLine(line) ?? []);

/** The lines that are neither labelled nor the heading of a list. */
export const unlabelledLines = (stem: unknown): string[] =>
  linesOf(stem).filter((line) => !isHeaderLine(line) && !labelledLine(line));

/** The sentence that introduces the statements, or else the first line. */
export const parseStem = (stem: unknown): string =>
  unlabelledLines(stem)[0] ?? linesOf(stem)[0] ?? '';

const ONE_KEY = new RegExp(`^(?:${LABEL_CHAR}|i{1,3}|iv|vi{0,3}|ix|x)$`);

/** "Only 2 and 3" names 2 and 3. */
export const parseKeysFromOption = (option: string): string[] =>
  option
    .split(/[\s,;।/|>→–—-]+/)
    .map(normalizeKey)
    .filter((key) => ONE_KEY.test(key));

const PAIR = new RegExp(`\\(?(${LABEL})\\)?\\s*[-–—:=]\\s*\\(?(${LABEL})\\)?`, 'g');

/** "A-ii, B-i"; null unless it names at least two pairs, each key on the left once. */
export function parsePairsFromOption(option: string): KeyPairs | null {
  const found = [...option.matchAll(PAIR)].map(
    ([, left = '', right = '']) => [normalizeKey(left), normalizeKey(right)] as const,
  );
  const pairs = new Map(found);
  return found.length > 1 && pairs.size === found.length ? pairs : null;
}

export type Polarity = 'correct' | 'incorrect';

// Tried first, because "incorrect" contains "correct".
const ASKS_FOR_WRONG =
  /अयोग्य|चुकीच|असत्य|चूक|नाही\s*(?:ते|ती|te)?\s*ओळखा|योग्य\s*नाही|incorrect|not\s+correct|wrong|false|untrue/i;
const ASKS_FOR_RIGHT = /योग्य|बरोबर|सत्य|खरे|correct|true/i;

/** Whether a question asks for the correct or the incorrect statements; null if it says neither. */
export function parseStatementPolarity(text: string): Polarity | null {
  if (ASKS_FOR_WRONG.test(text)) return 'incorrect';
  return ASKS_FOR_RIGHT.test(text) ? 'correct' : null;
}

/** Drops what makes no difference to an answer: case, quotes, brackets, a full stop. */
export const normalizeAnswerText = (text: string): string =>
  text
    .trim()
    .replace(/\s+/g, ' ')
    .replace(/^["'([]+/, '')
    .replace(/[.।,;:!?"')\]]+$/, '')
    .trim()
    .toLowerCase();

const MAX_LENGTH_GAP = 3;

/** The Levenshtein distance: how many characters must be inserted, deleted or replaced. */
function editDistance(from: string[], to: string[]): number {
  let row = [0, ...to.map((_, at) => at + 1)];
  for (const [index, sign] of from.entries()) {
    const next = [index + 1];
    for (const [at, other] of to.entries()) {
      next.push(Math.min(next[at]! + 1, row[at + 1]! + 1, row[at]! + (sign === other ? 0 : 1)));
    }
    row = next;
  }
  return row.at(-1)!;
}

/** Whether a typed answer is the expected one, apart from a typo. Numbers must be exact. */
export function isAnswerClose(typedText: string, expectedText: string): boolean {
  const [typed, expected] = [typedText, expectedText].map((text) => [
    ...normalizeAnswerText(text),
  ]) as [string[], string[]];
  if (!typed.length || !expected.length) return false;
  if (typed.join('') === expected.join('')) return true;
  if (/^[0-9\u0966-\u096F\s]+$/.test(expected.join(''))) return false;
  const tolerance = expected.length <= 4 ? 0 : expected.length <= 10 ? 1 : 2;
  if (!tolerance || Math.abs(typed.length - expected.length) > MAX_LENGTH_GAP) return false;
  return editDistance(typed, expected) <= tolerance;
}
