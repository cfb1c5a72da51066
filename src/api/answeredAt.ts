import { localDateKey } from '../core/dates';
import type { ApiMeta } from '../core/requests/types';
import { answerTime, type Instant } from '../core/serviceClock';

export interface Answered {
  /** When the service gave the answer, by the phone's clock: a copy from the phone may be days old. */
  answeredAt: number;
}

/** The local day on which the service gave an answer. */
export const answeredOn = ({ answeredAt }: Answered): string => localDateKey(new Date(answeredAt));

/** A `transformResponse` that adds `answeredAt`. Exact only if the answer has the service's time. */
export function withAnsweredAt<Answer extends object>(
  answer: Answer,
  meta: ApiMeta | undefined,
): Answer & Answered {
  const { data } = answer as { data?: { serverTime?: Instant } };
  // A copy from the phone doesn't tell when its request was sent.
  const sentAt = meta?.sentAt ?? -Infinity;
  const readAt = meta?.cachedAt ?? Date.now();
  return { ...answer, answeredAt: answerTime(data?.serverTime, sentAt, readAt) };
}
