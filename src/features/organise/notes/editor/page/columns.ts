import { isBlock, runsInto } from './apart';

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
  for (const part of [...copy.childNodes]) {
    const words = isBlock(part) ? [''] : wordsOf(part.textContent!);
    const first = words[0]!;
    if (ends.has(`${last}\n${first}`) && runsInto(last, first)) part.before(' ');
    last = words.pop()!;
  }
}
