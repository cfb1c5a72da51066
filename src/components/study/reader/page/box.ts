import { listOf, textOf } from '../../../../core/fields';
import { element } from './element';

export type Tint = 'plain' | 'indigo' | 'violet' | 'sky' | 'emerald' | 'amber' | 'rose' | 'teal';
export type Content = Node | string | null;

/** Null for an empty text. */
export function line(className: string, value: unknown): HTMLElement | null {
  const text = textOf(value);
  return text ? element('div', className, text) : null;
}

export const box = (tint: Tint, eyebrow: unknown, title: unknown, ...content: Content[]) =>
  element('div', `box ${tint}`, line('eyebrow', eyebrow), line('title', title), ...content);

export const dotRow = (tint: Tint, text: unknown) =>
  element('li', `row ${tint}`, element('span', 'dot'), textOf(text));

/**
 * A separator that is only copied and read aloud: where just the layout separates two texts, "1" and
 * "1947" would become one number.
 */
export const separator = (sign = '') => element('span', 'apart', `${sign}\u00a0`);

export const numberRow = (tint: Tint, index: number, text: unknown, note?: unknown) =>
  element(
    'li',
    `row numbered ${tint}`,
    element('span', 'number', String(index + 1)),
    separator('.'),
    textOf(text),
    line('muted', note),
  );

let firstIndex = 0;

/** Draws a block whose first entries are on earlier pages, so that its numbers continue from there. */
export function countingFrom<Drawn>(entriesBefore: number, draw: () => Drawn): Drawn {
  firstIndex = entriesBefore;
  try {
    return draw();
  } finally {
    firstIndex = 0;
  }
}

export const rows = <Entry>(
  entries: Entry[] | undefined,
  toRow: (entry: Entry, index: number) => Node,
) => element('ul', '', ...listOf(entries).map((entry, at) => toRow(entry, firstIndex + at)));

/** A table as wide as its columns need, in a frame that scrolls sideways. */
export function table(headers: unknown[], body: Content[][]): HTMLElement {
  const head = element('tr', '', ...headers.map((header) => element('th', '', textOf(header))));
  const lines = body.map((cells) =>
    element('tr', '', ...cells.map((cell) => element('td', '', cell))),
  );
  const frame = element('div', 'frame', element('table', '', headers.length > 0 && head, ...lines));
  // Without the focus, the frame couldn't be scrolled by keyboard.
  frame.tabIndex = 0;
  return frame;
}
