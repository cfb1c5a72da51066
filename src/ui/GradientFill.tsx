import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, RadialGradient, Rect, Stop } from 'react-native-svg';

/** A soft light over the gradient: an ellipse with the proportions of the view. Sizes are in percent. */
interface Glow {
  cx: number;
  cy: number;
  r: number;
  color: string;
  opacity: number;
}

export interface GradientLook {
  /** Each colour with its position, from 0 to 1. */
  stops: readonly (readonly [color: string, offset: number])[];
  /** Where the gradient ends, in fractions of width and height. It begins at the top left. */
  end?: readonly [x: number, y: number];
  glows?: readonly Glow[];
}

interface GradientFillProps extends GradientLook {
  width: number;
  height: number;
}

/** The background of its parent view. Place it first: later siblings are drawn over it. */
export function GradientFill({
  width,
  height,
  stops,
  end = [1, 1],
  glows = [],
}: GradientFillProps) {
  // Browsers look gradients up by an id, which must be unique on the whole page.
  const id = useId();
  return (
    <Svg aria-hidden width={width} height={height} style={[StyleSheet.absoluteFill]}>
      <Defs>
        <LinearGradient
          id={id}
          gradientUnits="userSpaceOnUse"
          x1={0}
          y1={0}
          x2={width * end[0]}
          y2={height * end[1]}
        >
          {stops.map(([color, offset]) => (
            <Stop key={offset} offset={offset} stopColor={color} />
          ))}
        </LinearGradient>
        {glows.map(({ cx, cy, r, color, opacity }, glow) => (
          <RadialGradient key={glow} id={`${id}-${glow}`} cx={`${cx}%`} cy={`${cy}%`} r={`${r}%`}>
            <Stop offset={0} stopColor={color} stopOpacity={opacity} />
            <Stop offset={1} stopColor={color} stopOpacity={0} />
          </RadialGradient>
        ))}
      </Defs>
      <Rect width={width} height={height} fill={`url(#${id})`} />
      {glows.map((_, glow) => (
        <Rect key={glow} width={width} height={height} fill={`url(#${id}-${glow})`} />
      ))}
    </Svg>
  );
}
