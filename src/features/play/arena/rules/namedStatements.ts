import { LETTER, wholeWords, withLatinDigits, type Polarity } from './questionStructure';

// Reads the options of exam questions, word by word. An option with an unknown word gives no round, since the
// word may reverse its meaning. A new wording needs its words in MEANINGS and, if they make a new sentence, one
// more pattern.

/**
 * Translates the words of the options; those under '' are ignored. An option with any other word isn't
 * understood.
 */
const MEANINGS = {
  '': 'only just alone the of is are them these above given फक्त केवळ मात्र केवल सिर्फ आहे आहेत है हैं हे ही तो भी वरील वरीलपैकी यापैकी यांपैकी पैकी उपरोक्त उपर्युक्त इनमें में से',
  statement: 'statement statements विधान विधाने विधानं कथन',
  and: ', ; & + and व आणि तसेच तथा एवं और',
  both: 'both दोन्ही दोन्हीही दोनों',
  all: 'all सर्व सगळी सगळे सभी',
  three: 'three',
  four: 'four',
  'all three': 'तिन्ही तीनही तीनों',
  'all four': 'चारही चारों',
  not: 'no नाही नाहीत नहीं',
  any: 'एकही कोणतेही कोणतीही कोणताही काहीही कोई',
  none: 'none',
  neither: 'neither',
  nor: 'nor न ना',
  right: 'correct true right योग्य बरोबर सत्य खरे खरी सही',
};
const MEANING = new Map(
  Object.entries(MEANINGS).flatMap(([meaning, words]) =>
    words.split(' ').map((word) => [word, meaning] as const),
  ),
);

const TOKENS = new RegExp(`${LETTER}+|[^\\s()[\\].।]`, 'g');
const KEYS = 'key(?: and key)*';
const NAMES_SOME = new RegExp(`^(?:${KEYS}|both key and key|key and key both)$`);
const NAMES_ALL = new RegExp(`^(?:all(?: ${KEYS})?|${KEYS} all)$`);
const NAMES_NONE = /^(?:none|any not|not|neither)$/;
/** Says something about the named statements only. */
const NAMES_NEITHER =
  /^(?:neither key nor key|nor key (?:and )?nor key|key and key (?:both|any) not)$/;
const ALL_OF: Record<string, number> = { both: 2, 'all three': 3, 'all four': 4 };

/** In "Only 2 are correct" and "2 of them", 2 is a number of statements, not a key. */
const COUNTS = wholeWords('are|of|आहेत|हैं|\\S*पैकी|में से');

/** The statements that an option names; null when it could be misread. */
export function namedStatements(
  option: string,
  keys: string[],
  polarity: Polarity,
): string[] | null {
  const words = withLatinDigits(option).toLowerCase().match(TOKENS) ?? [];
  const named = words.filter((word) => keys.includes(word));
  const formula = words
    .map((word) => (keys.includes(word) ? 'key' : (MEANING.get(word) ?? '?')))
    .filter((word) => word && !(word === 'right' && polarity === 'correct'))
    .join(' ')
    .replace('and and', 'and');
  // "Only 2 statements" gives a number, too.
  if (/^key statement/.test(formula)) return null;
  if (/^\d$/.test(named.join('')) && COUNTS.test(option)) return null;
  const sentence = formula.replace(/ ?statement/g, '').trim();
  const namesEach = new Set(named).size === keys.length;
  const hasTwoKeys = keys.length === 2;

  if (NAMES_NONE.test(sentence)) return sentence !== 'neither' || hasTwoKeys ? [] : null;
  if (/^both (?:any )?not$/.test(sentence)) return hasTwoKeys ? [] : null;
  if (NAMES_NEITHER.test(sentence)) return namesEach ? [] : null;
  if (ALL_OF[sentence]) return ALL_OF[sentence] === keys.length ? keys : null;
  if (NAMES_ALL.test(sentence)) return !named.length || namesEach ? keys : null;
  if (!NAMES_SOME.test(sentence)) return null;
  // "2, 1, 3" is an order, not a selection.
  const isRising = named.every(
    (key, at) => !at || keys.indexOf(key) > keys.indexOf(named[at - 1]!),
  );
  return isRising ? named : null;
}

/** Whether an option lists keys and nothing else: "2 after 1" doesn't mean "2, 1". */
export const namesKeysOnly = (option: string, keys: string[]): boolean =>
  (option.toLowerCase().match(TOKENS) ?? []).every(
    (word) => keys.includes(word) || MEANING.get(word) === 'and' || /^[-–—→>:=/|]$/.test(word),
  );
