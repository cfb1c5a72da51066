import { localDateKey } from '../core/dates';
import type { ApiMeta } from '../core/requests/types';

export interface Answered {
  /** When the service gave the answer, by the phone's clock: a copy from the phone may be days old. */
  answeredAt: number;
}

/** The local day on which the service gave an answer. */
export const answeredOn = ({ answeredAt }: Answered): string => localDateKey(new Date(answeredAt));

/** A `transformResponse` that adds `answeredAt`. */
export const withAnsweredAt = <Answer extends object>(
  answer: Answer,
  meta: ApiMeta | undefined,
): Answer & Answered => ({ ...answer, answeredAt: meta?.cachedAt ?? Date.now() });
