import { View } from 'react-native';
import type { IconComponent } from './icons';
import { withAlpha } from './theme';

interface IconTileProps {
  icon: IconComponent;
  tint: string;
  /** Of the icon, where the tint could hardly be seen. */
  ink?: string;
  size?: number;
  iconSize?: number;
  radius?: number;
  /** Two hexadecimal digits: how much of the tint the square is filled with. */
  alpha?: string;
}

/** An icon in its colour on a square of a light shade of it. */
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
