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

// The lists are found by the places of their keys, and the text is cut there alone: no word is lost. In doubt, there
// is no table, and people read the text as it was typed.

const KEY = '([ivx]{1,4}|[IVX]{1,4}|[A-Za-z0-9०-९अ-ह])';
const MARK = `\\(?${KEY}[).]`;
/** What separates two columns. Wide gaps are tabs by now. */
const GAP = '(?:\\t| [-–—:|] )';
/** "A." or "(A)" where a line or a column begins */
const PLACED = new RegExp(`(?:^|${GAP})${MARK}[\\t |]*`, 'gm');
/** Also "A" in a cell of its own, or in front of another column */
const PLACED_BARE = new RegExp(
  `(?:(?:^|${GAP})${MARK}|(?:^|\\| )${KEY}(?= \\|)|^${KEY}(?=\\s.*${GAP}${MARK}))[\\t |]*`,
  'gm',
);
const ANYWHERE = new RegExp(`(?<=\\s)${MARK}`, 'g');

interface Mark {
  key: string;
  /** Where it begins, and where its item does. */
  at: number;
  from: number;
}

const marksIn = (text: string, pattern: RegExp): Mark[] =>
  Array.from(text.matchAll(pattern), ({ index, 0: mark, 1: key, 2: inCell, 3: alone }) => ({
    key: (key ?? inCell ?? alone)!,
    at: index,
    from: index + mark.length,
  }));

const KINDS = [/^[ivx]/i, /[a-h]/, /[A-H]/, /[a-z]/i, /[0-9०-९]/, /[अ-ह]/];
const kindOf = ({ key }: Mark) => KINDS.findIndex((kind) => kind.test(key));
const sorted = (keys: string[]) => keys.sort().join();

/** Whether a list can have these keys: "A, B, C", but not the initials "C, V, S". */
function isList(marks: Mark[]): boolean {
  const keys = sorted(marks.map(({ key }) => key.toLowerCase()));
  return KEY_SEQUENCES.some((sequence) => sorted(sequence.slice(0, marks.length)) === keys);
}

/** To which of two complete lists each key belongs, such as "0011" or "0101"; empty if there are no two lists. */
function orderOf(marks: Mark[]): string {
  const lists = [...groupBy(marks, kindOf).values()];
  const order = marks.map((mark) => lists.findIndex((list) => list.includes(mark))).join('');
  return lists.every(isList) && /^(?:00+1+|(?:01){2,}(?:0*|1*))$/.test(order) ? order : '';
}

const LIST = '(?:यादी|सूची|लिस्ट|स्त(?:ं|म्)भ|कॉलम|गट|समूह|list|column|group|item)';

/** "List II", "(Column B)", "गट 'अ'" or "'अ' गट". */
function nameOf(number: string): string {
  const written = `(?:${number}|['"‘“(]${number}['"’”)])`;
  const before = `${LIST}[ \\t]?(?:[-–—] ?)?${written}`;
  // It must not be the beginning of a longer word, as in "List items".
  const end = '(?![a-z0-9\\u0900-\\u0963\\u0966-\\u096f])';
  return `\\(?(?:${before}|${written}[ -]?(?:गट|समूह))${end}\\)?`;
}
const LIST_I = nameOf('[i1१aअ।]');
const LIST_II = nameOf('(?:ii|[2२bब॥])');
/** At the beginning of a cell. "List I and List II" belong to a sentence. */
const NAMES = [LIST_I, LIST_II].map(
  (name) => new RegExp(`^${name}(?!.*(?:${LIST_I}|${LIST_II}))`, 'i'),
);
const CELL_EDGE = new RegExp(`\\t| \\| |(?<=[)…–—-]|${LIST_I}) ?(?:[…–—-] )?(?=${LIST_II})`, 'i');
const CAPTION_EDGES = /^[\s:.…|\-–—]+|(?<![\s:.…|\-–—])[\s:.…|\-–—]+$/g;

interface Heading {
  /** Of the first and the second list. */
  captions: (string | undefined)[];
  /** The lines without it. */
  text: string[];
  /** As it was written. */
  lines: string[];
}

