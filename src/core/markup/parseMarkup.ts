import { decodeEntities } from '../entities';
import { isTypedInLines } from './typedMarks';

export interface Element {
  name: string;
  attributes: string;
  parts: Part[];
  parent?: Element;
  depth: number;
}
export type Part = string | Element;

// This code also runs in the pages of old web views, which lack functions such as `at`.

// A long text full of "<" must not take quadratic time. So no comment or style runs past the beginning of the next one,
// and no tag past a "<" outside of quotes. Attributes count every quote, wherever it stands: otherwise, any number of
// tags could read on through the same quotes up to the end. The boundaries keep names whole.

/** Comments, styles, and the settings that word processors add. */
const UNSEEN =
  '!--[^<-]*(?:(?:-(?!->)|<(?!!--))[^<-]*)*-->|(style|script|xml)\\b[^<]*(?:<(?!/?\\1\\b)[^<]*)*</\\1>|(?:!\\[|!doctype\\b|\\?xml\\b)[^<>]*>';
/** A quoted value may contain a ">". */
const ATTRIBUTES = `[^<>"']*(?:(?:"[^"]*"|'[^']*')[^<>"']*)*|[^<>]*`;
const TAG = new RegExp(`<(?:${UNSEEN}|(/?)([a-z][a-z\\d:-]*)\\b(${ATTRIBUTES})>)`, 'gi');

const CLOSING_TAG = /<\/[a-z][a-z\d:-]*>/gi;

/** "</h3>" closes any heading. */
const nameOf = (written: string) => written.toLowerCase().replace(/^h\d$/, 'h1');

const NEVER_CLOSED = new Set('br wbr hr img source col meta link input'.split(' '));
/** Their closing tags are often left out: the next such element closes them. */
const CLOSED_BY_NEXT = new Set('li td th tr'.split(' '));
/** A tag closes nothing beyond an element of a higher rank: in a cell, "</p>" can't end a paragraph around the table. */
const RANKS = new Map([
  ['li', 1],
  ['ol', 2],
  ['ul', 2],
  ['td', 3],
  ['th', 3],
  ['tr', 4],
  ['table', 5],
]);
const rankOf = (name: string) => RANKS.get(name) ?? 0;
/** Nobody nests more elements, and a hostile text would overflow the stack. */
const MOST_LEVELS = 60;

/** Newlines that only wrap the markup, with the blanks around them. */
const WRAP = /(?:(?<!\s)[^\S\n]+)?\n\s*/g;
/**
 * A newline that is spelled as a backslash and an "n", but not the beginning of a formula's "\neq" or "\nu". Behind it,
 * "e.g.", "e-NAM", "eCourts" and "u/s 144" are words.
 */
const SPELLED_NEWLINE =
  /(?!\\n(?:eg?(?![A-Z.)]|-[A-Za-z]{3})|eq|u(?!\/[a-z]\.? \d)|abla|ot|otin|olimits|ewline|earrow|atural)(?![a-z]))(?:\\r)?\\n/g;
export const withLineBreaks = (text: string) =>
  text.includes('\\') ? text.replace(SPELLED_NEWLINE, '\n') : text;

interface Tag {
  name: string;
  attributes: string;
  isClosing: boolean;
}

/** The tags of a text, and what stands between them. Whatever is no tag stays text. */
function readTags(text: string, hasLayout: (name: string) => boolean): (string | Tag)[] {
  const closed = new Set(text.match(CLOSING_TAG)?.map((tag) => nameOf(tag.slice(2, -1))));
  const hasItems = ['ol', 'ul', 'table'].some((name) => closed.has(name));
  const found: (string | Tag)[] = [];
  let end = 0;

  function isBehindTag(index: number): boolean {
    let start = index;
    while (start > end && /\s/.test(text[start - 1]!)) start -= 1;
    return start === end;
  }

  /** In "a <b and c> d", nothing closes the <b>: it is text. So is "a<b and b>c", even if another <b> is closed. */
  function isTag(name: string, attributes: string, index: number): boolean {
    if (name === 'img') return attributes.includes('=');
    // Behind words, a bare "<hr>" is what a text about web pages names.
    if (name === 'hr') return attributes !== '' || isBehindTag(index);
    if (NEVER_CLOSED.has(name)) return attributes !== '' || /br$/.test(name);
    const isFormula = name.length === 1 && !attributes.includes('=') && /\w/.test(attributes);
    return (closed.has(name) || (hasItems && CLOSED_BY_NEXT.has(name))) && !isFormula;
  }

  for (const tag of text.matchAll(TAG)) {
    const [written, , slash, writtenName = '', attributes = ''] = tag;
    const name = nameOf(writtenName);
    if (name && !isTag(name, attributes, tag.index)) continue;
    if (tag.index > end) found.push(decodeEntities(text.slice(end, tag.index)));
    end = tag.index + written.length;
    if (hasLayout(name)) found.push({ name, attributes, isClosing: slash !== '' });
  }
  found.push(decodeEntities(text.slice(end)));
  return found;
}

/** Reads the markup of a text. Elements for which `hasLayout` is false leave only what stands in them. */
export function parseMarkup(text: string, hasLayout: (name: string) => boolean): Element {
  const root: Element = { name: '', attributes: '', parts: [], depth: 0 };
  let current = root;

  function close(name: string): boolean {
    for (let element = current; element.parent; element = element.parent) {
      if (element.name === name) {
        current = element.parent;
        return true;
      }
      if (rankOf(element.name) > rankOf(name)) break;
    }
    return false;
  }

  const found = readTags(text, hasLayout);
  const outline = found.map((part) => (typeof part === 'string' ? part : '<>'));
  const tags = found.flatMap((part) => (typeof part === 'string' ? [] : part.name));
  const isWrapped =
    text.includes('\n') && !/white-space: ?pre/.test(text) && !isTypedInLines(outline, tags);
  for (const part of found) {
    if (typeof part === 'string') {
      const hasWraps = isWrapped && current.name !== 'pre' && part.includes('\n');
      current.parts.push(withLineBreaks(hasWraps ? part.replace(WRAP, ' ') : part));
      continue;
    }
    const { name, attributes } = part;
    const hasParts = !NEVER_CLOSED.has(name);
    const isClosing = hasParts && part.isClosing;
    const hasClosed = (isClosing || CLOSED_BY_NEXT.has(name)) && close(name);
    // In "Goa</p>Assam", only a closing tag parts the words.
    if (isClosing && (hasClosed || CLOSED_BY_NEXT.has(name))) continue;
    const depth = current.depth + 1;
    const element: Element = { name, attributes, parts: [], parent: current, depth };
    current.parts.push(element);
    if (hasParts && !isClosing && depth < MOST_LEVELS) current = element;
  }
  return root;
}
