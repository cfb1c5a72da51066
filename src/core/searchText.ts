/** Signs that look alike, or that people type one for the other: all of a row are compared as its first one. */
const ALIKE = [
  'iİ',
  'िी',
  'ुू',
  'इई',
  'उऊ',
  'रऱ',
  // "काँग्रेस" is also written "कॉंग्रेस", "डॉक्टर" also "डाक्टर".
  'ंँ',
  'ाॉ',
  'आऑ',
  'अॲऍ',
  ':ः',
  // "CO₂" and "10⁸", as the app itself writes them.
  ...'0०⁰₀ 1१¹₁ 2२²₂ 3३³₃ 4४⁴₄ 5५⁵₅ 6६⁶₆ 7७⁷₇ 8८⁸₈ 9९⁹₉ +⁺₊ =⁼₌ (⁽₍ )⁾₎ nⁿₙ'.split(' '),
  `'‘’‚‛"“”„‟′″`,
  '-‐‑‒–—―−⁻₋',
];
const FIRST_OF = new Map(
  ALIKE.flatMap(([first, ...others]) => others.map((sign) => [sign, first])),
);
const OTHER_SIGNS = new RegExp(`[${[...FIRST_OF.keys()].join('')}]|[^\\S\\n ]`, 'g');

/** Lists search thousands of texts, mostly English ones: of ASCII, only tabs and the double quote are replaced. */
const NEEDS_CARE = /[^\n !#-~]/;
const withAlikeSigns = (text: string) =>
  NEEDS_CARE.test(text)
    ? text.normalize('NFC').replace(OTHER_SIGNS, (sign) => FIRST_OF.get(sign) ?? ' ')
    : text;

/** Soft hyphens and joiners. */
const UNSEEN = '\\u00ad\\u200b-\\u200d\\u2060';
/** The dot of "क़" and the curve of "कॅ", which many leave out. */
const MARKS = '\\u093c\\u0945';
const LONGER_FORMS = new RegExp(`[${MARKS}]|[ ${UNSEEN}]{2,}|[${UNSEEN}]`, 'g');

/**
 * A text as every search compares it. Lines stay apart. `onCut` learns where the result is shorter than
 * the text's NFC form: the position behind the cut there, and how many characters are missing.
 */
export const searchText = (text: string, onCut?: (end: number, length: number) => void): string =>
  withAlikeSigns(text)
    .toLowerCase()
    .replace(LONGER_FORMS, (form, at: number) => {
      const shorter = form.includes(' ') ? ' ' : '';
      onCut?.(at + form.length, form.length - shorter.length);
      return shorter;
    });

/** What was typed into a search field, to be looked for in a `searchText`. */
export const searchQuery = (typed: string): string => searchText(typed).trim();
