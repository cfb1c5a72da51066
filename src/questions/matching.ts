import { getOptions } from '../api/questionReaders';
import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { joined } from '../core/fields';
import { groupBy } from '../core/groupBy';
import { areInSequence, KEY_SEQUENCES } from '../core/listKeys';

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

const DEVANAGARI = '\\u0905-\\u0939';
const KEY = `[A-Z${DEVANAGARI}0-9\\u0966-\\u096f]`;
const DASH = '[-–—]';

const ASKING = 'जुळवा|जोड्या|जोडा|जोडी|मिला[नइएओय]|सुमेल|match';
const ASKS_TO_MATCH = new RegExp(ASKING, 'i');
/** An option such as "A-iii, B-i". */
const ANSWER_CODE = new RegExp(
  `^\\(?${KEY}{1,3}\\)?\\s*${DASH}\\s*\\(?[ivxIVX${DEVANAGARI}0-9\\u0966-\\u096f]{1,4}\\)?\\s*[,;]`,
);

const LIST = '(?:यादी|सूची|लिस्ट|स्त(?:ं|म्)भ|कॉलम|गट|समूह|list|column|group|item)';

/** "List II", "(Column B)", "गट 'अ'" or "'अ' गट". */
function nameOf(number: string): string {
  const written = `(?:${number}|['"‘“]${number}['"’”])`;
  const before = `${LIST} ?(?:${DASH} ?)?${written}`;
  // It must not be the beginning of a longer word, as in "List items".
  const end = '(?![a-z0-9\\u0900-\\u0963\\u0966-\\u096f])';
  return `\\(?(?:${before}|${written}[ -]?(?:गट|समूह))${end}\\)?`;
}
const LIST_I = nameOf('[i1१aअ।]');
const LIST_II = nameOf('(?:ii|[2२bब॥])');

/** A line with the name of one list or of both, and their captions. In a line that asks, such a name is no heading. */
const HEADINGS = new RegExp(
  `^(?!.*(?:${ASKING}))(?:(?:${LIST_I}(.*?))?${LIST_II}(.*)|${LIST_I}(.*))$`,
  'i',
);
const CAPTION_EDGES = /^[\s:.…|\-–—]+|[\s:.…|\-–—]+$/g;

const ITEM_KEY = `(?:[ivxIVX]{1,4}|[a-z]|${KEY})`;
/** "A.Kalidas", but not "S.No." or "C.V.Raman" */
const NO_ABBREVIATION = '(?![A-Za-z]\\.[^\\s.]+\\.)';
const MARK = `${NO_ABBREVIATION}\\(?${ITEM_KEY}[).]`;
const ITEM = new RegExp(`^${NO_ABBREVIATION}\\(?(${ITEM_KEY})[).] ?(.+)$`);

// First, each item and each heading gets a line of its own. No pattern may match one run of blanks in two ways:
// backtracking over a long run would freeze the app.

const BESIDE = `(?: [-–—:|] |\\t|(?<! ) {2,})(?=${MARK} *\\S)`;
const BEFORE_PARTNER = new RegExp(BESIDE, 'g');
/** "A | Kalidas" */
const KEY_IN_CELL = new RegExp(`(^|\\| )(${ITEM_KEY}) \\| `, 'gm');
/** "A Kalidas - (ii) Meghdoot" */
const KEY_WITHOUT_DOT = new RegExp(`^(\\(?${ITEM_KEY})(?=\\s.*${BESIDE})`, 'gm');
const NAME = `(?:${LIST_I}|${LIST_II})`;
const BESIDE_NAME = new RegExp(` \\| (?:(?=${NAME})|(?<=${NAME}[^|\\n]* \\| ))`, 'gim');

/** For lists in lines, in columns or in a table. */
const splitRows = (text: string) =>
  text
    .replace(KEY_IN_CELL, '$1$2. ')
    .replace(KEY_WITHOUT_DOT, '$1.')
    .replace(BEFORE_PARTNER, '\n')
    .replace(BESIDE_NAME, '\n');

