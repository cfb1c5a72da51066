import { isBlock, isShifted } from './apart';
import { wouldMerge } from './separators';

const wordsOf = (text: string) => text.trim().toLowerCase().split(/\s+/);

/**
 * A row that is copied alone comes without itself, so nothing tells that it had columns. But in the
 * plain copy each of them has a line of its own.
 */
export function keepColumns(copy: DocumentFragment, plain: string): void {
  const ends = new Set<string>();
  let last = '';
  for (const line of plain.split('\n')) {
    const words = wordsOf(line);
    if (!words[0]) continue;
    ends.add(`${last}\n${words[0]}`);
    last = words.pop()!;
  }
  last = '';
  const parts = [...copy.childNodes];
  /** "10", ":" and "45" are one figure. */
  const isSign = (at: number) => {
    const words = parts.slice(at - 1, at + 2).map(({ textContent }) => textContent);
    return /\p{N}\n[.,:–/-]\n\p{N}/u.test(words.join('\n'));
  };
  parts.forEach((part, at) => {
    const words = isBlock(part) ? [''] : wordsOf(part.textContent!);
    const first = words[0]!;
    const isOne = [at - 1, at].some((one) => isShifted(parts[one]) || isSign(one));
    if (!isOne && ends.has(`${last}\n${first}`) && wouldMerge(last, first)) part.before(' ');
    last = words.pop()!;
  });
}
