/*
 * Draws the pairs of a matching question as a table with two columns. The headings come from
 * `listNames` and the captions under them from the question. Both lists are then walked by row
 * number, so entries stand beside each other by position alone; a row says nothing about which
 * entries belong together.
 */
import { Text, View } from 'react-native';
import { tints } from '../ui/theme';
import { listNames, type MatchingColumns, type MatchingItem } from './matching';

interface MatchingTableProps {
  matching: MatchingColumns;
  fontPx: number;
}

/**
 * The line height grows with the font, so enlarged text doesn't overlap. It is rounded to whole
 * pixels: 14 at 1.35 gives 18.9, hence 19.
 */
const sized = (size: number, spacing: number) => ({
  fontSize: size,
  lineHeight: Math.round(size * spacing),
});

/** The two lists of a match-the-pairs question, side by side. */
export function MatchingTable({ matching, fontPx }: MatchingTableProps) {
  const { columnA, columnB, headerA, headerB } = matching;
  const [nameA, nameB] = listNames(matching);
  // The table is set one pixel smaller than the question, and the captions one smaller still: a
  // `fontPx` of 16 gives 15 and 14.
  const size = fontPx - 1;

  const heading = (label: string, caption: string) => (
    <>
      <Text className="text-center font-bold text-text-strong" style={sized(size, 1.35)}>
        {label}
      </Text>
      {caption ? (
        <Text className="text-center font-semibold text-text" style={sized(size - 1, 1.35)}>
          {caption}
        </Text>
      ) : null}
    </>
  );
  // Past the end of the shorter list there is no entry and nothing is drawn, but the box around
  // the cell stays and keeps the columns aligned.
  const cell = (entry: MatchingItem | undefined) =>
    entry && (
      <Text className="text-text" style={sized(size, 1.4)}>
        <Text className="font-semibold" style={{ color: tints.indigo }}>
          ({entry.key})
        </Text>{' '}
        {entry.value}
      </Text>
    );
  // The longer list sets the number of rows: with 4 and 5 entries there are five, 0 to 4.
  const rows = Array.from({ length: Math.max(columnA.length, columnB.length) }, (_, row) => row);

  return (
    <View className="mt-3 mb-1 overflow-hidden rounded-xl border border-border bg-surface1">
      <View className="flex-row bg-surface2">
        <View className="flex-1 border-r border-border px-1.5 py-2">{heading(nameA, headerA)}</View>
        <View className="flex-1 px-1.5 py-2">{heading(nameB, headerB)}</View>
      </View>
      {rows.map((row) => (
        <View key={row} className="flex-row border-t border-border">
          <View className="flex-1 border-r border-border px-1.5 py-2">{cell(columnA[row])}</View>
          <View className="flex-1 px-1.5 py-2">{cell(columnB[row])}</View>
        </View>
      ))}
    </View>
  );
}
