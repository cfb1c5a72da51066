import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { FairProblem } from '../rules/fairness';

// A level is played against the clock: what has to be seen and tapped should stand on one screen.

/** On a wide screen the board stays within reach of a thumb. */
const MAX_WIDTH = 480;
/** From the edge of the screen to what the card holds. */
const BESIDE = 42;
export const GAP = 6;
const CROWDED_GAP = 3;

/** What a line of the problem's card can hold. */
export const useBoardWidth = (): number =>
  Math.min(MAX_WIDTH, useWindowDimensions().width) - BESIDE;

export const gapOf = (columns: number): number => (columns > 5 ? CROWDED_GAP : GAP);

/** The width of one of so many side by side. */
export const columnWidth = (width: number, columns: number): number =>
  Math.floor((width - gapOf(columns) * (columns - 1)) / columns);

/** A size of the board by the size that the user has chosen for texts. */
export const scaledTo = (fontPx: number, size: number): number => Math.round((size * fontPx) / 16);

const LONG_PROMPT = 22;

/** The texts that take the prompt's place in turn. */
const promptsOf = (problem: FairProblem): string[] =>
  problem.kind === 'sequence' ? [problem.prompt, problem.recallPrompt] : [problem.prompt];

const SMALLEST_PROMPT = 20;
/** Of the screen's height: what is tapped needs the rest. */
const PROMPT_SHARE = { type: 0.14, others: 0.2 };
/** Everything on a screen with a keypad but the prompt, by how many keys stand side by side. */
const KEYPAD_SCREEN = { 3: 576, 6: 450 };

/** Whether four lines of keys would push the last button below the screen. */
export function useIsLow(): boolean {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  return height - top - bottom < KEYPAD_SCREEN[3] + 2 * 1.3 * SMALLEST_PROMPT;
}

/** Below a grid to count there is room for two lines only. */
export function useKeypadColumns(problem: FairProblem): 3 | 6 {
  const isLow = useIsLow();
  return isLow || ('cells' in problem && problem.cells) ? 6 : 3;
}

const MAX_COLUMNS = 8;
/** As many cells side by side as one below another. */
export const cellColumns = (count: number): number =>
  Math.min(MAX_COLUMNS, Math.ceil(Math.sqrt(count)));

/** How many tiles are to be tapped, and how many of them stand side by side. */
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

/** Everything on a screen of a game but the prompt, the tiles and the keys. */
const FRAME_HEIGHT = 276;
/** What stands below the tiles: the keys, or a line that counts what was tapped. */
const belowTiles: Record<FairProblem['kind'], number> = {
  type: 152,
  truefalse: 0,
  choice: 0,
  sequence: 46,
  match: 74,
};

/** What the prompt and the tiles share. */
function useRoom({ kind }: FairProblem, fontPx: number): number {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  return height - top - bottom - FRAME_HEIGHT - 4 * (fontPx - 16) - belowTiles[kind];
}

/** Lower tiles are hard to hit: the prompt is smaller instead. */
const FINGER = 44;

function useTilesLeast(problem: FairProblem): number {
  const [count, columns] = tilesOf(problem);
  const least = Math.min(FINGER, columnWidth(useBoardWidth(), columns || 1));
  return count && Math.ceil(count / columns) * (least + GAP);
}

/** The size of the prompt's letters, and the height that it takes. */
export function usePromptSize(problem: FairProblem, fontPx: number) {
  const besideTiles = useRoom(problem, fontPx) - useTilesLeast(problem);
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const columns = useKeypadColumns(problem);
  const texts = promptsOf(problem);
  const isLong = texts.some(({ length }) => length > LONG_PROMPT);
  // Many cells need the room.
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

/** What a letter takes of its size. */
const LETTER_WIDTH = 0.6;

/** As high as wanted unless so many lines of tiles would reach below the screen; never too low for a finger. */
export function useTileHeight(
  problem: FairProblem,
  fontPx: number,
  lines: number,
  wanted: number,
  lowest = 26,
): number {
  const room = useRoom(problem, fontPx) - usePromptSize(problem, fontPx).height;
  return Math.max(lowest, Math.min(wanted, Math.floor(room / lines) - GAP));
}

/** As large as wanted, unless the longest word would be cut: such a cell can't be found. */
export function fittingSize(wanted: number, texts: readonly string[], width: number): number {
  const words = texts.flatMap((text) => text.split(/[ -]/));
  const longest = Math.max(...words.map((word) => word.length));
  return Math.min(wanted, Math.floor(width / (LETTER_WIDTH * longest)));
}
