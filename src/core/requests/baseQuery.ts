import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { dialog } from '../dialog';
import { sayNotSaved } from '../notSaved';
import {
  getConnectionState,
  isOnline,
  noteRequestFailure,
  noteRequestSuccess,
} from '../offline/connectivity';
import { cacheKeyFor, isCacheableRead, readCache, writeCache } from '../offline/responseCache';
import { keepUnsent } from '../offline/unsentWrites';
import { currentOwner, isCurrent, nextPlace, type WriteOwner } from '../offline/queueStore';
import { enqueueMutation, isBehindOthers, isQueueableWrite, sendDue } from '../offline/writeQueue';
import { outlastsRefusal } from '../offline/writeRules';
import { logout } from '../session/authSlice';
import { currentToken, currentUserId } from '../session/session';
import { describeRequest, isConnectivityError, type RequestDescriptor } from './describeRequest';
import { sendInOrder, type Turn } from './changeQueue';
import { errorBody } from './errorSentence';
import { resolveConditionalResponse, withConditionalRequest } from './etagCache';
import { isChange, lacksToken } from './waitForExam';
import { CANCELLED, baseQueryWithReauth, getToken, ABORTED, unstoppable } from './reauth';
import { sendInTurn } from './signOut';
import type { ApiRequest, ApiResult, Ask, Change } from './types';
import { sendAndFindOut } from './unanswered';

/** When one more "Signed out" notice would only repeat the last. */
const ALERT_PAUSE_MS = 5_000;
let lastSignedOutAlert = 0;
const OTHER_EXAM = 'The exam was changed before your last change could be saved.';

async function sendConditionally(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
  isCurrent: () => boolean,
): Promise<ApiResult> {
  const conditional = withConditionalRequest(request);
  const first = await baseQueryWithReauth(conditional, api, extraOptions);
  const answer = resolveConditionalResponse(conditional, first, isCurrent());
  // The caller may have had a condition of its own.
  if (!answer.retryUnconditionally || conditional === request) return answer.result;
  const again = await baseQueryWithReauth(request, api, extraOptions);
  return resolveConditionalResponse(request, again, isCurrent()).result;
}

interface Sender extends WriteOwner {
  /** The place that a write takes if it must wait. */
  at?: number;
}

type Reason = Pick<NonNullable<Parameters<typeof enqueueMutation>[1]>, 'isRefused' | 'sentAt'>;

/** The phone sends the write later: as soon as its user and exam are those in use. */
function sendLater(
  described: RequestDescriptor,
  owner: Sender,
  reason: Reason = {},
): ApiResult | null {
  if (!isQueueableWrite(described)) return null;
  if (!enqueueMutation(described, { ...owner, ...reason })) return null;
  return { data: { success: true, queuedOffline: true }, meta: { queuedOffline: true } };
}

/** What the phone itself has of a read while the service can't be reached. */
function answerOffline(described: RequestDescriptor, owner: Sender): ApiResult | null {
  const kept = isCurrent(owner) && readCache(cacheKeyFor(described, owner.dataName));
  return kept
    ? { data: kept.data, meta: { fromOfflineCache: true, cachedAt: kept.cachedAt } }
    : null;
}

function showSignedOut(): void {
  const now = Date.now();
  if (Math.abs(now - lastSignedOutAlert) <= ALERT_PAUSE_MS) return;
  lastSignedOutAlert = now;
  dialog.alert(
    'Signed out',
    'Your account was signed in on another device. For security, you can only be logged in on one device at a time. Please log in again.',
    // What the ended session leaves undone fails in the same moment, and its forms would say so.
    { variant: 'warning', confirmLabel: 'Got it', isLast: true },
  );
}

/** Every endpoint's request. Whose it is, is fixed as it is made, however long it then waits. */
export function baseQuery(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const described = describeRequest(request);
  const owner = currentOwner();
  if (isQueueableWrite(described)) {
    const sending = { request, described, owner: { ...owner, at: nextPlace() } };
    return sendWithCopy(sending, api, extraOptions);
  }
  return sendInOrder(request, owner, (turn) => {
    const { makeBody } = Object(request) as Partial<Change>;
    const sent = makeBody ? { ...(request as Change), body: makeBody() } : request;
    return sendOrKeep({ request: sent, described, owner, turn }, api, extraOptions);
  });
}

/** Of a write that must not be lost the phone has a copy until it has arrived or waits in the queue. */
async function sendWithCopy(
  sending: Sending,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const { userId, dataName } = sending.owner;
  const { method, url, body } = sending.described;
  const copy = {};
  keepUnsent(copy, { userId, dataName, method, url, body, sentAt: Date.now() });
  const result = await sendOrKeep(sending, api, extraOptions);
  // A reset of the cache drops the caller, who would else hold what the phone had no room for.
  if (!result.error || !api.signal.aborted) keepUnsent(copy, null);
  return result;
}

