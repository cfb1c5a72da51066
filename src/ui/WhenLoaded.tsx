import type { SerializedError } from '@reduxjs/toolkit';
import type { ReactNode } from 'react';
import { failureMessage } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { LoadFailed } from './LoadFailed';
import { Loading } from './Loading';

/** The fields of a query that are needed to draw its data. A cached answer will do. */
export interface AnswerOf<Data> {
  currentData?: Data;
  isFetching: boolean;
  /** The error of the last attempt. */
  error?: ApiError | SerializedError;
  refetch: () => unknown;
}

interface WhenLoadedProps {
  answers: readonly AnswerOf<unknown>[];
  /** Shown while they load. */
  message?: string;
  children: () => ReactNode;
}

/**
 * Draws its children once all answers have arrived; until then, the spinner or the failure. A late or failed answer
 * must not look like an empty one. The children stay while answers are fetched again.
 */
export function WhenLoaded({ answers, message, children }: WhenLoadedProps) {
  const missing = answers.filter(({ currentData }) => currentData === undefined);
  const failed = missing.find(({ error, isFetching }) => error && !isFetching);
  if (failed) {
    return (
      <LoadFailed
        message={failureMessage(failed.error)}
        onRetry={() => missing.forEach(({ refetch }) => void refetch())}
      />
    );
  }
  return missing.length ? <Loading message={message} /> : children();
}
