import { areInSequence } from '../../../../core/listKeys';
import { mentionsTruth } from './askedStatements';
import { normalizeKey, parseLabelledLines, type LabelledLine } from './questionStructure';

// Checks that each labelled line of a question holds one whole statement or event.

const LABEL_INSIDE = /(?<=[\s(])([^\s().]{1,4})[).]\s/g;

/** Whether each statement has a line of its own: "2. Two 3. Three" holds two. */
export function areListed(lines: LabelledLine[]): boolean {
  const keys = lines.map(({ key }) => key);
  const inside = [...(lines.at(-1)?.text ?? '').matchAll(LABEL_INSIDE)];
  return (
    areInSequence(keys) &&
    !inside.some(([, label = '']) => areInSequence([...keys, normalizeKey(label)]))
  );
}

const ASKS = /[?:]$|arrange|choose|select|लावा|निवडा|ओळखा|सांगा|चुनिए|चुनें/i;

/** Whether every statement ends on its labelled line, without going on in the next one. */
export function hasWholeLines(text: string): boolean {
  const lines = text.split('\n').filter((line) => line.trim());
  const labelled = lines.map((line) => parseLabelledLines(line).length > 0);
  const end = labelled.lastIndexOf(true);
  const next = lines[end + 1]?.trim();
  return (
    !labelled.slice(labelled.indexOf(true), end).includes(false) &&
    (!next || ASKS.test(next) || mentionsTruth(next))
  );
}
