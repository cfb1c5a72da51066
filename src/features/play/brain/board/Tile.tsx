import { Pressable } from 'react-native';
import { tapFeedback } from '../../../../ui/haptics';
import { useThemeColors, withAlpha } from '../../../../ui/theme';
import { spokenText } from '../symbols/symbolShapes';
import { SymbolText } from '../symbols/SymbolText';

interface TileProps {
  text: string;
  label?: string;
  width: number;
  height: number;
  fontSize: number;
  /** The text's colour. */
  ink: string;
  /** The colour of the border and, faintly, of the background. */
  tint?: string;
  /** Fills the tile with its tint. */
  isLit?: boolean;
  hasLookalikes?: boolean;
  index: number;
  /**
   * Absent if the tile can't be tapped. Must keep its identity between renders, or all sixty tiles re-render.
   */
  onPick?: (index: number) => void;
  disabled?: boolean;
}

/** A cell, a pad key or a card. No `Tappable`, which ignores quick taps: a sequence may have a key twice in a row. */
export function Tile({
  text,
  label = spokenText(text),
  width,
  height,
  fontSize,
  ink,
  tint,
  isLit = false,
  hasLookalikes = false,
  index,
  onPick,
  disabled = false,
}: TileProps) {
  'use memo';
  const { muted, surface1 } = useThemeColors();
  const name = spokenText(label);
  const ground = !tint ? surface1 : isLit ? tint : withAlpha(tint, '33');
  return (
    <Pressable
      accessibilityRole={onPick ? 'button' : 'text'}
      accessibilityLabel={label}
      // Screen readers skip most symbols: the hint names them.
      accessibilityHint={name === label ? undefined : name}
      disabled={!onPick || disabled}
      className="items-center justify-center rounded-lg border active:opacity-60"
      style={{
        width,
        minHeight: height,
        // Stronger on a blank tile, of which nothing else is visible.
        borderColor: tint ?? withAlpha(muted, text ? '66' : 'cc'),
        backgroundColor: ground,
      }}
      onPress={() => {
        tapFeedback();
        onPick?.(index);
      }}
    >
      {text !== '' && (
        <SymbolText
          text={text}
          size={fontSize}
          color={ink}
          hasLookalikes={hasLookalikes}
          isLabelled
        />
      )}
    </Pressable>
  );
}
