import { areInSequence } from '../listKeys';

const NUMBER = '(?:[ivxIVX]{1,4}|[a-zA-Z\\u0905-\\u0939]|[\\d०-९]{1,2})';
/** "1.", "(ii)", "ब)", but not the beginning of "1.5" */
const KEY = `\\(?${NUMBER}[).](?!\\d)`;
const MARK = `(?:${KEY}|[-–•·▪*→](?!\\d))`;

/** In "A. O. Hume" and "(e.g. Goa)", the first letter is no key. In "a. P. N. Bhagwati", it is. */
const NO_INITIALS = '(?!\\(?(?:[a-z]\\. ?[a-z]|[A-Z]\\. ?[A-Z])\\.)';

/** A key without its item, as in a table's cell. */
export const BARE_KEY = new RegExp(`^${KEY}$`);
/** Line breaks before an item that somebody has typed. */
export const BEFORE_ITEM = new RegExp(`\\n+(?=${MARK})`);

/** "Statement 2:", "कारण (R):" */
const LABEL = `(?:[^\\s:]{1,20}[ -])?\\(?${NUMBER}\\)? ?:(?! ?[\\d०-९])`;
const ITEM = new RegExp(`^(?:${NO_INITIALS}${MARK} *\\S|${LABEL})`);

const WITHIN_LINES = new Set('img sup sub'.split(' '));

/** An empty line behind a sentence. One that runs across tags only lays out the markup. */
const TYPED_PARAGRAPH = /[.?!।] ?\n\s*\n\S/;

/**
 * Whether somebody has typed the lines of a text: above items, below "Consider:" or as paragraphs. Otherwise, newlines
 * only wrap its markup. Of `parts`, which stand between the tags, "<>" is an element with a layout.
 */
export function isTypedInLines(parts: string[], tags: string[]): boolean {
  if (tags.every((name) => WITHIN_LINES.has(name))) return true;
  if (parts.some((part) => TYPED_PARAGRAPH.test(part))) return true;
  const lines = parts.join('').split(/\n\s*/);
  return lines.some((line, at) => {
    const above = lines[at - 1]?.trimEnd();
    if (!above || above.endsWith('>') || !line || line.startsWith('<')) return false;
    return above.endsWith(':') || ITEM.test(line);
  });
}

const BEGINS_WITH_MARK = new RegExp(`^${NO_INITIALS}${MARK}`);
const TYPED_KEY = new RegExp(`^${NO_INITIALS}\\(?(${NUMBER})[).](?!\\d)`);
const keyOf = (text: string) => TYPED_KEY.exec(text)?.[1]?.toLowerCase() ?? '';

/** Whoever has typed "1." and "2.", or "(A)" and "(B)", before the items of a list wants no other numbers. */
export const isMarkedByHand = (list: string, texts: string[]) =>
  list === 'ol'
    ? areInSequence(texts.slice(0, 2).map(keyOf))
    : BEGINS_WITH_MARK.test(texts[0] ?? '');
