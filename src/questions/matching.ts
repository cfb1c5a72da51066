import { getOptions } from '../api/questionReaders';
import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { joined } from '../core/fields';
import { groupBy } from '../core/groupBy';
import { KEY_SEQUENCES } from './listKeys';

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

const ASKING = 'जुळवा|जोड्या|जोडा|जोडी|मिलान|match';
const ASKS_TO_MATCH = new RegExp(ASKING, 'i');
/** An option such as "A-iii, B-i". */
const ANSWER_CODE = new RegExp(
  `^\\(?${KEY}{1,3}\\)?\\s*${DASH}\\s*\\(?[ivxIVX${DEVANAGARI}0-9\\u0966-\\u096f]{1,4}\\)?\\s*[,;]`,
);

// No pattern may match one run of blanks or dots in two ways: backtracking over a long run would freeze the
// app. For the same reason, all characters at which "." stops become line breaks first.
const LINE_BREAK = /[\u2028\u2029]/g;
/** Before the key of an item, or the name of a list, a bullet would hide it. */
const BULLET = /•|^–(?= )/gm;

// "II" is tried before "I", and the name must not be the beginning of a longer word.
const IN_WORD = '[A-Za-z0-9\\u0900-\\u0963\\u0966-\\u096f]';
const BARE_NUMBER = '(?:II|ii|[Ii12१२AaBbअब])';
const ANY_NUMBER = `(?:${BARE_NUMBER}|['"‘“]${BARE_NUMBER}['"’”])`;
const NUMBER = `\\s*(?:${DASH}\\s*)?${ANY_NUMBER}(?!${IN_WORD})`;
/** "गट अ" or "'अ' गट" */
const GROUP_NAME = `(?:(?:गट|समूह|[Gg]roup|GROUP)${NUMBER}|(?<![^\\s(])${ANY_NUMBER}[ -]?(?:गट|समूह)(?!${IN_WORD}))`;
const GAP = '[ \\t().:…|\\-–—]*';
/** "(Rivers)" */
const CAPTION = '(?:[ \\t]*\\([^()\\n]*\\))?';
/** "List I", "Group A". Group B is also a rank of officers: beside other words, it names no list. */
const LIST_NAME = `(?:(?:यादी|सूची|स्तंभ|[Ll]ist|LIST|[Cc]olumn|COLUMN)${NUMBER}|${GROUP_NAME}(?=${CAPTION}${GAP}(?:${GROUP_NAME}${CAPTION}${GAP})?$))`;
/** "List II (Works)". A line that names both lists, or asks to match, is a sentence. */
const HEADING = `^\\(?(${LIST_NAME})(?!.*(?:${LIST_NAME}|${ASKING}|मिलाइए|सुमेलित))\\)?\\s*(?:[:.\\-–—]\\s*)?`;
const NAME_ALONE = `\\(?${LIST_NAME}\\)?${CAPTION}`;
/** In "Column A (Rivers) - Column B (Sources)", if nothing else stands in the line, and between cells of a table. */
const BETWEEN_HEADINGS = new RegExp(
  `^(${NAME_ALONE})${GAP}(?=${NAME_ALONE}${GAP}$)|\\s\\|\\s(?=\\(?${LIST_NAME})`,
  'gm',
);
const SECOND_LIST = /ii|[2२bब]/i;

const ITEM_KEY = `[ivxIVX]{1,4}|[a-z]|${KEY}`;
const BEFORE_PARTNER = '(?:\\s[-–—:|]\\s+|\\t|(?<!\\s)\\s{2,})\\(?';
const marksOf = (item: string) => new RegExp(`${HEADING}|${item}\\s*(?=\\S)`, 'gm');

/** "A. Kalidas" on a line of its own, or with its partner: "A. Kalidas - (ii) Meghdoot". There, "A" needs no dot. */
const IN_LINES = marksOf(
  `(?:^\\(?|${BEFORE_PARTNER})(${ITEM_KEY})(?:[).]|(?=\\s.*${BEFORE_PARTNER}(?:${ITEM_KEY})[).]))`,
);
/** "(A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT" */
const IN_BRACKETS = marksOf(`\\((${ITEM_KEY})\\)`);
/** "A. Delhi B. Mumbai i. Maharashtra ii. NCT" */
const IN_SENTENCE = marksOf(`(?<![^\\s,;])(${ITEM_KEY})(?:\\)|\\.\\s)`);

