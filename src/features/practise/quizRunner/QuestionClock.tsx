import { useEffect, useReducer } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { minutesClock } from '../../../core/duration';
import { repeatEvery } from '../../../core/repeatEvery';

interface QuestionClockProps {
  getElapsedMs: () => number;
  isAnswered: boolean;
  questionId: string;
}

/** The width of "10:00". */
const WIDTH = 36;

/** The time spent on the current question, until it is answered. */
export function QuestionClock({ getElapsedMs, isAnswered, questionId }: QuestionClockProps) {
  const { fontScale } = useWindowDimensions();
  const [, redraw] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    if (!isAnswered) return repeatEvery(1000, redraw);
  }, [questionId, isAnswered]);

  const clock = minutesClock(getElapsedMs() / 1000);
  return (
    <View accessible role="timer" aria-label={`${clock} on this question`}>
      <Text
        className={`text-right text-xs font-semibold tabular-nums ${isAnswered ? 'text-success' : 'text-secondary'}`}
        // From the start: after ten minutes, the title beside it must not wrap anew.
        style={{ minWidth: WIDTH * fontScale }}
      >
        {clock}
      </Text>
    </View>
  );
}
