/*
 * Shows one statement at a time with two buttons, and collects whether each judgement was right.
 * The length of that list is also the position, so there is no separate counter to keep in step.
 * The last judgement sends the verdict. After it, or when the time runs out, the board switches to
 * the list of all statements with their truth and the player's marks.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { PlayButton } from '../PlayButton';
import type { RoundOfKind } from '../rules/gameRounds';
import { BoardRow, BoardStem, rightOrWrong, sized } from './boardParts';
import type { BoardProps } from './boardTypes';
import { useOpenRound } from './useOpenRound';

/** True or False: one statement after the other. */
export function TrueFalseBoard(props: BoardProps<RoundOfKind<'truefalse'>>) {
  const { round, accent, fontPx, revealed } = props;
  const { stem, cards } = round;
  const inkOf = useTintInk();
  const { isOpen, resolve } = useOpenRound(props);
  /** For each card so far, whether the player judged it correctly. */
  const [judged, setJudged] = useState<boolean[]>([]);
  // With one judgement made, this is 1 and the second card is shown. After the last one, `card` is
  // undefined.
  const index = judged.length;
  const card = cards[index];

  // `says` is the button pressed. What gets stored is whether it agrees with the card, not the
  // button itself.
  const judge = (says: boolean) => {
    // A press may still arrive after the last card or after the time has run out.
    if (!card || !isOpen()) return;
    // Uses the rendered card: a press belongs to the statement that was visible.
    const all = [...judged, card.isTrue === says];
    // Two presses from the same render both start from the same `judged`, so together they add one
    // entry and no statement is skipped unseen.
    setJudged(all);
    if (all.length < cards.length) return;
    // Two right out of three give `correct` false and `partial` 2/3.
    const right = all.filter(Boolean).length;
    resolve({ correct: right === cards.length, partial: right / cards.length });
  };

  // `!card` covers the moment between the last judgement and the reveal, when there is no
  // statement left to show. Statements without a judgement are marked as wrong, but their spoken
  // label says "Not judged".
  if (revealed || !card) {
    return (
      <View className="gap-3">
        <BoardStem text={stem} fontPx={fontPx} />
        {cards.map(({ key, text, isTrue }, at) => (
          <BoardRow
            key={key}
            text={text}
            px={fontPx - 3}
            look={rightOrWrong(judged[at] === true)}
            accent={accent}
            // A screen reader would read "True" and "Wrong" as one phrase.
            verdict={at < index ? `You judged it ${judged[at] ? 'right' : 'wrong'}` : 'Not judged'}
          >
            <Text
              className="font-bold"
              style={[sized(fontPx - 3), { color: inkOf(isTrue ? tints.emerald : tints.rose) }]}
            >
              {isTrue ? 'True' : 'False'}
            </Text>
          </BoardRow>
        ))}
      </View>
    );
  }
  return (
    <View className="gap-3">
      <BoardStem text={stem} fontPx={fontPx} />
      <Text className="font-semibold text-text" style={sized(fontPx - 4)}>
        {`Statement ${index + 1} of ${cards.length}`}
      </Text>
      <View className="rounded-xl p-3" style={{ backgroundColor: withAlpha(accent, '1a') }}>
        <Text
          accessibilityLiveRegion="polite"
          className="text-text-strong"
          style={sized(fontPx, 1.5)}
        >
          {card.text}
        </Text>
      </View>
      <View className="flex-row gap-3">
        <PlayButton
          label="False"
          accent={tints.rose}
          className="flex-1"
          onPress={() => judge(false)}
        />
        <PlayButton
          label="True"
          accent={tints.emerald}
          className="flex-1"
          onPress={() => judge(true)}
        />
      </View>
    </View>
  );
}
