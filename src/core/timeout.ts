/** Resolves after `ms` milliseconds; in `Promise.race`, it limits how long something is waited for. */
export const delay = (ms: number): Promise<undefined> =>
  new Promise((resolve) => setTimeout(() => resolve(undefined), ms));

/** Aborts a request after `limitMs`: on a phone, `fetch` itself would wait for minutes. */
export async function withTimeout<Answer>(
  limitMs: number,
  request: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), limitMs);
  try {
    return await request(abort.signal);
  } finally {
    clearTimeout(timer);
  }
}
