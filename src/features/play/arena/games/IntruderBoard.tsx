/*
 * Shows the choices as rows and takes the first tap as the answer. The tap is kept in `picked` for
 * the look of the rows and sent on as the verdict. The solution waits for `revealed`, which comes
 * from the parent.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { RoundOfKind } from '../rules/gameRounds';
import { BoardStem, RowButton, type RowLook } from './boardParts';
import type { BoardProps } from './boardTypes';
import { useOpenRound } from './useOpenRound';

type Choice = RoundOfKind<'intruder'>['choices'][number];

/** Odd One Out: the first tap is the answer. */
export function IntruderBoard(props: BoardProps<RoundOfKind<'intruder'>>) {
  const { round, accent, fontPx, revealed } = props;
  const { isOpen, resolve } = useOpenRound(props);
  const [picked, setPicked] = useState<Choice | null>(null);

  const pick = (choice: Choice) => {
    // A second tap can arrive before the rows are rendered as disabled; without this check it
    // would move the highlight to another row.
    if (!isOpen()) return;
    setPicked(choice);
    // There is no share to earn here, hence the null. `selected` is the index among the question's
    // own options, not the place on screen.
    resolve({ correct: choice.correct, partial: null, selected: choice.optionIndex });
  };
  // The right choice comes first, so it is marked even if another one, or none, was picked. The
  // pick is "chosen" until the reveal and then "wrong" if it wasn't right.
  const lookOf = (choice: Choice): RowLook => {
    if (revealed && choice.correct) return 'right';
    if (choice !== picked) return 'plain';
    return revealed ? 'wrong' : 'chosen';
  };

  return (
    <View className="gap-3">
      <BoardStem text={round.stem} fontPx={fontPx} />
      {round.choices.map((choice) => (
        <RowButton
          key={choice.optionIndex}
          text={choice.text}
          px={fontPx - 1}
          look={lookOf(choice)}
          accent={accent}
          disabled={revealed || picked !== null}
          onPress={() => pick(choice)}
        />
      ))}
    </View>
  );
}