/** "(A) Delhi" or "A. Delhi" */
const BEFORE_ITEM = new RegExp(`(?:^|\\s)(?=\\(?(${ITEM_KEY})(?:\\)|\\.\\s)\\s?\\S)`, 'gi');
/** The first list's name behind a sentence, or where it is written once more */
const FIRST_NAME = `(?=${LIST_I})(?<=(?:[.:?।]|${LIST_I} .*?) )(?<!^${MARK} )`;
const BEFORE_FIRST_NAME = new RegExp(FIRST_NAME, 'gim');
/** Behind "List I List II", nobody knows to which of them a caption belongs. */
const BOTH_NAMES = new RegExp(`${FIRST_NAME}(${LIST_I} ?${LIST_II})`, 'gim');
/** "B. Paradip List II" or "B. Paradip. States:" */
const BEFORE_SECOND_NAME = new RegExp(
  `^(${MARK} .+?) (?=${LIST_II}|(?<=[.;।] )[^.;:।\\n]{1,40}:$)`,
  'gim',
);

const KINDS = [/^[ivx]/i, /[a-h]/, /[A-H]/, /[a-z]/i, /[0-9०-९]/, /[अ-ह]/];
const kindOf = (key: string) => KINDS.findIndex((kind) => kind.test(key));

/** For lists within a sentence. There, only a key that goes on with its list begins an item: others may be initials. */
function splitSentence(text: string): string {
  const lists = new Map<number, string[]>();
  return text
    .replace(BEFORE_ITEM, (blank, key: string) => {
      const kind = kindOf(key);
      const keys = [...(lists.get(kind) ?? []), key.toLowerCase()];
      if (!areInSequence(keys)) return blank;
      lists.set(kind, keys);
      return '\n';
    })
    .replace(BOTH_NAMES, '\n$1\n')
    .replace(BEFORE_FIRST_NAME, '\n')
    .replace(BEFORE_SECOND_NAME, '$1\n');
}

const sorted = (keys: string[]) => keys.sort().join();

/** Whether a list can have these keys: "A, B, C", but not the initials "C, V, S". */
function isList(items: MatchingItem[]): boolean {
  const keys = sorted(items.map(({ key }) => key.toLowerCase()));
  return KEY_SEQUENCES.some((sequence) => sorted(sequence.slice(0, items.length)) === keys);
}

const CELL_EDGE = /(?<!\S)\|(?!\S)/;

/** Also without the empty cells of a table. */
const filledLines = (text: string) =>
  text
    .split('\n')
    .map((line) =>
      joined(
        line.split(CELL_EDGE).map((cell) => cell.trim()),
        ' | ',
      ),
    )
    .filter(Boolean);

/** Without line breaks, a text goes on right behind the last item. */
const BEFORE_TASK =
  /\s(?=(?:Choose|Select|Which of) the |नीचे दि|वरीलपैकी|(?:निम्नलिखित|खालील|योग्य|अचूक|सही) (?:विकल्प|पर्याय|उत्तर))/;

interface Lists extends Omit<MatchingColumns, 'isMatching'> {
  items: MatchingItem[];
  /** The line above the first item. */
  above: string;
}

/** Reads the lists of a text whose items stand on lines of their own. All text outside them is the stem. */
function readLists(text: string): Lists {
  const items: MatchingItem[] = [];
  const stem: string[] = [];
  const headings: string[] = [];
  let headers = { headerA: '', headerB: '' };
  let above = '';
  let below: string[] = [];
  for (const line of filledLines(text.replace(/ {2,}/g, ' '))) {
    const [, key, written = ''] = ITEM.exec(line) ?? [];
    const heading = HEADINGS.exec(line);
    // Some texts repeat their options.
    if (key && !ANSWER_CODE.test(written)) {
      const [value = '', ...task] = written.split(BEFORE_TASK);
      const item = { key: /^[ivx]+$/i.test(key) ? key.toLowerCase() : key, value };
      const last = items.at(-1);
      // An item may go on in the next line, but what stands below the last one of a list is no part of it.
      if (last && items.some((other) => kindOf(other.key) === kindOf(key)))
        last.value = [last.value, ...below].join(' ');
      else stem.push(...below);
      below = task;
      items.push(item);
      continue;
    }
    if (!items.length) above = line;
    if (heading) {
      const [, first, second, only] = heading;
      headings.push(line);
      headers = {
        headerA: (first ?? only)?.replace(CAPTION_EDGES, '') ?? headers.headerA,
        headerB: second?.replace(CAPTION_EDGES, '') ?? headers.headerB,
      };
    } else if (!below.includes(line)) below.push(line);
  }
  stem.push(...below);
  const [columnA = [], columnB = []] = groupBy(items, ({ key }) => kindOf(key)).values();
  const found = { items, above, columnA, columnB };
  // If only headings stand beside the lists, they stay as the question's text.
  return stem.length
    ? { ...found, stem: stem.join('\n'), ...headers }
    : { ...found, stem: headings.join('\n'), headerA: '', headerB: '' };
}

