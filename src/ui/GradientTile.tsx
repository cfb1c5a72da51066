import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { GradientFill } from './GradientFill';
import { tints } from './theme';

interface GradientTileProps {
  children?: ReactNode;
  size?: number;
  radius?: number;
  colors?: readonly [string, string];
  style?: StyleProp<ViewStyle>;
}

/** A small square that holds an icon. */
export function GradientTile({
  children,
  size = 44,
  radius = 14,
  colors = [tints.indigo, tints.violet],
  style,
}: GradientTileProps) {
  return (
    <View
      className="items-center justify-center overflow-hidden"
      style={[{ width: size, height: size, borderRadius: radius }, style]}
    >
      <GradientFill
        width={size}
        height={size}
        stops={[
          [colors[0], 0],
          [colors[1], 1],
        ]}
        end={[1, 1]}
      />
      {/* Without this view, an SVG icon would lie under the gradient in a browser. */}
      <View>{children}</View>
    </View>
  );
}
