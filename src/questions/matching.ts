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

const LIST = '(?:यादी|सूची|लिस्ट|स्त(?:ं|म्)भ|कॉलम|गट|समूह|list|column|group|item)';

/** "List II", "(Column B)", "गट 'अ'" or "'अ' गट". */
function nameOf(number: string): string {
  const written = `(?:${number}|['"‘“(]${number}['"’”)])`;
  const before = `${LIST} ?(?:[-–—] ?)?${written}`;
  // It must not be the beginning of a longer word, as in "List items".
  const end = '(?![a-z0-9\\u0900-\\u0963\\u0966-\\u096f])';
  return `\\(?(?:${before}|${written}[ -]?(?:गट|समूह))${end}\\)?`;
}
const LIST_I = nameOf('[i1१aअ।]');
const LIST_II = nameOf('(?:ii|[2२bब॥])');

const KEY = '([ivx]{1,4}|[IVX]{1,4}|[A-Za-z0-9०-९अ-ह])';
const MARK = `\\(?${KEY}[).]`;
const GAP = '(?:\\t|[ \\t][-–—:|][ \\t])';
/** A key where a column begins: "A." or "(A)"; also "A" in a cell of its own, or in front of another column. */
const PLACED = new RegExp(
  `(?:(?:^|${GAP})${MARK}|(?:^|\\| )${KEY}(?= \\|)|^${KEY}(?=\\s.*${GAP}${MARK}))[\\t |]*`,
  'gm',
);
/** A key behind any blank, with the word before it. */
const ANYWHERE = new RegExp(`(?<=\\s)${MARK}`, 'g');

interface Mark {
  key: string;
  /** Where it begins, and where its item does. */
  at: number;
  from: number;
}

const marksIn = (text: string, pattern: RegExp): Mark[] =>
  Array.from(text.matchAll(pattern), ({ index, 0: mark, ...groups }) => ({
    key: (groups[1] ?? groups[2] ?? groups[3])!,
    at: index,
    from: index + mark.length,
  }));

const KINDS = [/^[ivx]/i, /[a-h]/, /[A-H]/, /[a-z]/i, /[0-9०-९]/, /[अ-ह]/];
const kindOf = ({ key }: Pick<Mark, 'key'>) => KINDS.findIndex((kind) => kind.test(key));
const sorted = (keys: string[]) => keys.sort().join();

/** Whether a list can have these keys: "A, B, C", but not the initials "C, V, S". */
function isList(items: Pick<Mark, 'key'>[]): boolean {
  const keys = sorted(items.map(({ key }) => key.toLowerCase()));
  return KEY_SEQUENCES.some((sequence) => sorted(sequence.slice(0, items.length)) === keys);
}

/** What stands below the lists. In a text without line breaks, it goes on right behind the last item. */
const TASK =
  /\s(?=(?:Choose|Select|Which of) the |नीचे दि|वरीलपैकी|(?:निम्नलिखित|खालील|योग्य|अचूक|सही) (?:विकल्प|पर्याय|उत्तर)|(?:Codes?|CODES?|Options?|(?:(?:योग्य|सही) )?(?:कूट|कोड|पर्यायी?(?: उत्तरे)?))\s*:)/;

const CAPTION_EDGES = /^[\s:.…|\-–—]+|(?<![\s:.…|\-–—])[\s:.…|\-–—]+$/g;
const trimmed = (caption = '') => caption.replace(CAPTION_EDGES, '');

/** The names of both lists, at places of their own: in "List I and List II are given", they belong to a sentence. */
const BOTH_NAMES = new RegExp(
  `^(?:(.*)[\\t|] ?)?${LIST_I}(.*?)(?<=[\\t|)…–—-] ?|${LIST_I} ?)${LIST_II}(.*)$`,
  'i',
);
const [FIRST_NAME, SECOND_NAME] = [LIST_I, LIST_II].map(
  (name) => new RegExp(`^()${name}((?:(?!${LIST_I}|${LIST_II}).)*)$`, 'i'),
) as [RegExp, RegExp];
const BEFORE_SECOND_NAME = new RegExp(`\\n(?=${LIST_II})`, 'gi');
const CELL_EDGE = /\t| [-–—|] /;

interface Heading {
  /** The lines around it. */
  text: string[];
  captions: string[];
  names: string[];
}