/** Reads the names of one list or of both upwards from the items. Those further up belong to a sentence. */
function readHeading(lines: string[]): Heading | undefined {
  for (const at of [lines.length - 1, lines.length - 2]) {
    const cells = (lines[at] ?? '').split(CELL_EDGE);
    const found = NAMES.map((name) => cells.find((cell) => name.test(cell)));
    const captions = found.map((cell, list) =>
      cell?.replace(NAMES[list]!, '').replace(CAPTION_EDGES, ''),
    );
    const below = lines.slice(at + 1);
    if (!joined(found, '') || (below.length && joined(captions, ''))) continue;
    const others = [...new Set(cells)].filter((cell) => !found.includes(cell)).join(' | ');
    const isCaption = below.length > 0 && cells.length === 1;
    return {
      captions: isCaption
        ? captions.map((caption) => (caption === undefined ? caption : below[0]))
        : captions,
      text: [...lines.slice(0, at), others, ...(isCaption ? [] : below)].filter(Boolean),
      lines: lines.slice(at),
    };
  }
  return undefined;
}

const ASKING = 'जुळवा|जोड्या|जोडा|जोडी|मिला[नइएओय]|सुमेल|match';
const ASKS_TO_MATCH = new RegExp(ASKING, 'i');
/** "Match the rivers" or "Match:", but not "Match: Rivers" */
const ENDS_QUESTION = new RegExp(`[-–:.?।]$|${ASKING}`, 'i');
/** The same in front of lists within a sentence: "Match the following", but not "Match: Rivers" */
const ASKS_NOW = new RegExp(
  `(?:[-–:.?।]|(?:${ASKING})[^\\s:.?।]*(?: the following| [\\u0900-\\u097f]+)?)$`,
  'i',
);
/** What stands below the lists. In a text without line breaks, it goes on right behind the last item. */
const TASK =
  /\s(?=(?:Choose|Select|Pick|Mark|Which of) (?:the|one) |नीचे दि|(?:निम्न|खालील|वरील)\S*(?:पैकी| में से)|(?:निम्नलिखित|खालील|योग्य|अचूक|सही) (?:विकल्प|पर्याय|उत्तर)|(?:Codes?|CODES?|Options?|(?:(?:योग्य|सही|उत्तर) )?(?:कूट|कोड|पर्यायी?(?: उत्तरे)?))\s*:)/;
const GOES_ON = new RegExp(`^(?!${MARK})[(a-z]`);
/** What asks, and the next line of a formula */
const ENDS_ITEM = new RegExp(`${ENDS_QUESTION.source}|${TASK.source}|\\\\`, 'i');

const linesOf = (text: string) =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);

const asTyped = (lines: string[], separator: string) => lines.join(separator).replace(/\t/g, ' ');

const BEFORE_SECOND_NAME = new RegExp(`\\n(?=${LIST_II})`, 'gi');
/** "Paradip List II" or "Paradip. States:" */
const BEFORE_HEADING = new RegExp(` (?=${LIST_II}|(?<=[.;।] )[^.;:।\\n]{1,40}:$)`, 'i');

type Lists = Omit<MatchingColumns, 'isMatching'>;

