/*
 * Draws one tile: a card with an icon above a label of one line, which can be pressed as a whole.
 * Apart from the text colour, which comes from the theme, its look and its action come from the
 * props, and `index` serves only to choose the entering animation.
 */
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { FitText } from '../../platform/FitText';
import type { IconComponent } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { useEnter } from '../../ui/motion';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { useThemeColors } from '../../ui/theme';

/**
 * Three tiles take up 93% of a row, which leaves 7% for the gaps.
 */
export const TILE_WIDTH = 'w-[31%]';

interface HomeTileProps {
  label: string;
  icon: IconComponent;
  tint: string;
  big?: boolean;
  onPress: () => void;
  /** The position within the group: tiles rise into place one by one. */
  index: number;
}

/**
 * `big` changes only sizes, such as 48 instead of 40 for the icon's tile. With a `minScale` of
 * 0.75, a label of 12 may go down to 9; its box has a fixed height, so the tile doesn't shrink
 * along.
 */
export function HomeTile({ label, icon, tint, big = false, onPress, index }: HomeTileProps) {
  const entering = useEnter(index);
  const { text } = useThemeColors();
  return (
    <Animated.View className={TILE_WIDTH} entering={entering}>
      <SurfaceCard
        level="sm"
        className="items-center gap-2 px-1 py-3"
        accessibilityLabel={label}
        onPress={onPress}
      >
        <IconTile icon={icon} tint={tint} size={big ? 48 : 40} iconSize={big ? 22 : 18} />
        <View className="h-4 self-stretch">
          <FitText
            lines={1}
            minScale={0.75}
            style={{
              fontSize: big ? 12 : 11,
              lineHeight: 16,
              fontWeight: '600',
              textAlign: 'center',
              color: text,
            }}
          >
            {label}
          </FitText>
        </View>
      </SurfaceCard>
    </Animated.View>
  );
}
