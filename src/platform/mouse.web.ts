import type { WatchMouse } from './types';

/** The mouse went down on something that takes a press. */
let isPressing = false;

/** Classes with `in-data-mouse:` apply while a mouse is used. A laptop may have a touch screen, too. */
const noteKind = ({ pointerType }: PointerEvent) =>
  document.documentElement.toggleAttribute('data-mouse', pointerType === 'mouse');

function beginPress({ pointerType, button, target }: PointerEvent) {
  const isClick = pointerType === 'mouse' && button === 0;
  isPressing = isClick && getComputedStyle(target as Element).cursor === 'pointer';
}
const endPress = () => {
  isPressing = false;
};

/** React Native's browser version drops a press once a text is being selected, and the browser once a link is dragged. */
function keepPress(event: Event) {
  if (!isPressing) return;
  event.preventDefault();
  // Otherwise, what was selected elsewhere would stay so after the click.
  if (event.type === 'selectstart') getSelection()?.removeAllRanges();
}

export const watchMouse: WatchMouse = () => {
  const watching = new AbortController();
  const options = { capture: true, passive: true, signal: watching.signal };
  document.addEventListener('pointerover', noteKind, options);
  document.addEventListener('pointerdown', beginPress, options);
  document.addEventListener('pointerup', endPress, options);
  document.addEventListener('pointercancel', endPress, options);
  document.addEventListener('selectstart', keepPress, { signal: watching.signal });
  document.addEventListener('dragstart', keepPress, { signal: watching.signal });
  return () => watching.abort();
};

/** A finger needs no bar, and neither does a stylus. */
export const needsScrollBars = matchMedia('(hover: hover) and (pointer: fine)').matches;
