import { kv } from './kv';

const KEY = 'pl-part-heights-v1';

let heights: Record<string, unknown> | undefined;
const read = () => (heights ??= kv.getJSON<Record<string, unknown>>(KEY) ?? {});

/** The height that a part of a screen had last time: 0 if it was empty, undefined if it was never drawn. */
export function heightOf(part: string): number | undefined {
  const height = read()[part];
  return typeof height === 'number' ? height : undefined;
}

export function noteHeight(part: string, height: number): void {
  const rounded = Math.round(height);
  if (heightOf(part) === rounded) return;
  heights = { ...read(), [part]: rounded };
  kv.setJSON(KEY, heights);
}

/** For a change of user or exam: other content gives the parts other heights. */
export function forgetHeights(): void {
  heights = {};
  kv.delete(KEY);
}
