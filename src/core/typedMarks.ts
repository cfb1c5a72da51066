const NUMBER = '(?:[ivx]{1,4}|[a-z\\u0905-\\u0939]|[\\d०-९]{1,2})';
/** "1.", "(ii)", "ब)", but not the beginning of "1.5" */
const KEY = `\\(?${NUMBER}[).](?!\\d)`;
const MARK = `(?:${KEY}|[-–•·▪*→](?!\\d))`;

/** A key without its item, as in a table's cell. */
export const BARE_KEY = new RegExp(`^${KEY}$`, 'i');
/** Line breaks before an item that somebody has typed. */
export const BEFORE_ITEM = new RegExp(`\\n+(?=${MARK})`, 'i');

const FORMAT = '(?:b|strong|i|em|u|span|font)';
/** Has a limit, or a long text full of them would take quadratic time. */
const BLANKS = `\\s*(?:(?:&nbsp;|<${FORMAT}\\b[^<>]*>)\\s*){0,9}`;
const END_OF_WORDS = `(?:</${FORMAT}>)?[ \\t]*\\n`;
/** "Statement 2:", "कारण (R):" */
const LABEL = `(?:[^\\s:]{1,20}[ -])?\\(?${NUMBER}\\)?(?:</${FORMAT}>)? ?:(?! ?[\\d०-९])`;
/**
 * A line break behind words that somebody has typed: above an item, but not above "C. V. Raman" or "(e.g. Goa)", above
 * an empty line, or below "Consider:".
 */
const TYPED_BREAK = new RegExp(
  `\\n(?<=[^>\\s]${END_OF_WORDS})(?:${BLANKS}(?:${MARK}(?! ?\\w\\.)|${LABEL})|(?:(?<=:${END_OF_WORDS})|[ \\t]*\\n)${BLANKS}[^<\\s])`,
  'i',
);

const BEGINS_WITH_MARK = new RegExp(`^${MARK}`, 'i');
const FIRST_NUMBER = /^\(?[1aipअक१][).](?!\d)/i;
const SECOND_NUMBER = /^\(?(?:[2bqबआख२]|ii)[).](?!\d)/i;

/** Whether the line breaks of a text were typed. Elsewhere, they only wrap the markup. */
export const isTypedInLines = (text: string) =>
  text.includes('\n') && (TYPED_BREAK.test(text) || /white-space:\s*pre/i.test(text));

/** Whoever has typed "1." and "2.", or "(A)" and "(B)", before the items of a list wants no other numbers. */
export const isMarkedByHand = (list: string, [first = '', second]: string[]) =>
  list === 'ol'
    ? FIRST_NUMBER.test(first) && (second === undefined || SECOND_NUMBER.test(second))
    : BEGINS_WITH_MARK.test(first);
