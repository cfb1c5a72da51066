/*
 * Builds a test from the choice made on the Today page. Starting passes the mode and the choice to
 * useDeck, which has one callback fetch the questions and another deal with the answer: it either
 * opens the set or says in a dialog why it couldn't.
 */
import { dialog } from '../../../core/dialog';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { track } from '../../../core/telemetry/analytics';
import { openSet } from '../../../questions/questionSets';
import { useCustomTestQuestions } from '../../../questions/useCustomTestQuestions';
import { useDeck, type DeckMode } from '../../../questions/useDeck';
import { metaOf } from '../../../questions/customTest';
import type { CustomTestConfig } from '../../../questions/customTestConfig';

const TITLE = 'Build a test';
const FAILED = "Couldn't build the test. Please try again.";
const NONE_LEFT = 'No unsolved questions left for this selection — try more subjects.';

/** Fetches questions for the choice, split equally between its subjects, and opens them. */
export function useQuickTest(choice: CustomTestConfig, dataName: string) {
  // The questions are fetched for this user. Without one, start does nothing.
  const owner = useCurrentUserId();
  const getQuestions = useCustomTestQuestions(owner);

  const { start, running } = useDeck(
    (mode: DeckMode, config: CustomTestConfig) => {
      const { subjects, questionCount } = config;
      track('custom_test_start', {
        mode,
        from: 'today',
        count: questionCount,
        subjects: subjects.length,
      });
      // Comes after the spread, so it overrides any other distribution in the choice.
      return getQuestions({ ...config, distribution: 'equal' });
    },
    (answer, mode, config) => {
      // Uses the config that the fetch was started with, not the current choice, which may have
      // changed while the questions were loading.
      const deck = { title: 'Custom Test', dataName, meta: metaOf(config, mode) };
      const outcome = openSet(mode, answer, deck, config.questionCount);
      if (outcome === 'opened') return;
      // An error in the answer comes first, so that a failed request isn't reported as having no
      // questions left. That message is kept for the outcome "none".
      if (answer.error) dialog.error(TITLE, FAILED);
      else dialog.alert(TITLE, outcome === 'none' ? NONE_LEFT : FAILED);
    },
  );

  return {
    start(mode: DeckMode) {
      if (owner) void start(mode, choice);
    },
    /** The mode for which questions are being fetched. */
    starting: running && running[0],
  };
}
