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
  /** Of the text. */
  ink: string;
  /** Of the border, and faintly of the ground. */
  tint?: string;
  /** Fully in its tint. */
  isLit?: boolean;
  hasLookalikes?: boolean;
  index: number;
  /** Absent where it is only to be looked at. The same at every drawing: sixty tiles would else be drawn anew. */
  onPick?: (index: number) => void;
  disabled?: boolean;
}

/** A cell, a key of a pad or a card. */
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
      // Most symbols are passed over where they aren't named.
      accessibilityHint={name === label ? undefined : name}
      disabled={!onPick || disabled}
      className="items-center justify-center rounded-lg border active:opacity-60"
      style={{
        width,
        minHeight: height,
        // All that is to be seen of a blank one.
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
