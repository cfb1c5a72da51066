/*
 * Connects the custom test form with fetching and opening questions. A press on a start button is
 * first checked for a signed-in user and a complete config, then `useDeck` fetches the questions,
 * and `openSet` opens them or reports an outcome that becomes a toast. The form owns the choices
 * and passes them along with each start, so the screen keeps no state of them.
 */
import { useDeferredValue } from 'react';
import { ScrollView } from 'react-native';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { openSet } from '../../../questions/questionSets';
import { useCustomTestQuestions } from '../../../questions/useCustomTestQuestions';
import { useDeck, type DeckMode } from '../../../questions/useDeck';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { featherIcon } from '../../../ui/icons';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { useToast } from '../../../ui/Toast';
import { metaOf, missingIn, totalOf } from '../../../questions/customTest';
import { CustomTestBuilder } from './CustomTestBuilder';
import type { CustomTestConfig } from '../../../questions/customTestConfig';

/**
 * Made once outside the component, so that React sees the same component type on every render.
 */
const TargetIcon = featherIcon('target');
const TITLE = 'Custom Test';

/** Questions of the user's own choice of subjects, for practice or as a test. */
export function CustomTestScreen() {
  useTrackOnMount('custom_test_start');
  const owner = useCurrentUserId();
  const dataName = useDataName();
  const paddingBottom = useSpaceBelow();
  const { toast, showToast } = useToast();
  const getQuestions = useCustomTestQuestions(owner);
  // Deferred: the screen opens at once, its many subjects follow.
  const isOpen = useDeferredValue(true, false);

  // The mode plays no part in fetching; it matters only when the answer is opened.
  const { start, running } = useDeck(
    (_mode: DeckMode, config: CustomTestConfig) => getQuestions(config),
    (answer, mode, config) => {
      const deck = { title: TITLE, dataName, meta: metaOf(config, mode) };
      // The total asked for goes along so that a shortage can be noticed: with 1 question for 50,
      // the user is asked before the set opens.
      const outcome = openSet(mode, answer, deck, totalOf(config));
      // Other outcomes get no toast here.
      if (outcome === 'none') showToast('No unsolved questions found.');
      else if (outcome === 'failed') showToast('Failed to load questions', 'error');
    },
  );

  function startCustomTest(mode: DeckMode, config: CustomTestConfig) {
    // The sign-in is checked first, so a signed-out user is told to log in whatever the config
    // lacks. `missing` is the message itself, and the start goes ahead only when there is none.
    const missing = owner ? missingIn(config) : 'Please login first';
    if (missing) showToast(missing, 'error');
    else void start(mode, config);
  }

  return (
    <AboveKeyboard>
      <ScreenHeader title={TITLE} subtitle="Build your own practice or test" icon={TargetIcon} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
      >
        {/* Remounted for another user: the choices on the screen would overwrite theirs. */}
        {isOpen && (
          <CustomTestBuilder key={owner} busy={running !== null} onStart={startCustomTest} />
        )}
      </ScrollView>
      <ScreenToast toast={toast} />
    </AboveKeyboard>
  );
}
