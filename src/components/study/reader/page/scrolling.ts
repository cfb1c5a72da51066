import type { PageCommands } from '../pageTypes';
import { post } from './page';

const AT_TOP_PX = 12;
const AT_END_PX = 24;

const scrollable = () => document.documentElement.scrollHeight - innerHeight;

let last = '';
/** The focus scrolls the page to wherever it goes. */
let isFocusMoving = false;
/** How far the reader has scrolled; 0 before they have begun. */
let readTo = 0;

/** Whoever goes on by the Tab key close to what they were reading has left nothing out. */
const isLedByFocus = () =>
  isFocusMoving && (readTo === 0 || Math.abs(scrollY - readTo) > innerHeight);

export function reportScroll(): void {
  const total = scrollable();
  const pct = total > 0 ? Math.min(Math.round((scrollY / total) * 100), 100) : 0;
  const atTop = scrollY < AT_TOP_PX;
  const atEnd = total - scrollY < AT_END_PX;
  const byFocus = isLedByFocus() || undefined;
  if (!byFocus) readTo = scrollY;
  const report = `${pct} ${atTop} ${atEnd}`;
  if (report === last) return;
  last = report;
  post({ type: 'scroll', pct, atTop, atEnd, byFocus });
}

export const followFocus = (): void =>
  document.addEventListener('focusin', () => {
    isFocusMoving = true;
    // Just before this, the next frame tells of the scroll.
    requestAnimationFrame(() => (isFocusMoving = false));
  });

let jump = { percent: 0, top: -1 };

function scrollToPercent(percent: number): void {
  scrollTo(0, (scrollable() * percent) / 100);
  jump = { percent, top: scrollY };
}

/** Pictures that come later make the page longer: who hasn't moved since keeps their place. */
export const keepPlace = (): void =>
  document.addEventListener(
    'load',
    () => scrollY === jump.top && scrollToPercent(jump.percent),
    true,
  );

export const scrollCommands: Pick<
  PageCommands,
  'scrollToSection' | 'scrollTop' | 'scrollBottom' | 'scrollToPercent'
> = {
  scrollToSection: (id) => document.getElementById(id)?.scrollIntoView({ behavior: 'smooth' }),
  scrollTop: () => scrollTo({ top: 0, behavior: 'smooth' }),
  scrollBottom: () => scrollTo({ top: document.documentElement.scrollHeight, behavior: 'smooth' }),
  scrollToPercent,
};
