import { withPlainSigns } from '../../../../core/withPlainSigns';
import {
  isAnswerClose,
  LETTER,
  normalizeAnswerText,
  wholeWords,
  withLatinDigits,
} from './questionStructure';

// Judges typed answers. A typo may pass, a different answer may not.

const ORDINAL = new RegExp(`(\\d)(?:st|nd|rd|th|\\s*(?:वा|वी|वे|व्या|वां|वाँ|वीं))(?!${LETTER})`, 'gi');

/** Spelling variants, and the form that replaces them. */
const SPELLINGS: [RegExp, string][] = [
  [/&/g, ' and '],
  // "the Lok Sabha", "Dr. Ambedkar"
  [/^\s*(?:the\s|(?:dr|prof|डॉ|प्रा)[.\s])/i, ''],
  // "गोदावरी नदी". Of other things, the kind may be decisive: "Mexico City", "carbon dioxide".
  [/\s(?:river|नदी)[\s.।]*$/i, ''],
  // "54°", "37 °C", but not "23°26'"
  [/°(?!\d)/g, ' '],
  // "1,00,000", "42nd", "Rs. 500", "33 per cent", "54 degrees"
  [/(\d),(?=\d)/g, '$1'],
  [ORDINAL, '$1'],
  [/^\s*(?:₹|rs\b\.?|रु\.?)\s*(?=\d)/i, ''],
  [/(\d)\s*(?:%|per\s?cent|टक्के|प्रतिशत|degrees?|अंश)\s*$/i, '$1'],
  // "B.R. Ambedkar", "B R Ambedkar"
  [/(?<=[^\d\s])\.\s*/g, ' '],
  // "three-fourths", "चले-जाव"
  [/(?<=[^\d\s])-(?=[^\d\s])/g, ' '],
  // "हिन्दी", "गाँधी", "औरंगज़ेब", "कवि"
  [/[ङञणनम]\u094d(?=[क-ह])|\u0901/g, '\u0902'],
  [/\u093c/g, ''],
  [/ी/g, 'ि'],
  [/ू/g, 'ु'],
  [/आ/g, 'अ'],
  [/ई/g, 'इ'],
  [/ऊ/g, 'उ'],
];

const withOneSpelling = (written: string): string =>
  SPELLINGS.reduce((text, [ways, one]) => text.replace(ways, one), withPlainSigns(written));

/** The words for 0 to 12. */
const NUMBER_WORDS = [
  'zero शून्य',
  'one एक',
  'two दोन दो ii',
  'three तीन iii',
  'four चार iv',
  'five पाच पाँच पांच',
  'six सहा छह छः vi',
  'seven सात vii',
  'eight आठ viii',
  'nine नऊ नौ ix',
  'ten दहा दस',
  'eleven अकरा ग्यारह xi',
  'twelve बारा बारह xii',
].map((words) => withOneSpelling(words).split(' '));

const numberOf = (word: string) => {
  const number = NUMBER_WORDS.findIndex((words) => words.includes(word));
  return number < 0 ? word : String(number);
};

function normalized(written: string): string {
  // Some type a small raised letter or ring for the degree sign.
  const text = withOneSpelling(withLatinDigits(written.replace(/[º˚]/g, '°').normalize('NFKC')));
  const words = normalizeAnswerText(text).split(' ').map(numberOf).join(' ');
  // "August 15" is "15 August".
  return words.replace(/^([^\d\s]+) (\d+)$/, '$2 $1');
}

/**
 * Parts in which a single character makes a different answer: "III", "km", "21A", "nitrite", "sixth", "एकतीस",
 * "hypo-".
 */
