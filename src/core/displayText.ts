import { decodeEntities } from './entities';
import { isRecord, textOf } from './fields';
import { separatesWords } from './htmlText';

/** Most texts have none of these, and lists draw thousands of texts. */
const NEEDS_CARE = /[\\\r<&\u00a0]/;
const LINE_BREAK = /(?:\\r)?\\n|\r\n?/g;

// No match may run past the point where the next one could begin, or a long text full of "<" would take quadratic time.
// For the same reason, the boundaries keep names whole.

/**
 * Comments, styles, the settings that word processors add, pictures, and rules between paragraphs. Elsewhere, a bare
 * "<img>" or "<hr>" is a text about that tag.
 */
const UNREADABLE =
  /<!--[^<-]*(?:(?:-(?!->)|<(?!!--))[^<-]*)*-->|<(style|xml)\b[^<]*(?:<(?!\/?\1\b)[^<]*)*<\/\1>|<(?:!\[|\?xml\b)[^<>]*>|<img\b([^<>=]*(?:=(?:"[^"]*"|'[^']*'|(?!["']))[^<>=]*)+)>|<hr>(?<=<\/(?:p|div|[ou]l|table|h\d)>\s*<hr>)/gi;
/** Paragraphs begin no line at the edges of an item or a cell. */
const INNER_EDGE =
  /(<(?:li|t[dh])\b[^<>]*>)\s*<(?:p|div)\b[^<>]*>|<\/(?:p|div)>\s*(?=<\/(?:li|t[dh])>)/gi;
/** "1.", "(ii)", "ब)" */
const KEY = '\\(?(?:[ivx]{1,4}|[a-z\\u0905-\\u0939]|[\\d०-९]{1,2})[).]';
/** "1." and "Bihu" in two cells are "1. Bihu". */
const NUMBER_CELL = new RegExp(
  `(>\\s*${KEY}(?:\\s*<(?!/?t)[^<>]*>)*)\\s*</t[dh]>\\s*<t[dh]\\b[^<>]*>\\s*`,
  'gi',
);
const CELL_END = /(?:\s(?<!\s\s)\s*)?<\/t[dh]>\s*(<t[dh]\b[^<>]*>\s*)?/gi;

const ITEM = '<li\\b[^<>]*>(?:\\s|&nbsp;|<(?!/?li)[^<>]*>)*';
/** Whoever has typed "1." and "2.", or "(A)" and "(B)", before the items wants no other numbers. */
const NUMBERED_BY_HAND = `ol(?=\\b[^<>]*>\\s*${ITEM}\\(?[1aipअक१][).](?!\\d)[^<]*(?:<(?!li)[^<]*)*${ITEM}\\(?(?:[2bqबआख२]|ii)[).](?!\\d))`;
/** Lists to which no marks are added: numbered by hand, or with a mark typed before the first bulleted item. */
const MARKED_BY_HAND = new RegExp(
  `<(?:${NUMBERED_BY_HAND}|ul(?=\\b[^<>]*>\\s*${ITEM}(?:${KEY}(?!\\d)|[-–•·▪*→])))`,
  'gi',
);

/** Without a text of its own: editors end lists with such an item, or put a whole list into it. */
const EMPTY_ITEM = /\n• (?=\s*(?:\n|$))/g;

const CLOSING = /<\/[^<>]+>/g;
const TAG = /<(\/?)([a-z][a-z\d:]*)\b([^<>]*)>(\s*)/gi;
/** In a table and after an item, line breaks between such tags are the markup's. */
const NO_LINE = new Set('td /td th /th thead /thead tbody /tbody tfoot /tfoot /tr /li'.split(' '));
const NEVER_CLOSED = /^(?:hr|col|meta|link)$/;
const SCRIPT = /<(sup|sub)\b[^<>]*>([^<>]*)<\/\1>/gi;

const SCRIPTS = {
  sup: {
    signs: '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁼⁽⁾ⁿ°',
    mark: '^',
    /** "19th", "४२ व्या" */
    plain: /^(?:st|nd|rd|th)$|[\u0900-\u097f]/i,
  },
  sub: { signs: '₀₁₂₃₄₅₆₇₈₉₊₋₌₍₎ₙ', mark: '_', plain: /^[a-z]{2,}$/i },
};

/** Without its tags, 10<sup>8</sup> would become 108. */
function scriptOf(_: string, name: string, written: string): string {
  const { signs, mark, plain } = SCRIPTS[name.toLowerCase() as keyof typeof SCRIPTS];
  const text = written.trim().replace(/[−–]/g, '-');
  const raised = [...text].map((sign) => signs['0123456789+-=()no'.indexOf(sign)]);
  if (raised.every(Boolean)) return raised.join('');
  if (plain.test(text)) return text;
  return mark + (text.length > 1 ? `(${text})` : text);
}

const ROMAN = ' i ii iii iv v vi vii viii ix x xi xii'.split(' ');
const LETTERS = [...' abcdefghijklmnopqrstuvwxyz'];

interface List {
  /** The number of the last item. */
  last: number;
  attributes: string;
}

const numberIn = (attributes: string) =>
  Number(/(?<![\w-])(?:start|value)\s*=\s*["']?(\d+)/i.exec(attributes)?.[1]);

const startList = (name: string, attributes: string): List => ({
  last: (numberIn(attributes) || 1) - 1,
  attributes: name === 'ol' ? attributes : `type=bullet ${attributes}`,
});

const UNMARKED = /(?:type=["']?|list-style(?:-type)?:\s*(?:(?:in|out)side )?)none/i;

/** "2. ", "b. ", "II. " or "• ": options name statements by these numbers, which no text contains. */
function nextMark(list: List, ofItem: string): string {
  const attributes = list.attributes + ofItem;
  if (UNMARKED.test(attributes)) return '';
  const [, kind = ''] = /(?:type|list(?:-style)?)\s*[=:]\s*["']?([\w-]+)/i.exec(attributes) ?? [];
  if (kind === 'bullet') return '• ';
  list.last = numberIn(ofItem) || list.last + 1;
  const numbers = /roman|^i$/i.test(kind) ? ROMAN : /alpha|latin|^a$/i.test(kind) ? LETTERS : [];
  const number = numbers[list.last] ?? String(list.last);
  return `${/upper|^[AI]$/.test(kind) ? number.toUpperCase() : number}. `;
}

/** A picture's own words, if it has any. The picture itself may be stored in its tag, as thousands of letters. */
const readable = (_: string, element: string, picture?: string): string =>
  picture ? (/\salt\s*=\s*(["'])\s*(?!\1)(\S.*?)\1/is.exec(picture)?.[2] ?? '[picture]') : '';

const joinLines = (html: string): string =>
  html
    .replace(INNER_EDGE, '$1')
    .replace(MARKED_BY_HAND, '$& type=none')
    .replace(NUMBER_CELL, '$1 ')
    .replace(CELL_END, (_, next?: string) => (next ? ' | ' : ''));

function withoutTags(html: string): string {
  const text = html.replace(UNREADABLE, readable);
  const lower = text.toLowerCase();
  const closed = new Set(lower.match(CLOSING));
  // An option may have been copied out of a list, with the tags of one item.
  const isWholeList = lower.indexOf('<li') < lower.lastIndexOf('<li');
  const lists: List[] = [];
  return (['</li>', '</td>', '</th>'].some((tag) => closed.has(tag)) ? joinLines(text) : text)
    .replace(TAG, (tag, slash: string, written: string, attributes: string, space: string) => {
      const name = written.toLowerCase();
      if (name === 'br') return '\n';
      // In "a <b and c> d", nothing closes the <b>: it is no tag.
      const isTag = closed.has(`</${name}>`) || (NEVER_CLOSED.test(name) && attributes);
      if (name in SCRIPTS || !isTag) return tag;
      if (NO_LINE.has(slash + name)) return '';
      // A colon is in the names of a word processor's own elements.
      if (!separatesWords(name) || name.includes(':')) return space;
      const list = lists[lists.length - 1];
      if (name === 'li' && list && isWholeList) return `\n${nextMark(list, attributes)}`;
      if (name === 'ol' || name === 'ul') {
        if (slash) lists.pop();
        else lists.push(startList(name, attributes));
      }
      return '\n';
    })
    .replace(EMPTY_ITEM, '')
    .replace(/\n{3,}/g, '\n\n')
    .replace(SCRIPT, scriptOf);
}

/**
 * A text from the service as people read, hear and share it. Some arrive with entities, tags, or line breaks
 * spelled as a backslash and an "n". Whatever is compared, stored or sent stays as it came.
 */
export function displayText(value: unknown): string {
  const text = textOf(value);
  if (!NEEDS_CARE.test(text)) return text.trim();
  const plain = text.replace(LINE_BREAK, '\n');
  const decoded = decodeEntities(plain.includes('<') ? withoutTags(plain) : plain);
  // Web pages put such blanks between any words, and a line can't break there.
  return decoded.replace(/\u00a0/g, ' ').trim();
}

/** A record or list from the service with all its texts ready to be shown. */
export function displayTexts<Value>(value: Value): Value;
export function displayTexts(value: unknown): unknown {
  if (typeof value === 'string') return displayText(value);
  if (Array.isArray(value)) return value.map((entry: unknown) => displayTexts(entry));
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, displayTexts(field)]),
  );
}
