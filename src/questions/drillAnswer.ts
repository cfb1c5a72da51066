import type { Question } from '../api/shapes/questions';

/** The position of the right option as the drill judges it; -1 when it can't be told. */
export const drillAnswerIndex = (_question: Question): number => -1;