/** Cuts a text at the keys of its two lists. */
function readLists(text: string, marks: Mark[], isSentence = false): Lists | undefined {
  const order = orderOf(marks);
  const last = marks.at(-1);
  if (!order || !last) return undefined;
  const [rest = ''] = text.slice(last.from).split(TASK, 1);
  const end = last.from + /^\s*.*/.exec(rest)![0].length;
  const values = marks.map(({ from }, at) => linesOf(text.slice(from, marks[at + 1]?.at ?? end)));
  const above = linesOf(text.slice(0, marks[0]!.at).replace(BEFORE_SECOND_NAME, '\t'));
  const below = linesOf(text.slice(end));
  const headings = [readHeading(above)];
  let between: string[] = [];
  const edge = order.indexOf('1') - 1;
  const areWrapped = values.some(
    (_, at) => at !== edge && /\n\s*\S/.test(text.slice(marks[at]!.from, marks[at + 1]?.at ?? end)),
  );
  if (edge > 0) {
    const [item = '', ...more] = isSentence
      ? linesOf(values[edge]!.join('\n').replace(BEFORE_HEADING, '\n'))
      : values[edge]!;
    const second = readHeading(more);
    headings.push(second);
    // A line between the lists is a heading like that above the first list, or belongs to the item above it.
    if (!second && more.length) {
      const isAsked = ENDS_QUESTION.test(above.at(-1) ?? '');
      if (more.length === 1 && more[0]!.endsWith(':')) between = more;
      else if (above.length > 1 === isAsked || (!isAsked && areWrapped)) return undefined;
      else if (!isAsked) between = more;
    }
    values[edge] = [item, ...(second?.text ?? (between.length ? [] : more))];
  }
  if (!values.every(([value]) => value)) return undefined;
  // Where items go on in the next line, the last one may do so, too.
  const [next = ''] = below;
  if ((areWrapped || GOES_ON.test(next)) && next && !isKeys(next) && !ENDS_ITEM.test(next))
    return undefined;

  const captions = [0, 1].map((list) =>
    headings.map((heading) => heading?.captions[list]).find((caption) => caption !== undefined),
  );
  const isHeaded = !captions.includes(undefined) || !joined(captions, '');
  if (!isHeaded) between.push(...(headings[1]?.lines ?? []));
  const stem = [...((isHeaded && headings[0]?.text) || above), ...between, ...below];
  const [headerA = '', headerB = ''] = isHeaded && stem.length ? captions : [];
  const items = marks.map(({ key }, at) => ({
    key: /^[ivx]+$/i.test(key) ? key.toLowerCase() : key,
    value: asTyped(values[at]!, ' '),
  }));
  return {
    // If only a heading stands beside the lists, it stays as the question's text.
    stem: asTyped(stem.length ? stem : headings.flatMap((heading) => heading?.lines ?? []), '\n'),
    headerA,
    headerB,
    columnA: items.filter((_, at) => order[at] === '0'),
    columnB: items.filter((_, at) => order[at] === '1'),
  };
}

const STARTS = KEY_SEQUENCES.map(([key]) => key);
const wordsIn = (text: string) =>
  text.split(/[^a-z0-9\u0900-\u0963\u0966-\u097f]+/i).filter(Boolean);
const bare = (text: string) => wordsIn(text).join(' ').toLowerCase();

/** Whether an option stands there: one that is offered, or nothing but the lists' own keys. */
function isAnswer(text: string, { from }: Mark, marks: Mark[], offered: string[]): boolean {
  const [line = ''] = text.slice(from).split('\n', 1);
  const [value = ''] = line.split(ANYWHERE, 1);
  const words = wordsIn(value);
  const isCode = words.length > 1 && words.every((word) => marks.some(({ key }) => key === word));
  return isCode || offered.includes(bare(value));
}

/** The keys of the lists: from the first one that begins a sequence to one that comes again, or to an answer. */
function listedMarks(text: string, pattern: RegExp, offered: string[]): Mark[] {
  const marks: Mark[] = [];
  let isOver = false;
  for (const mark of marksIn(text, pattern)) {
    if (!marks.length && (!mark.at || !STARTS.includes(mark.key.toLowerCase()))) continue;
    const isKnown = marks.some(({ key }) => key === mark.key);
    if (isAnswer(text, mark, marks, offered)) isOver = true;
    else if (isKnown) isOver = true;
    // The key that came again was none: the lists go on.
    else if (isOver) return [];
    else marks.push(mark);
  }
  return marks;
}

/** The places of names in a sentence: behind its end, in front of the first key, or beside one another */
const NAMES_IN_SENTENCE = new RegExp(
  ` (?=${LIST_I}(?: ?${LIST_II}|(?: ?\\([^()]*\\))?[ :]*$))|(?<=[.:?।]) (?=${LIST_I})|(?<=${LIST_I} ?${LIST_II}) `,
  'gi',
);
const FINAL_MARKS = /(?<![\s.,;।])[\s.,;।]*(?:\s(?:and|with|[-–—:]))?$/;

