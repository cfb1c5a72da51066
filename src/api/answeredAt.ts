import { localDateKey } from '../core/dates';
import type { ApiMeta } from '../core/requests/types';

export interface Answered {
  /** When the service gave this, by the phone's clock: what the phone has kept may be days old. */
  answeredAt: number;
}

/** The phone's day on which it was given. */
export const answeredOn = ({ answeredAt }: Answered): string => localDateKey(new Date(answeredAt));

/** For `transformResponse`. */
export const withTime = <Answer extends object>(
  answer: Answer,
  meta: ApiMeta | undefined,
): Answer & Answered => ({ ...answer, answeredAt: meta?.cachedAt ?? Date.now() });
