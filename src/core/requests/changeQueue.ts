import { asKept } from '../fields';
import { getConnectionState } from '../offline/connectivity';
import type { WriteOwner } from '../offline/queueStore';
import { isRetryableTransportError } from './describeRequest';
import { NOT_SENT } from './firstToken';
import { LET_GO } from './reauth';
import type { ApiError, ApiRequest, ApiResult } from './types';

/** How a change is to go on when its turn has come. */
export interface Turn {
  /** Why it isn't to be sent any more. */
  unsent?: ApiError;
  /** A newer change, which waits behind it, says all that it does. */
  isSuperseded: () => boolean;
}

interface Waiting {
  supersedes?: boolean;
  begin: (unsent?: ApiError) => void;
}

/** By thing, its changes without an answer: the first is in flight. */
const queues = new Map<string, Waiting[]>();

const LONGEST_WAIT_MS = 60_000;

/** What says how things are to be, and does no harm when it comes twice. */
export function isIdempotent({ method, findAnswer, findNew }: Exclude<ApiRequest, string>) {
  const isPut = !findNew && (method === 'PUT' || method === 'DELETE');
  return findAnswer === undefined ? isPut : findAnswer === 'again';
}

/** The queue of a change, if it has one: something new has none. */
export function queueOf(request: ApiRequest, owner: WriteOwner): string | undefined {
  if (typeof request === 'string') return undefined;
  const { method, url, body, about, findAnswer } = request;
  if (isIdempotent(request)) return asKept([owner, about ?? url]);
  return findAnswer ? asKept([owner, method, url, body]) : undefined;
}

/**
 * Sends one change of a thing at a time, in the order in which they were made: of two in flight, the older one
 * may arrive last. The next one leaves after whoever made this one has its answer.
 */
export function inQueue(
  key: string,
  supersedes: boolean | undefined,
  send: (turn: Turn) => Promise<ApiResult>,
): Promise<ApiResult> {
  const queue = queues.get(key) ?? [];
  queues.set(key, queue);
  let begin!: Waiting['begin'];
  const turn = new Promise<ApiError | undefined>((resolve) => (begin = resolve));
  const own: Waiting = { supersedes, begin };
  const isFirst = queue.push(own) === 1;
  if (supersedes) for (const older of queue.slice(1, -1)) older.begin(LET_GO);

  const isSuperseded = () => queue.slice(queue.indexOf(own) + 1).some((newer) => newer.supersedes);
  const go = (unsent?: ApiError) => send({ unsent, isSuperseded });
  async function wait() {
    // Nobody waits for what can't be sent anyway.
    if (getConnectionState() === 'device-offline') return go({ status: 'FETCH_ERROR' });
    const timer = setTimeout(() => begin(NOT_SENT), LONGEST_WAIT_MS);
    const unsent = await turn;
    clearTimeout(timer);
    return unsent === LET_GO ? { error: LET_GO } : go(unsent);
  }
  const answer = (isFirst ? go() : wait()).then((result) => {
    const isRefused = result.error && !isRetryableTransportError(result.error);
    return isSuperseded() && !isRefused ? { error: LET_GO } : result;
  });
  function leave() {
    queue.splice(queue.indexOf(own), 1);
    if (queue.length) queue[0]!.begin();
    else queues.delete(key);
  }
  answer.then(leave, leave);
  return answer;
}
