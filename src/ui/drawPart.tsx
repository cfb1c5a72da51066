import type { ReactNode } from 'react';
import { View } from 'react-native';

interface Part {
  from: number;
  until: number;
}

/**
 * Of a long column's rows, those `from` one `until` before another; `roomOf` tells how high others are. The
 * first and the last are always drawn: a key that leaves the column beside this one goes on to them.
 */
export function drawPart<Row>(
  rows: readonly Row[],
  { from, until }: Part,
  roomOf: (from: number, until: number) => number,
  draw: (row: Row) => ReactNode,
): ReactNode[] {
  const last = rows.length - 1;
  const room = (key: string, start: number, end: number) => (
    <View key={key} style={{ height: roomOf(start, end) }} />
  );
  return rows.flatMap<ReactNode>((row, index) => {
    if (index === 0 || index === last || (index >= from && index < until)) return [draw(row)];
    if (index === 1 && from > 1) return [room('above', 1, Math.min(from, last))];
    if (index === until) return [room('below', index, last)];
    return [];
  });
}
