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

// The places of the keys tell where the two lists are, and the text is cut only there: no word is lost. In doubt, there
// is no table, and people read the text as it was typed.

const KEY = '([ivx]{1,4}|[IVX]{1,4}|[A-Za-z0-9०-९अ-ह])';
const MARK = `\\(?${KEY}[).]`;
/** Between two columns. Wide gaps are tabs by now. */
const GAP = '(?:\\t| [-–—:|] )';
/** "A." or "(A)" where a line or a column begins; "A" in a cell of its own, or in front of another column's key */
const PLACED = new RegExp(
  `(?:(?:^|${GAP})${MARK}| \\| ${KEY}(?= \\|)|^${KEY}(?=\\s.*${GAP}\\(?${KEY}(?:[).]| \\|)))[\\t |]*`,
  'gm',
);
const ANYWHERE = new RegExp(`(?<=\\s)${MARK}`, 'g');
const ITEM_END = new RegExp(`\\n|${ANYWHERE.source}`);

interface Mark {
  key: string;
  /** Where it begins, and where its item does. */
  at: number;
  from: number;
  /** Whether its line begins with it. */
  isFirst: boolean;
}

const marksIn = (text: string, pattern: RegExp): Mark[] =>
  Array.from(text.matchAll(pattern), ({ index, 0: mark, 1: key, 2: inCell, 3: alone }) => ({
    key: (key ?? inCell ?? alone)!,
    at: index,
    from: index + mark.length,
    isFirst: /^$/m.test(text[index - 1] ?? '') && !/^\s/.test(mark),
  }));

const KINDS = [/^[ivx]/i, /[a-h]/, /[A-H]/, /[a-z]/, /[A-Z]/, /[0-9०-९]/, /[अ-ह]/];
const kindOf = ({ key }: Mark) => KINDS.findIndex((kind) => kind.test(key));

/** Whether a list can have these keys: "A, B, C", but not the initials "C, V, S". */
function isList(marks: Mark[]): boolean {
  const keys = marks.map(({ key }) => key.toLowerCase());
  return KEY_SEQUENCES.some((all) => keys.every((_, at) => keys.includes(all[at]!)));
}

/** A key alone behind other text is none: "A.D. 1813", "Article 21 (A)". */
const withoutLoners = (marks: Mark[]) =>
  marks.filter(
    (one) => one.isFirst || marks.some((other) => other !== one && kindOf(other) === kindOf(one)),
  );

/** To which of two complete lists each key belongs: "0011" in turn, "0101" in pairs; empty if there aren't two. */
function orderOf(marks: Mark[]): string {
  const lists = [...groupBy(marks, kindOf).values()];
  const order = marks.map((mark) => lists.findIndex((list) => list.includes(mark))).join('');
  return lists.every(isList) && /^(?:00+1+|(?:01){2,}(?:0*|1*))$/.test(order) ? order : '';
}

const LIST = '(?:यादी|सूची|लिस्ट|स्त(?:ं|म्)भ|कॉलम|गट|समूह|list|column|group|item)';

/** "List II", "(Column B)", "गट 'अ'" or "'अ' गट". */
function nameOf(number: string): string {
  const written = `(?:${number}|['"‘“(]${number}['"’”)])`;
  // It must not be the beginning of a longer word, as in "List items".
  const end = '(?![a-z0-9\\u0900-\\u0963\\u0966-\\u096f])';
  return `\\(?(?:${LIST} ?(?:[-–—] ?)?${written}|${written}[ -]?(?:गट|समूह))${end}\\)?`;
}
const LIST_I = nameOf('[i1१aअ।]');
const LIST_II = nameOf('(?:ii|[2२bब॥])');
/** At the beginning of a cell. "List I and List II" belong to a sentence. */
const NAMES = [LIST_I, LIST_II].map(
  (name) => new RegExp(`^${name}(?!.*(?:${LIST_I}|${LIST_II}))`, 'i'),
);
const CELL_EDGE = new RegExp(
  `\\t| \\| |\\s(?<=(?:[)…–—-]|${LIST_I})\\s)(?:[…–—-] )?(?=${LIST_II})`,
  'i',
);
const CAPTION_EDGES = /^[\s:.…|\-–—]+|(?<![\s:.…|\-–—])[\s:.…|\-–—]+$/g;

/** The captions of the lists that are named in the last line, or above one more line; and all text beside them. */
function readHeading(lines: string[]) {
  for (const at of [lines.length - 1, lines.length - 2]) {
    const cells = (lines[at] ?? '').split(CELL_EDGE);
    const others = cells.filter((cell) => !NAMES.some((name) => name.test(cell)));
    const captions = NAMES.map((name) => {
      const named = cells.find((cell) => name.test(cell));
      return named?.replace(name, '').replace(CAPTION_EDGES, '');
    });
    const below = lines.slice(at + 1);
    if (others.length === cells.length || (below.length && joined(captions, ''))) continue;
    // One line below a single name is its caption.
    const caption = cells.length === 1 && below.pop();
    return {
      captions: captions.map((own) => (own === '' && caption) || own),
      text: [...lines.slice(0, at), ...new Set(others), ...below],
    };
  }
  return { captions: [], text: lines };
}

