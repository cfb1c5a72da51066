import type { ReactNode } from 'react';
import { failureMessage } from '../../../core/requests/failureMessage';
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
  children: () => ReactNode;
}

/**
 * Draws a card once all that it shows is known, and its place until then: an answer that is late or
 * failed must not read as "nothing there".
 */
export function WhenKnown({ answers, head, minHeight, children }: WhenKnownProps) {
  const { awaited, failed } = sortAnswers(answers);
  if (failed.length) {
    const notice = <FailedAnswers answers={failed} />;
    return head ? <TodayCard {...head}>{notice}</TodayCard> : notice;
  }
  return awaited.length ? <CardPlace minHeight={minHeight} /> : children();
}

/** Why answers are missing, and the way to ask for them again. */
export const FailedAnswers = ({ answers }: { answers: readonly AnswerOf<unknown>[] }) => (
  <FailedLine
    message={failureMessage(answers[0]?.error)}
    isRetrying={answers.some(({ isFetching }) => isFetching)}
    onRetry={() => answers.forEach(({ refetch }) => void refetch())}
  />
);
