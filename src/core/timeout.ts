/** Resolves after so long: for what nobody should wait for longer. */
export const delay = (ms: number): Promise<undefined> =>
  new Promise((resolve) => setTimeout(() => resolve(undefined), ms));

/** Runs a request that is given up after so long: on a phone, `fetch` itself would wait for minutes. */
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
