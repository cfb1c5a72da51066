import { comparableText } from '../fields';
import { isCurrent, type WriteOwner } from '../offline/queueStore';
import { isRetryableTransportError } from './describeRequest';
import { NOT_SENT } from './waitForExam';
import { ABORTED } from './reauth';
import type { ApiError, ApiRequest, ApiResult, Change } from './types';

/** How a change goes on once its turn has come. */
export interface Turn {
  /** Why it must not be sent any more. */
  unsent?: ApiError;
  /** Whether a newer change of the same thing waits, which makes this one obsolete. */
  isSuperseded: () => boolean;
}

interface Waiting {
  supersedes?: true;
  /** Ends its waiting: its turn has come, or it must not be sent any more. */
  begin: (unsent?: ApiError) => void;
}

/** By thing, its changes without an answer. The first is in flight. */
const queues = new Map<string, Waiting[]>();

const LONGEST_WAIT_MS = 60_000;

/** What says how things are to be, and does no harm when it comes twice. */
export function isIdempotent({ method, findAnswer, findNew }: Change): boolean {
  const isPut = !findNew && (method === 'PUT' || method === 'DELETE');
  return findAnswer === undefined ? isPut : findAnswer === 'again';
}

/** Something new has no queue, nor has what is only read. */
function queueOf(request: ApiRequest, owner: WriteOwner): string | undefined {
  if (typeof request === 'string') return undefined;
  const { method, url, body, about, findAnswer } = request;
  if (isIdempotent(request)) return comparableText([owner, about ?? url]);
  return findAnswer ? comparableText([owner, method, url, body]) : undefined;
}

/**
 * Sends one change of a thing at a time, in the order in which they were made: of two in flight, the older one
 * may arrive last. Whoever made a change has its answer before the next one leaves.
 */
export function sendInOrder(
  request: ApiRequest,
  owner: WriteOwner,
  send: (turn?: Turn) => Promise<ApiResult>,
): Promise<ApiResult> {
  const key = queueOf(request, owner);
  if (!key) return send();
  const { supersedes } = request as Change;
  const queue = queues.get(key) ?? [];
  queues.set(key, queue);
  let begin!: Waiting['begin'];
  const turn = new Promise<ApiError | undefined>((resolve) => (begin = resolve));
  const own: Waiting = { supersedes, begin };
  const isFirst = queue.push(own) === 1;
  if (supersedes) for (const older of queue.slice(1, -1)) older.begin(ABORTED);
  const isSuperseded = () => queue.slice(queue.indexOf(own) + 1).some((newer) => newer.supersedes);

  async function wait(): Promise<ApiResult> {
    const timer = setTimeout(() => begin(NOT_SENT), LONGEST_WAIT_MS);
    const unsent = await turn;
    clearTimeout(timer);
    // Sent now, it would count as the next user's, or for another exam.
    return send({ unsent: isCurrent(owner) ? unsent : ABORTED, isSuperseded });
  }

  const answer = (isFirst ? send({ isSuperseded }) : wait()).then((result) => {
    // Though it has arrived: the app would follow its answer, and then the newer one's.
    const isRefused = result.error && !isRetryableTransportError(result.error);
    return isSuperseded() && !isRefused ? { error: ABORTED } : result;
  });
  function leave() {
    queue.splice(queue.indexOf(own), 1);
    if (queue.length) queue[0]!.begin();
    else queues.delete(key!);
  }
  answer.then(leave, leave);
  return answer;
}
