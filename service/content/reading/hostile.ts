import type { SampleSubTopic } from '../format';
import { prices } from './prices';

/**
 * Run as markup, it would stand out: as a text, it is shown as it stands. A browser ends a script at this blank, too, and
 * reads "image" as "img", but the app leaves neither tag out.
 */
export const HOSTILE = '</script ><image src=x onerror=alert(1)>';

/** What says how to draw, or which record it is: the service checks these itself. */
const NO_TEXT = new Set(['type', 'tone', 'style', 'chart', 'difficulty', 'image', 'url']);

function poisoned<Value>(value: Value, field = ''): Value {
  if (typeof value === 'string') {
    return (NO_TEXT.has(field) ? value : `${value} ${HOSTILE}`) as Value;
  }
  if (Array.isArray(value)) return value.map((entry: unknown) => poisoned(entry)) as Value;
  if (typeof value !== 'object' || value === null) return value;
  const fields = Object.entries(value).map(([name, part]) => [name, poisoned(part, name)]);
  return Object.fromEntries(fields) as Value;
}

/** The same texts with markup in every one of them. */
export const hostile: SampleSubTopic = {
  ...poisoned(prices),
  title: `Prices ${HOSTILE}`,
};
