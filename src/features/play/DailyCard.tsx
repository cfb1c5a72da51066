/*
 * Shows the current window's quiz as one wide button with an action word at its right end. The
 * word follows from the sign-in, from whether the status allows a start, and from whether the
 * phone holds a finished session for this window and subject. Loading and pressing belong to the
 * parent: while it loads, a spinner takes the word's place.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { useCurrentWindow } from '../../api/dailyWindows';
import { sessionPrefix } from '../../questions/deckOrigin';
import { hasFinishedSession } from '../../questions/quizSessions';
import { ShrinkingTappable } from '../../ui/motion';
import { tints, useElevation, useTintInk } from '../../ui/theme';
import { ClockTile } from './ClockTile';
import { canStart, quizSummary, quizWarning, type DailyStatus } from './dailyTexts';
import { useRenderOnFocus } from './useRenderOnFocus';
import type { SubjectFilter } from './useSubjectFilter';

interface DailyCardProps {
  status: DailyStatus;
  /** The chosen subject. */
  filter: SubjectFilter['filter'];
  isSignedIn: boolean;
  isLoading: boolean;
  onPress: () => void;
}

/** Whether the current window's set is finished. The service says so only of past ones, the phone knows its own. */
function useIsFinished(subject: string): boolean {
  // The finished session is looked up during render, so coming back from a practice has to cause a
  // render, or the card would go on saying START.
  useRenderOnFocus();
  const current = useCurrentWindow();
  // The window and the subject together identify a set: finishing the one of a single subject
  // leaves the one of all subjects open.
  const set = { dailyPeriodIndex: current, dailySubject: subject };
  return current !== undefined && hasFinishedSession(sessionPrefix(set));
}

/** The button that opens the current window's quiz. */
export function DailyCard({ status, filter, isSignedIn, isLoading, onPress }: DailyCardProps) {
  const shadows = useElevation();
  const inkOf = useTintInk();
  // Signed-out users can press the card whatever the status is, as it is their way to the login.
  const isOff = isSignedIn && !canStart(status);
  const warning = quizWarning(status, isSignedIn);
  const isFinished = useIsFinished(filter.collectionName);
  // The order matters: a set that can't be started shows the dash even if it is finished. DONE
  // doesn't disable the card, so a finished set can be opened again.
  const action = !isSignedIn ? 'LOGIN' : isOff ? '—' : isFinished ? 'DONE' : 'START';
  return (
    <ShrinkingTappable
      busy={isLoading}
      disabled={isOff}
      className="flex-row items-center gap-3 rounded-2xl border border-black/5 bg-surface1 p-3 dark:border-white/10"
      style={[shadows.sm, isOff && { opacity: 0.6 }]}
      vibrates
      onPress={onPress}
    >
      <ClockTile label="QUIZ" />
      <View className="flex-1">
        <Text className="text-base/6 font-bold text-text-strong">
          {status.title || 'Daily Quiz'}
        </Text>
        <Text className="text-xs/5 text-secondary">{quizSummary(status, filter.label)}</Text>
        {warning && (
          <Text
            className="mt-1 text-xs/5 font-semibold text-secondary"
            style={warning.isUrgent && { color: inkOf(tints.amber) }}
          >
            {warning.text}
          </Text>
        )}
      </View>
      {isLoading ? (
        <ActivityIndicator color={inkOf(tints.rose)} accessibilityLabel="Loading" />
      ) : (
        <Text
          className="text-sm/6 font-extrabold"
          style={{ color: inkOf(action === 'DONE' ? tints.emerald : tints.rose) }}
        >
          {action}
        </Text>
      )}
    </ShrinkingTappable>
  );
}
