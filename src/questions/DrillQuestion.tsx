import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { Question } from '../api/shapes/questions';
import { Icon } from '../ui/icons';
import { tints, withAlpha } from '../ui/theme';
import { MAX_ANSWER_MS } from './attempts';
import { drillAnswerIndex, getOptions, optionLetter, withLineBreaks } from './question';

const marks = {
  right: { color: tints.emerald, icon: 'check', label: 'Right' },
  wrong: { color: '#ef4444', icon: 'x', label: 'Wrong' },
} as const;

interface DrillQuestionProps {
  question: Question;
  /** The option chosen; the question is closed from then on. */
  pick: number | undefined;
  onPick: (optionIndex: number, elapsedMs: number) => void;
}

export function DrillQuestion({ question, pick, onPick }: DrillQuestionProps) {
  const [shownAt] = useState(() => Date.now());
  const isAnswered = pick !== undefined;
  const markOf = (index: number) => {
    if (!isAnswered) return null;
    if (index === drillAnswerIndex(question)) return marks.right;
    return index === pick ? marks.wrong : null;
  };
  return (
    <>
      <Text className="text-base/7 font-semibold text-text-strong">
        {withLineBreaks(question.question)}
      </Text>
      <View className="mt-3 gap-2">
        {getOptions(question).map((text, index) => (
          <DrillOption
            key={index}
            letter={optionLetter(index)}
            text={withLineBreaks(text)}
            mark={markOf(index)}
            isClosed={isAnswered}
            onPress={() =>
              onPick(index, Math.min(Math.max(Date.now() - shownAt, 0), MAX_ANSWER_MS))
            }
          />
        ))}
      </View>
      {/* There before its text, or a browser stays silent; Android leaves out what draws nothing. */}
      <View aria-live="polite" collapsable={false}>
        {isAnswered && !!question.explanation && (
          <View
            className="mt-3 rounded-xl px-3 py-2.5"
            style={{ backgroundColor: withAlpha(tints.indigo, '1a') }}
          >
            <Text className="text-[10px]/4 font-bold tracking-wide text-accent uppercase">
              Explanation
            </Text>
            <Text className="mt-1 text-[13px]/5.5 text-text">
              {withLineBreaks(question.explanation)}
            </Text>
          </View>
        )}
      </View>
    </>
  );
}

interface DrillOptionProps {
  letter: string;
  text: string;
  mark: (typeof marks)[keyof typeof marks] | null;
  isClosed: boolean;
  onPress: () => void;
}

const DrillOption = ({ letter, text, mark, isClosed, onPress }: DrillOptionProps) => (
  <Pressable
    accessibilityRole="button"
    aria-disabled={isClosed}
    disabled={isClosed}
    className="min-h-11 flex-row items-center gap-2.5 rounded-xl border border-border px-2.5 py-1.5 active:opacity-60"
    style={mark && { borderColor: mark.color, backgroundColor: withAlpha(mark.color, '1a') }}
    onPress={onPress}
  >
    <View
      className="size-7 items-center justify-center rounded-full bg-surface2"
      style={mark && { backgroundColor: mark.color }}
    >
      <Text className={`text-xs font-bold ${mark ? 'text-white' : 'text-text'}`}>{letter}</Text>
    </View>
    <Text className="flex-1 text-[13px]/5.5 text-text-strong">{text}</Text>
    {mark && (
      <View role="img" aria-label={mark.label}>
        <Icon name={mark.icon} size={18} color={mark.color} />
      </View>
    )}
  </Pressable>
);
