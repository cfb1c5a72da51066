import type { SerializedError } from '@reduxjs/toolkit';
import { getConnectionState } from '../offline/connectivity';
import { errorBody } from './errorSentence';
import { isUnanswered } from './failureMessage';
import type { ApiError } from './types';

type Failure = ApiError | SerializedError;

/**
 * For a failed read that a change depends on: the usual sentence would say that content isn't saved for offline
 * use, which the user didn't ask for.
 */
export const asOfChange = (error: Failure): Failure =>
  'status' in error && isUnanswered(error)
    ? { ...error, data: errorBody(error, { url: '', isRead: false }, getConnectionState()) }
    : error;
