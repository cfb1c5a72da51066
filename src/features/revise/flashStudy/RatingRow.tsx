import { Text, View } from 'react-native';
import { BUTTON_SIZE } from '../../../overlays/floatingBottom';
import { Tappable } from '../../../ui/Tappable';
import { inkOn, tints, useTintInk, withAlpha } from '../../../ui/theme';

const CHOICES = [
  { label: "Didn't know", knew: false, tint: tints.rose },
  { label: 'Knew it', knew: true, tint: tints.emerald },
];

interface RatingRowProps {
  /** Undefined while the answer is hidden. */
  onRate?: (knew: boolean) => void;
  rating: boolean | undefined;
}

/** Keeps its height while it is empty: otherwise the card would change its size when it is turned. */
export function RatingRow({ onRate, rating }: RatingRowProps) {
  const inkOf = useTintInk();
  return (
    // The padding leaves room for the app's round buttons, which float in the corners.
    <View
      className="flex-row items-center justify-center gap-2 pr-19 pl-17"
      style={{ minHeight: BUTTON_SIZE }}
    >
      {onRate &&
        CHOICES.map(({ label, knew, tint }) => {
          const isChosen = rating === knew;
          return (
            <Tappable
              key={label}
              label={label}
              selected={isChosen}
              className="min-h-11 max-w-45 flex-1 items-center justify-center rounded-xl border px-1 active:opacity-60"
              style={{
                borderColor: tint,
                backgroundColor: isChosen ? tint : withAlpha(tint, '1a'),
              }}
              onPress={() => onRate(knew)}
            >
              <Text
                maxFontSizeMultiplier={1.2}
                className="text-center text-xs/4 font-bold"
                style={{ color: isChosen ? inkOn(tint) : inkOf(tint) }}
              >
                {label}
              </Text>
            </Tappable>
          );
        })}
    </View>
  );
}

/** Sums up the ratings since the deck was opened. */
export function RatingTally({ ratings }: { ratings: ReadonlyMap<string, boolean> }) {
  const inkOf = useTintInk();
  const rated = ratings.size;
  const knew = [...ratings.values()].filter(Boolean).length;
  if (!rated) return null;
  return (
    <Text
      maxFontSizeMultiplier={1.2}
      className="px-2 pb-1 text-center text-[11px]/4 font-semibold text-secondary tabular-nums"
    >
      <Text style={{ color: inkOf(tints.emerald) }}>{`${knew} knew`}</Text>
      {' · '}
      <Text style={{ color: inkOf(tints.rose) }}>{`${rated - knew} shaky`}</Text>
      {` · of ${rated} rated — practice to confirm`}
    </Text>
  );
}
