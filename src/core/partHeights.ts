import { kv } from './kv';

const KEY = 'pl-part-heights-v1';

let heights: Record<string, unknown> | undefined;
const read = () => (heights ??= kv.getJSON<Record<string, unknown>>(KEY) ?? {});

/** How high a part of a screen was when it was last there: 0 if it was empty, undefined if never. */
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

/** The next user, or another exam, has as much as that in other parts. */
export function forgetHeights(): void {
  heights = {};
  kv.delete(KEY);
}
