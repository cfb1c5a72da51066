import type { QuizAnswers } from '../../api/shapes/quiz';
import type { Question } from '../../api/shapes/questions';
import { recordsOf, textOf } from '../../core/fields';
import { distinctQuestions, questionWithPlace } from '../../questions/question';
import type { DealtDeck, DeckMode } from '../../questions/useDeck';
import { unitKeyOf, type PlanUnit } from '../plan/planUnits';

const MAX_UNITS = 10;
export const MAX_QUESTIONS = 50;

/** A chapter without subtopics has an empty id. */
export type QuizUnit = PlanUnit & { subTopicId: string };

/** The first units whose questions can be fetched, by their id or, for a chapter without subtopics, by its titles. */
export function quizUnitsOf(planned: PlanUnit[]): QuizUnit[] {
  const units = new Map<string, QuizUnit>();
  for (const unit of planned) {
    const subTopicId = textOf(unit.subTopicId);
    const key = subTopicId || (unit.subTopic ? '' : unitKeyOf(unit));
    if (key && !units.has(key)) units.set(key, { ...unit, subTopicId });
  }
  return [...units.values()].slice(0, MAX_UNITS);
}

type Answer = QuizAnswers['getQuestionsById'];

/**
 * Gives each question the place of its own chapter: attempts at a deck of many chapters would else
 * count in none.
 */
function withPlaces({ mainTopic, topic, subTopic, subTopicId, scope }: QuizUnit, answer?: Answer) {
  const content = answer?.data ?? answer;
  // Dealt by the chapter, they know their own places.
  if (!subTopicId) return recordsOf(content?.subTopicData);
  const place = {
    mainTopic,
    topic: topic || textOf(content?.topic),
    subTopic: subTopic || textOf(content?.subTopic),
    subTopicId,
    collectionName: mainTopic,
    type: scope === 'exam' ? ('exam' as const) : ('subject' as const),
  };
  return recordsOf(content?.subTopicData).map((question) => questionWithPlace(question, place));
}

/** `answers`: one per unit, in the same order; undefined where the request failed. */
export function questionsOfPlan(units: QuizUnit[], answers: (Answer | undefined)[]): Question[] {
  const questions = units.flatMap((unit, index) => withPlaces(unit, answers[index]));
  return distinctQuestions(questions).slice(0, MAX_QUESTIONS);
}

const TITLE = "Today's Plan";

export const planDeck = (mode: DeckMode, questions: Question[], dataName: string): DealtDeck => ({
  title: TITLE,
  questions,
  dataName,
  meta: {
    collectionName: TITLE,
    mainTopic: TITLE,
    topic: mode === 'test' ? 'Test' : 'Practice',
    subTopic: 'Today',
    subTopicId: `plan-today-${mode}`,
    type: 'subject',
  },
});
