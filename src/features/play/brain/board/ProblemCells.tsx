/*
 * Draws a problem's cells as a grid, either to tap the answer or just to count. The number of
 * cells sets the columns, these set the width and the lines, and the lines limit the height, so
 * the steps must keep this order.
 */
import { useDeferredValue } from 'react';
import { View } from 'react-native';
import { useThemeColors, useTintInk } from '../../../../ui/theme';
import {
  cellColumns,
  columnWidth,
  fittingSize,
  gapOf,
  scaledTo,
  useBoardWidth,
  useIsLowScreen,
  useTileHeight,
} from './boardLayout';
import { boardColors, type BoardProps } from './boardTypes';
import { Tile } from './Tile';

const MAX_HEIGHT = 56;
const LINES_ON_LOW_SCREEN = 5;

interface ProblemCellsProps extends Pick<
  BoardProps,
  'run' | 'problem' | 'verdict' | 'fontPx' | 'onPick'
> {
  cells: readonly string[];
}

/** A grid in which one cell is the answer, or whose cells are counted. */
export function ProblemCells({ run, problem, cells, verdict, fontPx, onPick }: ProblemCellsProps) {
  'use memo';
  const { textStrong } = useThemeColors();
  const inkOf = useTintInk();
  const boardWidth = useBoardWidth();
  const isChoice = problem.kind === 'choice';
  const usual = cellColumns(cells.length);
  // Cells that are only counted may be narrow, so that the keypad fits below them.
  const narrow = Math.ceil(cells.length / LINES_ON_LOW_SCREEN);
  // For 60 cells, `usual` is 8 and `narrow` is 12: on a low screen, cells to count then fill 5
  // lines instead of 8.
  const columns = useIsLowScreen() && !isChoice ? Math.max(usual, narrow) : usual;
  const width = columnWidth(boardWidth, columns);
  // Disabling up to sixty cells is deferred, so that the verdict is painted first.
  const hasVerdict = verdict !== null;
  // The second operand enables the cells at once when the verdict goes, without waiting for the
  // deferred value.
  const isOff = useDeferredValue(hasVerdict) && hasVerdict;
  const lines = Math.ceil(cells.length / columns);
  const height = useTileHeight(
    problem,
    fontPx,
    lines,
    Math.min(MAX_HEIGHT, width),
    isChoice ? 26 : 18,
  );
  // `acceptIndexes`, if present, replaces the single answer. Counted cells have none to mark.
  const right = isChoice ? (problem.acceptIndexes ?? [problem.answerIndex]) : [];
  // All cells share one size, set by the longest word: 4 letters in a cell 40 wide give at most
  // 15.
  const fontSize = fittingSize(Math.min(scaledTo(fontPx, 16), height - 2), cells, width - 2);
  return (
    <View className="flex-row flex-wrap justify-center" style={{ gap: gapOf(columns) }}>
      {cells.map((cell, at) => {
        const tint = verdict && right.includes(at) ? boardColors.right : undefined;
        return (
          <Tile
            key={at}
            text={cell}
            width={width}
            height={height}
            fontSize={fontSize}
            ink={tint ? inkOf(tint) : textStrong}
            tint={tint}
            hasLookalikes={run.modeId === 'hunt'}
            index={at}
            onPick={isChoice ? onPick : undefined}
            disabled={isOff}
          />
        );
      })}
    </View>
  );
}
