import type { ReactNode } from 'react';
import { failureMessage, isUnanswered } from '../../../core/requests/failureMessage';
import { CardPlace } from '../../../ui/CardPlace';
import { FailedLine } from '../../../ui/FailedLine';
import type { AnswerOf } from '../../../ui/UntilKnown';
import { TodayCard, type TodayCardHead } from './TodayCard';

/** An error stays while the answer is asked for again, so that what stands there doesn't come and go. */
export function sortAnswers(answers: readonly AnswerOf<unknown>[]) {
  const missing = answers.filter(({ currentData }) => currentData === undefined);
  return {
    awaited: missing.filter(({ error }) => error === undefined),
    failed: missing.filter(({ error }) => error !== undefined),
  };
}

interface WhenKnownProps {
  answers: readonly AnswerOf<unknown>[];
  /** Of the card, while it can't be drawn; a part of a card has none. */
  head?: TodayCardHead;
  /** About as high as the card will be. */
  minHeight: number;
  /** Of the page's first card: without a connection, it speaks for all of them. */
  isFirst?: boolean;
  children: () => ReactNode;
}

/**
 * Draws a card once all that it shows is known, and its place until then: an answer that is late or
 * failed must not read as "nothing there".
 */
export function WhenKnown({ answers, head, minHeight, isFirst, children }: WhenKnownProps) {
  const { awaited, failed } = sortAnswers(answers);
  if (failed.length) {
    const notice = <FailedAnswers answers={failed} isFirst={isFirst} />;
    return head ? <TodayCard {...head}>{notice}</TodayCard> : notice;
  }
  return awaited.length ? <CardPlace minHeight={minHeight} /> : children();
}

interface FailedAnswersProps {
  answers: readonly AnswerOf<unknown>[];
  isFirst?: boolean;
}

/** Why answers are missing, and the way to ask for them again. */
export function FailedAnswers({ answers, isFirst = false }: FailedAnswersProps) {
  const error = answers[0]?.error;
  const isSaid = !isFirst && error !== undefined && isUnanswered(error);
  return (
    <FailedLine
      message={isSaid ? 'Not loaded yet.' : failureMessage(error)}
      isRetrying={answers.some(({ isFetching }) => isFetching)}
      onRetry={() => answers.forEach(({ refetch }) => void refetch())}
    />
  );
}
