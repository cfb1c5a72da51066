import type { SerializedError } from '@reduxjs/toolkit';
import type { ReactNode } from 'react';
import { failureMessage } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { LoadFailed } from './LoadFailed';
import { Loading } from './Loading';

/** What something is drawn from. An answer that the phone has kept will do. */
export interface AnswerOf<Data> {
  currentData?: Data;
  isFetching: boolean;
  /** Of the last try. */
  error?: ApiError | SerializedError;
  refetch: () => unknown;
}

interface UntilKnownProps {
  answers: readonly AnswerOf<unknown>[];
  /** While they are on their way. */
  message?: string;
  children: () => ReactNode;
}

/**
 * Draws a part of a screen once all that it shows is known: an answer that is late or has failed must
 * not read as "nothing there". What has come once stays.
 */
export function UntilKnown({ answers, message, children }: UntilKnownProps) {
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
