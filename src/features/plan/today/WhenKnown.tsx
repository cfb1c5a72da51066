import type { ReactNode } from 'react';
import { failureMessage, isOfflineError } from '../../../core/requests/failureMessage';
import { CardPlaceholder } from '../../../ui/CardPlaceholder';
import { FailedLine } from '../../../ui/FailedLine';
import type { AnswerOf } from '../../../ui/WhenLoaded';
import { TodayCard, type TodayCardHead } from './TodayCard';

/**
 * The answers that haven't loaded: those still awaited, and those that failed. A failed one counts as failed during
 * its refetch too, so that the message doesn't flicker.
 */
export function missingAmong(answers: readonly AnswerOf<unknown>[]) {
  const missing = answers.filter(({ currentData }) => currentData === undefined);
  return {
    awaited: missing.filter(({ error }) => error === undefined),
    failed: missing.filter(({ error }) => error !== undefined),
  };
}

interface WhenKnownProps {
  answers: readonly AnswerOf<unknown>[];
  /** The head of the card that shows a failure; absent for a part of a card. */
  head?: TodayCardHead;
  /** The approximate height of the card. */
  minHeight: number;
  /** For the page's first card: without a connection, it alone shows the whole message. */
  isFirst?: boolean;
  children: () => ReactNode;
}

/**
 * Renders a card once all its answers have loaded, and a placeholder until then: a late or failed
 * answer must not read as "nothing there".
 */
export function WhenKnown({ answers, head, minHeight, isFirst, children }: WhenKnownProps) {
  const { awaited, failed } = missingAmong(answers);
  if (failed.length) {
    const notice = <FailedAnswers answers={failed} isFirst={isFirst} />;
    return head ? <TodayCard {...head}>{notice}</TodayCard> : notice;
  }
  return awaited.length ? <CardPlaceholder minHeight={minHeight} /> : children();
}

interface FailedAnswersProps {
  answers: readonly AnswerOf<unknown>[];
  isFirst?: boolean;
}

/** Says why answers are missing, and offers a retry. */
export function FailedAnswers({ answers, isFirst = false }: FailedAnswersProps) {
  const error = answers[0]?.error;
  const isExplainedAbove = !isFirst && error !== undefined && isOfflineError(error);
  return (
    <FailedLine
      message={isExplainedAbove ? 'Not loaded yet.' : failureMessage(error)}
      isRetrying={answers.some(({ isFetching }) => isFetching)}
      onRetry={() => answers.forEach(({ refetch }) => void refetch())}
    />
  );
}
