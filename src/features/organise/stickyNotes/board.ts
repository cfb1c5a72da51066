import type { StickyNote } from '../../../api/shapes/notes';
import { clampBetween } from '../../../core/clampBetween';
import type { Point } from '../../../ui/dragTypes';

const BOARD_CARD_GAP = 12;
const BOARD_ROW_HEIGHT = 172;
const COLUMNS = 2;
const ROOM_BELOW = 160;

interface BoardSize {
  width: number;
  cardWidth: number;
}

/** The content keeps 16 pixels free on each side. */
export function boardSize(screenWidth: number): BoardSize {
  const width = screenWidth - 32;
  return { width, cardWidth: Math.floor((width - BOARD_CARD_GAP) / 2) };
}

/** The position of a note that was never moved, by its index in the list. */
export const slotOf = (index: number, { cardWidth }: BoardSize): Point => ({
  x: (index % COLUMNS) * (cardWidth + BOARD_CARD_GAP),
  y: Math.floor(index / COLUMNS) * BOARD_ROW_HEIGHT,
});

/** Where the user has put a note; null if it was never moved. */
export const storedPosition = ({ x, y }: StickyNote): Point | null =>
  typeof x === 'number' && typeof y === 'number' ? { x, y } : null;

/** Where a dropped card ends up: within the board's width. Downwards, the board grows. */
export const landing = ({ x, y }: Point, { width, cardWidth }: BoardSize): Point => ({
  x: clampBetween(x, 0, Math.max(0, width - cardWidth)),
  y: Math.max(0, y),
});

export function boardHeight(notes: readonly StickyNote[]): number {
  const lowest = notes.map(({ y }) => (typeof y === 'number' ? y + BOARD_ROW_HEIGHT : 0));
  const rows = Math.ceil(notes.length / COLUMNS) * BOARD_ROW_HEIGHT;
  return Math.max(rows, ...lowest) + ROOM_BELOW;
}
