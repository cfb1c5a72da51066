/*
 * Plays a sequence and then collects the user's answer, with `revealStep` as the switch: from 0 up
 * it is the step being shown, and -1 means that the user may tap. The parent advances the step and
 * holds the picks; nothing is stored here. A problem with reveal cards shows those instead of the
 * pad while it plays, and the pad takes their place afterwards.
 */
import { Text, View } from 'react-native';
import { Tappable } from '../../../../ui/Tappable';
import { inkOn, useThemeColors, useTintInk } from '../../../../ui/theme';
import type { SequenceProblem } from '../rules/problems/problem';
import { SymbolText } from '../symbols/SymbolText';
import {
  columnWidth,
  fittingSize,
  GAP,
  gapOf,
  scaledTo,
  useBoardWidth,
  useTileHeight,
} from './boardLayout';
import { boardColors, type BoardProps } from './boardTypes';
import { Tile } from './Tile';

const MAX_HEIGHT = 60;

interface SequencePadProps extends Pick<
  BoardProps,
  'verdict' | 'revealStep' | 'picks' | 'fontPx' | 'onPick' | 'onUndo'
> {
  problem: SequenceProblem;
}

/** Shows a sequence key by key, then takes the user's answer. */
export function SequencePad(props: SequencePadProps) {
  const { problem, revealStep } = props;
  const isRevealing = revealStep >= 0;
  return isRevealing && problem.revealCards ? (
    <RevealCards cards={problem.revealCards} fontPx={props.fontPx} />
  ) : (
    <>
      <Pad {...props} />
      <Picked {...props} />
    </>
  );
}

/**
 * The text serves as the key, so the cards of one problem must differ from each other. Two columns
 * on a board 348 wide get 171 each, which with the gap fills the row exactly.
 */
function RevealCards({ cards, fontPx }: { cards: string[]; fontPx: number }) {
  const { textStrong } = useThemeColors();
  const width = columnWidth(useBoardWidth(), 2);
  return (
    <View className="flex-row flex-wrap justify-center" style={{ gap: GAP }}>
      {cards.map((card) => (
        <View
          key={card}
          className="items-center justify-center rounded-lg border border-border bg-surface1 py-2"
          style={{ width }}
        >
          <SymbolText text={card} size={scaledTo(fontPx, 18)} color={textStrong} />
        </View>
      ))}
    </View>
  );
}

function Pad({ problem, verdict, revealStep, picks, fontPx, onPick }: SequencePadProps) {
  'use memo';
  const { textStrong } = useThemeColors();
  const inkOf = useTintInk();
  const { pad, padColumns, sequence } = problem;
  const width = Math.min(88, columnWidth(useBoardWidth(), padColumns));
  const lines = Math.ceil(pad.length / padColumns);
  const height = useTileHeight(problem, fontPx, lines, Math.min(MAX_HEIGHT, width));
  const gap = gapOf(padColumns);
  // The first key speaks for the whole pad, which must not be empty. Without labels, the tiles are
  // squares that take their width from the height.
  const isGrid = !pad[0]!.label;
  const labels = pad.map(({ label }) => label);
  // In a grid the longest word has length 0, the division gives Infinity, and the wanted size is
  // kept.
  const fontSize = fittingSize(scaledTo(fontPx, 16), labels, width - 6);
  const isRevealing = revealStep >= 0;
  return (
    // Squares stay square: the user remembers their positions relative to each other.
    <View
      className="flex-row flex-wrap self-center"
      style={{ gap, width: padColumns * ((isGrid ? height : width) + gap) - gap + 1 }}
    >
      {pad.map(({ label, color = boardColors.usual }, at) => {
        // At -1 the lookup yields undefined, which equals no position, so no key is lit while the
        // user answers.
        const isLit = sequence[revealStep] === at;
        // Picks show only after the reveal, so a key is never lit and picked at once. A picked key
        // stays enabled, because the answer may need it again.
        const isPicked = !isRevealing && picks.includes(at);
        return (
          <Tile
            key={at}
            text={label}
            label={label || `Square ${at + 1}`}
            width={isGrid ? height : width}
            height={height}
            fontSize={fontSize}
            ink={isLit ? inkOn(color) : isPicked ? inkOf(color) : textStrong}
            tint={isLit || isPicked ? color : undefined}
            isLit={isLit}
            index={at}
            onPick={onPick}
            disabled={isRevealing || verdict !== null}
          />
        );
      })}
    </View>
  );
}

/** Keeps its line from the start, so that the pad doesn't move once it can be tapped. */
const Picked = ({ problem, verdict, revealStep, picks, onUndo }: SequencePadProps) => (
  <View
    aria-hidden={revealStep >= 0}
    className="h-9 flex-row items-center justify-center gap-4"
    style={{ opacity: revealStep < 0 ? 1 : 0 }}
  >
    <Text className="text-sm/6 font-semibold text-secondary">
      {picks.length} / {problem.answer.length}
    </Text>
    {picks.length > 0 && !verdict && (
      <Tappable
        hitSlop={8}
        className="px-2 py-1 active:opacity-60"
        vibrates
        repeats
        onPress={onUndo}
      >
        <Text className="text-sm/6 font-bold text-sky-700 dark:text-sky-300">Undo</Text>
      </Tappable>
    )}
  </View>
);
