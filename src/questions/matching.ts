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

const ASKING = 'जुळवा|जोड्या|जोडा|जोडी|मिला[नइएओ]|सुमेलित|match';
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

/** "List II", "(Column B)", "गट 'अ'" or "'अ' गट". */
function nameOf(number: string): string {
  const written = `(?:${number}|['"‘“]${number}['"’”])`;
  const before = `(?:यादी|सूची|स्तंभ|गट|समूह|list|column|group)\\s*(?:${DASH}\\s*)?${written}`;
  // It must not be the beginning of a longer word, as in "List items".
  const end = '(?![a-z0-9\\u0900-\\u0963\\u0966-\\u096f])';
  return `(?<![^\\s(])\\(?(?:${before}|${written}[ -]?(?:गट|समूह))${end}\\)?`;
}
const LIST_I = nameOf('[i1१aअ]');
const LIST_II = nameOf('(?:ii|[2२bब])');

const FIRST_KEYS = KEY_SEQUENCES.map(([first]) => first).join('');
const FIRST_ITEM = `(?<!\\S)\\(?[${FIRST_KEYS}](?:[).]|(?<=\\n.)\\s)`;
const CAPTION = `((?:(?!${LIST_I}|${LIST_II}|${ASKING})[^]){0,99}?)(?=${FIRST_ITEM})`;
const GAP = '[\\s:.…|\\-–—]';
/** In "List I (Rivers) - List II (Sources)", or in a table. */
const BESIDE = `((?:${GAP}|\\([^()\\n]*\\)){0,99}?|[^|\\n]{0,99}\\|\\s)`;
/**
 * The headings of both lists, each above its first item or side by side above all, or a first one that begins a line.
 * Anywhere else, such a name is part of a sentence.
 */
const HEADINGS = new RegExp(
  `${LIST_I}(?:${CAPTION}([^]*?)|${BESIDE})${LIST_II}${CAPTION}|^${LIST_I}${CAPTION}`,
  'im',
);
const CAPTION_EDGES = new RegExp(`^${GAP}+|${GAP}+$`, 'g');

const ITEM_KEY = `[ivxIVX]{1,4}|[a-z]|${KEY}`;
const BEFORE_PARTNER = '(?:\\s[-–—:|]\\s+|\\t|(?<!\\s)\\s{2,})\\(?';
const marksOf = (item: string) => new RegExp(`${item}\\s*(?=\\S)`, 'gm');

/** "A. Kalidas" on a line of its own, or with its partner: "A. Kalidas - (ii) Meghdoot". There, "A" needs no dot. */
const IN_LINES = marksOf(
  `(?:^\\(?|${BEFORE_PARTNER})(${ITEM_KEY})(?:[).]|(?=\\s.*${BEFORE_PARTNER}(?:${ITEM_KEY})[).]))`,
);
/** "(A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT" */
const IN_BRACKETS = marksOf(`\\((${ITEM_KEY})\\)`);
/** "A. Delhi B. Mumbai i. Maharashtra ii. NCT" */
const IN_SENTENCE = marksOf(`(?<![^\\s,;])(${ITEM_KEY})(?:\\)|\\.\\s)`);

const keyOf = ([, key = '']: string[]) => (/^[ivx]+$/i.test(key) ? key.toLowerCase() : key);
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

/** Without line breaks, a text goes on right behind the last item: "Code: A B C D". */
const BEFORE_CODE =
  /\s(?=(?:Codes?|CODES?|Options?|(?:(?:योग्य|सही) )?(?:कूट|कोड|पर्यायी?(?: उत्तरे)?))\s*:[-\s]*(?:$|\(?[Aa1अ][\s)])|(?:Choose|Select) the )/g;
const ENDS_QUESTION = new RegExp(`(?:[\\n:.?।]|${ASKING})\\s*$`, 'i');
const HOLDS_QUESTION = /[:?]$|Code(?:s| A)|कूट|पर्याय|विकल्प|answer/;

/** Finds the two lists if their items begin with such marks. All text outside them is the stem. */
function readLists(text: string, marks: RegExp) {
  const found = [...text.matchAll(marks)];
  const kinds = found.map((mark) => kindOf(keyOf(mark)));
  const outside = [text.slice(0, found[0]?.index)];
  const items = found.map((mark, at): MatchingItem => {
    const next = found[at + 1];
    const written = text.slice(mark.index + mark[0].length, next?.index);
    // An item may go on in the next line, but what stands below the last one of a list is no part of it. In "A. Delhi
    // B. Mumbai i. Maharashtra ii. NCT", the last ones are B, before the first mark of another kind, and ii.
    const isLast = !next || kinds.indexOf(kinds[at + 1]!) === at + 1;
    const [first = '', ...below] = isLast ? written.split('\n') : [written.replaceAll('\n', ' ')];
    outside.push(...below);
    const value = first.trim();
    return { key: keyOf(mark), value: marks === IN_LINES ? value : withoutFinalMarks(value) };
  });
  const lists = [...groupBy(items, ({ key }) => kindOf(key)).values()];
  const [columnA = [], columnB = []] = lists;
  const stem = withoutBlankLines(outside.join('\n'));
  const isWhole = stem !== '' && items.every(({ value }) => value);
  // Within a sentence, "Tapi Sources" would be an item of "Match: Rivers A. Indus B. Tapi Sources 1. Multai", and the
  // "(A)" of "Article 21 (A)" a list.
  const mayHoldHeading = kinds[0] === kinds[1] && !ENDS_QUESTION.test(outside[0]!);
  const isClear =
    marks === IN_LINES ||
    (columnB.length > 1 &&
      !mayHoldHeading &&
      !items.some(({ value }) => HOLDS_QUESTION.test(value)));
  const isMatching =
    isWhole && isClear && lists.length === 2 && columnA.length > 1 && lists.every(isList);
  return { columnA, columnB, stem, isMatching };
}

/** "(A)" is "a", and "1   2" is "1 2". */
const bare = (text: string) => text.replace(/[\s().]/g, '').toLowerCase();

/** What the two lists are called, in the question's language. */
export const listNames = ({ stem }: MatchingColumns): [string, string] =>
  /[\u0900-\u097f]/.test(stem) ? ['यादी-I', 'यादी-II'] : ['List I', 'List II'];

const NO_HEADERS = { headerA: '', headerB: '' };

/** The two lists of a match-the-pairs question, which arrive as part of its text. */
export function parseMatchingQuestion(
  question: Partial<Question> | null | undefined,
): MatchingColumns | null {
  const written = displayText(question?.question).replace(LINE_BREAK, '\n');
  const text = withoutBlankLines(written.replace(BULLET, ' ').replace(BEFORE_CODE, '\n'));
  const options = getOptions(question);
  if (!text || !options.length) return null;
  if (!ASKS_TO_MATCH.test(text) && !ANSWER_CODE.test(options[0]!)) return null;
  const headers = { ...NO_HEADERS };
  const lines = text.replace(HEADINGS, (_, above, between = '', beside, second = '', only = '') => {
    headers.headerA = (above ?? beside ?? only).replace(CAPTION_EDGES, '');
    headers.headerB = second.replace(CAPTION_EDGES, '');
    return `\n${between}\n`;
  });
  const readings = [IN_LINES, IN_BRACKETS, IN_SENTENCE].map((marks) => {
    const reading = readLists(lines, marks);
    // If only headings stand beside the lists, they stay as the question's text.
    return reading.stem ? { ...reading, ...headers } : { ...readLists(text, marks), ...NO_HEADERS };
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