const keyOf = ([, , key = '']: string[]) => (/^[ivx]+$/i.test(key) ? key.toLowerCase() : key);
const kindOf = (key: string) =>
  [/^[ivx]/, /[a-z]/, /[A-Z]/, /[0-9०-९]/, /[अ-ह]/].findIndex((kind) => kind.test(key));

const sorted = (keys: string[]) => keys.sort().join();

/** Whether a list can have these keys: "A, B, C", but not the initials "C, V, S". */
function isList(items: MatchingItem[]): boolean {
  const keys = sorted(items.map(({ key }) => key.toLowerCase()));
  return KEY_SEQUENCES.some((sequence) => sorted(sequence.slice(0, items.length)) === keys);
}

const CELL_EDGE = /(?<!\S)\|(?!\S)/;

/** Also without the empty cells of a table. */
const withoutBlankLines = (text: string) =>
  text
    .split('\n')
    .map((line) =>
      joined(
        line.split(CELL_EDGE).map((cell) => cell.trim()),
        ' | ',
      ),
    )
    .filter(Boolean)
    .join('\n');

const withoutFinalMarks = (value: string) => value.replace(/(?<![.,;।])[.,;।]+$/, '').trim();

/** Finds the two lists if their items begin with such marks. All text outside them is the stem. */
function readLists(text: string, marks: RegExp, hasHeadings = true): MatchingColumns {
  const found = [...text.matchAll(marks)].filter(([, list]) => hasHeadings || !list);
  const kinds = found.map((mark) => kindOf(keyOf(mark)));
  const outside = [text.slice(0, found[0]?.index)];
  const headers = { headerA: '', headerB: '' };
  const items: MatchingItem[] = [];
  found.forEach((mark, at) => {
    const [marked, list] = mark;
    const next = found[at + 1];
    const written = text.slice(mark.index + marked.length, next?.index);
    // An item may go on in the next line, but what stands below the last one of a list is no part of it. In "A. Delhi
    // B. Mumbai i. Maharashtra ii. NCT", the last ones are B, before the first mark of another kind, and ii.
    const isLast = !next || (!list && kinds.indexOf(kinds[at + 1]!) === at + 1);
    const [first = '', ...below] = isLast ? written.split('\n') : [written.replaceAll('\n', ' ')];
    outside.push(...below);
    const value = marks === IN_LINES ? first.trim() : withoutFinalMarks(first.trim());
    if (list) headers[SECOND_LIST.test(list) ? 'headerB' : 'headerA'] += value;
    else items.push({ key: keyOf(mark), value });
  });
  const lists = [...groupBy(items, ({ key }) => kindOf(key)).values()];
  const [columnA = [], columnB = []] = lists;
  const stem = withoutBlankLines(outside.join('\n'));
  const isWhole = stem !== '' && items.every(({ value }) => value);
  const isMatching = isWhole && lists.length === 2 && columnA.length > 1 && lists.every(isList);
  return { columnA, columnB, stem, ...headers, isMatching };
}

/** "(A)" is "a", and "1   2" is "1 2". */
const bare = (text: string) => text.replace(/[\s().]/g, '').toLowerCase();

/** What the two lists are called, in the question's language. */
export const listNames = ({ stem }: MatchingColumns): [string, string] =>
  /[\u0900-\u097f]/.test(stem) ? ['यादी-I', 'यादी-II'] : ['List I', 'List II'];

/** The two lists of a match-the-pairs question, which arrive as part of its text. */
export function parseMatchingQuestion(
  question: Partial<Question> | null | undefined,
): MatchingColumns | null {
  const written = displayText(question?.question).replace(LINE_BREAK, '\n');
  const text = withoutBlankLines(written.replace(BULLET, ' '));
  const options = getOptions(question);
  if (!text || !options.length) return null;
  if (!ASKS_TO_MATCH.test(text) && !ANSWER_CODE.test(options[0]!)) return null;
  const lines = text.replace(BETWEEN_HEADINGS, '$1\n');
  const readings = [IN_LINES, IN_BRACKETS, IN_SENTENCE].map((marks) => {
    const reading = readLists(lines, marks);
    // If only headings stand beside the lists, they stay as the question's text.
    return reading.stem ? reading : readLists(text, marks, false);
  });
  // Some texts repeat their options, which are no second list: "(a) 1 only" for the option "1 only", or just "A".
  const offered = options.map(bare);
  const found = readings.find(
    ({ isMatching, columnB }) =>
      isMatching &&
      !columnB.some(({ key, value }) => [key, value].some((text) => offered.includes(bare(text)))),
  );
  return found ?? { ...readings[0]!, columnA: [], columnB: [], isMatching: false };
}
