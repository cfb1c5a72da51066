import { comparableText, isRecord } from '../fields';
import { isCurrent, type WriteOwner } from '../offline/queueStore';
import { isRetryableTransportError } from './describeRequest';
import { ABORTED } from './transport';
import type { ApiRequest, ApiResult, Change } from './types';

/** What a change learns when it is sent. */
export interface Turn {
  /** The change must not be sent any more. */
  isDropped?: true;
  /** Whether a newer change has made this one obsolete by now. */
  isSuperseded?: () => boolean | undefined;
  /** The turn hasn't come yet: see `sendWaitingChanges`. */
  isCopy?: true;
  /** The service may have the wanted state already: copies were sent, or the flip that this one undoes has failed. */
  mayBeDone?: boolean;
}

interface Unanswered {
  change: Change;
  send: (turn?: Turn) => Promise<ApiResult>;
  /** Ends the wait: the turn has come, or a newer change makes this one obsolete. */
  start: (hasOlderFailed?: boolean) => void;
  /** Responses to early copies of this change: `sendWaitingChanges` sends them before its turn in the queue. */
  copies: Promise<ApiResult>[];
  /** A newer change makes this one obsolete: it isn't sent any more, even if the newer one will be refused. */
  isSuperseded?: boolean;
  /** A newer change sets the same fields, but may be refused: unlike a superseded one, this one is still sent. */
  isOverwritten?: boolean;
}

/** The unanswered changes of each thing. The first one is in flight. */
const queues = new Map<string, Unanswered[]>();

/** PUT and DELETE are idempotent unless the endpoint says otherwise. */
export function isIdempotent({ method, ifInDoubt, findNew }: Change): boolean {
  const isPut = !findNew && (method === 'PUT' || method === 'DELETE');
  return ifInDoubt === undefined ? isPut : ifInDoubt === 'again';
}

/** Whether a newer change sets all fields of an older one. The body of a deletion names what to delete. */
function overwrites(newer: Change, older: Change): boolean {
  const { method, url, body } = older;
  if (newer.method !== method || newer.url !== url || method === 'DELETE') return false;
  const fields = Object(newer.body) as Record<string, unknown>;
  const isSet = ([name, value]: [string, unknown]) =>
    value === undefined || fields[name] !== undefined;
  return isIdempotent(older) && isRecord(body) && Object.entries(body).every(isSet);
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
  send: Unanswered['send'],
): Promise<ApiResult> {
  const key = queueKeyOf(request, owner);
  if (!key) return send();
  const change = request as Change;
  const queue = queues.get(key) ?? [];
  queues.set(key, queue);
  let start!: Unanswered['start'];
  const turn = new Promise<boolean | undefined>((resolve) => (start = resolve));
  const entry: Unanswered = { change, send, start, copies: [] };
  const isSuperseded = () => entry.isSuperseded;

  async function wait(): Promise<ApiResult> {
    const hasOlderFailed = await turn;
    // A copy that arrives later would overwrite the changes behind this one.
    const answers = await Promise.all(entry.copies);
    const mayBeDone = hasOlderFailed || answers.length > 0;
    // After a switch of user or exam, the request would change the data of the new user or exam.
    if (isCurrent(owner) && !entry.isSuperseded) return send({ isSuperseded, mayBeDone });
    const arrived = answers.find(({ data }) => data);
    // The newer change reports a failure for both.
    if (arrived || entry.isOverwritten) return arrived ?? { error: ABORTED };
    return send({ isDropped: true });
  }

  for (const older of queue) {
    older.isOverwritten ||= overwrites(change, older.change);
    older.isSuperseded ||= change.supersedes;
    if (change.supersedes) older.start();
  }
  const isFirst = queue.push(entry) === 1;
  const answer = (isFirst ? send({ isSuperseded }) : wait()).then((result) => {
    // A superseded change's answer isn't shown: the screen would jump to it, then on to the newer one's.
    const isRefused = result.error && !isRetryableTransportError(result.error);
    return entry.isSuperseded && !isRefused ? { error: ABORTED } : result;
  });
  function leave(result?: ApiResult) {
    queue.splice(queue.indexOf(entry), 1);
    if (queue.length) queue[0]!.start(!result?.data);
    else queues.delete(key!);
  }
  answer.then(leave, () => leave());
  return answer;
}

/**
 * Sends a copy of each waiting change at once, since its turn may never come: the phone may end an app that isn't in
 * front, and a sign-out ends the session. If the turn comes, the change is sent again, as copies may arrive in any
 * order.
 */
export function sendWaitingChanges(isSigningOut = false): void {
  for (const queue of queues.values()) {
    for (const [olderCount, entry] of queue.entries()) {
      const { change, send, copies, isSuperseded, isOverwritten } = entry;
      const isFlip = !isIdempotent(change);
      // Of two copies, the older one may arrive last. A flip's second copy would undo the first.
      if (!olderCount || isSuperseded || isOverwritten || (isFlip && copies.length)) continue;
      // A deletion with a body removes only some of a list.
      const isDeletion = change.method === 'DELETE' && !change.body;
      // Older changes become obsolete: the flip's turn checks the result of all taps, a deleted thing can't be changed,
      // and an older change that is resent during a sign-out would overwrite this copy for good.
      if (isFlip || isDeletion || isSigningOut) {
        for (const older of queue.slice(0, olderCount)) older.isSuperseded = true;
      }
      copies.push(send({ isCopy: true }));
    }
  }
}
