import { kv } from '../../core/kv';
import type { Place } from '../../ui/dragTypes';

export const PANEL_WIDTH = 216;
const POSITION_KEY = 'study-dock-pos';

/** The stored position of the panel's top left corner. */
export function readDockPosition(topInset: number): Place {
  const { x, y } = kv.getJSON<Partial<Place>>(POSITION_KEY) ?? {};
  return Number.isFinite(x) && Number.isFinite(y)
    ? { x: Number(x), y: Number(y) }
    : { x: 12, y: topInset + 64 };
}

export const saveDockPosition = (position: Place): void => kv.setJSON(POSITION_KEY, position);

/** The nearest position at which the title bar can still be touched. */
export function withinWindow(
  { x, y }: Place,
  window: { width: number; height: number },
  topInset: number,
): Place {
  return {
    x: Math.min(Math.max(x, 0), Math.max(0, window.width - PANEL_WIDTH - 8)),
    y: Math.min(Math.max(y, topInset), Math.max(0, window.height - 120)),
  };
}