/** The lists of a text whose keys have no places, such as "Match: (A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT." */
function readSentence(text: string, offered: string[]): Lists | undefined {
  let marks: Mark[] = [];
  const formOf = ({ key, at, from }: Mark) => text.slice(at, from).replace(key, '');
  for (const mark of marksIn(text, ANYWHERE)) {
    if (marks[0] && TASK.test(text.slice(marks[0].at, mark.at))) break;
    if (isAnswer(text, mark, marks, offered)) break;
    const list = marks.filter((other) => kindOf(other) === kindOf(mark));
    if (list.some(({ key }) => key === mark.key)) return undefined;
    if (!areInSequence([...list, mark].map(({ key }) => key.toLowerCase()))) continue;
    // "Dr. B. R. Ambedkar"
    const isInitial =
      list.length > 0 &&
      /^[A-Zअ-ह]\.$/.test(text.slice(mark.at, mark.from)) &&
      /[\s(][^\s().]{1,4}\. $/.test(text.slice(Math.max(0, mark.at - 7), mark.at));
    if (isInitial || (list[0] && formOf(list[0]) !== formOf(mark))) return undefined;
    marks.push(mark);
  }
  marks = marks.filter((mark) =>
    marks.some((other) => other !== mark && kindOf(other) === kindOf(mark)),
  );
  const start = marks[0]?.at ?? 0;
  const isBelow = text[start - 1] === '\n';
  const above = text.slice(0, start).replace(NAMES_IN_SENTENCE, '\n');
  const lists = readLists(above + text.slice(start), marks, true);
  if (!lists) return undefined;
  // A sentence may stand behind the last item.
  const [tail = ''] = text.slice(marks.at(-1)!.from).split('\n', 1);
  if (!TASK.test(tail) && /\?|:(?!\S)|[^\s.]{4}[.।] \S/.test(tail)) return undefined;
  for (const item of [...lists.columnA, ...lists.columnB])
    item.value = item.value.replace(FINAL_MARKS, '');
  const isClear =
    lists.columnB.length > 1 &&
    (isBelow ||
      kindOf(marks[0]!) !== kindOf(marks[1]!) ||
      ASKS_NOW.test(above.trim()) ||
      NAMES[0]!.test(linesOf(above).at(-1) ?? ''));
  return isClear ? lists : undefined;
}

/** What the two lists are called, in the question's language. */
export const listNames = ({ stem }: MatchingColumns): [string, string] =>
  /[\u0900-\u097f]/.test(stem) ? ['यादी-I', 'यादी-II'] : ['List I', 'List II'];

/** Before the key of an item, or the name of a list, a bullet would hide it. */
const BULLET = /•|^[ \t]*[-–](?=[ \t])/gm;
/** An option such as "A-iii, B-i" or "iii i". */
const isKeys = (option: string) =>
  wordsIn(option).length > 1 && wordsIn(option).every((word) => /^(?:[ivx]{1,4}|.)$/i.test(word));

/** The two lists of a match-the-pairs question, which arrive as part of its text. */
export function parseMatchingQuestion(
  question: Partial<Question> | null | undefined,
): MatchingColumns | null {
  const options = getOptions(question);
  const text = linesOf(displayText(question?.question).replace(BULLET, ' '))
    .map((line) =>
      line
        .replace(/\s{2,}|\t/g, '\t')
        .replace(/\t(?=[-–—:]\s)|(?<=\s[-–—:])\t/g, ' ')
        .split(/(?<!\S)\|(?!\S)/)
        .map((cell) => cell.trim())
        .filter(Boolean)
        .join(' | '),
    )
    .join('\n');
  if (!text || !options.length) return null;
  if (!ASKS_TO_MATCH.test(text) && !isKeys(options[0]!)) return null;
  const offered = options.map(bare);
  const placed = [PLACED, PLACED_BARE]
    .map((pattern) => listedMarks(text, pattern, offered))
    .find(orderOf);
  const lists = placed ? readLists(text, placed) : readSentence(text, offered);
  const isOffered = ({ key, value }: MatchingItem) =>
    [key, value].some((part) => offered.includes(bare(part)));
  if (lists && !lists.columnB.some(isOffered)) return { ...lists, isMatching: true };
  const stem = text.slice(0, marksIn(text, PLACED)[0]?.at).trim();
  return { columnA: [], columnB: [], stem, headerA: '', headerB: '', isMatching: false };
}
