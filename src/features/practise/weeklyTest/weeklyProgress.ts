/*
 * Derives the types of the progress and its weeks from the query's answer.
 */
import type { QuizAnswers } from '../../../api/shapes/quiz';

export type WeeklyProgress = NonNullable<QuizAnswers['getWeeklyTestProgress']['data']>;
export type ProgressWeek = NonNullable<WeeklyProgress['series']>[number];
