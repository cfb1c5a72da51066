/*
 * Lists the events as rows that the player moves up and down, and compares their places with the
 * right order on "Check". The state holds the keys in their current order and the last move; the
 * texts are looked up by key. `moveTile` works out each new order. After the reveal the arrows go,
 * the rows show their marks, and the right order is written below.
 */
import { Text, View } from 'react-native';
import { useLiveState } from '../../../../core/useLiveState';
import { Icon } from '../../../../ui/icons';
import { ScreenReaderText } from '../../../../ui/Announcement';
import { Tappable } from '../../../../ui/Tappable';
import { useTintInk } from '../../../../ui/theme';
import { PlayButton } from '../PlayButton';
import { describeAnswer, type RoundOfKind } from '../rules/gameRounds';
import { BoardRow, BoardStem, rightOrWrong, sized } from './boardParts';
import type { BoardProps } from './boardTypes';
import { moveTile, type Step, type TileOrder } from './tileOrder';
import { useOpenRound } from './useOpenRound';

/** Timeline: arrows move the events into their order. */
export function TimelineBoard(props: BoardProps<RoundOfKind<'timeline'>>) {
  const { round, accent, fontPx, revealed } = props;
  const { tiles, correctOrder } = round;
  const { isOpen, resolve } = useOpenRound(props);
  // Starts in the order in which the tiles were dealt. There is no `last` until the first move.
  const { value: order, ...live } = useLiveState<TileOrder>({ keys: tiles.map(({ key }) => key) });
  const { keys, last } = order;
  const textOf = (key: string) => tiles.find((tile) => tile.key === key)?.text ?? '';

  // `index` is the place of the arrow that was pressed, as last rendered, while the order is read
  // at the time of the press. After a quick second tap another tile may be in that place;
  // `moveTile` gets the whole state, including the last move, to carry on with the same tile.
  const move = (index: number, step: Step) => {
    // After the verdict the order must stay as it was judged, because the marks are worked out
    // from it again.
    if (isOpen()) live.set(moveTile(live.get(), index, step));
  };
  // Unlike in Pair Up, this can be pressed at once, as the dealt order is already a full answer.
  // Each tile in its right place counts: Third, Second, First against Third, First, Second has one
  // of three, so `partial` is 1/3.
  const check = () => {
    const rightCount = live.get().keys.filter((key, index) => key === correctOrder[index]).length;
    resolve({ correct: rightCount === tiles.length, partial: rightCount / tiles.length });
  };

  return (
    <View className="gap-3">
      <BoardStem text={round.stem} fontPx={fontPx} />
      {keys.map((key, index) => {
        // Highlights the tile that moved last, so that the player can follow it through the swap.
        const isMoved = key === last?.key;
        // The marks go by place: a tile is right if the right order has it at this index, whatever
        // its neighbours are.
        const look = revealed
          ? rightOrWrong(key === correctOrder[index])
          : isMoved
            ? 'chosen'
            : 'plain';
        const text = textOf(key);
        return (
          <BoardRow
            key={key}
            text={text}
            px={fontPx - 1}
            look={look}
            accent={accent}
            position={index + 1}
          >
            {!revealed && (
              <View className="-mr-2.5 flex-row self-stretch">
                <Arrow
                  step={-1}
                  text={text}
                  accent={accent}
                  disabled={index === 0}
                  onPress={() => move(index, -1)}
                />
                <Arrow
                  step={1}
                  text={text}
                  accent={accent}
                  disabled={index === keys.length - 1}
                  onPress={() => move(index, 1)}
                />
              </View>
            )}
          </BoardRow>
        );
      })}
      {revealed ? (
        <Text className="text-text" style={sized(fontPx - 4)}>
          <Text className="font-bold">Correct order:</Text> {describeAnswer(round)}
        </Text>
      ) : (
        <PlayButton label="Check" accent={accent} onPress={check} />
      )}
      <ScreenReaderText>
        {last && !revealed ? `${textOf(last.key)}: now at place ${keys.indexOf(last.key) + 1}` : ''}
      </ScreenReaderText>
    </View>
  );
}

interface ArrowProps {
  /**
   * -1 moves the tile up, towards the start, and 1 moves it down. The sign also picks the label
   * and the icon.
   */
  step: Step;
  /**
   * The tile's text, which is part of the label: without it a screen reader would read out the
   * same two arrows for every row.
   */
  text: string;
  accent: string;
  /**
   * Set at the ends of the list, where the tile has no neighbour to swap with.
   */
  disabled: boolean;
  onPress: () => void;
}

/** As high as its row, so that the finger still hits it after the rows have swapped. */
function Arrow({ step, text, accent, disabled, onPress }: ArrowProps) {
  const inkOf = useTintInk();
  return (
    <Tappable
      label={`Move ${step < 0 ? 'up' : 'down'}: ${text}`}
      disabled={disabled}
      className="min-h-11 w-11 items-center justify-center active:opacity-60 disabled:opacity-25"
      repeats
      onPress={onPress}
    >
      <Icon name={step < 0 ? 'arrow-up' : 'arrow-down'} size={20} color={inkOf(accent)} />
    </Tappable>
  );
}
