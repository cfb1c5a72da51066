import { useEffect, useReducer } from 'react';
import { Text, View } from 'react-native';
import { minutesClock } from '../../../core/duration';
import { repeatEvery } from '../../../core/repeatEvery';

interface QuestionClockProps {
  getElapsedMs: () => number;
  isAnswered: boolean;
  questionId: string;
}

/** The time spent on the current question, until it is answered. */
export function QuestionClock({ getElapsedMs, isAnswered, questionId }: QuestionClockProps) {
  const [, redraw] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    if (!isAnswered) return repeatEvery(1000, redraw);
  }, [questionId, isAnswered]);

  const clock = minutesClock(getElapsedMs() / 1000);
  return (
    <View accessible role="timer" aria-label={`${clock} on this question`}>
      <Text
        // As wide as "10:00" from the start: the title beside it must not wrap anew.
        className={`min-w-9 text-right text-xs font-semibold tabular-nums ${isAnswered ? 'text-success' : 'text-secondary'}`}
      >
        {clock}
      </Text>
    </View>
  );
}
