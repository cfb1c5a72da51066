import { getOptions } from '../api/questionReaders';
import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { joined } from '../core/fields';
import { CHOOSE, CODES, LIST_I, LIST_II, readHeading, REQUEST } from './matchingHeadings';
import { areMeant, findLists, type Item, keysIn, type Lists, MARK } from './matchingKeys';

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

// A text gets a table if
// - it asks for pairs, or its options do, such as "A-3, B-1, C-2";
// - it has two lists with keys (`findLists`), and the answers name just these keys (`areMeant`);
// - nobody could doubt where an item or a heading ends (`readLists`, and `readSentence` for lists within a line).
// Otherwise, people read it as it was typed. It is cut only at keys and between lines, so no word is lost.

const ASKING = 'जुळवा|जोड्या|जोडा|जोडी|सांगड|जोड़|मिला[नइएओय]|मेल [कब]|सुमेल|match';
const DEMAND = `${CHOOSE}|${ASKING}`;
const ASKS_TO_MATCH = new RegExp(ASKING, 'i');
/** "Match the following" or "Match:", but not "Match: Rivers" */
const ENDS_QUESTION = new RegExp(
  `(?:[-–:.?।]|(?:${ASKING})[^\\s:.?।]*(?: the following| [\\u0900-\\u097f]+)?)$`,
  'i',
);
/** Whatever else may belong to a request. If the last item has it, the request may have begun within the item. */
const MAYBE_REQUEST = new RegExp(
  `/$|\\?|:(?!\\S)|\\b(?:which of|codes|answers?|options?|choose|select|correct)\\b|कूट|कोड|विकल्प|पर्याय|नीचे|निम्न|खालील|कौन|कोण|${DEMAND}`,
  'i',
);
const BEGINS_REQUEST = new RegExp(`^\\s?(?:${REQUEST}|(?![a-z]).*[:?]$)`);
/** Another line below the lists that can't be the rest of the last item */
const ALONE = new RegExp(`^(?:${MARK}\\s*(?!\\S\\.)\\S|${CODES}$)|\\\\|${LIST_I}|${DEMAND}`, 'i');
/** "गो." above "ग. आगरकर" */
const NAME_GOES_ON = /^.*(?<!\S)[^\s.]{1,4}\.\n[A-Zअ-ह]\.\s/;
const CELLS = /^[^\\]*[^,\\](?:\t| \| )/;
const HOLDS_HEADING = new RegExp(`\\S ${LIST_II}|:$`, 'i');
const NAMES_BELOW_ONE_ANOTHER = new RegExp(`^(${LIST_I}.*)\\n(?=${LIST_II})`, 'gim');

const linesOf = (text: string) => text.split('\n').flatMap((line) => line.trim() || []);
const asTyped = (lines: string[], separator: string) => lines.join(separator).replace(/\t/g, ' ');

/** Cuts a text at the keys of its two lists. */
function readLists(text: string, lists: Lists): MatchingColumns | undefined {
  const { first, second, last } = lists;
  const linesIn = ({ from, end }: Item) => linesOf(text.slice(from, end));
  const [linesA, linesB] = [first.map(linesIn), second.map(linesIn)];
  const all = [...linesA, ...linesB];
  const above = linesOf(text.slice(0, first[0]!.at).replace(NAMES_BELOW_ONE_ANOTHER, '$1\t'));
  const below = linesOf(text.slice(last.end));
  const areRows = first[1]!.at > second[0]!.at;
  let between = areRows ? [] : linesA.at(-1)!.splice(1);
  const areWrapped = all.some((lines) => lines.length > 1);

  // A second cell in each item of a list is a third column without keys.
  const hasThird = [linesA, linesB].some((items) => items.every(([line]) => CELLS.test(line!)));
  // In rows of a text, nobody knows which column goes on in the next line.
  const isMixed =
    areRows && areWrapped && !text.includes(' | ') && second.some(({ at }) => text[at] !== '\n');
  const [next = ':'] = below;
  const isAlone = ALONE.test(next) && !NAME_GOES_ON.test(text.slice(last.from));
  const mayGoOnBelow = !BEGINS_REQUEST.test(next) && !isAlone && keysIn(next).length < 3;
  if (hasThird || isMixed || mayGoOnBelow) return undefined;

  const heading = readHeading(above, 0);
  const inner = readHeading(heading.captions[1] === undefined ? between : [], 1);
  if (inner.captions[1] !== undefined) {
    linesA.at(-1)!.push(...inner.text);
    between = between.slice(inner.text.length);
  } else if (between.length && !between[0]!.endsWith(':')) {
    // "Sources" is a heading if one stands above the first list, too. Otherwise, the item above it may go on.
    const upper = above.at(-1)!;
    const isOnlyLine = above.length > 1 && between.length === 1;
    const isAsked = [ENDS_QUESTION, ASKS_TO_MATCH, BEGINS_REQUEST].some((ask) => ask.test(upper));
    if (!isOnlyLine || isAsked || heading.captions[1] !== undefined || areWrapped) return undefined;
  }
  if (!all.every(([line]) => line && !HOLDS_HEADING.test(line))) return undefined;

  const outside = [...heading.text, ...(inner.captions[1] === undefined ? between : []), ...below];
  const itemsOf = (list: Item[], lines: string[][]) =>
    list.map(({ key }, at) => ({
      key: /^[ivx]+$/i.test(key) ? key.toLowerCase() : key,
      value: asTyped(lines[at]!, ' '),
    }));
  return {
    columnA: itemsOf(first, linesA),
    columnB: itemsOf(second, linesB),
    stem: asTyped(outside.length ? outside : [...above, ...between], '\n'),
    headerA: heading.captions[0] ?? '',
    headerB: heading.captions[1] ?? inner.captions[1] ?? '',
    isMatching: true,
  };
}

