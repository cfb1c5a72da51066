/** A swipe over a touchpad sends many wheel events, also by its momentum. After such a pause, a new swipe begins. */
const SWIPE_END_MS = 150;

/**
 * Scrolls what lies at this point, or around it once that has come to its end. Cards that snap into place are only
 * turned if `mayTurn`, by one. Returns whether a card was turned. This function is also sent to pages in frames as
 * text, and so uses nothing from outside.
 */
function scrollAt(x: number, y: number, distance: number, mayTurn = false): boolean {
  for (let at = document.elementFromPoint(x, y); at; at = at.parentElement) {
    const { overflowY, scrollSnapType } = getComputedStyle(at);
    const isRoot = at === document.scrollingElement;
    if (!isRoot && !/auto|scroll/.test(overflowY)) continue;
    if (scrollSnapType !== 'none') {
      // `scrollBy` snaps to the next card, however short the distance is. A change of `scrollTop` would snap back.
      if (mayTurn) at.scrollBy(0, distance);
      return mayTurn;
    }
    const before = at.scrollTop;
    at.scrollTop += distance;
    if (at.scrollTop !== before) break;
  }
  return false;
}

/** In a wide window, lets the mouse wheel scroll the app's column from beside it, too. Returns a remover. */
export function scrollFromBeside(): () => void {
  let lastAt = 0;
  let hasTurned = false;
  const scroll = ({ target, ctrlKey, clientY, deltaX, deltaY, timeStamp }: WheelEvent) => {
    // With the Ctrl key, the wheel enlarges the page.
    if (target !== document.documentElement || ctrlKey) return;
    const isNew = timeStamp - lastAt > SWIPE_END_MS;
    // Also a swipe up or down may begin with a short way to the side.
    const isSideways = Math.abs(deltaX) > Math.abs(deltaY);
    if (!isSideways) lastAt = timeStamp;
    if (isNew) hasTurned = false;
    // The rest of the swipe would scroll the text of the new card.
    if (hasTurned) return;
    const middle = innerWidth / 2;
    const frame = document.elementFromPoint(middle, clientY);
    if (!(frame instanceof HTMLIFrameElement)) {
      hasTurned = scrollAt(middle, clientY, deltaY, isNew && !isSideways);
      return;
    }
    const { left, top } = frame.getBoundingClientRect();
    // The page inside takes scrolling for the reader's own only after such an event.
    const run = `dispatchEvent(new Event('wheel')); (${scrollAt})(${middle - left}, ${clientY - top}, ${deltaY})`;
    frame.contentWindow?.postMessage({ run }, '*');
  };
  window.addEventListener('wheel', scroll, { passive: true });
  return () => window.removeEventListener('wheel', scroll);
}

/** The area around the card of the sheet or dialog in front. A layer that fades away takes no clicks any more. */
function frontBackdrop() {
  const last = [...document.querySelectorAll('[data-testid="backdrop"]')].at(-1);
  return last && getComputedStyle(last).pointerEvents !== 'none' ? last : null;
}

/** In a wide window, makes a click beside the app's column one beside the open sheet or dialog. Returns a remover. */
export function clickFromBeside(): () => void {
  /** The browser also reports a click there if the button only went up there, as when a text is marked. */
  let begunOn: EventTarget | null = null;
  const begin = ({ target }: MouseEvent) => {
    begunOn = target;
  };
  const click = ({ target, clientX, clientY }: MouseEvent) => {
    if (target !== document.documentElement || target !== begunOn) return;
    const options = { bubbles: true, buttons: 1, clientX, clientY };
    for (const type of ['mousedown', 'mouseup'])
      frontBackdrop()?.dispatchEvent(new MouseEvent(type, options));
  };
  window.addEventListener('mousedown', begin);
  window.addEventListener('click', click);
  return () => {
    window.removeEventListener('mousedown', begin);
    window.removeEventListener('click', click);
  };
}
