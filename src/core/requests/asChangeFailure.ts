import type { SerializedError } from '@reduxjs/toolkit';
import { getConnectionState } from '../offline/connectivity';
import { errorBody } from './errorSentence';
import { isOfflineError } from './failureMessage';
import type { ApiError } from './types';

type Failure = ApiError | SerializedError;

/** Rewords the failure of a read that a change needs first: offline, a read's own sentence is about saved content. */
export const asChangeFailure = (error: Failure): Failure =>
  'status' in error && isOfflineError(error)
    ? { ...error, data: errorBody(error, { url: '', isRead: false }, getConnectionState()) }
    : error;
