import type { ReactNode } from 'react';
import { View } from 'react-native';

interface Part {
  from: number;
  until: number;
}

/**
 * Draws only the rows from index `from` up to, but not including, `until`, with spacers in place of the
 * others; `roomOf` returns the height of the rows that a spacer replaces. The first and the last row are
 * always drawn, so that the Tab key can reach the column.
 */
export function drawVisibleRows<Row>(
  rows: readonly Row[],
  { from, until }: Part,
  roomOf: (from: number, until: number) => number,
  draw: (row: Row) => ReactNode,
): ReactNode[] {
  const last = rows.length - 1;
  const spacer = (key: string, start: number, end: number) => (
    <View key={key} style={{ height: roomOf(start, end) }} />
  );
  return rows.flatMap<ReactNode>((row, index) => {
    if (index === 0 || index === last || (index >= from && index < until)) return [draw(row)];
    if (index === 1 && from > 1) return [spacer('above', 1, Math.min(from, last))];
    if (index === until) return [spacer('below', index, last)];
    return [];
  });
}
