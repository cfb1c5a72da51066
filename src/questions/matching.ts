import { getOptions } from '../api/questionReaders';
import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { joined } from '../core/fields';
import { LIST_I, LIST_II, NAMES, readHeading } from './matchingHeadings';
import {
  isCode,
  MARK,
  type Mark,
  marksIn,
  marksInSentence,
  orderOf,
  PLACED,
  placedMarks,
  TASK,
  wordsIn,
} from './matchingKeys';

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

// The places of the keys tell where the two lists are, and the text is cut only there: no word is lost. In doubt, there
// is no table, and people read the text as it was typed.

const ASKING = 'जुळवा|जोड्या|जोडा|जोडी|सांगड|जोड़|मिला[नइएओय]|मेल [कब]|सुमेल|match';
const ASKS_TO_MATCH = new RegExp(ASKING, 'i');
/** "Match the following" or "Match:", but not "Match: Rivers" */
const ENDS_QUESTION = new RegExp(
  `(?:[-–:.?।]|(?:${ASKING})[^\\s:.?।]*(?: the following| [\\u0900-\\u097f]+)?)$`,
  'i',
);
/** A line that may be the rest of the item above it: no question, answer, formula or "[MPSC 2019]" */
const MAY_GO_ON = new RegExp(`^(?!${MARK}|\\[|.*(?:[-–:.?।]$|${ASKING}|\\\\))`, 'i');
/** "List I – Rivers" is a heading even if the other list has none. */
const SET_OFF = new RegExp(`^${LIST_I}\\s*[:–—-]`, 'i');
const NAMES_BELOW_ONE_ANOTHER = new RegExp(`^(${LIST_I}.*)\\n(?=${LIST_II})`, 'gim');

const linesOf = (text: string) => text.split('\n').flatMap((line) => line.trim() || []);
const asTyped = (lines: string[], separator: string) => lines.join(separator).replace(/\t/g, ' ');

/** Cuts a text at the keys of its two lists. */
function readLists(text: string, marks: Mark[]): MatchingColumns | undefined {
  const order = orderOf(marks);
  const values = marks.map(({ from }, at) => linesOf(text.slice(from, marks[at + 1]?.at)));
  const above = linesOf(text.slice(0, marks[0]!.at).replace(NAMES_BELOW_ONE_ANOTHER, '$1\t'));
  const below = values.at(-1)!.splice(1);
  // In rows, the first list has no end of its own.
  const edge = order.indexOf('1') - 1;
  let between = edge ? values[edge]!.splice(1) : [];
  const areWrapped = values.some((lines) => lines.length > 1);

  // Keys outside belong to a list that is numbered otherwise.
  const others = marksIn([...above.slice(1), ...between].join('\n')).map(({ key }) => key);
  // If each item of a list has a second cell, there is a third column, whose items have no keys.
  const hasThird = [...'01'].some((list) =>
    values.every(
      ([value = ''], at) => order[at] !== list || /^[^\\]*[^,\\](?:\t| \| )/.test(value),
    ),
  );
  // In rows of a text, nobody knows which column goes on in the next line.
  const isMixed = !edge && areWrapped && !text.includes(' | ');
  // The last item may go on in the next line, or hold what is asked.
  const [next = ':'] = below;
  const isOpen =
    (MAY_GO_ON.test(next) && !TASK.test(` ${next}`)) || TASK.test(values.at(-1)![0] ?? '');
  if (new Set(others).size > 1 || hasThird || isMixed || isOpen) return undefined;

  const first = readHeading(above, 0);
  const second = readHeading(first.captions[1] === undefined ? between : [], 1);
  if (second.captions[1] !== undefined) {
    values[edge]!.push(...second.text);
    between = between.slice(second.text.length);
  } else if (between.length && !between[0]!.endsWith(':')) {
    const isAsked = ENDS_QUESTION.test(above.at(-1) ?? '');
    const isHeading = above.length > 1 && !isAsked && !areWrapped;
    const isRest = above.length === 1 && isAsked;
    if (!isHeading && !isRest) return undefined;
    if (isRest) values[edge]!.push(...between.splice(0));
  }
  if (!values.every(([value]) => value && !value.endsWith(':'))) return undefined;

  const captions = [first.captions[0], first.captions[1] ?? second.captions[1]];
  const outside = [...first.text, ...(second.captions[1] === undefined ? between : []), ...below];
  // If only a heading stands beside the lists, it stays as the question's text.
  const isNamed =
    !captions.includes(undefined) || !joined(captions, '') || SET_OFF.test(above.at(-1) ?? '');
  const isHeaded = outside.length > 0 && isNamed;
  const [headerA = '', headerB = ''] = isHeaded ? captions : [];
  const items = marks.map(({ key }, at) => ({
    key: /^[ivx]+$/i.test(key) ? key.toLowerCase() : key,
    value: asTyped(values[at]!, ' '),
  }));
  return {
    columnA: items.filter((_, at) => order[at] === '0'),
    columnB: items.filter((_, at) => order[at] === '1'),
    stem: asTyped(isHeaded ? outside : [...above, ...between, ...below], '\n'),
    headerA,
    headerB,
    isMatching: true,
  };
}

