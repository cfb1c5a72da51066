import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, RadialGradient, Rect, Stop } from 'react-native-svg';

/** A soft light over the gradient: an ellipse with the proportions of the whole, all in percent. */
interface Glow {
  cx: number;
  cy: number;
  r: number;
  color: string;
  opacity: number;
}

export interface GradientLook {
  /** Each colour with its place on the way, from 0 to 1. */
  stops: readonly (readonly [color: string, offset: number])[];
  /** Where the last colour is reached, in fractions of width and height; the first is top left. */
  end?: readonly [x: number, y: number];
  glows?: readonly Glow[];
}

interface GradientFillProps extends GradientLook {
  width: number;
  height: number;
}

/** The background of the view it stands in, drawn behind what follows it. */
export function GradientFill({
  width,
  height,
  stops,
  end = [1, 1],
  glows = [],
}: GradientFillProps) {
  // In a browser gradients are found by an id that the whole page shares.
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
