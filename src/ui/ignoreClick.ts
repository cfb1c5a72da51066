/** Call this at the end of a drag: a browser may report a short drag as a click, a moment later. */
export function ignoreClick(): void {
  const ignoring = new AbortController();
  const stop = () => ignoring.abort();
  const options = { capture: true, signal: ignoring.signal };
  window.addEventListener('click', (click) => click.stopPropagation(), options);
  window.addEventListener('pointerdown', stop, options);
  setTimeout(stop, 300);
}
