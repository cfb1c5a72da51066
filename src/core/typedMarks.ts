const NUMBER = '(?:[ivx]{1,4}|[a-z\\u0905-\\u0939]|[\\d०-९]{1,2})';
/** "1.", "(ii)", "ब)", but not the beginning of "1.5" */
const KEY = `\\(?${NUMBER}[).](?!\\d)`;
const MARK = `(?:${KEY}|[-–•·▪*→](?!\\d))`;

/** A key without its item, as in a table's cell. */
export const BARE_KEY = new RegExp(`^${KEY}$`, 'i');
/** Line breaks before an item that somebody has typed. */
export const BEFORE_ITEM = new RegExp(`\\n+(?=${MARK})`, 'i');

const FORMAT = '(?:b|strong|i|em|u|span|font)';
const LINE_END = `(?:</${FORMAT}>)?[ \\t]*\\n`;
/** Has a limit, or a long text full of them would take quadratic time. */
const BLANKS = `\\s*(?:(?:&nbsp;|<${FORMAT}\\b[^<>]*>)\\s*){0,9}`;
/** "Statement 2:", "कारण (R):" */
const LABEL = `(?:[^\\s:]{1,20}[ -])?\\(?${NUMBER}\\)?(?:</${FORMAT}>)? ?:(?! ?[\\d०-९])`;
const TYPED_BREAKS = [
  // Below "Consider:"
  `(?<=:${LINE_END})${BLANKS}[^<\\s]`,
  // An empty line
  `[ \\t]*\\n${BLANKS}[^<\\s]`,
  // Above an item, but not above "C. V. Raman" or "(e.g. Goa)"
  `${BLANKS}(?:${MARK}(?! ?\\w\\.)|${LABEL})`,
];
const TYPED_BREAK = new RegExp(`\\n(?<=[^>\\s]${LINE_END})(?:${TYPED_BREAKS.join('|')})`, 'i');

const BEGINS_WITH_MARK = new RegExp(`^${MARK}`, 'i');
const FIRST_NUMBER = /^\(?[1aipअक१][).](?!\d)/i;
const SECOND_NUMBER = /^\(?(?:[2bqबआख२]|ii)[).](?!\d)/i;

/** Whether somebody has typed the line breaks of a text. Otherwise, they only wrap its markup. */
export const isTypedInLines = (text: string) =>
  text.includes('\n') && (TYPED_BREAK.test(text) || /white-space: ?pre/.test(text));

/** Whoever has typed "1." and "2.", or "(A)" and "(B)", before the items of a list wants no other numbers. */
export const isMarkedByHand = (list: string, [first = '', second]: string[]) =>
  list === 'ol'
    ? FIRST_NUMBER.test(first) && (second === undefined || SECOND_NUMBER.test(second))
    : BEGINS_WITH_MARK.test(first);