const ASKING = 'जुळवा|जोड्या|जोडा|जोडी|सांगड|जोड़|मिला[नइएओय]|मेल [कब]|सुमेल|match';
const ASKS_TO_MATCH = new RegExp(ASKING, 'i');
/** "Match the following" or "Match:", but not "Match: Rivers" */
const ENDS_QUESTION = new RegExp(
  `(?:[-–:.?।]|(?:${ASKING})[^\\s:.?।]*(?: the following| [\\u0900-\\u097f]+)?)$`,
  'i',
);
/** What stands below the lists. In a text without line breaks, it goes on right behind the last item. */
const TASK =
  /\s(?=(?:Choose|Select|Pick|Mark|Which of) (?:the|one) |नीचे दि|(?:निम्न|खालील|वरील)\S*(?:पैकी| में से)|(?:निम्नलिखित|खालील|योग्य|अचूक|सही) (?:विकल्प|पर्याय|उत्तर)|(?:Codes?|CODES?|Options?|(?:(?:योग्य|सही|उत्तर) )?(?:कूट|कोड|पर्यायी?(?: उत्तरे)?))\s*:)/;
/** An item with one of these may hold the beginning of the task that follows it. */
const TASK_WORD =
  /\b(?:codes|answers?|options?|choose|select|correct)\b|\/$|कूट|कोड|संकेत|विकल्प|पर्याय|उत्तर|निम्न|खालील|सही|योग्य|अचूक/i;
const BEFORE_TASK = new RegExp(`^(\\s*.*?)${TASK.source}`);
/** A line that may be the rest of the item above it: no question, no answer and no formula */
const MAY_GO_ON = new RegExp(`^(?!${MARK}|.*(?:[-–:.?।]$|${ASKING}|\\\\))`, 'i');
/** "List I – Rivers" is a heading even if the other list has none. */
const SET_OFF = new RegExp(`^${LIST_I}\\s*[:–—-]`, 'i');
const BEFORE_SECOND_NAME = new RegExp(`\\n(?=${LIST_II})`, 'gi');
/** Where "Paradip List II" or "Paradip. States:" ends */
const BEFORE_HEADING = new RegExp(` (?=${LIST_II}|(?<=[.;।] )\\S+:$)`, 'i');

const linesOf = (text: string) => text.split('\n').flatMap((line) => line.trim() || []);
const asTyped = (lines: string[], separator: string) => lines.join(separator).replace(/\t/g, ' ');

