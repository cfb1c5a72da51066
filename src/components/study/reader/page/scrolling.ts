import type { PageCommands } from '../pageTypes';
import { post } from './page';

const AT_TOP_PX = 12;
const AT_END_PX = 24;

const scrollable = () => document.documentElement.scrollHeight - innerHeight;

let lastReport = '';
/**
 * The app has scrolled the page, for example to the study aids or to a search match. What it passed
 * doesn't count as read until the reader scrolls on.
 */
let isLedByApp = false;
/** The focus has just moved, which may scroll the page. */
let isFocusMoving = false;
/** The last position to which the reader scrolled; 0 at first. */
let readTo = 0;
/** The restored reading position. `top` is -1 once the page has been scrolled since. */
let restored = { percent: 0, top: -1 };

/**
 * Whether the focus has scrolled the page past unread text. A step within a screen's height skips nothing.
 */
const isLedByFocus = () =>
  isFocusMoving && (readTo === 0 || Math.abs(scrollY - readTo) > innerHeight);

export function reportScroll(): void {
  const total = scrollable();
  const pct = total > 0 ? Math.min(Math.round((scrollY / total) * 100), 100) : 0;
  const atTop = scrollY < AT_TOP_PX;
  const atEnd = total - scrollY < AT_END_PX;
  if (scrollY !== restored.top) restored.top = -1;
  const isLed = isLedByApp || isLedByFocus();
  if (!isLed) readTo = scrollY;
  const report = `${pct} ${atTop} ${atEnd}`;
  if (report === lastReport) return;
  lastReport = report;
  post({ type: 'scroll', pct, atTop, atEnd, isLed: isLed || restored.top >= 0 || undefined });
}

/** Tells scrolling by the reader from scrolling by the app or by a moved focus. */
export function watchReader(): void {
  // No `touchstart`: a tap scrolls nothing, and the page may still be on its way to where the app scrolls it.
  for (const move of ['touchmove', 'wheel', 'keydown']) {
    addEventListener(move, () => (isLedByApp = false), { passive: true });
  }
  document.addEventListener('focusin', () => {
    isFocusMoving = true;
    // The scroll event of this focus comes just before the callback.
    requestAnimationFrame(() => (isFocusMoving = false));
  });
}

/** `isHeard`: everything before the target has been read aloud, so nothing is skipped. */
export function scrollToElement(
  target: Element | null | undefined,
  block: ScrollLogicalPosition,
  isHeard = false,
): void {
  isLedByApp = !isHeard;
  target?.scrollIntoView({ behavior: 'smooth', block });
}

/** For the reader's own buttons: these count as scrolling by the reader. */
function moveTo(top: number): void {
  isLedByApp = false;
  scrollTo({ top, behavior: 'smooth' });
}

function scrollToPercent(percent: number): void {
  scrollTo(0, (scrollable() * percent) / 100);
  restored = { percent, top: scrollY };
}

/**
 * Pictures that load late make the page longer: restores the reading position again, unless the page has been
 * scrolled since.
 */
export const keepReadingPosition = (): void =>
  document.addEventListener(
    'load',
    () => scrollY === restored.top && scrollToPercent(restored.percent),
    true,
  );

export const scrollCommands: Pick<
  PageCommands,
  'scrollToSection' | 'scrollTop' | 'scrollBottom' | 'scrollToPercent'
> = {
  scrollToSection: (id, isHeard) => scrollToElement(document.getElementById(id), 'start', isHeard),
  scrollTop: () => moveTo(0),
  scrollBottom: () => moveTo(document.documentElement.scrollHeight),
  scrollToPercent,
};
