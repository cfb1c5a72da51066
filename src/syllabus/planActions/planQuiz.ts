import type { QuizAnswers } from '../../api/shapes/quiz';
import type { Question } from '../../api/shapes/questions';
import type { PlanItem } from '../../api/shapes/study';
import { recordsOf, textOf } from '../../core/fields';
import { eachOnce, placedQuestion } from '../../questions/question';
import type { DealtDeck, DeckMode } from '../../questions/useDeck';

const MOST_UNITS = 10;
const MOST_QUESTIONS = 50;

export type QuizUnit = PlanItem & { subTopicId: string };

/** The first ones that have questions, each once. */
export function quizUnitsOf(items: PlanItem[]): QuizUnit[] {
  const units = new Map<string, QuizUnit>();
  for (const item of items) {
    const subTopicId = textOf(item.subTopicId ?? '');
    if (subTopicId && !units.has(subTopicId)) units.set(subTopicId, { ...item, subTopicId });
  }
  return [...units.values()].slice(0, MOST_UNITS);
}

type Answer = QuizAnswers['getQuestionsById'];

/** The questions of an answer, each with its own place: a whole deck's answers would count nowhere. */
function placed({ mainTopic, topic, subTopic, subTopicId, scope }: QuizUnit, answer?: Answer) {
  const content = answer?.data ?? answer;
  const place = {
    mainTopic,
    topic: topic || textOf(content?.topic),
    subTopic: subTopic || textOf(content?.subTopic),
    subTopicId,
    collectionName: mainTopic,
    type: scope === 'exam' ? ('exam' as const) : ('subject' as const),
  };
  return recordsOf(content?.subTopicData).map((question) => placedQuestion(question, place));
}

/** `answers`: one for each unit, in their order; nothing where it didn't come. */
export function questionsOfPlan(units: QuizUnit[], answers: (Answer | undefined)[]): Question[] {
  const questions = units.flatMap((unit, index) => placed(unit, answers[index]));
  return eachOnce(questions).slice(0, MOST_QUESTIONS);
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
