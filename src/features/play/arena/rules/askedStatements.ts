import { parseStatementPolarity, wholeWords, type Polarity } from './questionStructure';

// Finds out whether a question asks for the true or the false statements. An ambiguous question gives no round:
// a needless word in these lists costs a question, a missing one causes a wrong verdict.

const listed = (...words: string[]) => words.join('|');

const RIGHT = wholeWords('correct|correctly|true|right|योग्य|बरोबर|सत्य|खरे|खरी');

/** Matches inside longer words, too. */
const WRONG = new RegExp(
  listed(
    '(?:not|in)\\s*correct|wrong|false|untrue|inaccura|inconsisten|invalid|improper|inappropriate',
    'mistake|mismatch|errors?\\b|erroneous',
    'अयोग्य|असत्य|अशुद्ध|अनुचित|चुकी|चूक|खोट|विसंगत|त्रुट|(?:योग्य|बरोबर|सत्य|खरे|खरी)\\s*नाही',
  ),
  'i',
);

/** Negations and exceptions, such as "all but". */
const NEGATION = wholeWords(
  listed(
    "not|no|never|none|neither|nor|cannot|\\w+n['’]t|without|unless|hardly|far from|fails?|lacks?",
    'except|excluding|but|barring|other than',
    'नाही|नाहीत|नाहीये|नव्ह\\S*|नस[लतणू]\\S*|नसे\\S*|न|ना|विना',
    'वगळ\\S*|सोडून|खेरीज|शिवाय|व्यतिरिक्त|अपवाद\\S*',
    'नहीं|नही|मत|बिना|छोड़कर|छोडकर|सिवाय|अलावा|अतिरिक्त',
  ),
);

const OPTION = '(?:answer|option|alternative|choice|code|पर्याय|उत्तर|विकल्प|कूट)\\S*';

const ASKS_OTHERWISE = wholeWords(
  listed(
    // Then the numbers in the options are counts or positions.
    'how many|(?:number|total|count) of|order|sequence',
    'किती|संख्या|(?:अनु|काल|कालानु)?क्रम\\S*|कितने|कितनी',
    // Then the other statements may be true, too.
    'most|best|least|partly|partially|सर्वाधिक योग्य|सर्वात योग्य|अंशतः|आंशिक',
    // "The wrong option" may be one that calls a false statement true.
    `(?:incorrect|wrong|false|अयोग्य|चुकीच\\S*|असत्य)\\s+${OPTION}`,
  ),
);

/** "Choose the correct option" doesn't say which statements are asked for. */
const CHOOSING = wholeWords(`(?:correct|right|योग्य|बरोबर|सत्य)\\s+${OPTION}`, 'gi');
const ASKS_WHICH = wholeWords('which|कोण\\S*|कौन\\S*');

const HINDI_RIGHT = wholeWords('सही', 'g');
/**
 * Replaces Hindi words by the Marathi ones in the lists above. "अचूक" (faultless) would match "चूक" (fault).
 */
const inMarathi = (text: string): string =>
  text
    .normalize('NFC')
    .replace(HINDI_RIGHT, 'सत्य')
    .replace(/ग\u093c?लत/g, 'असत्य')
    .replace(/(?:अ|बिन)चूक/g, 'योग्य');

const isNegated = (text: string) => WRONG.test(text) || NEGATION.test(text);

/** Whether a question asks for a wrong order or wrong pairs: its right option is then a false answer. */
export const asksForWrong = (stem: string): boolean => isNegated(inMarathi(stem));

export const mentionsTruth = (line: string): boolean =>
  RIGHT.test(inMarathi(line)) || WRONG.test(inMarathi(line));

/** Whether the question asks for the correct or the incorrect statements; null if it could be misread. */
export function askedStatements(question: string): Polarity | null {
  const stem = inMarathi(question);
  const polarity = parseStatementPolarity(stem);
  if (!polarity || ASKS_OTHERWISE.test(stem)) return null;
  const asked = stem.replace(CHOOSING, ' ');
  if (polarity === 'correct') {
    const isPlain = RIGHT.test(ASKS_WHICH.test(asked) ? asked : stem) && !isNegated(stem);
    return isPlain ? polarity : null;
  }
  // Exactly one word for "wrong", and nothing that negates it, as in "not incorrect".
  const rest = asked.replace(WRONG, ' ');
  return rest !== asked && !isNegated(rest) && !RIGHT.test(rest) ? polarity : null;
}
