import { questionsApi } from '../../api/questionsApi';
import type { PlanItem } from '../../api/shapes/study';
import { dialog } from '../../core/dialog';
import { navigateTo } from '../../core/navigation/navigationRef';
import { FORCE_REFETCH } from '../../core/requests/baseApi';
import { useThunkDispatch } from '../../core/requests/useThunkDispatch';
import { userId } from '../../core/session/authSlice';
import { useDataName, useCurrentUser } from '../../core/session/useCurrentUser';
import { openDealt, useDeck, type DeckMode } from '../../questions/useDeck';
import { planDeck, questionsOfPlan, quizUnitsOf, type QuizUnit } from './planQuiz';

const TITLE = 'Quiz';

/** Starts a practice or test deck with the questions of planned chapters. */
export function usePlanQuiz() {
  const user = userId(useCurrentUser());
  const dataName = useDataName();
  const dispatch = useThunkDispatch();
  const { initiate } = questionsApi.endpoints.getQuestionsById;

  const { start, running } = useDeck(
    (_mode: DeckMode, units: QuizUnit[]) =>
      Promise.all(
        units.map(({ mainTopic, subTopicId }) => {
          const query = { collectionName: mainTopic, id: subTopicId, userId: user, dataName };
          // Always refetched: cached questions lack the user's latest answers.
          return dispatch(initiate(query, FORCE_REFETCH));
        }),
      ),
    (answers, mode, units) => {
      const questions = questionsOfPlan(
        units,
        answers.map(({ data }) => data),
      );
      if (questions.length) openDealt(mode, planDeck(mode, questions, dataName));
      else if (answers.some(({ error }) => error)) {
        dialog.error(TITLE, "Couldn't start the quiz. Please try again.");
      } else dialog.alert(TITLE, "No questions found for today's topics.");
    },
  );

  function startQuiz(items: PlanItem[], mode: DeckMode) {
    if (!user) return navigateTo('Login');
    if (running || !items.length) return;
    const units = quizUnitsOf(items);
    if (units.length) void start(mode, units);
    else dialog.alert(TITLE, "These topics don't have quiz questions linked yet.");
  }
  return { startQuiz, launching: running?.[0] ?? null };
}