/** A heading with these names in the last line, or above a line with its captions. */
function readHeading(lines: string[], names: RegExp): Heading | undefined {
  const at = lines.findLastIndex((line, index) => index > lines.length - 3 && names.test(line));
  if (at < 0) return undefined;
  const [name = '', before = '', ...written] = names.exec(lines[at]!)!;
  const below = lines.slice(at + 1);
  const captions = written.map(trimmed);
  const cells = captions.length > 1 ? (below[0]?.split(CELL_EDGE) ?? []) : below;
  const isBare = !joined(captions, '');
  const text = [...lines.slice(0, at), before].filter(Boolean);
  if (isBare && cells.length === captions.length) return { text, captions: cells, names: [name] };
  return { text: [...text, ...below], captions, names: [name] };
}

const linesOf = (text = '') =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);

/** "Match the rivers" or "Match:", but not "Match: Rivers" */
const ENDS_QUESTION = /(?:[-–:.?।]|(?:जुळवा|जोड्या|जोडा|जोडी|मिला[नइएओय]|सुमेल|match)[^:.?।]*)$/i;
const FINAL_MARKS = /(?<![\s.,;।])[\s.,;।]*(?:\s(?:and|with|[-–—:]))?$/;
/** "Paradip List II" or "Paradip. States:" */
const BEFORE_HEADING = new RegExp(` (?=${LIST_II}|(?<=[.;।] )[^.;:।\\n]{1,40}:$)`, 'i');

type Lists = Omit<MatchingColumns, 'isMatching'>;

/** The lists whose items have these keys. The text is cut at these places alone. */
function readLists(text: string, marks: Mark[], isSentence = false): Lists | undefined {
  const lists = [...groupBy(marks, kindOf).values()];
  const [one = [], two = []] = lists;
  const order = marks.map((mark) => Number(two.includes(mark))).join('');
  if (lists.length !== 2 || !lists.every(isList) || !/^(?:00+1+|(?:01){2,}(?:0*|1*))$/.test(order))
    return undefined;

  const last = marks.at(-1)!;
  const [rest0 = ''] = text.slice(last.from).split(TASK, 1);
  const end = last.from + /^\s*[^\n]*/.exec(rest0)![0].length;
  const values = new Map(
    marks.map((mark, at) => [mark, linesOf(text.slice(mark.from, marks[at + 1]?.at ?? end))]),
  );
  const above = linesOf(text.slice(0, marks[0]!.at).replace(BEFORE_SECOND_NAME, '\t'));
  let stem = above;
  let names: string[] = [];
  let captions: string[] = [];
  let between: string[] = [];
  const both = readHeading(above, BOTH_NAMES);
  if (both) ({ text: stem, captions, names } = both);
  const edge = one.at(-1)!;
  if (isSentence)
    values.set(edge, linesOf(values.get(edge)!.join('\n').replace(BEFORE_HEADING, '\n')));
  const [item = '', ...rest] = values.get(edge)!;
  if (order.startsWith('00') && rest.length) {
    const second = readHeading(rest, SECOND_NAME);
    const first = second && readHeading(above, FIRST_NAME);
    if (first) {
      stem = first.text;
      captions = [...first.captions, ...second.captions];
      names = [...first.names, ...second.names];
      values.set(edge, [item, ...second.text]);
    } else if (above.length > 1 || isSentence) {
      between = rest;
      values.set(edge, [item]);
    }
  }
  if ([...values.values()].some((lines) => !lines.length)) return undefined;
  if (isSentence) {
    const isAsked =
      both || between.length || captions.length || ENDS_QUESTION.test(above.at(-1) ?? '');
    if (two.length < 2 || (order.startsWith('00') && !isAsked)) return undefined;
    for (const [mark, lines] of values)
      values.set(mark, [lines.join(' ').replace(FINAL_MARKS, '')]);
    if (values.get(last)![0]!.endsWith('?')) return undefined;
  }
  stem = [...stem, ...between, ...linesOf(text.slice(end))];
  const [headerA = '', headerB = ''] = stem.length ? captions : [];
  const itemsOf = (list: Mark[]) =>
    list.map((mark) => ({
      key: /^[ivx]+$/i.test(mark.key) ? mark.key.toLowerCase() : mark.key,
      value: values.get(mark)!.join(' ').replace(/\t/g, ' '),
    }));
  return {
    stem: (stem.length ? stem : names).join('\n').replace(/\t/g, ' '),
    headerA,
    headerB,
    columnA: itemsOf(one),
    columnB: itemsOf(two),
  };
}

const STARTS = KEY_SEQUENCES.map(([key]) => key);
/** Everything but letters and digits stands between them. */
const wordsIn = (text: string) =>
  text.split(/[^a-z0-9\u0900-\u0963\u0966-\u097f]+/i).filter(Boolean);
