import { decodeEntities } from './entities';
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

// No match may run past the point where the next one could begin, or a long text full of "<" would take quadratic
// time. For the same reason, the boundaries keep names whole.

/** Comments, styles, and the settings that word processors add. */
const UNSEEN =
  '!--[^<-]*(?:(?:-(?!->)|<(?!!--))[^<-]*)*-->|(style|script|xml)\\b[^<]*(?:<(?!/?\\1\\b)[^<]*)*</\\1>|(?:!\\[|!doctype\\b|\\?xml\\b)[^<>]*>';
/** A quoted value may contain a ">". */
const ATTRIBUTES = `[^<>=]*(?:=(?:"[^"]*"|'[^']*'|(?!["']))[^<>=]*)*|[^<>]*`;
const TAG = new RegExp(`<(?:${UNSEEN}|(/?)([a-z][a-z\\d:]*)\\b(${ATTRIBUTES})>)`, 'gi');

const CLOSING_TAG = /<\/[a-z][a-z\d:]*>/gi;

const NEVER_CLOSED = new Set('br wbr hr img col meta link input'.split(' '));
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

/** Within an element, a line break mostly wraps the markup. One that is spelled as a backslash and an "n" never does. */
const WRAP = /(?<!\s)\s*\n\s*/g;
export const withLineBreaks = (text: string) =>
  text.includes('\\') ? text.replace(/(?:\\r)?\\n/g, '\n') : text;

/**
 * Reads the tags of a text, and leaves out those of elements for which `hasRule` is false. Whatever is no tag stays
 * text.
 */
export function parseMarkup(text: string, hasRule: (name: string) => boolean): Element {
  const closed = new Set(text.match(CLOSING_TAG)?.map((tag) => tag.slice(2, -1).toLowerCase()));
  const root: Element = { name: '', attributes: '', parts: [], depth: 0 };
  const hasLines = isTypedInLines(text);
  let current = root;
  let end = 0;

  function addTextUpTo(next?: number) {
    const written = text.slice(end, next);
    if (!written) return;
    const isWrapped = !hasLines && current.depth > 0 && current.name !== 'pre';
    const lines = withLineBreaks(
      isWrapped && written.includes('\n') ? written.replace(WRAP, ' ') : written,
    );
    current.parts.push(decodeEntities(lines));
  }

  /** In "a <b and c> d", nothing closes the <b>: it is text. So is "a<b and b>c", even if another <b> is closed. */
  function isTag(name: string, attributes: string): boolean {
    if (name === 'img') return attributes.includes('=');
    if (NEVER_CLOSED.has(name)) return attributes !== '' || /br$/.test(name);
    const isFormula = name.length === 1 && !attributes.includes('=') && /\w/.test(attributes);
    return closed.has(name) && !isFormula;
  }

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

  for (const tag of text.matchAll(TAG)) {
    const [written, , slash, writtenName = '', attributes = ''] = tag;
    const name = writtenName.toLowerCase();
    const isBareRule = name === 'hr' && !attributes;
    if (name && !isBareRule && !isTag(name, attributes)) continue;
    // Between blocks, a bare "<hr>" is a tag. Behind words, it is a text about that tag.
    const isText =
      isBareRule &&
      (typeof current.parts[current.parts.length - 1] !== 'object' ||
        text.slice(end, tag.index).trim() !== '');
    addTextUpTo(tag.index);
    end = tag.index + (isText ? 0 : written.length);
    if (isText || !hasRule(name)) continue;

    const hasParts = !NEVER_CLOSED.has(name);
    const isClosing = hasParts && slash !== '';
    const hasClosed = (isClosing || CLOSED_BY_NEXT.has(name)) && close(name);
    // In "Goa</p>Assam", only a closing tag parts the words.
    if (isClosing && (hasClosed || CLOSED_BY_NEXT.has(name))) continue;
    const depth = current.depth + 1;
    const element: Element = { name, attributes, parts: [], parent: current, depth };
    current.parts.push(element);
    if (hasParts && !isClosing && depth < MOST_LEVELS) current = element;
  }
  addTextUpTo();
  return root;
}
