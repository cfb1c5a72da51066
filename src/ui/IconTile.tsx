import { View } from 'react-native';
import type { IconComponent } from './icons';
import { withAlpha } from './theme';

interface IconTileProps {
  icon: IconComponent;
  tint: string;
  /** The icon's colour, where the tint could hardly be seen. */
  ink?: string;
  size?: number;
  iconSize?: number;
  radius?: number;
  /** The opacity of the square's fill, as two hexadecimal digits. */
  alpha?: string;
}

/** An icon on a square in a light shade of the icon's colour. */
export function IconTile({
  icon: Icon,
  tint,
  ink = tint,
  size = 40,
  iconSize = Math.round(size * 0.45),
  radius = 12,
  alpha = '1a',
}: IconTileProps) {
  return (
    <View
      className="items-center justify-center"
      style={{
        width: size,
        height: size,
        borderRadius: radius,
        backgroundColor: withAlpha(tint, alpha),
      }}
    >
      <Icon size={iconSize} color={ink} />
    </View>
  );
}
