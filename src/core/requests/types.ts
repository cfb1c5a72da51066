import type { BaseQueryApi, FetchArgs, FetchBaseQueryMeta } from '@reduxjs/toolkit/query';
import type { RequestRecord } from './describeRequest';

/** Asks the service for the answer to a change that got none: `data` is empty if it hasn't arrived. */
export type FindAnswer = (ask: Ask) => PromiseLike<ApiResult>;

/**
 * The same for something new, by what the app knows as it leaves; nothing if that isn't enough. `madeAt` is when
 * its like was last made.
 */
export type FindNew = (api: BaseQueryApi, madeAt?: number) => FindAnswer | undefined;

/** A request with what the app must know of a change, to send it well on a bad connection. */
export type Change = FetchArgs &
  Pick<RequestRecord, 'waitingBody'> & {
    /**
     * "again" for what says how things are to be and does no harm when it comes twice. So do a PUT and a
     * DELETE, unless this is null.
     */
    findAnswer?: FindAnswer | 'again' | null;
    findNew?: FindNew;
    /** What it changes, where the address doesn't say it. */
    about?: string;
    /** Says all that any older change of the same thing did: nobody need hear of those any more. */
    supersedes?: true;
    /** Makes the body as the change leaves: while it waits for its turn, more may come into it. */
    makeBody?: () => unknown;
  };

/** A bare path is a GET of that path. */
export type ApiRequest = string | Change;

/** What an endpoint says of itself in its `extraOptions`. */
export interface EndpointOptions {
  /**
   * Whether `data: null` is no answer. So it is for a GET, unless there may be nothing yet; a change
   * needs no data, but what is dealt by a POST does.
   */
  needsData?: boolean;
}

/** What screens read of a failed request: `data.message` is a ready sentence. */
export interface ApiErrorBody {
  message?: string;
  userFriendly?: true;
  offline?: true;
  /** No answer came to a change, which may have arrived all the same. */
  inDoubt?: true;
  sessionInvalidated?: true;
  [field: string]: unknown;
}

export interface ApiError {
  status: number | 'FETCH_ERROR' | 'TIMEOUT_ERROR' | 'PARSING_ERROR' | 'CUSTOM_ERROR';
  /** The transport failure's text. */
  error?: string;
  data?: ApiErrorBody;
  /** A newer change has taken its place: as after a reset of the cache, nobody need hear of it. */
  name?: 'AbortError';
  /** Its message is meant for people, whatever the status. */
  isForPeople?: true;
}

export interface ApiMeta extends Partial<FetchBaseQueryMeta> {
  /** Who was signed in when the request left; the empty text for a guest. */
  sentUnder?: string;
  fromEtagCache?: true;
  fromOfflineCache?: true;
  cachedAt?: number;
  queuedOffline?: true;
  fromPublicCache?: true;
}

/** Sends a request, as whoever it belongs to. */
export type Ask = (request: ApiRequest) => PromiseLike<ApiResult>;

export type ApiResult =
  | { data: unknown; error?: undefined; meta?: ApiMeta }
  | { error: ApiError; data?: undefined; meta?: ApiMeta };
