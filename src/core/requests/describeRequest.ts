/** A request in the form in which the offline layer keys, queues and replays it. */
export interface RequestDescriptor {
  url: string;
  method: string;
  body?: unknown;
  params?: unknown;
}

export interface RequestRecord {
  url?: string;
  method?: string;
  body?: unknown;
  /** Queued in place of the body: may hold more than is sent to the service. */
  waitingBody?: unknown;
  params?: unknown;
}

/** The part of a request error that tells what kind of failure it was. */
export interface FailedRequest {
  status?: number | string;
  error?: string;
  data?: unknown;
}

export function describeRequest(request: string | RequestRecord | undefined): RequestDescriptor {
  if (typeof request === 'string') return { url: request, method: 'GET' };
  return {
    url: typeof request?.url === 'string' ? request.url : '',
    method: (request?.method || 'GET').toUpperCase(),
    body: request?.waitingBody ?? request?.body,
    params: request?.params,
  };
}

type MaybeError = FailedRequest | null | undefined;

/** No answer arrived: no network, an abort, or our own time-out. */
const isNetworkError = (error: MaybeError): boolean =>
  error?.status === 'FETCH_ERROR' || error?.status === 'TIMEOUT_ERROR';

const isAbortError = (error: MaybeError): boolean =>
  error?.status === 'FETCH_ERROR' && /abort/i.test(error.error ?? '');

/** A gateway answered in place of the service. */
export const isGatewayError = (error: MaybeError): boolean =>
  error?.status === 502 || error?.status === 503 || error?.status === 504;

/** The service can't be reached. False if the app itself aborted the request. */
export const isConnectivityError = (error: MaybeError): boolean =>
  isGatewayError(error) || (isNetworkError(error) && !isAbortError(error));

/** The service itself gave no answer: no connection, a gateway's error, or an abort by the app. */
export const isRetryableTransportError = (error: MaybeError): boolean =>
  isNetworkError(error) || isGatewayError(error);

/** Temporary refusals: a missing sign-in, or a busy service. */
const TEMPORARY = [401, 408, 425, 429];

/** The service will refuse the request however often it is sent. */
export const isFinalRefusal = (error: MaybeError): boolean =>
  typeof error?.status === 'number' &&
  error.status >= 400 &&
  error.status < 500 &&
  !TEMPORARY.includes(error.status);