const isWhole = ({ items, columnA, columnB, stem }: Lists) =>
  stem !== '' &&
  items.length === columnA.length + columnB.length &&
  columnA.length > 1 &&
  columnB.length > 0 &&
  [columnA, columnB].every(isList);

/** "Match the rivers" or "Match:", but not "Match: Rivers" */
const ENDS_QUESTION = new RegExp(`(?:[-–:.?।]|(?:${ASKING})[^:.?।]*)$`, 'i');
const FINAL_MARKS = /(?<![\s.,;।])[\s.,;।]*(?:\s(?:and|with|[-–—:]))?$/;

/**
 * The lists of "Match: (A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT." In "Match: Rivers A. Indus B. Tapi Sources
 * 1. Multai", the second heading would be part of an item.
 */
function readSentence(text: string): Lists | undefined {
  const lists = readLists(splitSentence(text));
  const { items, above, columnB } = lists;
  for (const item of items) item.value = item.value.replace(FINAL_MARKS, '');
  const isClear =
    columnB.length > 1 &&
    (columnB.includes(items[1]!) || ENDS_QUESTION.test(above) || HEADINGS.test(above)) &&
    !items.some(({ value }) => value.endsWith('?'));
  return isClear ? lists : undefined;
}

/** "(A)" is "a", and "1   2" is "1 2". */
const bare = (text: string) => text.replace(/[\s().]/g, '').toLowerCase();

/** What the two lists are called, in the question's language. */
export const listNames = ({ stem }: MatchingColumns): [string, string] =>
  /[\u0900-\u097f]/.test(stem) ? ['यादी-I', 'यादी-II'] : ['List I', 'List II'];

/** Before the key of an item, or the name of a list, a bullet would hide it. */
const BULLET = /•|^ *[-–](?= )/gm;
/** What stands below the lists: "Code: A B C D". Some texts repeat their options there. */
const CODES =
  /\s(?=(?:Codes?|CODES?|Options?|(?:(?:योग्य|सही) )?(?:कूट|कोड|पर्यायी?(?: उत्तरे)?))\s*:[-\s]*(?:$|\(?[AaIi1अ][\s)]))/;

/** The two lists of a match-the-pairs question, which arrive as part of its text. */
export function parseMatchingQuestion(
  question: Partial<Question> | null | undefined,
): MatchingColumns | null {
  const written = displayText(question?.question);
  const text = filledLines(written.replace(BULLET, ' ')).join('\n');
  const options = getOptions(question);
  if (!text || !options.length) return null;
  if (!ASKS_TO_MATCH.test(text) && !ANSWER_CODE.test(options[0]!)) return null;
  // Some texts repeat their options, which are no second list: "(a) 1 only" for the option "1 only", or just "A".
  const offered = options.map(bare);
  const isOffered = ({ key, value }: MatchingItem) =>
    [key, value].some((part) => offered.includes(bare(part)));
  const hasLists = (lists?: Lists): lists is Lists =>
    lists !== undefined && isWhole(lists) && !lists.columnB.some(isOffered);

  const [listed = '', ...codes] = text.split(CODES);
  const inLines = readLists(splitRows(listed));
  const lists = hasLists(inLines) ? inLines : readSentence(listed);
  const isMatching = hasLists(lists);
  const { stem, headerA, headerB, columnA, columnB } = isMatching
    ? lists
    : { ...inLines, columnA: [], columnB: [] };
  return { columnA, columnB, stem: joined([stem, ...codes], '\n'), headerA, headerB, isMatching };
}