const DECISIVE_PARTS = new RegExp(
  [
    `(?<!${LETTER})-?\\d+(?:\\.\\d+)?${LETTER}*`,
    `\\d+(?:\\.\\d+)?`,
    `(?<!${LETTER})(?:${LETTER}{1,3}|[ivx]+)(?!${LETTER})`,
    `(?:ate|ite|ide|ane|ene|yne|ty|th|विस|तिस)(?=s?(?!${LETTER}))`,
    `(?<!${LETTER})(?:hyper|hypo|macro|micro|endo|exo|inter|intra|im|ex)`,
  ].join('|'),
  'g',
);
const decisiveParts = (text: string) => (text.match(DECISIVE_PARTS) ?? []).join(' ');

const withoutSpaces = (text: string) => text.replaceAll(' ', '');

/** Typos seldom hit a first letter: "Gambia" is no mistyped "Zambia", nor is "सहकार" a mistyped "असहकार". */
function haveDifferentInitials(one: string, other: string): boolean {
  const others = other.split(' ');
  return one.split(' ').some((word, at) => word[0] !== (others[at] ?? word)[0]);
}

const isMeant = (typed: string, text: string) =>
  withoutSpaces(typed) === withoutSpaces(text) ||
  (isAnswerClose(typed, text) &&
    decisiveParts(typed) === decisiveParts(text) &&
    !haveDifferentInitials(typed, text));

/** "720" of "720 km", "37" of "37°C", "21A" of "Article 21A" */
const numbersIn = (text: string): string[] =>
  withLatinDigits(text)
    .split(/[\s°º˚]+/)
    .filter((word) => /\d/.test(word))
    .map(normalized);

/** The answer's only number, if no other option has it: that is enough of an answer. */
function decisiveNumber(answer: string, options: string[]): string | undefined {
  const [number, ...more] = numbersIn(answer);
  const having = options.filter((option) => numbersIn(option).includes(number!));
  return more.length || having.length > 1 ? undefined : number;
}

/** Returns a function that judges a typed or picked text; null if two options read the same. */
export function answerCheck(
  answer: string,
  options: string[],
): ((typed: string) => boolean) | null {
  const right = normalized(answer);
  const others = options.map(normalized).filter((option) => option !== right);
  if (!right || others.length !== options.length - 1) return null;
  const number = decisiveNumber(answer, options);
  return (typed) => {
    const text = normalized(typed);
    return (
      text === right ||
      text === number ||
      (isMeant(text, right) && !others.some((other) => isMeant(text, other)))
    );
  };
}

/** Refers to other options, as "none of these" does. */
const ABOUT_OPTIONS = wholeWords(
  'above|both|neither|none|these|all of|all the|वरील|वरीलपैकी|यापैकी|यांपैकी|दोन्ही|एकही|काहीही|' +
    'कोणत[ेीा]ही|कोणीही|सर्व पर्याय|उपरोक्त|उपर्युक्त|दोनों|इनमें|कोई|सभी विकल्प',
);
const MEANS_ALL = /^(?:all|सर्व|सभी)$/;
export const isAboutOptions = (answer: string): boolean =>
  ABOUT_OPTIONS.test(answer) || MEANS_ALL.test(normalizeAnswerText(answer));

/** "Mumbai (Bombay)", "Mumbai/Bombay", "Pune, Satara", "26 January 1950", "1947-48", "10⁸" */
const WRITTEN_IN_MANY_WAYS = /\S\s*[(/;]|,(?!\d)|\d\D*[\s:–-]\D*\d|\d[⁰¹²³⁴-⁹⁻]/;
const TWO_BLANKS = /_[^_]*[^_\s][^_]*_/;
/** Asks to choose from the options: without them, other answers may be right, too. */
const ASKS_FOR_OPTION = wholeWords(
  'of the following|of these|खालीलपैकी|पुढीलपैकी|यांपैकी|यापैकी|वरीलपैकी|(?:निम्नलिखित|निम्न|इन) में से|इनमें से',
);

export const canBeRecalled = (stem: string, answer: string): boolean =>
  !isAboutOptions(answer) &&
  !WRITTEN_IN_MANY_WAYS.test(withLatinDigits(answer)) &&
  !TWO_BLANKS.test(stem) &&
  !ASKS_FOR_OPTION.test(stem);
