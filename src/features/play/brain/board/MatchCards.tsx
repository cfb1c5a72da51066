/*
 * Draws the cards of a matching problem and counts the pairs found and the flips left. A card is
 * known by its position, because faces repeat: `flipped` and `matched` hold positions, and a tap
 * reports one to the parent, which answers with new props.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { useTintInk } from '../../../../ui/theme';
import type { MatchProblem } from '../rules/problems/problem';
import { columnWidth, GAP, scaledTo, useBoardWidth, useTileHeight } from './boardLayout';
import { boardColors, type BoardProps } from './boardTypes';
import { Tile } from './Tile';

const MAX_SIZE = 56;

interface MatchCardsProps extends Pick<
  BoardProps,
  'verdict' | 'flipped' | 'matched' | 'flips' | 'fontPx' | 'onPick'
> {
  problem: MatchProblem;
}

export function MatchCards({
  problem,
  verdict,
  flipped,
  matched,
  flips,
  fontPx,
  onPick,
}: MatchCardsProps) {
  'use memo';
  const inkOf = useTintInk();
  const { cards, pairs, padColumns, flipBudget } = problem;
  // With 4 columns on a board 348 wide, a column has 82, so the limit of 56 decides.
  const widest = Math.min(MAX_SIZE, columnWidth(useBoardWidth(), padColumns));
  const size = useTileHeight(problem, fontPx, Math.ceil(cards.length / padColumns), widest);
  // The width makes the cards wrap after `padColumns`: 4 cards of 56 take 242, and the box gets
  // 243, a pixel to spare.
  return (
    <>
      <View
        className="flex-row flex-wrap self-center"
        style={{ gap: GAP, width: padColumns * (size + GAP) - GAP + 1 }}
      >
        {cards.map((face, at) => {
          const isMatched = matched.includes(at);
          // A card that is up is disabled, so it can't be picked as its own partner. One that is
          // down passes on no face, not even to screen readers.
          const isUp = isMatched || flipped.includes(at);
          const tint = isMatched ? boardColors.right : boardColors.usual;
          return (
            <Tile
              key={at}
              text={isUp ? face : ''}
              label={isUp ? face : 'Face-down card'}
              width={size}
              height={size}
              fontSize={Math.min(size - 14, scaledTo(fontPx, 20))}
              ink={inkOf(tint)}
              tint={isUp ? tint : undefined}
              index={at}
              onPick={onPick}
              disabled={isUp || verdict !== null}
            />
          );
        })}
      </View>
      <View className="flex-row justify-center gap-3">
        <Count text={`${matched.length / 2} / ${pairs} pairs`} />
        <Count text={`${pluralize(Math.max(0, flipBudget - flips), 'flip')} left`} />
      </View>
    </>
  );
}

const Count = ({ text }: { text: string }) => (
  <Text className="text-sm/6 font-semibold text-secondary">{text}</Text>
);