const bare = (text: string) => wordsIn(text).join(' ').toLowerCase();

/** The keys of the lists: from the first one that begins a sequence to one that comes again, or to an answer. */
function listedMarks(text: string, options: string[]): Mark[] {
  const offered = options.map(bare);
  const marks: Mark[] = [];
  for (const mark of marksIn(text, PLACED)) {
    if (!marks.length && (!mark.at || !STARTS.includes(mark.key.toLowerCase()))) continue;
    const keys = marks.map(({ key }) => key);
    const [line = ''] = text.slice(mark.from).split('\n', 1);
    const [value = ''] = line.split(ANYWHERE, 1);
    const words = wordsIn(value);
    const isAnswer =
      offered.includes(bare(value)) ||
      (words.length > 1 && words.every((word) => keys.includes(word)));
    if (keys.includes(mark.key) || isAnswer) break;
    marks.push(mark);
  }
  return marks;
}

const NAMES_IN_SENTENCE = new RegExp(
  ` (${LIST_I} ?${LIST_II}) | (?=${LIST_I}(?: ?\\([^()]*\\))?[ :]*${MARK.replace('(', '(?:').replace(KEY, KEY.replace('(', '(?:'))})|(?<=[.:?।]) (?=${LIST_I})`,
  'gi',
);

/** The lists of a text without places. */
function readSentence(written: string): Lists | undefined {
  const text = written.replace(NAMES_IN_SENTENCE, (_, both?: string) =>
    both ? `\n${both}\n` : '\n',
  );
  const lists = new Map<number, Mark[]>();
  const marks: Mark[] = [];
  for (const mark of marksIn(text, ANYWHERE)) {
    if (marks[0] && TASK.test(text.slice(marks[0].at, mark.at))) break;
    const kind = kindOf(mark);
    const list = lists.get(kind) ?? [];
    if (list.some(({ key }) => key === mark.key)) return undefined;
    if (!areInSequence([...list, mark].map(({ key }) => key.toLowerCase()))) continue;
    const form = (one: Mark) => text.slice(one.at, one.from).replace(one.key, '');
    const isInitial =
      /[A-Zअ-ह]\./.test(text.slice(mark.at, mark.from)) &&
      /(?:^|[\s(])[^\s().]{1,4}\. $/.test(text.slice(0, mark.at).slice(-7));
    if (isInitial || (list[0] && form(list[0]) !== form(mark))) return undefined;
    lists.set(kind, [...list, mark]);
    marks.push(mark);
  }
  return readLists(text, marks, true);
}

/** What the two lists are called, in the question's language. */
export const listNames = ({ stem }: MatchingColumns): [string, string] =>
  /[\u0900-\u097f]/.test(stem) ? ['यादी-I', 'यादी-II'] : ['List I', 'List II'];

const ASKS_TO_MATCH = /जुळवा|जोड्या|जोडा|जोडी|मिला[नइएओय]|सुमेल|match/i;
/** An option such as "A-iii, B-i" or "iii i". */
const isKeys = (option: string) =>
  wordsIn(option).every((word) => /^(?:[ivx]{1,4}|[a-z0-9०-९अ-ह])$/i.test(word));
/** Before the key of an item, or the name of a list, a bullet would hide it. */
const BULLET = /•|^[ \t]*[-–](?=[ \t])/gm;

/** The two lists of a match-the-pairs question, which arrive as part of its text. */
export function parseMatchingQuestion(
  question: Partial<Question> | null | undefined,
): MatchingColumns | null {
  const text = linesOf(
    displayText(question?.question)
      .replace(BULLET, ' ')
      .replace(/\t[\t ]*| [\t ]+/g, '\t'),
  )
    .map((line) =>
      line
        .split(/(?<!\S)\|(?!\S)/)
        .map((cell) => cell.trim())
        .filter(Boolean)
        .join(' | '),
    )
    .join('\n');
  const options = getOptions(question);
  if (!text || !options.length) return null;
  if (!ASKS_TO_MATCH.test(text) && !isKeys(options[0]!)) return null;
  const lists = readLists(text, listedMarks(text, options)) ?? readSentence(text);
  if (lists) return { ...lists, isMatching: true };
  const [mark] = marksIn(text, PLACED);
  return {
    columnA: [],
    columnB: [],
    stem: text.slice(0, mark?.at),
    headerA: '',
    headerB: '',
    isMatching: false,
  };
}