/** In a sentence, the names of both lists stand beside one another, or each in front of its list. */
const BESIDE_NAME = new RegExp(
  ` (?=${LIST_I}(?: ?${LIST_II}|(?![^]{0,300}${LIST_II})))|(?<=${LIST_I} ?${LIST_II}) `,
  'gi',
);
/** Where "Paradip List II" or "Paradip. States:" ends */
const BEFORE_HEADING = new RegExp(` (?=${LIST_II}|(?<=[.;।] )\\S+:\\s*$)`, 'i');
/** Signs and words of a request. If the last item has one of them, the request may have begun within it. */
const ASKED =
  /\/$|\?|:(?!\S)|\b(?:codes|answers?|options?|choose|select|correct)\b|कूट|कोड|संकेत|विकल्प|पर्याय|उत्तर|निम्न|खालील|सही|योग्य|अचूक|कौन|कोण/i;
const NEXT_SENTENCE = /[^\s.]{4}[.।] \S/;
const FINAL_MARKS = /(?<![\s.,;।])[\s.,;।]*(?:\s(?:and|with|[-–—:]))?$/;

/** The lists of "Match: (A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT." Any doubt about a key or an end means none. */
function readSentence(text: string, offered: string[]): MatchingColumns | undefined {
  const marks = marksInSentence(text, offered);
  const order = orderOf(marks);
  if (!order) return undefined;
  const second = marks[order.indexOf('1')]!.at;
  const last = marks.at(-1)!.from;
  const [line = ''] = text.slice(last).split('\n', 1);
  const [item = ''] = line.split(TASK, 1);
  const above = text.slice(0, marks[0]!.at).replace(BESIDE_NAME, '\n');
  const isBehindQuestion =
    above.endsWith('\n') ||
    order[1] === '1' ||
    ENDS_QUESTION.test(above.trim()) ||
    NAMES[0]!.test(linesOf(above).at(-1) ?? '');
  const isOpen =
    ASKED.test(item) || ASKS_TO_MATCH.test(item) || (item === line && NEXT_SENTENCE.test(line));
  if (!isBehindQuestion || isOpen) return undefined;

  // Line breaks take the places of blanks, so the keys stay where they are.
  const first = text.slice(above.length, second).replace(BEFORE_HEADING, '\n');
  const end = last + item.length;
  const lists = readLists(
    `${above}${first}${text.slice(second, end)}\n${text.slice(end + 1)}`,
    marks,
  );
  for (const one of lists ? [...lists.columnA, ...lists.columnB] : [])
    one.value = one.value.replace(FINAL_MARKS, '') || one.value;
  return lists;
}

/** What the two lists are called, in the question's language. */
export const listNames = ({ stem }: MatchingColumns): [string, string] =>
  /[\u0900-\u097f]/.test(stem) ? ['यादी-I', 'यादी-II'] : ['List I', 'List II'];

/** Before the key of an item, or the name of a list, a bullet would hide it. */
const BULLET = /•|^[ \t]*[-–](?=[ \t])/gm;
/** Wide gaps become tabs, and the empty cells of a table go. */
const tidied = (line: string) =>
  joined(
    line
      .replace(/\s{2,}|\t/g, '\t')
      .replace(/\t(?=[-–—])/g, ' ')
      .split(/(?<!\S)\|(?!\S)/)
      .map((cell) => cell.trim()),
    ' | ',
  );

/** The two lists of a match-the-pairs question, which arrive as part of its text. */
export function parseMatchingQuestion(
  question: Partial<Question> | null | undefined,
): MatchingColumns | null {
  const options = getOptions(question);
  const text = linesOf(displayText(question?.question).replace(BULLET, ' ')).map(tidied).join('\n');
  if (!text || !options.length) return null;
  const offered = options.map(wordsIn);
  const [first = []] = offered;
  // An option with only two keys, such as "I, II", may also choose between two conclusions.
  if (!ASKS_TO_MATCH.test(text) && !(first.length > 2 && isCode(first))) return null;
  const answers = offered.map((words) => words.join(' '));
  const placed = placedMarks(text, answers);
  const lists = orderOf(placed) ? readLists(text, placed) : readSentence(text, answers);
  if (lists) return lists;
  const [stem = ''] = text.split(PLACED, 1);
  return {
    columnA: [],
    columnB: [],
    stem: stem.trim(),
    headerA: '',
    headerB: '',
    isMatching: false,
  };
}
