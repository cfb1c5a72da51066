const LATEST_MS = 500;

/** Runs the callback once the app is idle after drawing, at the latest after half a second. */
export function afterPaint(callback: () => void): () => void {
  if (typeof requestIdleCallback === 'function') {
    const handle = requestIdleCallback(() => callback(), { timeout: LATEST_MS });
    return () => {
      if (typeof cancelIdleCallback === 'function') cancelIdleCallback(handle);
    };
  }
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}
