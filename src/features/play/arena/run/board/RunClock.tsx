import { createContext, use } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../../../../core/pluralize';
import { Icon } from '../../../../../ui/icons';
import { tints, useTintInk } from '../../../../../ui/theme';

const URGENT_FROM = 5;

/** A context of its own, so that each second re-renders only the clock. */
export const SecondsLeft = createContext(0);

/** The clock of a run. Paused while an answer is shown. */
export function RunClock({ isPaused }: { isPaused: boolean }) {
  const seconds = use(SecondsLeft);
  const ink = useTintInk()(!isPaused && seconds <= URGENT_FROM ? tints.rose : tints.slate);
  return (
    <View
      accessible
      role="timer"
      aria-label={`${pluralize(seconds, 'second')} left`}
      className="ml-auto flex-row items-center gap-1"
    >
      <Icon name="clock" size={14} color={ink} />
      <Text className="text-sm font-bold tabular-nums" style={{ color: ink }}>
        {`${seconds}s`}
      </Text>
    </View>
  );
}
