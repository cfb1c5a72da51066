/** Signs that look alike, or that people type one for the other: all of a row are compared as its first one. */
const ALIKE = [
  'iİ',
  'िी',
  'ुू',
  'इई',
  'उऊ',
  'रऱ',
  ...[...'०१२३४५६७८९'].map((digit, value) => `${value}${digit}`),
  `'‘’‚‛"“”„‟′″`,
  '-‐‑‒–—―−',
];
const FIRST_OF = new Map(
  ALIKE.flatMap(([first, ...others]) => others.map((sign) => [sign, first])),
);
const OTHER_SIGNS = new RegExp(`[${[...FIRST_OF.keys()].join('')}]|[^\\S\\n ]`, 'g');

/** Soft hyphens and joiners. */
const UNSEEN = '\\u00ad\\u200b-\\u200d\\u2060';
const LONGER_FORMS = new RegExp(`अॅ|[ ${UNSEEN}]{2,}|[${UNSEEN}]`, 'g');

const shorterForm = (form: string) => (form === 'अॅ' ? 'ॲ' : form.includes(' ') ? ' ' : '');

/**
 * A text as every search compares it. Lines stay apart. `onCut` learns where the result is shorter than
 * the text's NFC form: the position behind the cut there, and how many characters are missing.
 */
export const searchText = (text: string, onCut?: (end: number, length: number) => void): string =>
  text
    .normalize('NFC')
    .replace(OTHER_SIGNS, (sign) => FIRST_OF.get(sign) ?? ' ')
    .toLowerCase()
    .replace(LONGER_FORMS, (form, at: number) => {
      const shorter = shorterForm(form);
      onCut?.(at + form.length, form.length - shorter.length);
      return shorter;
    });

/** What was typed into a search field, to be looked for in a `searchText`. */
export const searchQuery = (typed: string): string => searchText(typed).trim();
