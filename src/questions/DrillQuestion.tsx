/*
 * Draws one question of a drill: its text, a button for each option and, once answered, the
 * explanation. It holds no answer itself. A press goes up through `onPick` with the option's index
 * and the time taken, and the answer comes back down as `pick`, which locks the buttons and
 * colours them. The only state it keeps is the moment it was mounted, so the parent has to mount
 * it anew for each question.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { getAnswerIndex, getExplanation, getOptions } from '../api/questionReaders';
import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { useJustChanged } from '../core/doubleTap';
import { tints, withAlpha } from '../ui/theme';
import { AnswerButton, type AnswerLook } from './AnswerButton';
import { MAX_ANSWER_MS } from './attempts';
import { optionLetter } from './question';

interface DrillQuestionProps {
  question: Question;
  /** The chosen option; once there is one, the question takes no other answer. */
  pick: number | undefined;
  /**
   * `elapsedMs` is kept between 0 and `MAX_ANSWER_MS`, so a clock set back gives 0 and a question
   * left open for long gives the maximum.
   */
  onPick: (optionIndex: number, elapsedMs: number) => void;
}

export function DrillQuestion({ question, pick, onPick }: DrillQuestionProps) {
  // The initializer runs once, at mount, so later renders don't restart the time.
  const [shownAt] = useState(() => Date.now());
  const isAnswered = pick !== undefined;
  const hasJustOpened = useJustChanged('open', null);
  const explanation = getExplanation(question);

  // The right option is marked whether or not it was chosen. With the right answer at 1 and `pick`
  // 0, option 0 is 'wrong', 1 is 'right' and 2 stays 'plain'.
  const lookOf = (index: number): AnswerLook => {
    if (!isAnswered) return 'plain';
    if (index === getAnswerIndex(question)) return 'right';
    return index === pick ? 'wrong' : 'plain';
  };
  return (
    <>
      <Text className="text-base/7 font-semibold text-text-strong">
        {displayText(question.question)}
      </Text>
      <View className="mt-3 gap-2">
        {getOptions(question).map((text, index) => (
          <AnswerButton
            key={index}
            size="small"
            letter={optionLetter(index)}
            text={text}
            fontPx={13}
            look={lookOf(index)}
            disabled={isAnswered || hasJustOpened}
            onPress={() =>
              onPick(index, Math.min(Math.max(Date.now() - shownAt, 0), MAX_ANSWER_MS))
            }
          />
        ))}
      </View>
      {/* Browsers read out only what is added to an existing live region; Android drops empty views. */}
      <View aria-live="polite" collapsable={false}>
        {isAnswered && !!explanation && (
          <View
            className="mt-3 rounded-xl px-3 py-2.5"
            style={{ backgroundColor: withAlpha(tints.indigo, '1a') }}
          >
            <Text className="text-[10px]/4 font-bold tracking-wide text-accent uppercase">
              Explanation
            </Text>
            <Text className="mt-1 text-[13px]/5.5 text-text">{explanation}</Text>
          </View>
        )}
      </View>
    </>
  );
}
