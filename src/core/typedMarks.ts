/** "1.", "(ii)", "ब)", but not the beginning of "1.5" */
const KEY = '\\(?(?:[ivx]{1,4}|[a-z\\u0905-\\u0939]|[\\d०-९]{1,2})[).](?!\\d)';
const MARK = `(?:${KEY}|[-–•·▪*→](?!\\d))`;

/** A key without its item, as in a table's cell. */
export const BARE_KEY = new RegExp(`^${KEY}$`, 'i');
/** Line breaks before an item that somebody has typed. */
export const BEFORE_ITEM = new RegExp(`\\n+(?=${MARK})`, 'i');
/** The same behind words rather than a tag. "C. V. Raman" and "(e.g. Goa)" are no items. */
const ITEM_IN_LINES = new RegExp(`\\n(?<=[^>\\s][ \\t]*\\n)\\n*[ \\t]*${MARK}(?! ?\\w\\.)`, 'i');

const BEGINS_WITH_MARK = new RegExp(`^${MARK}`, 'i');
const FIRST_NUMBER = /^\(?[1aipअक१][).](?!\d)/i;
const SECOND_NUMBER = /^\(?(?:[2bqबआख२]|ii)[).](?!\d)/i;

/** Whether somebody has typed a text in lines, with items such as "1. Goa". */
export const isTypedInLines = (text: string) => text.includes('\n') && ITEM_IN_LINES.test(text);

/** Whoever has typed "1." and "2.", or "(A)" and "(B)", before the items of a list wants no other numbers. */
export const isMarkedByHand = (list: string, [first = '', second]: string[]) =>
  list === 'ol'
    ? FIRST_NUMBER.test(first) && (second === undefined || SECOND_NUMBER.test(second))
    : BEGINS_WITH_MARK.test(first);
