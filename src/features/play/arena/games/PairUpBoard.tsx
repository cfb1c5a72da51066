/*
 * Shows two columns whose rows the player joins into pairs, and judges them on "Check". A tap goes
 * through `tapRow`, which returns the next pairing; numbers on the rows show who belongs to whom.
 * The button stays disabled until each row on the left has a partner. After the reveal the left
 * column carries the marks, and the right pairs are written out below.
 */
import { Text, View } from 'react-native';
import { useLiveState } from '../../../../core/useLiveState';
import { PlayButton } from '../PlayButton';
import type { RoundOfKind } from '../rules/gameRounds';
import type { LabelledLine } from '../rules/questionStructure';
import { BoardStem, rightOrWrong, RowButton, sized, type RowLook } from './boardParts';
import type { BoardProps } from './boardTypes';
import { pairNumber, tapRow, type Pairing, type Side } from './pairing';
import { useOpenRound } from './useOpenRound';

/** Pair Up: tap a row on the left, then its partner on the right. */
export function PairUpBoard(props: BoardProps<RoundOfKind<'pairup'>>) {
  const { round, accent, fontPx, revealed } = props;
  const { left, right, headerA, headerB, correctPairs } = round;
  const { isOpen, resolve } = useOpenRound(props);
  // `pairs` maps the key of a left row to the key of its partner on the right. `chosen` is the
  // left row that waits for a partner, or null.
  const { value: pairing, ...live } = useLiveState<Pairing>({ pairs: {}, chosen: null });
  const isPaired = Object.keys(pairing.pairs).length === left.length;
  // Compares the player's partner with the right one. A row left without a partner when the time
  // runs out counts as wrong.
  const isRight = (key: string) => pairing.pairs[key] === correctPairs.get(key);

  // Builds on `live.get()` and not on the rendered `pairing`, so that a quick second tap adds to
  // the first. Once the round is judged, taps change nothing, and the marks match the verdict.
  const tap = (side: Side, key: string) => {
    if (isOpen()) live.set(tapRow(live.get(), side, key));
  };
  // Reached when all rows are paired. With one right pair of three, `correct` is false and
  // `partial` is 1/3.
  const check = () => {
    const solved = left.filter(({ key }) => isRight(key)).length;
    resolve({ correct: solved === left.length, partial: solved / left.length });
  };

  // The left column is judged, the right one isn't: after the reveal its rows are plain. Before
  // that, a right row looks "paired" as soon as it has a number, while a paired left row stays
  // plain and shows just its number.
  const lookOf = (side: Side, key: string): RowLook => {
    if (side === 'left' && revealed) return rightOrWrong(isRight(key));
    if (side === 'left') return pairing.chosen === key ? 'chosen' : 'plain';
    return !revealed && pairNumber(pairing, side, key) ? 'paired' : 'plain';
  };
  const column = (side: Side, rows: LabelledLine[]) => (
    <View className="min-w-0 flex-1 gap-3">
      {rows.map(({ key, text }) => {
        const look = lookOf(side, key);
        // The numbers disappear with the reveal, when the marks and the list below take over.
        const pair = revealed ? undefined : pairNumber(pairing, side, key);
        // Spoken after the text, as in "Second, pair 2". A paired row that is chosen again is
        // announced as chosen, since that is what the next tap acts on.
        const state = look === 'chosen' ? ', chosen' : pair ? `, pair ${pair}` : '';
        return (
          <RowButton
            key={key}
            label={revealed ? undefined : text + state}
            text={text}
            px={fontPx - 3}
            look={look}
            accent={accent}
            pair={pair}
            disabled={revealed || (side === 'right' && pairing.chosen === null)}
            onPress={() => tap(side, key)}
          />
        );
      })}
    </View>
  );

  // If just one column has a header, both cells are still drawn, which keeps it above its own
  // column. With neither, the line is left out.
  return (
    <View className="gap-3">
      <BoardStem text={round.stem} fontPx={fontPx} />
      {headerA + headerB !== '' && (
        <View className="flex-row items-end gap-3">
          {[headerA, headerB].map((header, at) => (
            <Text
              key={at}
              className="min-w-0 flex-1 font-bold text-text uppercase"
              style={sized(fontPx - 4)}
            >
              {header}
            </Text>
          ))}
        </View>
      )}
      <View className="flex-row gap-3">
        {column('left', left)}
        {column('right', right)}
      </View>
      {revealed ? (
        <View className="gap-1.5">
          {left.map(({ key, text }) => (
            <Text key={key} className="text-text" style={sized(fontPx - 4)}>
              <Text className="font-bold">{text}</Text>
              {` → ${right.find((row) => row.key === correctPairs.get(key))?.text ?? '—'}`}
            </Text>
          ))}
        </View>
      ) : (
        <PlayButton
          label={isPaired ? 'Check' : `Pair all ${left.length}`}
          accent={accent}
          disabled={!isPaired}
          onPress={check}
        />
      )}
    </View>
  );
}
