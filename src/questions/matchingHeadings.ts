import { joined } from '../core/fields';

const LIST = '(?:यादी|सूची|लिस्ट|स्त(?:ं|म्)भ|कॉलम|गट|समूह|आइटम|list|column|group|item)';

/** "List II", "(Column B)", "गट 'अ'" or "'अ' गट". */
function nameOf(number: string): string {
  const written = `(?:${number}|['"‘“(]${number}['"’”)])`;
  // It must not be the beginning of a longer word, as in "List items".
  const end = '(?![a-z0-9\\u0900-\\u0963\\u0966-\\u096f])';
  return `\\(?(?:${LIST} ?(?:[-–—] ?)?${written}|${written}[ -]?(?:गट|समूह))${end}\\)?`;
}
export const LIST_I = nameOf('[i1१aअ।]');
export const LIST_II = nameOf('(?:ii|[2२bब॥])');
/** At the beginning of a cell. "List I and List II" belong to a sentence. */
const NAMES = [LIST_I, LIST_II].map(
  (name) => new RegExp(`^${name}(?!.*(?:${LIST_I}|${LIST_II}))`, 'i'),
);
const CELL_EDGE = new RegExp(`\\t| \\| |\\s(?<=(?:[)…–—-]|${LIST_I})\\s)(?=${LIST_II})`, 'i');
const CAPTION_EDGES = /^[\s:.…|\-–—]+|(?<![\s:.…|\-–—])[\s:.…|\-–—]+$/g;

export const CODES =
  '(?:Codes?|CODES?|Options?|(?:(?:योग्य|सही|उत्तर) )?(?:कूट|कोड|पर्यायी?(?: उत्तरे)?))';
const EXAM = '[([][^()[\\]]*(?:PSC|PCS|SSC|NDA|CDS|RAS|STI|PSI|राज्यसेवा)';
export const CHOOSE = 'चयन|चुनिए|चुने|निवडा|ओळखा';
/** "योग्य उत्तर", or "बरोबर जोडी निवडा": by itself, "योग्य जोडी" may belong to an item. */
const ANSWER = `(?:निम्नलिखित|खालील|योग्य|अचूक|सही) (?:विकल्प|पर्याय|उत्तर)|(?:योग्य|अचूक|सही|बरोबर) \\S+(?: का)? (?:${CHOOSE})`;
/** How a request for the answer begins, or the name of an examination. It may follow the last item in its line. */
export const REQUEST = `(?:(?:Choose|Select|Pick|Mark|Which of) (?:the|one) |नीचे दि|(?:खाली दिल|दिए गए)(?=.*(?:${CHOOSE}))|(?:निम्न|खालील|वरील)\\S*(?:पैकी| में से)|(?:(?:पर्यायी )?उत्तर(?:ा\\S+| का) )?(?:${ANSWER})|${CODES}\\s*:|${EXAM})`;

/**
 * The captions of the lists that are named in the last line, or above one more line; and all text beside them.
 * `next` is the list whose items follow the heading: 0 for the first one, 1 for the second.
 */
export function readHeading(lines: string[], next: number) {
  for (const at of [lines.length - 1, lines.length - 2]) {
    const cells = (lines[at] ?? '').split(CELL_EDGE);
    const others = cells.filter((cell) => !NAMES.some((name) => name.test(cell)));
    const captions = NAMES.map((name) => {
      const named = cells.find((cell) => name.test(cell));
      return named?.replace(name, '').replace(CAPTION_EDGES, '');
    });
    const below = lines.slice(at + 1);
    // "List I gives names" in the first line, or "Match List I with", below it "List II."
    const isSentence =
      (!next && !at && joined(captions, '') !== '') ||
      (cells.length === 1 ? captions[next] === undefined : next === 1);
    if (isSentence || others.length === cells.length || (below.length && joined(captions, '')))
      continue;
    // One line below a single name is its caption.
    const caption = cells.length === 1 && below.pop();
    return {
      captions: captions.map((own) => (own === '' && caption) || own),
      text: [...lines.slice(0, at), ...new Set(others), ...below],
    };
  }
  return { captions: [], text: lines };
}
