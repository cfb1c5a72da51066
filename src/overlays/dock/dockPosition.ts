import { kv } from '../../core/kv';
import type { Point } from '../../ui/dragTypes';

export const PANEL_WIDTH = 216;
const POSITION_KEY = 'study-dock-pos';

/** The stored position of the panel's top left corner. */
export function readDockPosition(topInset: number): Point {
  const { x, y } = kv.getJSON<Partial<Point>>(POSITION_KEY) ?? {};
  return Number.isFinite(x) && Number.isFinite(y)
    ? { x: Number(x), y: Number(y) }
    : { x: 12, y: topInset + 64 };
}

export const saveDockPosition = (position: Point): void => kv.setJSON(POSITION_KEY, position);

/** The nearest position at which the title bar can still be touched. */
export function withinWindow(
  { x, y }: Point,
  window: { width: number; height: number },
  topInset: number,
): Point {
  return {
    x: Math.min(Math.max(x, 0), Math.max(0, window.width - PANEL_WIDTH - 8)),
    y: Math.min(Math.max(y, topInset), Math.max(0, window.height - 120)),
  };
}
