/** A browser takes the end of a short drag for a click, and may tell of it a moment later. */
export function ignoreClick(): void {
  const ignoring = new AbortController();
  const stop = () => ignoring.abort();
  const options = { capture: true, signal: ignoring.signal };
  window.addEventListener('click', (click) => click.stopPropagation(), options);
  window.addEventListener('pointerdown', stop, options);
  setTimeout(stop, 300);
}
