import { SAVE_ATTEMPTS } from '../../api/quizApi';
import type { AttemptsBatch } from '../../api/shapes/quiz';
import { recordsOf } from '../../core/fields';
import { waitingFor } from '../../core/offline/writeQueue';

/** How many answers the phone keeps until there is a connection. They count for the day they arrive. */
export const countWaitingAnswers = (): number =>
  waitingFor<AttemptsBatch>(SAVE_ATTEMPTS).flatMap(({ attempts }) => recordsOf(attempts)).length;
