import type { SerializedError } from '@reduxjs/toolkit';
import { getConnectionState } from '../offline/connectivity';
import { errorBody } from './errorSentence';
import { isUnanswered } from './failureMessage';
import type { ApiError } from './types';

type Failure = ApiError | SerializedError;

/**
 * For an answer that is read only because a change depends on it. Its own sentence would be about content that
 * isn't saved on the phone.
 */
export const asOfChange = (error: Failure): Failure =>
  'status' in error && isUnanswered(error)
    ? { ...error, data: errorBody(error, { url: '', isRead: false }, getConnectionState()) }
    : error;
