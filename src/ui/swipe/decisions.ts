export type Step = -1 | 0 | 1;

export interface SwipeReach {
  /** A touch becomes a swipe once it has moved this far sideways, unless it has first moved `failY` up or down. */
  activeX: number;
  failY: number;
  /** The least distance of a complete swipe. */
  minX: number;
}

export const SECTION_REACH: SwipeReach = { activeX: 24, failY: 20, minX: 60 };

const AXIS_RATIO = 1.4;
const EDGE_GUARD = 24;
const ZONE_SPLIT = 0.5;

/** The direction of a swipe, or 0. Runs on the phone's UI thread, so it uses nothing but its argument and constants. */
export function resolveSectionSwipe(swipe: {
  translationX: number;
  translationY: number;
  startX: number;
  screenWidth: number;
  minX: number;
}): Step {
  'worklet';
  const { translationX, translationY, startX, screenWidth, minX } = swipe;
  const x = Math.abs(translationX);
  if (x < minX || x < Math.abs(translationY) * AXIS_RATIO) return 0;
  // The edges belong to the system's own back gesture.
  if (startX < EDGE_GUARD || (screenWidth > 0 && startX > screenWidth - EDGE_GUARD)) return 0;
  return translationX < 0 ? 1 : -1;
}

/** The top half of the screen steps between its sections, the bottom half between the tabs. */
export function resolveSwipeZone(start: {
  startY: number;
  screenHeight: number;
}): 'top' | 'bottom' {
  return start.screenHeight > 0 && start.startY < start.screenHeight * ZONE_SPLIT
    ? 'top'
    : 'bottom';
}

/** The neighbouring entry; undefined at either end of the list. */
export function stepSection<Entry>(list: readonly Entry[], current: Entry, step: Step) {
  const index = list.indexOf(current);
  return index < 0 ? undefined : list[index + step];
}