interface Sending {
  request: ApiRequest;
  described: RequestDescriptor;
  owner: Sender;
  turn?: Turn;
}

/**
 * Conditional, re-authenticated, backed by the phone while offline, and with a ready sentence when it
 * fails. An answer changes the session and the phone's caches only while the user it was sent under is
 * still the one held.
 */
async function sendOrKeep(
  { request, described, owner, turn }: Sending,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const { userId: sentUnder, dataName } = owner;
  const sentWith = currentToken();
  const isStillHeld = () => currentUserId() === sentUnder;
  const answered = (result: ApiResult) =>
    ({ ...result, meta: { ...result.meta, sentUnder } }) as ApiResult;
  // A reset of the cache drops what is on its way. A write may carry the user's answers.
  const context = api.type === 'mutation' ? unstoppable(api) : api;

  if (isQueueableWrite(described)) {
    // What waits was done before this: overtaken, it would count as the user's last word.
    if (isBehindOthers(described)) await sendDue();
    const mustWait = isBehindOthers(described) || !isCurrent(owner);
    const waiting = mustWait ? sendLater(described, owner) : null;
    if (waiting) return answered(waiting);
    // The phone has no room for it, and sent now it would count as somebody else's.
    if (!isCurrent(owner)) return answered({ error: CANCELLED });
  }

  // First: what must wait, or be refused, is then never taken for lost on its way.
  let unsent: ApiResult | null = turn?.unsent ? { error: turn.unsent } : null;
  if (!unsent && lacksToken(request)) unsent = await getToken(request, context, extraOptions);
  // The reset at a change of exam drops whoever would say that it isn't saved.
  const isDropped = unsent !== null && (api.signal.aborted || !isCurrent(owner)) && isStillHeld();
  if (isDropped && isChange(request, extraOptions) && !isQueueableWrite(described)) {
    sayNotSaved({ why: OTHER_EXAM, isFor: isStillHeld });
    return answered({ error: ABORTED });
  }
  // What is tried without a connection has certainly not arrived.
  const sentAt = !unsent && isOnline() ? Date.now() : undefined;
  // Somebody else may have signed in since a change was made.
  const asOwner = async (next: () => Promise<ApiResult>) =>
    isCurrent(owner) ? next() : { error: CANCELLED };
  const send = () =>
    sendInTurn(
      described.url,
      () => sendConditionally(request, context, extraOptions, () => isCurrent(owner)),
      context,
      extraOptions,
    );
  const ask: Ask = (asked) => asOwner(() => baseQueryWithReauth(asked, context, extraOptions));
  // What waits in the queue is looked for when it is sent again.
  const sendOnce = () =>
    isQueueableWrite(described)
      ? send()
      : sendAndFindOut({
          request: typeof request === 'string' ? { url: request } : request,
          owner,
          send: () => asOwner(send),
          ask,
          api,
          turn,
        });
  const result = unsent ?? (await sendOnce());

  if (!result.error) {
    noteRequestSuccess();
    if (isCurrent(owner) && isCacheableRead(described)) {
      writeCache(cacheKeyFor(described, dataName), result.data);
    }
    return answered(result);
  }
  if (isConnectivityError(result.error)) {
    noteRequestFailure();
    const offline = isCacheableRead(described)
      ? answerOffline(described, owner)
      : sendLater(described, owner, { sentAt });
    if (offline) return answered(offline);
  }

  const isRead = described.method === 'GET' || isCacheableRead(described);
  const data = errorBody(result.error, { url: described.url, isRead }, getConnectionState());
  const hasEnded = Boolean(data.sessionInvalidated) || !isStillHeld();
  const isSessionOver = Boolean(sentUnder) && hasEnded && result.error.status === 401;
  const isRefused = !unsent && !isSessionOver;
  // What can't be done again is never given up here. The rest the caller takes back, and says so.
  const waiting =
    !isRefused || outlastsRefusal(described, result.error)
      ? sendLater(described, owner, { isRefused })
      : null;
  // The cookie of an ended session stays in the phone and says so at every start, also to a guest.
  // With another token the same user may have a new one, which has not ended.
  if (data.sessionInvalidated && sentUnder && isStillHeld() && currentToken() === sentWith) {
    api.dispatch(logout());
    showSignedOut();
  }
  return answered(waiting ?? { error: { ...result.error, data }, meta: result.meta });
}
