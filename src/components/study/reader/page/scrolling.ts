import type { PageCommands } from '../pageTypes';
import { post } from './page';

const AT_TOP_PX = 12;
const AT_END_PX = 24;

const scrollable = () => document.documentElement.scrollHeight - innerHeight;

let last = '';
/**
 * The app has led somewhere, as to the study aids or to a hit. Nothing of that is read until the reader moves
 * on by themselves.
 */
let isLedByApp = false;
/** The focus scrolls the page to wherever it goes. */
let isFocusMoving = false;
/** How far the reader has scrolled; 0 before they have begun. */
let readTo = 0;
/** Where the reader was, perhaps led there. `top` is -1 once they have moved since. */
let restored = { percent: 0, top: -1 };

/** Whoever goes on by the Tab key close to what they were reading has left nothing out. */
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
  if (report === last) return;
  last = report;
  post({ type: 'scroll', pct, atTop, atEnd, isLed: isLed || restored.top >= 0 || undefined });
}

export function followReader(): void {
  // A tap alone moves nothing, and the page may still be on its way.
  for (const move of ['touchmove', 'wheel', 'keydown']) {
    addEventListener(move, () => (isLedByApp = false), { passive: true });
  }
  document.addEventListener('focusin', () => {
    isFocusMoving = true;
    // Just before this, the next frame tells of the scroll.
    requestAnimationFrame(() => (isFocusMoving = false));
  });
}

/** What is read aloud has been heard by the time that the page gets there. */
export function leadTo(
  target: Element | null | undefined,
  block: ScrollLogicalPosition,
  isHeard = false,
): void {
  isLedByApp = !isHeard;
  target?.scrollIntoView({ behavior: 'smooth', block });
}

/** Where the reader's own buttons lead: they have moved themselves. */
function moveTo(top: number): void {
  isLedByApp = false;
  scrollTo({ top, behavior: 'smooth' });
}

function scrollToPercent(percent: number): void {
  scrollTo(0, (scrollable() * percent) / 100);
  restored = { percent, top: scrollY };
}

/** Pictures that come later make the page longer: who hasn't moved since keeps their place. */
export const keepPlace = (): void =>
  document.addEventListener(
    'load',
    () => scrollY === restored.top && scrollToPercent(restored.percent),
    true,
  );

export const scrollCommands: Pick<
  PageCommands,
  'scrollToSection' | 'scrollTop' | 'scrollBottom' | 'scrollToPercent'
> = {
  scrollToSection: (id, isHeard) => leadTo(document.getElementById(id), 'start', isHeard),
  scrollTop: () => moveTo(0),
  scrollBottom: () => moveTo(document.documentElement.scrollHeight),
  scrollToPercent,
};
