import type { Element } from './parseMarkup';

const UNMARKED = /(?:type=["']?|list-style(?:-type)?:\s*(?:(?:in|out)side )?)none/i;
const KIND = /(?<![\w-])(?:type|(?:data-)?list|list-style(?:-type)?)\s*[=:]\s*["']?([\w-]+)/i;
const BULLETS = /^(?:ul|bullet|disc|circle|square)$/i;
const ROMAN = ' i ii iii iv v vi vii viii ix x xi xii'.split(' ');
const LETTERS = [...' abcdefghijklmnopqrstuvwxyz'];

const numberIn = (attributes: string) =>
  Number(/(?<![\w-])(?:start|value)\s*=\s*["']?(\d+)/i.exec(attributes)?.[1]);

/** Points within points have another one. */
function bulletOf(list: Element): string {
  let outer = list.parent;
  while (outer && !/^[ou]l$/.test(outer.name)) outer = outer.parent;
  return outer?.name === 'ul' ? '– ' : '• ';
}

/** Finds "2. ", "b. ", "II. " or "• " for one item after another: options name statements by these numbers. */
export function marksOf(list: Element): (item: Element) => string {
  let last = (numberIn(list.attributes) || 1) - 1;
  return (item) => {
    const attributes = `${item.attributes} ${list.attributes}`;
    if (UNMARKED.test(attributes)) return '';
    const kind = KIND.exec(attributes)?.[1] ?? list.name;
    if (BULLETS.test(kind)) return bulletOf(list);
    last = numberIn(item.attributes) || last + 1;
    const numbers = /roman|^i$/i.test(kind) ? ROMAN : /alpha|latin|^a$/i.test(kind) ? LETTERS : [];
    const number = numbers[last] ?? String(last);
    return `${/upper|^[AI]$/.test(kind) ? number.toUpperCase() : number}. `;
  };
}
