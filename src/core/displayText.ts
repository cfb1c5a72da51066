import { decodeEntities } from './entities';
import { isRecord, textOf } from './fields';
import { hasLayout, shownText } from './markup/elements';
import { parseMarkup, withLineBreaks } from './markup/parseMarkup';

/** Most texts have none of these, and lists draw thousands of texts. */
const NEEDS_CARE = /[\\\r<&\u00a0]/;
const EMPTY_LINES = /\n\s*\n/g;

/**
 * A text from the service as people read, hear and share it. Some arrive with entities, tags, or line breaks
 * spelled as a backslash and an "n". Whatever is compared, stored or sent stays as it came.
 */
export function displayText(value: unknown): string {
  const text = textOf(value);
  if (!NEEDS_CARE.test(text)) return text.trim();
  const plain = text.replace(/\r\n?/g, '\n');
  const shown = plain.includes('<')
    ? shownText(parseMarkup(plain, hasLayout)).replace(EMPTY_LINES, '\n\n')
    : decodeEntities(withLineBreaks(plain));
  // Web pages put such blanks between any words, and a line can't break there.
  return shown.replace(/\u00a0/g, ' ').trim();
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
