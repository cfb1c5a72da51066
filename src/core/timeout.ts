import { answerParts } from '../platform/answerParts';

/** Resolves after `ms` milliseconds; in `Promise.race`, it limits how long something is waited for. */
export const delay = (ms: number): Promise<undefined> =>
  new Promise((resolve) => setTimeout(() => resolve(undefined), ms));

const SECOND_MS = 1_000;
/** Bytes that a slow line carries in a second. */
const SLOW_LINE = 4_000;

/** How long an upload takes on a slow line. */
export const uploadMs = (text: string) =>
  SECOND_MS * Math.floor(new TextEncoder().encode(text).length / SLOW_LINE);

/**
 * Tells at each call whether parts of a long answer have come since the last one. An answer is long if two calls find it
 * unfinished: short ones to other requests must not keep one alive whose own connection is dead. To the second call, all
 * its parts are new: an answer that has begun and then stands still counts once, too.
 */
function listenToAnswers(): () => boolean {
  let heard = new Map(answerParts.arriving);
  return () => {
    const arriving = [...answerParts.arriving];
    const hasMore = arriving.some(([answer, count]) => count > (heard.get(answer) ?? count));
    heard = new Map(arriving.map(([answer, count]) => [answer, heard.has(answer) ? count : 0]));
    return hasMore;
  };
}

interface RequestInfo {
  /** What is uploaded: nobody can hear whether it arrives, so it has the time that it needs on a slow line. */
  text?: string;
  /** Aborts the request, too. */
  signal?: AbortSignal;
}

/**
 * Aborts a request after `limitMs` of silence: on a phone, `fetch` itself would wait for minutes. Requests share the
 * line, so it isn't silent while a long answer to any of them arrives.
 */
export async function withTimeout<Answer>(
  limitMs: number,
  request: (signal: AbortSignal) => Promise<Answer>,
  { text = '', signal }: RequestInfo = {},
): Promise<Answer> {
  const controller = new AbortController();
  const abort = () => controller.abort();
  const hasMore = listenToAnswers();
  let leftMs = limitMs + uploadMs(text);
  let timer: ReturnType<typeof setTimeout>;

  function waitOn() {
    timer = setTimeout(() => {
      leftMs = hasMore() ? Math.max(leftMs, limitMs) : leftMs - SECOND_MS;
      if (leftMs > 0) waitOn();
      else abort();
    }, SECOND_MS);
  }

  // In steps: on return from the background, a single overdue timer would fire before the answer is read.
  waitOn();
  signal?.addEventListener('abort', abort);
  try {
    return await request(controller.signal);
  } finally {
    clearTimeout(timer!);
    signal?.removeEventListener('abort', abort);
  }
}