/** Cuts a text at the keys of its two lists. */
function readLists(text: string, marks: Mark[], isSentence: boolean): MatchingColumns | undefined {
  const order = orderOf(marks);
  const values = marks.map(({ from }, at) => linesOf(text.slice(from, marks[at + 1]?.at)));
  const above = linesOf(text.slice(0, marks[0]!.at).replace(BEFORE_SECOND_NAME, '\t'));
  const below = linesOf(text.slice(marks.at(-1)!.from).replace(BEFORE_TASK, '$1\n'));
  values[marks.length - 1] = below.splice(0, 1);

  // Between the lists stands a heading like that above the first one, or the rest of an item.
  const edge = order.indexOf('1') - 1;
  if (isSentence && edge)
    values[edge] = linesOf(values[edge]!.join('\n').replace(BEFORE_HEADING, '\n'));
  const more = edge ? values[edge]!.slice(1) : [];
  const [first, second] = [readHeading(above), readHeading(more)];
  const areWrapped = values.some((lines, at) => at !== edge && lines.length > 1);
  let between = more.slice(second.text.length);
  if (more.length && !between.length) {
    const isAsked = ENDS_QUESTION.test(above.at(-1) ?? '');
    const isHeading = above.length > 1 && !isAsked && !areWrapped;
    if (isHeading || (more.length === 1 && more[0]!.endsWith(':'))) between = more;
    else if (above.length > 1 || !isAsked) return undefined;
  }
  values[edge] = values[edge]!.slice(0, values[edge]!.length - between.length);
  // A column without keys is a third list.
  const hasThird = [...'01'].some((list) =>
    values.every(
      ([value = ''], at) => order[at] !== list || /^[^\\]*[^,\\](?:\t| \| )/.test(value),
    ),
  );
  // Keys outside belong to a list that is numbered otherwise.
  const others = marksIn([...above.slice(1), ...more].join('\n'), PLACED).map(({ key }) => key);
  if (hasThird || new Set(others).size > 1) return undefined;
  // In rows, nobody knows which column goes on in the next line.
  if (!edge && !text.includes(' | ') && values.some((lines) => lines.length > 1)) return undefined;
  // Where items go on in the next line, the last one may do so, too.
  const isOpen = (areWrapped || /^[(a-z]/.test(below[0] ?? '')) && MAY_GO_ON.test(below[0] ?? ':');
  if (isOpen || !values.every(([value]) => value && !value.endsWith(':'))) return undefined;

  const captions = [0, 1].map((list) => first.captions[list] ?? second.captions[list]);
  const isShown = second.captions.some(
    (caption, list) => caption !== undefined && caption === captions[list],
  );
  const outside = [...first.text, ...(isShown ? [] : between), ...below];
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

const wordsIn = (text: string) =>
  text
    .toLowerCase()
    .split(/[^a-z0-9\u0900-\u0963\u0966-\u097f]+/)
    .filter(Boolean);
/** An option such as "A-iii, B-i" or "iii i" */
const isCode = (words: string[], isKey = (word: string) => /^(?:[ivx]{1,4}|.)$/i.test(word)) =>
  words.length > 1 && words.every(isKey);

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
function placedMarks(text: string, offered: string[]): Mark[] {
  const marks: Mark[] = [];
  let isOver = false;
  for (const mark of marksIn(text, PLACED)) {
    if (!marks.length && (!mark.at || !isList([mark]))) continue;
    const isKnown = marks.some(({ key }) => key === mark.key);
    if (isKnown || isAnswer(text, mark, marks, offered)) isOver = true;
    // The key that came again was none: the lists go on.
    else if (isOver) return [];
    else marks.push(mark);
  }
  return withoutLoners(marks);
}

/** In a sentence, the names of both lists stand beside one another, or each in front of its list. */
const BESIDE_NAME = new RegExp(
  ` (?=${LIST_I}(?: ?${LIST_II}|(?!.{0,300}${LIST_II})))|(?<=${LIST_I} ?${LIST_II}) `,
  'gi',
);
const INITIAL = /[\s(.][^\s().]{1,4}\. [A-Zअ-ह]\.$/;
const FINAL_MARKS = /(?<![\s.,;।])[\s.,;।]*(?:\s(?:and|with|[-–—:]))?$/;

/** The lists of "Match: (A) Delhi (B) Mumbai (i) Maharashtra (ii) NCT." Any doubt about a key or an end means none. */
function readSentence(text: string, offered: string[]): MatchingColumns | undefined {
  const found: Mark[] = [];
  let end = text.length;
  const formOf = ({ key, at, from }: Mark) => text.slice(at, from).replace(key, '');
  for (const mark of marksIn(text, ANYWHERE)) {
    if (mark.at > end || isAnswer(text, mark, found, offered)) break;
    const list = found.filter((other) => kindOf(other) === kindOf(mark));
    if (list.some(({ key }) => key === mark.key)) return undefined;
    if (!areInSequence([...list, mark].map(({ key }) => key.toLowerCase()))) continue;
    const isInitial = INITIAL.test(text.slice(Math.max(0, mark.at - 7), mark.from));
    if (list[0] && (isInitial || formOf(list[0]) !== formOf(mark))) return undefined;
    if (!found.length) end = mark.at + text.slice(mark.at).split(TASK, 1)[0]!.length;
    found.push(mark);
  }
  const marks = withoutLoners(found);
  const order = orderOf(marks);
  if (!order) return undefined;
  const start = marks[0]!.at;
  const above = text.slice(0, start).replace(BESIDE_NAME, '\n');
  const lists = readLists(above + text.slice(start), marks, true);
  const [tail = ''] = text.slice(marks.at(-1)!.from).split('\n', 1);
  const isClear =
    (above.endsWith('\n') ||
      order[1] === '1' ||
      ENDS_QUESTION.test(above.trim()) ||
      NAMES[0]!.test(linesOf(above).at(-1) ?? '')) &&
    !TASK_WORD.test(tail.split(TASK, 1)[0]!) &&
    (TASK.test(tail) || !/\?|:(?!\S)|[^\s.]{4}[.।] \S/.test(tail));
  if (!lists || !isClear) return undefined;
  for (const item of [...lists.columnA, ...lists.columnB])
    item.value = item.value.replace(FINAL_MARKS, '') || item.value;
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
  if (!ASKS_TO_MATCH.test(text) && !isCode(offered[0]!)) return null;
  const answers = offered.map((words) => words.join(' '));
  const placed = placedMarks(text, answers);
  const lists = orderOf(placed) ? readLists(text, placed, false) : readSentence(text, answers);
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
