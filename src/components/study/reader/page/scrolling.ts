import type { PageCommands } from '../pageTypes';
import { post } from './page';

const AT_TOP_PX = 12;
const AT_END_PX = 24;
/** How long a picture that doesn't load keeps a short page from counting as read. */
const MAX_LOADING_MS = 30_000;

const scrollable = () => document.documentElement.scrollHeight - innerHeight;

let lastReport = '';
/**
 * How the page was last moved. What the app passes, for example on the way to the study aids or to a search match,
 * doesn't count as read until the reader scrolls on.
 */
let move: 'by reader' | 'by app' | 'to end' = 'by reader';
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

let isLoadingOver = false;
const arePicturesLoading = () =>
  !isLoadingOver && [...document.images].some(({ complete }) => !complete);

export function reportScroll(): void {
  const total = scrollable();
  const pct = total > 0 ? Math.min(Math.round((scrollY / total) * 100), 100) : 0;
  const atTop = scrollY < AT_TOP_PX;
  const atEnd = total - scrollY < AT_END_PX;
  if (scrollY !== restored.top) restored.top = -1;
  const isLed = move === 'by app' || isLedByFocus();
  if (!isLed) readTo = scrollY;
  // Of a longer page, the reader has to reach the end in any case.
  const isLoading = (atTop && atEnd && arePicturesLoading()) || undefined;
  const report = `${pct} ${atTop} ${atEnd} ${isLoading}`;
  if (report === lastReport) return;
  lastReport = report;
  post({
    type: 'scroll',
    pct,
    atTop,
    atEnd,
    isLed: isLed || restored.top >= 0 || undefined,
    isLoading,
  });
}

/** Reports when the pictures are there, or have failed. */
export function watchPictures(): void {
  for (const event of ['load', 'error']) document.addEventListener(event, reportScroll, true);
  setTimeout(() => {
    isLoadingOver = true;
    reportScroll();
  }, MAX_LOADING_MS);
}

/** Tells scrolling by the reader from scrolling by the app or by a moved focus. */
export function watchReader(): void {
  // No `touchstart`: a tap scrolls nothing, and the page may still be on its way to where the app scrolls it.
  for (const event of ['touchmove', 'wheel', 'keydown']) {
    addEventListener(event, () => (move = 'by reader'), { passive: true });
  }
  // The lines above the page can grow while it is on its way: the end is then farther down.
  addEventListener('resize', () => move === 'to end' && scrollBottom());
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
  move = isHeard ? 'by reader' : 'by app';
  target?.scrollIntoView({ behavior: 'smooth', block });
}

// The reader's own buttons count as scrolling by the reader.

function scrollTop(): void {
  move = 'by reader';
  scrollTo({ top: 0, behavior: 'smooth' });
}

function scrollBottom(): void {
  move = 'to end';
  scrollTo({ top: document.documentElement.scrollHeight, behavior: 'smooth' });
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
  scrollTop,
  scrollBottom,
  scrollToPercent,
};
