import type { SerializedError } from '@reduxjs/toolkit';
import type { ApiError } from '../core/requests/types';

interface QuestionsErrorStateProps {
  error?: ApiError | SerializedError;
  /** What couldn't be loaded. */
  headline: string;
  emptyHeadline?: string;
  onRetry?: () => void;
  onBack?: () => void;
}

export function QuestionsErrorState(_: QuestionsErrorStateProps) {
  return null;
}
