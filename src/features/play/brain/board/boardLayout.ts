import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { FairProblem } from '../rules/fairness';

// Levels are played against the clock: all that has to be seen and tapped should fit on one screen.

/** On a wide screen the board stays within reach of a thumb. */
const MAX_WIDTH = 480;
/** The part of the width that the screen's margins and the card's padding take. */
const BESIDE = 42;
export const GAP = 6;
const CROWDED_GAP = 3;

/** The width of the content of the problem's card. */
export const useBoardWidth = (): number =>
  Math.min(MAX_WIDTH, useWindowDimensions().width) - BESIDE;

export const gapOf = (columns: number): number => (columns > 5 ? CROWDED_GAP : GAP);

/** The width of one column. */
export const columnWidth = (width: number, columns: number): number =>
  Math.floor((width - gapOf(columns) * (columns - 1)) / columns);

/** Scales a size of the board by the user's font size, 16 being the usual one. */
export const scaledTo = (fontPx: number, size: number): number => Math.round((size * fontPx) / 16);

const LONG_PROMPT = 22;

/** All texts that the prompt shows in turn. */
const promptsOf = (problem: FairProblem): string[] =>
  problem.kind === 'sequence' ? [problem.prompt, problem.recallPrompt] : [problem.prompt];

const SMALLEST_PROMPT = 20;
/** The largest share of the screen's height that the prompt may take: the rest is for what is tapped. */
const PROMPT_SHARE = { type: 0.14, others: 0.2 };
/** The height of a screen with a keypad, without the prompt, by the number of keypad columns. */
const KEYPAD_SCREEN = { 3: 576, 6: 450 };

/** Whether four lines of keys would push the last button below the screen. */
export function useIsLowScreen(): boolean {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  return height - top - bottom < KEYPAD_SCREEN[3] + 2 * 1.3 * SMALLEST_PROMPT;
}

/** Below cells to count and on low screens, there is room for two lines of digits only. */
export function useKeypadColumns(problem: FairProblem): 3 | 6 {
  const isLow = useIsLowScreen();
  return isLow || ('cells' in problem && problem.cells) ? 6 : 3;
}

const MAX_COLUMNS = 8;
/** Makes the grid about as wide as it is high. */
export const cellColumns = (count: number): number =>
  Math.min(MAX_COLUMNS, Math.ceil(Math.sqrt(count)));

/** The number of tiles to tap, and of their columns. */
function tilesOf(problem: FairProblem): [count: number, columns: number] {
  switch (problem.kind) {
    case 'sequence':
      return [problem.pad.length, problem.padColumns];
    case 'match':
      return [problem.cards.length, problem.padColumns];
    case 'choice': {
      const count = problem.cells?.length ?? 0;
      return [count, cellColumns(count)];
    }
    default:
      return [0, 0];
  }
}

/** The height of a game's screen, without the prompt, the tiles and the keys. */
const FRAME_HEIGHT = 276;
/** The height below the tiles: of the keys, or of a line that counts what was tapped. */
const belowTiles: Record<FairProblem['kind'], number> = {
  type: 152,
  truefalse: 0,
  choice: 0,
  sequence: 46,
  match: 74,
};

/** The height that the prompt and the tiles share. */
function useSharedHeight({ kind }: FairProblem, fontPx: number): number {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  return height - top - bottom - FRAME_HEIGHT - 4 * (fontPx - 16) - belowTiles[kind];
}

/** Smaller tiles are hard to hit: the prompt shrinks instead. */
const TOUCH_HEIGHT = 44;

function useMinTilesHeight(problem: FairProblem): number {
  const [count, columns] = tilesOf(problem);
  const least = Math.min(TOUCH_HEIGHT, columnWidth(useBoardWidth(), columns || 1));
  return count && Math.ceil(count / columns) * (least + GAP);
}

/** The prompt's font size, and the height that it takes. */
export function usePromptSize(problem: FairProblem, fontPx: number) {
  const besideTiles = useSharedHeight(problem, fontPx) - useMinTilesHeight(problem);
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const columns = useKeypadColumns(problem);
  const texts = promptsOf(problem);
  const isLong = texts.some(({ length }) => length > LONG_PROMPT);
  // Many cells need the space.
  const isCrowded = 'cells' in problem && (problem.cells?.length ?? 0) > 25;
  const heightAt = (size: number) => {
    const lines = texts.map((text) =>
      Math.ceil((text.length * size * 0.6) / (Math.min(MAX_WIDTH, width) - BESIDE)),
    );
    return Math.max(...lines) * size * 1.3;
  };
  const most =
    problem.kind === 'type'
      ? Math.min(height * PROMPT_SHARE.type, height - top - bottom - KEYPAD_SCREEN[columns])
      : Math.min(height * PROMPT_SHARE.others, besideTiles);
  let size = scaledTo(fontPx, isLong || isCrowded ? 24 : 32);
  while (size > SMALLEST_PROMPT && heightAt(size) > most) size--;
  return { size, height: heightAt(size) };
}

/** The width of a letter, as a share of the font size. */
const LETTER_WIDTH = 0.6;

/**
 * The height of a tile: `wanted`, or less if that many lines of tiles don't fit on the screen; at least
 * `lowest`.
 */
export function useTileHeight(
  problem: FairProblem,
  fontPx: number,
  lines: number,
  wanted: number,
  lowest = 26,
): number {
  const room = useSharedHeight(problem, fontPx) - usePromptSize(problem, fontPx).height;
  return Math.max(lowest, Math.min(wanted, Math.floor(room / lines) - GAP));
}

/** The font size: `wanted`, or less if the longest word would be cut off. A cut-off cell can't be found. */
export function fittingSize(wanted: number, texts: readonly string[], width: number): number {
  const words = texts.flatMap((text) => text.split(/[ -]/));
  const longest = Math.max(...words.map((word) => word.length));
  return Math.min(wanted, Math.floor(width / (LETTER_WIDTH * longest)));
}
