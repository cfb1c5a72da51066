/*
 * Draws one question for review: a status line, the question, its options and the explanation if
 * there is one. The status of the row picks the icon and colour at the top, while each option is
 * marked by comparing its index with the right and the chosen one. The text sizes depend on
 * `fontPx`, with the question one pixel below it and the options and explanation two.
 */
import { Text, View } from 'react-native';
import { getExplanation, getOptions } from '../../../../api/questionReaders';
import { displayText } from '../../../../core/displayText';
import { durationText } from '../../../../core/duration';
import { optionLetter } from '../../../../questions/question';
import { Icon } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { statusOf, type NumberedRow } from './resultRows';
import { statusLooks } from './statusLooks';

/**
 * The line height grows with the font, so that large text isn't cramped: a size of 16 gives 24.8,
 * rounded to 25.
 */
const sized = (fontSize: number) => ({ fontSize, lineHeight: Math.round(1.55 * fontSize) });

/** One question with what was answered and what is right. */
export function ReviewCard({ row, fontPx }: { row: NumberedRow; fontPx: number }) {
  // `timeSpent` is in milliseconds and is divided by 1000 for display; a time of zero is left out.
  const { question, selectedAnswer, correctAnswer, timeSpent } = row;
  const { label, icon, color } = statusLooks[statusOf(row)];
  const explanation = getExplanation(question);

  // The right option is tested first, so a correct choice gets the tick and not the cross. With 2
  // right and 0 chosen, option 0 is marked as your answer, option 2 gets the tick, and the others
  // stay plain. If no option was chosen, the tick is the only mark.
  const optionLook = (index: number) => {
    if (index === correctAnswer) return { color: statusLooks.correct.color, mark: '  ✓' };
    if (index !== selectedAnswer) return { mark: '' };
    return { color: statusLooks.wrong.color, mark: '  ✗ (your answer)' };
  };

  return (
    <SurfaceCard level="sm" className="gap-2 p-4">
      <View className="flex-row items-center gap-2">
        <Icon name={icon} size={18} color={color} />
        <Text className="text-sm/6 font-bold text-text-strong">{`Q.${row.number}`}</Text>
        <Text className="text-sm/6 font-bold" style={{ color }}>
          {label}
        </Text>
        {timeSpent > 0 && (
          <Text className="ml-auto text-xs/5 text-secondary">{durationText(timeSpent / 1000)}</Text>
        )}
      </View>
      <Text className="text-text-strong" style={sized(fontPx - 1)}>
        {displayText(question.question)}
      </Text>
      {getOptions(question).map((option, index) => {
        // An unmarked option has no colour here, and so keeps the one of its class, which differs
        // between light and dark mode. An inline colour would override both.
        const look = optionLook(index);
        return (
          <Text
            key={index}
            className="text-neutral-600 dark:text-neutral-400"
            style={[sized(fontPx - 2), look.color ? { color: look.color } : null]}
          >
            {`${optionLetter(index)}. ${option}${look.mark}`}
          </Text>
        );
      })}
      {row.isUnattempted && <Text className="text-sm/6 text-secondary italic">Not answered</Text>}
      {explanation ? (
        <View className="rounded-xl bg-surface2 p-3">
          <Text className="text-text" style={sized(fontPx - 2)}>
            {explanation}
          </Text>
        </View>
      ) : null}
    </SurfaceCard>
  );
}
