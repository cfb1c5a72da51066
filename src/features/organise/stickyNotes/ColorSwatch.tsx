import { View } from 'react-native';
import type { MarkColor } from '../../../ui/markColors';
import { stickySurface } from '../../../ui/stickySurface';
import { Tappable } from '../../../ui/Tappable';
import { useIsDark } from '../../../ui/theme';

interface ColorSwatchProps {
  color: MarkColor;
  label: string;
  isChosen: boolean;
  /** The colour of the ring around the chosen swatch. */
  ring: string;
  /** Paler, unless it is chosen. */
  isFaint?: boolean;
  onPress: () => void;
}

/** A colour of sticky notes to choose. */
export function ColorSwatch({ color, label, isChosen, ring, isFaint, onPress }: ColorSwatchProps) {
  return (
    <Tappable
      label={label}
      selected={isChosen}
      className="size-11 items-center justify-center active:opacity-60"
      onPress={onPress}
    >
      <View
        className="size-7 rounded-full border-2"
        style={{
          backgroundColor: stickySurface(color, useIsDark()).swatch,
          borderColor: isChosen ? ring : 'transparent',
          opacity: isFaint && !isChosen ? 0.6 : 1,
        }}
      />
    </Tappable>
  );
}
