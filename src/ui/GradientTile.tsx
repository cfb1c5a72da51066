import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { tints } from './theme';

let tileCount = 0;

interface GradientTileProps {
  children?: ReactNode;
  size?: number;
  radius?: number;
  colors?: readonly [string, string];
  diagonal?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A small square that holds an icon. */
export function GradientTile({
  children,
  size = 44,
  radius = 14,
  colors = [tints.indigo, tints.violet],
  diagonal = true,
  style,
}: GradientTileProps) {
  // In a browser gradients are found by an id that the whole page shares.
  const [gradientId] = useState(() => `gt${++tileCount}`);
  return (
    <View
      className="items-center justify-center overflow-hidden"
      style={[{ width: size, height: size, borderRadius: radius }, style]}
    >
      <Svg aria-hidden width={size} height={size} style={[StyleSheet.absoluteFill]}>
        <Defs>
          <LinearGradient id={gradientId} x1="0" y1="0" x2="1" y2={diagonal ? '1' : '0'}>
            <Stop offset="0" stopColor={colors[0]} />
            <Stop offset="1" stopColor={colors[1]} />
          </LinearGradient>
        </Defs>
        <Rect width={size} height={size} rx={radius} fill={`url(#${gradientId})`} />
      </Svg>
      {children}
    </View>
  );
}
