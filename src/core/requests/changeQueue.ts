import { comparableText } from '../fields';
import { isCurrent, type WriteOwner } from '../offline/queueStore';
import { isRetryableTransportError } from './describeRequest';
import { NOT_SENT } from './waitForExam';
import { ABORTED } from './reauth';
import type { ApiError, ApiRequest, ApiResult, Change } from './types';

/** What a change learns when its turn comes. */
export interface Turn {
  /** Why the change must not be sent any more. */
  unsent?: ApiError;
  /** Whether a newer change in the queue makes this one obsolete. */
  isSuperseded: () => boolean;
}

interface Waiting {
  supersedes?: true;
  /** Ends the wait: the turn has come, or, with an error, the change must not be sent any more. */
  start: (unsent?: ApiError) => void;
}

/** The unanswered changes of each thing. The first one is in flight. */
const queues = new Map<string, Waiting[]>();

const LONGEST_WAIT_MS = 60_000;

/** PUT and DELETE are idempotent unless the endpoint says otherwise. */
export function isIdempotent({ method, ifInDoubt, findNew }: Change): boolean {
  const isPut = !findNew && (method === 'PUT' || method === 'DELETE');
  return ifInDoubt === undefined ? isPut : ifInDoubt === 'again';
}

/** Which queue a change belongs to. Reads and new things have none: their order doesn't matter. */
function queueKeyOf(request: ApiRequest, owner: WriteOwner): string | undefined {
  if (typeof request === 'string') return undefined;
  const { method, url, body, about, ifInDoubt } = request;
  if (isIdempotent(request)) return comparableText([owner, about ?? url]);
  return ifInDoubt ? comparableText([owner, method, url, body]) : undefined;
}

/**
 * Sends one change of a thing at a time, in the order in which they were made: of two in flight, the older one
 * may arrive last. The caller has the answer to a change before the next one leaves.
 */
export function sendInOrder(
  request: ApiRequest,
  owner: WriteOwner,
  send: (turn?: Turn) => Promise<ApiResult>,
): Promise<ApiResult> {
  const key = queueKeyOf(request, owner);
  if (!key) return send();
  const { supersedes } = request as Change;
  const queue = queues.get(key) ?? [];
  queues.set(key, queue);
  let start!: Waiting['start'];
  const turn = new Promise<ApiError | undefined>((resolve) => (start = resolve));
  const entry: Waiting = { supersedes, start };
  const isFirst = queue.push(entry) === 1;
  if (supersedes) for (const older of queue.slice(1, -1)) older.start(ABORTED);
  const isSuperseded = () =>
    queue.slice(queue.indexOf(entry) + 1).some((newer) => newer.supersedes);

  async function wait(): Promise<ApiResult> {
    const timer = setTimeout(() => start(NOT_SENT), LONGEST_WAIT_MS);
    const unsent = await turn;
    clearTimeout(timer);
    // Sent now, the change would count for another user or exam.
    return send({ unsent: isCurrent(owner) ? unsent : ABORTED, isSuperseded });
  }

  const answer = (isFirst ? send({ isSuperseded }) : wait()).then((result) => {
    // A superseded change's answer isn't shown: the screen would jump to it, then on to the newer one's.
    const isRefused = result.error && !isRetryableTransportError(result.error);
    return isSuperseded() && !isRefused ? { error: ABORTED } : result;
  });
  function leave() {
    queue.splice(queue.indexOf(entry), 1);
    if (queue.length) queue[0]!.start();
    else queues.delete(key!);
  }
  answer.then(leave, leave);
  return answer;
}
