import { isBlock, isShifted } from './separateTexts';
import { wouldMerge } from './separators';

const wordsOf = (text: string) => text.trim().toLowerCase().split(/\s+/);

/**
 * Puts spaces between the columns of a row that is copied alone. The copy lacks the row element, so
 * only the plain-text copy shows the columns: it has a line for each.
 */
export function separateColumns(copy: DocumentFragment, plain: string): void {
  /** The words on both sides of each line break of the plain text. */
  const breaks = new Set<string>();
  let last = '';
  for (const line of plain.split('\n')) {
    const words = wordsOf(line);
    if (!words[0]) continue;
    breaks.add(`${last}\n${words[0]}`);
    last = words.pop()!;
  }
  last = '';
  const parts = [...copy.childNodes];
  /** Whether a part separates two figures, such as ":" between "10" and "45". */
  const isSeparator = (at: number) => {
    const words = parts.slice(at - 1, at + 2).map(({ textContent }) => textContent);
    return /\p{N}\n[.,:–/-]\n\p{N}/u.test(words.join('\n'));
  };
  parts.forEach((part, at) => {
    const words = isBlock(part) ? [''] : wordsOf(part.textContent!);
    const first = words[0]!;
    const isSameWord = [at - 1, at].some((one) => isShifted(parts[one]) || isSeparator(one));
    if (!isSameWord && breaks.has(`${last}\n${first}`) && wouldMerge(last, first)) part.before(' ');
    last = words.pop()!;
  });
}
