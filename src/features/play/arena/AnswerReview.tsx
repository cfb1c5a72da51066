import { useState } from 'react';
import { Text, View } from 'react-native';
import { useIncrementalRows } from '../../../core/useIncrementalRows';
import { Icon } from '../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { cardLook } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';

/** One answer as text, for the review after a play. */
export interface ReviewedAnswer {
  isRight: boolean;
  timedOut: boolean;
  question: string;
  /** The picked option; absent in games without options. */
  chosen?: string;
  answer: string;
  explanation: string;
}

interface AnswerReviewProps {
  answers: ReviewedAnswer[];
  fontPx: number;
}

/** The answers of a finished play, wrong ones first; folded until tapped. */
export function AnswerReview({ answers, fontPx }: AnswerReviewProps) {
  const [isOpen, setOpen] = useState(false);
  const inkOf = useTintInk();
  if (!answers.length) return null;
  const wrong = answers.filter(({ isRight }) => !isRight);
  return (
    <View className="gap-2">
      <Tappable
        aria-expanded={isOpen}
        className={`${cardLook} min-h-12 flex-row items-center gap-2 px-3 active:opacity-60`}
        onPress={() => setOpen(!isOpen)}
      >
        <Icon name={isOpen ? 'chevron-down' : 'chevron-right'} size={18} color="#737373" />
        <Text className="flex-1 text-base/6 font-bold text-text-strong">Review answers</Text>
        <Text
          className="text-sm/6 font-bold"
          style={{ color: inkOf(wrong.length ? tints.rose : tints.emerald) }}
        >
          {wrong.length ? `${wrong.length} to fix` : 'all correct'}
        </Text>
      </Tappable>
      {isOpen && (
        <ReviewList
          answers={[...wrong, ...answers.filter(({ isRight }) => isRight)]}
          fontPx={fontPx}
        />
      )}
    </View>
  );
}

function ReviewList({ answers, fontPx }: AnswerReviewProps) {
  const { drawn } = useIncrementalRows('answers', answers, Infinity);
  return drawn.map((answer, at) => <AnswerCard key={at} answer={answer} fontPx={fontPx} />);
}

function AnswerCard({ answer, fontPx }: { answer: ReviewedAnswer; fontPx: number }) {
  const inkOf = useTintInk();
  const { isRight, timedOut, question, chosen, explanation } = answer;
  const tint = isRight ? tints.emerald : tints.rose;
  const sized = (less: number, lines: number) => ({
    fontSize: fontPx - less,
    lineHeight: (fontPx - less) * lines,
  });
  const given = timedOut ? 'Ran out of time' : chosen !== undefined && `You chose: ${chosen}`;
  return (
    <View
      className="flex-row gap-2.5 rounded-2xl border bg-surface1 p-3"
      style={{ borderColor: withAlpha(tint, '80') }}
    >
      <View
        role="img"
        aria-label={isRight ? 'Right' : 'Wrong'}
        collapsable={false}
        className="size-6 items-center justify-center rounded-md"
        style={{ backgroundColor: tint }}
      >
        <Icon name={isRight ? 'check' : 'x'} size={16} color="#ffffff" />
      </View>
      <View className="flex-1 gap-1.5">
        <Text className="text-text-strong" style={sized(3, 1.4)}>
          {question}
        </Text>
        {!isRight && (
          <>
            {given && <Text style={[sized(4, 1.5), { color: inkOf(tints.rose) }]}>{given}</Text>}
            {answer.answer ? (
              <Text
                className="font-semibold"
                style={[sized(4, 1.5), { color: inkOf(tints.emerald) }]}
              >
                {`Answer: ${answer.answer}`}
              </Text>
            ) : null}
            {explanation ? (
              <Text className="text-text" style={sized(4, 1.5)}>
                {explanation}
              </Text>
            ) : null}
          </>
        )}
      </View>
    </View>
  );
}
