/*
 * Turns a failed request into the body that screens show. If the service couldn't be reached, the
 * sentence depends on the connection state and on whether the request was a read. Any other
 * failure is reduced to a `Failure` and run through an ordered list of rules. The service's own
 * fields are spread in first, so that those of a rule replace them.
 */
import { isRecord } from '../fields';
import type { ConnectionState } from '../offline/connectivity';
import { isConnectivityError, isGatewayError } from './describeRequest';
import type { ApiError, ApiErrorBody } from './types';

export const EXPIRED = 'Your session has expired. Please log in again.';

interface Failure {
  status: ApiError['status'];
  /** The service's own message, and the same in lower case. */
  raw: string;
  text: string;
  /** Many services answer 422 with a list: its entries are names of fields, not sentences. */
  isUnreadable: boolean;
  /**
   * True for registering too. A 401 there isn't taken for an ended session.
   */
  isSignIn: boolean;
}

/**
 * The text is already in lower case, so phrases must be written in lower case or they never match.
 */
const says = (failure: Failure, ...phrases: string[]) =>
  phrases.some((phrase) => failure.text.includes(phrase));

const SESSION_REPLACED = [
  'session has been invalidated',
  'session invalidated by a new login',
  'previous session invalidated',
];

/** The account was signed in elsewhere, which ended this session. */
export function isSessionReplaced({ data }: ApiError): boolean {
  // The message may be missing or not be text: `String` keeps `toLowerCase` from throwing, and a
  // missing one becomes empty text, which holds none of the phrases.
  const text = String(data?.message ?? '').toLowerCase();
  return SESSION_REPLACED.some((phrase) => text.includes(phrase));
}

/** The first rule that matches gives the sentence. The last one keeps the service's own message. */
const RULES: [matches: (f: Failure) => boolean, fields: (f: Failure) => ApiErrorBody][] = [
  [
    (f) => f.isSignIn && says(f, 'invalid credentials'),
    () => ({ message: 'Invalid email or password. Please try again.' }),
  ],
  [
    (f) => says(f, ...SESSION_REPLACED),
    () => ({
      message: 'Your account was signed in on another device. Please log in again.',
      sessionInvalidated: true,
    }),
  ],
  [
    (f) => says(f, 'token missing', 'token expired', 'invalid token', 'session expired'),
    () => ({ message: EXPIRED }),
  ],
  [
    (f) => f.status === 401 && !f.isSignIn && !says(f, 'invalid credentials'),
    () => ({ message: EXPIRED }),
  ],
  [
    (f) => says(f, 'not authorized', 'unauthorized'),
    () => ({ message: 'Please log in to continue.' }),
  ],
  [
    (f) => says(f, 'forbidden') || f.status === 403,
    () => ({ message: "You don't have permission to perform this action." }),
  ],
  [
    (f) => says(f, 'not found') || f.status === 404,
    () => ({ message: 'The requested resource was not found.' }),
  ],
  [(f) => f.status === 500, () => ({ message: 'Server error occurred. Please try again later.' })],
  [
    (f) => f.status === 400 || f.isUnreadable,
    (f) => ({ message: f.raw || 'Invalid request. Please check your input and try again.' }),
  ],
];

function offlineSentence(error: ApiError, connection: ConnectionState, isRead: boolean): string {
  // The state counts beside the error: a time-out while it is 'server-unreachable' gets the
  // sentence about the service, not the one that sends the user to look for a connection.
  if (isGatewayError(error) || connection === 'server-unreachable') {
    return isRead
      ? "Corvanta isn't responding right now, and this content isn't saved on your device yet. Please try again in a moment."
      : "Corvanta isn't responding right now. Please try again in a moment.";
  }
  return isRead
    ? "You're offline and this content isn't saved yet. Connect to the internet and try again."
    : "You're offline. Connect to the internet and try again.";
}

/** The error body that screens get: the service's own fields, and a ready sentence where a rule has one. */
export function errorBody(
  error: ApiError,
  { url, isRead }: { url: string; isRead: boolean },
  connection: ConnectionState,
): ApiErrorBody {
  // A copy, so the error's own data stays unchanged. Data that isn't a record gives an empty body.
  const body = isRecord(error.data) ? { ...error.data } : {};
  // A request that the app aborted doesn't count here: it goes on to the rules, and without a
  // message none of them matches.
  if (isConnectivityError(error)) {
    const message = offlineSentence(error, connection, isRead);
    return { ...body, message, offline: true, userFriendly: true };
  }
  // A service can send anything there.
  const message: unknown = body.message;
  const raw = typeof message === 'string' ? message : '';
  // Comes before the rules, or a 403 with a message meant for people would lose it to the general
  // sentence. An empty message still goes to the rules.
  if (raw && error.isForPeople) return { ...body, message: raw, userFriendly: true };
  const failure: Failure = {
    status: error.status,
    raw,
    text: raw.toLowerCase(),
    isUnreadable: message !== undefined && typeof message !== 'string',
    isSignIn: url.includes('/auth/login') || url.includes('/auth/register'),
  };
  // Words can outrank the status: a 400 that says 'Book not found' meets the 'not found' rule
  // before the one for 400, and so doesn't keep its own message.
  const rule = RULES.find(([matches]) => matches(failure));
  return rule ? { ...body, ...rule[1](failure), userFriendly: true } : body;
}