/** In a sentence, the names of both lists stand beside one another, or each in front of its list. */
const BESIDE_NAME = new RegExp(
  // "गट अ गट ब" holds no "अ गट".
  `(?<!(?:गट|समूह)(?: ?[-–—])?) (?=${LIST_I}(?: ?${LIST_II}|(?![^]{0,300}${LIST_II})))|(?<=${LIST_I} ?${LIST_II}) `,
  'gi',
);
/** "Match List I List II properly." needs these names. */
const NAMES_IN_REQUEST = new RegExp(`${LIST_I} ?${LIST_II},? \\S.*${ENDS_QUESTION.source}`, 'im');
/** Where "Paradip List II" or "Paradip. States:" ends */
const BEFORE_HEADING = new RegExp(` (?=${LIST_II}|(?<=[.;।] )\\S+:\\s*$)`, 'i');
const NEXT_SENTENCE = /[^\s.]{4}[.।] \S/;
const FINAL_MARKS = /(?<![\s.,;।])[\s.,;।]*(?:\s(?:and|with|[-–—:|]))?$/;

/** The lists of "Match: (A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT." */
function readSentence(text: string, lists: Lists): MatchingColumns | undefined {
  const { first, second, last } = lists;
  const start = second[0]!.at;
  const head = text.slice(0, first[0]!.at);
  const above = NAMES_IN_REQUEST.test(head) ? head : head.replace(BESIDE_NAME, '\n');
  const beginsLine = ({ at }: Item) => text[at] === '\n';
  const areRows = first[1]!.at > start;
  // Items below one another are no sentence.
  if (!areRows && beginsLine(first[1]!)) return undefined;
  const isBehindQuestion =
    areRows ||
    (beginsLine(first[0]!) && beginsLine(second[0]!)) ||
    ENDS_QUESTION.test(above.trim()) ||
    readHeading(linesOf(above), 0).captions[0] !== undefined;
  const item = text.slice(last.from, last.end);
  const mayHoldRequest =
    MAYBE_REQUEST.test(item) ||
    (NEXT_SENTENCE.test(item) && !BEGINS_REQUEST.test(text.slice(last.end)));
  if (!isBehindQuestion || mayHoldRequest) return undefined;

  // Line breaks take the places of blanks, so the keys stay where they are.
  const between = text.slice(above.length, start).replace(BEFORE_HEADING, '\n');
  const read = readLists(above + between + text.slice(start), lists);
  for (const one of read ? [...read.columnA, ...read.columnB] : [])
    one.value = one.value.replace(FINAL_MARKS, '') || one.value;
  return read;
}

/** What the two lists are called, in the question's language. */
export const listNames = ({ stem }: MatchingColumns): [string, string] =>
  /[\u0900-\u097f]/.test(stem) ? ['यादी-I', 'यादी-II'] : ['List I', 'List II'];

/** Before the key of an item, or the name of a list, a bullet would hide it. */
const BULLET = /•|^[ \t]*[-–—](?=[ \t])/gm;
/** Wide gaps become tabs, and the empty cells of a table go. */
const tidied = (line: string) => {
  const cells = line.replace(/\s{2,}|\t/g, '\t').replace(/\t(?=[-–—])/g, ' ');
  return joined(cells.split(/\s*(?<!\S)\|(?!\S)\s*/), ' | ');
};

/** The two lists of a match-the-pairs question, which arrive as part of its text. */
export function parseMatchingQuestion(
  question: Partial<Question> | null | undefined,
): MatchingColumns | null {
  const options = getOptions(question);
  const text = linesOf(displayText(question?.question).replace(BULLET, ' ')).map(tidied).join('\n');
  if (!text || !options.length) return null;
  // An option with only two keys, such as "I, II", may also choose between two conclusions.
  if (!ASKS_TO_MATCH.test(text) && keysIn(options[0]!).length < 3) return null;
  for (const isSentence of [false, true]) {
    const lists = findLists(text, isSentence);
    const read = isSentence ? readSentence : readLists;
    const columns = lists && areMeant(lists, text, options) && read(text, lists);
    if (columns) return columns;
  }
  const stem = text.split('\n', 1)[0]!;
  return { columnA: [], columnB: [], stem, headerA: '', headerB: '', isMatching: false };
}
