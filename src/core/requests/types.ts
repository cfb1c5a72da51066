import type { BaseQueryApi, FetchArgs, FetchBaseQueryMeta } from '@reduxjs/toolkit/query';
import type { RequestRecord } from './describeRequest';

/** Looks on the service for a change that got no answer: `data` is empty if it hasn't arrived. */
export type FindChange = (ask: Ask) => PromiseLike<ApiResult>;

/**
 * Called before a new thing is sent: notes which entries of its list the app knows, and returns the search for one
 * that has come since. Undefined if the app knows too little. `madeAt`: when the same thing was last created.
 */
export type FindNew = (api: BaseQueryApi, madeAt?: number) => FindChange | undefined;

/** A request and, for a change, how to send it on a bad connection. */
export type Change = FetchArgs &
  Pick<RequestRecord, 'waitingBody'> & {
    /** Queues the write even if the service refuses it, since no screen would report the refusal. */
    waitsIfRefused?: boolean;
    /**
     * If no answer comes: "again" resends an idempotent change, a function looks whether the change has arrived,
     * null does neither. PUT and DELETE are resent by default.
     */
    ifInDoubt?: FindChange | 'again' | null;
    findNew?: FindNew;
    /** Names what is changed, if the address doesn't: changes of one thing are sent in order. */
    about?: string;
    /** Contains all that older changes of the same thing did: those become obsolete. */
    supersedes?: true;
    /** Builds the body when the change is sent: until its turn comes, more may be added, also after a copy. */
    makeBody?: (isCopy?: boolean) => unknown;
  };

/** A bare path is a GET of that path. */
export type ApiRequest = string | Change;

/** What an endpoint says of itself in its `extraOptions`. */
export interface EndpointOptions {
  /**
   * Whether an answer with `data: null` counts as a failure. False for a GET that may have nothing yet. True for a POST
   * that only reads, such as one that fetches a deck: any other is a change, which needs no answer.
   */
  needsData?: boolean;
  /** Sends the request without the access token: the session's cookie alone says who is signed in. */
  isByCookie?: boolean;
}

/** What screens read of a failed request: `data.message` is a ready sentence. */
export interface ApiErrorBody {
  message?: string;
  userFriendly?: true;
  offline?: true;
  /** No answer came to the change, which may have arrived all the same. */
  inDoubt?: true;
  sessionInvalidated?: true;
  [field: string]: unknown;
}

export interface ApiError {
  status: number | 'FETCH_ERROR' | 'TIMEOUT_ERROR' | 'PARSING_ERROR' | 'CUSTOM_ERROR';
  /** The transport failure's text. */
  error?: string;
  data?: ApiErrorBody;
  /** Superseded, or dropped with its user or exam: no error is shown. */
  name?: 'AbortError';
  /** The service's message can be shown as it is, whatever the status. */
  isForPeople?: true;
}

export interface ApiMeta extends Partial<FetchBaseQueryMeta> {
  /** Who was signed in when the request left; the empty text for a guest. */
  sentUnder?: string;
  /** When the request left, by the phone's clock. A stored copy has `cachedAt` instead. */
  sentAt?: number;
  fromEtagCache?: true;
  fromOfflineCache?: true;
  cachedAt?: number;
  /** The copy was given while the request is still in flight: resolves when that ends. */
  lateAnswer?: Promise<void>;
  queuedOffline?: true;
  fromPublicCache?: true;
}

/** Sends a request that a change depends on, under that change's user and exam. */
export type Ask = (request: ApiRequest) => PromiseLike<ApiResult>;

export type ApiResult =
  | { data: unknown; error?: undefined; meta?: ApiMeta }
  | { error: ApiError; data?: undefined; meta?: ApiMeta };
