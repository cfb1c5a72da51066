/*
 * Turns planned chapters into a deck and opens it. `startQuiz` reduces the chapters to quiz units
 * and hands them to `useDeck`, whose first callback fetches all units at once and whose second
 * merges the answers into one deck. Units with a sub-topic and those with only a topic use
 * different requests, but both yield the same shape for the merge.
 */
import { profileApi } from '../../api/profileApi';
import { questionsApi } from '../../api/questionsApi';
import { dialog } from '../../core/dialog';
import { navigateTo } from '../../core/navigation/navigationRef';
import { FORCE_REFETCH } from '../../core/requests/baseApi';
import { useThunkDispatch } from '../../core/requests/useThunkDispatch';
import { useCurrentUserId, useDataName } from '../../core/session/useCurrentUser';
import { dealWithFallback } from '../../questions/dealWithFallback';
import { openDealt, useDeck, type DeckMode } from '../../questions/useDeck';
import type { PlanUnit } from '../plan/planUnits';
import { MAX_QUESTIONS, planDeck, questionsOfPlan, quizUnitsOf, type QuizUnit } from './planQuiz';

const TITLE = 'Quiz';

/** Starts a practice or test deck with the questions of planned chapters. */
export function usePlanQuiz() {
  const user = useCurrentUserId();
  const dataName = useDataName();
  const dispatch = useThunkDispatch();
  const { getQuestionsById } = questionsApi.endpoints;
  const { getRandomQuestions } = profileApi.endpoints;

  // Always refetched: cached questions lack the user's latest answers.
  const fetchSubTopic = ({ mainTopic, subTopicId }: QuizUnit) => {
    const asked = { collectionName: mainTopic, id: subTopicId, userId: user, dataName };
    return dispatch(getQuestionsById.initiate(asked, FORCE_REFETCH));
  };

  // For a unit without a sub-topic: asks for up to `MAX_QUESTIONS` random questions of the topic,
  // passing the sets in the order undone, wrong, correct. The list is wrapped as `subTopicData` so
  // that `questionsOfPlan` can read it like a sub-topic's answer.
  async function fetchChapter({ mainTopic, topic }: QuizUnit) {
    const chapter = { userId: user, filterMainTopic: mainTopic, filterTopic: topic };
    const { data, error } = await dealWithFallback(
      MAX_QUESTIONS,
      ['undone', 'wrong', 'correct'],
      (set) => dispatch(getRandomQuestions.initiate({ ...chapter, ...set }, FORCE_REFETCH)),
    );
    return { data: { subTopicData: data?.data?.questions }, error };
  }

  const { start, running } = useDeck(
    (_mode: DeckMode, units: QuizUnit[]) =>
      Promise.all(
        units.map((unit) => (unit.subTopicId ? fetchSubTopic(unit) : fetchChapter(unit))),
      ),
    (answers, mode, units) => {
      const questions = questionsOfPlan(
        units,
        // After a failure, `data` may still be an earlier answer.
        answers.map(({ data, error }) => (error ? undefined : data)),
      );
      // One failed unit doesn't stop the quiz: with three units of which one fails, the questions
      // of the other two are opened. The error is shown only when no question at all is left.
      if (questions.length) openDealt(mode, planDeck(mode, questions, dataName));
      else if (answers.some(({ error }) => error)) {
        dialog.error(TITLE, "Couldn't start the quiz. Please try again.");
      } else dialog.alert(TITLE, "No questions found for today's topics.");
    },
  );

  function startQuiz(planned: PlanUnit[], mode: DeckMode) {
    if (!user) return navigateTo('Login');
    // A start while another runs is ignored, and so is an empty list. Chapters that yield no quiz
    // units get a message instead.
    if (running || !planned.length) return;
    const units = quizUnitsOf(planned);
    if (units.length) void start(mode, units);
    else dialog.alert(TITLE, "These topics don't have quiz questions linked yet.");
  }
  return { startQuiz, launching: running?.[0] ?? null };
}
