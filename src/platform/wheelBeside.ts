/**
 * Scrolls what lies at this point, or around it once that has come to its end. It is also sent to pages in frames as
 * text, and so uses nothing from outside.
 */
function scrollAt(x: number, y: number, distance: number) {
  for (let at = document.elementFromPoint(x, y); at; at = at.parentElement) {
    const isRoot = at === document.scrollingElement;
    if (!isRoot && !/auto|scroll/.test(getComputedStyle(at).overflowY)) continue;
    const before = at.scrollTop;
    at.scrollTop += distance;
    if (at.scrollTop !== before) return;
  }
}

/** In a wide window, lets the mouse wheel scroll the app's column from beside it, too. Returns a remover. */
export function scrollFromBeside(): () => void {
  const scroll = ({ target, ctrlKey, clientY, deltaY }: WheelEvent) => {
    // With the Ctrl key, the wheel enlarges the page.
    if (target !== document.documentElement || ctrlKey) return;
    const middle = innerWidth / 2;
    const frame = document.elementFromPoint(middle, clientY);
    if (!(frame instanceof HTMLIFrameElement)) return scrollAt(middle, clientY, deltaY);
    const { left, top } = frame.getBoundingClientRect();
    // The page inside takes scrolling for the reader's own only after such an event.
    const run = `dispatchEvent(new Event('wheel')); (${scrollAt})(${middle - left}, ${clientY - top}, ${deltaY})`;
    frame.contentWindow?.postMessage({ run }, '*');
  };
  window.addEventListener('wheel', scroll, { passive: true });
  return () => window.removeEventListener('wheel', scroll);
}
