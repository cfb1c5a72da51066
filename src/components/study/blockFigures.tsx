/*
 * Draws the figures among the study blocks: tables, bar charts and trees. Each component first
 * turns the raw fields into lists of texts, numbers or records, so that missing or odd values
 * can't break the layout, and only then renders. Tables get their column widths from
 * `columnWidths`, bars are scaled to the greatest value of the whole chart, and trees render
 * themselves again for each level.
 */
import { Text, View } from 'react-native';
import type { BlockKind, BlockOf } from '../../api/shapes/blocks';
import { figureOf, joined, listOf, recordsOf, textOf } from '../../core/fields';
import { formatFigure } from '../../core/formatNumber';
import { useScreenSize } from '../../platform/useScreenSize';
import { SidewaysScroll } from '../../ui/swipe/SidewaysScroll';
import { tints } from '../../ui/theme';
import { columnWidths } from './columnWidths';
import { BlockText, BulletRow, sized } from './blockParts';

type Figure<Type extends BlockKind> = BlockOf<Type> & { fontPx: number };

/** Left and right padding of a cell, `px-2.5`. */
const CELL_PADDING = 20;
/** The room beside a table on a card, including the table's border. */
const CARD_MARGINS = 60;

/** As wide as its columns need: a wide table scrolls sideways. */
export function BlockTable({ headers, rows, fontPx }: Figure<'TABLE'>) {
  // `fontScale` is the text size set on the device. It goes into the width of a letter below,
  // because the cells' text grows with it.
  const { width: screenWidth, fontScale } = useScreenSize();
  const head = listOf(headers).map(textOf);
  const body = listOf(rows).map((cells) => listOf(cells).map(textOf));
  const text = sized(fontPx, 0.82, 1.15);
  // The header is measured together with the body, so both use the same widths and their columns
  // line up. At 16 px, a long column is 152 wide if the table scrolls and at least 112 if it
  // doesn't.
  const widths = columnWidths([head, ...body], {
    room: screenWidth - CARD_MARGINS,
    usual: Math.round(fontPx * 9.5),
    least: fontPx * 7,
    textPx: fontPx * 0.82 * fontScale,
    padding: CELL_PADDING,
  });
  // Shared by the header and the body. `look` gets the column's index, which lets the first column
  // of the body be bold.
  const row = (cells: string[], look: (column: number) => string) =>
    cells.map((cell, column) => (
      <Text
        key={column}
        className={`px-2.5 py-2 ${look(column)}`}
        style={[{ width: widths[column] }, text]}
      >
        {cell}
      </Text>
    ));
  return (
    <SidewaysScroll className="min-h-9 max-w-full min-w-16 grow-0 self-start rounded-xl border border-border">
      <View>
        {head.length > 0 && (
          <View className="flex-row bg-surface2">
            {row(head, () => 'font-bold text-secondary')}
          </View>
        )}
        {body.map((cells, at) => (
          <View
            key={at}
            className={`flex-row border-border ${at > 0 || head.length > 0 ? 'border-t' : ''}`}
          >
            {row(cells, (column) => (column ? 'text-text' : 'font-bold text-text'))}
          </View>
        ))}
      </View>
    </SidewaysScroll>
  );
}

/**
 * Both lengths are percentages of the row. The longest bar leaves 30% free, where a short note can
 * stand.
 */
const LONGEST_BAR = 70;
const SHORTEST_BAR = 2;

/** Draws every kind of chart as bars. A missing value leaves its row blank. */
export function BlockChart({ labels, series, unit, source, fontPx }: Figure<'CHART'>) {
  const lines = recordsOf(series).map(({ name, values }) => ({
    name,
    values: listOf(values).map(figureOf),
  }));
  // Gaps are NaN at this point, and a single NaN would make `Math.max` return NaN for the whole
  // chart. Negative values count by their size, since a bar has no direction.
  const lengths = lines.flatMap(({ values }) => values.filter(Number.isFinite).map(Math.abs));
  // The 1 keeps the division below from dividing by zero when all values are 0, and stands in when
  // there are none at all.
  const highest = Math.max(1, ...lengths);
  return (
    <>
      {listOf(labels).map((label, at) => (
        <View key={at} className="gap-1.5">
          <BlockText as="note" fontPx={fontPx} text={label} />
          {lines.map(({ name, values }, line) => {
            // A series may be shorter than the labels, which reads as undefined and is treated
            // like any other gap.
            const value = values[at] ?? NaN;
            // The empty view keeps the place of the series, so that the others stay in the same
            // order under each label.
            if (Number.isNaN(value)) return <View key={line} style={{ height: fontPx }} />;
            // With -10 as the greatest size, 5 gives 35% and -10 gives 70%. The sign shows only in
            // the note.
            const length = Math.max(SHORTEST_BAR, (Math.abs(value) / highest) * LONGEST_BAR);
            return (
              // A note that doesn't fit beside its bar wraps below it.
              <View key={line} className="flex-row flex-wrap items-center gap-x-2 gap-y-0.5">
                <View
                  className="h-2.5 rounded-full"
                  style={{ width: `${length}%`, backgroundColor: tints.indigo }}
                />
                <BlockText
                  as="note"
                  fontPx={fontPx}
                  text={joined([joined([formatFigure(value), unit], ' '), name], ' · ')}
                />
              </View>
            );
          })}
        </View>
      ))}
      {!!source && <BlockText as="note" fontPx={fontPx} text={`Source: ${textOf(source)}`} />}
    </>
  );
}

/**
 * `isTop` is set to false by the tree itself for nested levels, and callers leave it out.
 */
interface TreeProps {
  nodes: BlockOf<'TREE'>['nodes'];
  fontPx: number;
  isTop?: boolean;
}

/**
 * Calls itself with the children of each node, one indent deeper, until a node has none. Entries
 * that aren't records are skipped.
 */
export const BlockTree = ({ nodes, fontPx, isTop = true }: TreeProps) =>
  recordsOf(nodes).map(({ label, detail, children }, at) => (
    <View key={at} className="gap-1.5">
      <BulletRow bullet={isTop ? '•' : '└'} fontPx={fontPx}>
        <BlockText as="label" fontPx={fontPx} text={label} />
        <BlockText as="note" fontPx={fontPx} text={detail} />
      </BulletRow>
      {listOf(children).length > 0 && (
        <View className="gap-1.5 pl-3.5">
          <BlockTree nodes={children} fontPx={fontPx} isTop={false} />
        </View>
      )}
    </View>
  ));
