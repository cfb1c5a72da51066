import { decodeEntities } from './entities';
import { isRecord, textOf } from './fields';
import { separatesWords } from './htmlText';

/** Most texts have none of these, and lists draw thousands of texts. */
const NEEDS_CARE = /[\\\r<&\u00a0]/;
const LINE_BREAK = /(?:\\r)?\\n|\r\n?/g;

// The boundary keeps a name whole: a long text behind a "<" would otherwise take quadratic time.
const TAG = /<\/?([a-z][a-z\d:]*)\b[^<>]*>(\s*)/gi;
const CLOSING = /<\/[^<>]+>/g;
const SCRIPT = /<(sup|sub)\b[^<>]*>([^<>]*)<\/\1>/gi;

const SCRIPTS = {
  sup: {
    signs: '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁼⁽⁾ⁿ°',
    mark: '^',
    /** "19th", "४२ व्या" */
    plain: /^(?:st|nd|rd|th)$|[\u0900-\u097f]/i,
  },
  sub: { signs: '₀₁₂₃₄₅₆₇₈₉₊₋₌₍₎ₙ', mark: '_', plain: /^[a-z]{2,}$/i },
};

/** Without its tags, 10<sup>8</sup> would become 108. */
function scriptOf(_: string, name: string, written: string): string {
  const { signs, mark, plain } = SCRIPTS[name.toLowerCase() as keyof typeof SCRIPTS];
  const text = written.trim().replace(/[−–]/g, '-');
  const raised = [...text].map((sign) => signs['0123456789+-=()no'.indexOf(sign)]);
  if (raised.every(Boolean)) return raised.join('');
  if (plain.test(text)) return text;
  return mark + (text.length > 1 ? `(${text})` : text);
}

function withoutTags(text: string): string {
  const closed = new Set(text.toLowerCase().match(CLOSING));
  return text
    .replace(TAG, (tag, written: string, space: string) => {
      const name = written.toLowerCase();
      if (name === 'br') return '\n';
      // In "a <b and c> d", nothing closes the <b>: it is no tag.
      if (name in SCRIPTS || !closed.has(`</${name}>`)) return tag;
      return separatesWords(name) ? '\n' : space;
    })
    .replace(/\n{3,}/g, '\n\n')
    .replace(SCRIPT, scriptOf);
}

/**
 * A text from the service as people read, hear and share it. Some arrive with entities, tags, or line breaks
 * spelled as a backslash and an "n". Whatever is compared, stored or sent stays as it came.
 */
export function displayText(value: unknown): string {
  const text = textOf(value);
  if (!NEEDS_CARE.test(text)) return text.trim();
  const plain = text.replace(LINE_BREAK, '\n');
  const decoded = decodeEntities(plain.includes('<') ? withoutTags(plain) : plain);
  // Web pages put such blanks between any words, and a line can't break there.
  return decoded.replace(/\u00a0/g, ' ').trim();
}

/** A record or list from the service with all its texts ready to be shown. */
export function displayTexts<Value>(value: Value): Value;
export function displayTexts(value: unknown): unknown {
  if (typeof value === 'string') return displayText(value);
  if (Array.isArray(value)) return value.map((entry: unknown) => displayTexts(entry));
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, displayTexts(field)]),
  );
}
