import type { SerializedError } from '@reduxjs/toolkit';
import { getConnectionState } from '../offline/connectivity';
import { errorBody } from './errorSentence';
import { isOfflineError } from './failureMessage';
import type { ApiError } from './types';

type Failure = ApiError | SerializedError;

/** For a failed read before a change: the usual sentence would be about content for offline use. */
export const asChangeFailure = (error: Failure): Failure =>
  'status' in error && isOfflineError(error)
    ? { ...error, data: errorBody(error, { url: '', isRead: false }, getConnectionState()) }
    : error;
