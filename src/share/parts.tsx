import type { ReactNode } from 'react';
import { Image, Text, View, type TextStyle, type ViewProps, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import logo from '../logo/logo.png';
import { FitText } from '../platform/FitText';
import { hasDevanagari } from './devanagari';
import { px } from './geometry';

// The parts of share cards. Sizes are pixels of the image.

const UNITLESS = new Set(['flex', 'flexGrow', 'flexShrink', 'opacity']);

/** Converts a style from pixels of the image to layout units. */
const scaled = <Style extends ViewStyle>(style: Style): Style =>
  Object.fromEntries(
    Object.entries(style).map(([name, value]) => [
      name,
      typeof value === 'number' && !UNITLESS.has(name) ? px(value) : value,
    ]),
  ) as Style;

interface BoxProps extends Pick<ViewProps, 'onLayout'> {
  style: ViewStyle;
  children?: ReactNode;
}

export const Box = ({ style, ...props }: BoxProps) => <View style={scaled(style)} {...props} />;

interface CardTextProps extends Pick<ViewProps, 'onLayout'> {
  children: string;
  style: TextStyle & { fontSize: number };
  /** A longer text ends in an ellipsis. */
  lines?: number;
  /** The smallest scale to which a long text shrinks before it is cut. */
  shrinkTo?: number;
}

export function CardText({ children, style, lines, shrinkTo, onLayout }: CardTextProps) {
  const { letterSpacing, ...others } = style;
  // A limited number of lines clips the text at its edge, but Devanagari reaches below a fixed line
  // height.
  const below = lines && style.lineHeight ? style.fontSize * 0.15 : 0;
  const shown = scaled({
    paddingBottom: below,
    marginBottom: -below,
    ...(letterSpacing && !hasDevanagari(children) ? style : others),
  });
  if (lines && shrinkTo) {
    return (
      // The key makes a new text start at full size.
      <FitText
        key={children}
        allowFontScaling={false}
        lines={lines}
        minScale={shrinkTo}
        style={shown}
      >
        {children}
      </FitText>
    );
  }
  return (
    // The phone's text size must not change the image.
    <Text allowFontScaling={false} numberOfLines={lines} style={shown} onLayout={onLayout}>
      {children}
    </Text>
  );
}

const ICONS = {
  phone: 'M7 2h10a2 2 0 0 1 2 2v16a2 2 0 0 1-2 2H7a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2ZM11 18h2',
  download: 'M12 3v12M7 10l5 5 5-5M4 17v2a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-2',
  check: 'M4 12.5l5.5 5.5L20 6.5',
};

interface CardIconProps {
  name: keyof typeof ICONS;
  size: number;
  color: string;
  strokeWidth?: number;
}

export const CardIcon = ({ name, size, color, strokeWidth = 2 }: CardIconProps) => (
  <Svg width={px(size)} height={px(size)} viewBox="0 0 24 24">
    <Path
      d={ICONS[name]}
      fill="none"
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

export const PhoneTile = ({
  size,
  radius,
  icon,
}: {
  size: number;
  radius: number;
  icon: number;
}) => (
  <Box
    style={{
      alignItems: 'center',
      justifyContent: 'center',
      width: size,
      height: size,
      borderRadius: radius,
      backgroundColor: 'rgba(16,185,129,0.16)',
      borderWidth: 3,
      borderColor: 'rgba(52,211,153,0.55)',
    }}
  >
    <CardIcon name="phone" size={icon} color="#34d399" />
  </Box>
);

export const Logo = ({ size }: { size: number }) => (
  <Image
    source={logo}
    resizeMode="contain"
    fadeDuration={0}
    style={{ width: px(size), height: px(size) }}
  />
);

/** A centred panel of frosted glass over the card's body. */
export const panel: ViewStyle = {
  position: 'absolute',
  left: 80,
  width: 920,
  alignItems: 'center',
  borderRadius: 56,
  borderWidth: 2,
  borderColor: 'rgba(255,255,255,0.3)',
  backgroundColor: 'rgba(255,255,255,0.09)',
};

export const wordmark = {
  color: 'rgba(255,255,255,0.5)',
  fontWeight: '700',
  fontSize: 24,
  letterSpacing: 6,
} as const;

interface PillProps {
  children: string;
  height: number;
  marginTop?: number;
  fill: string;
  color: string;
  fontSize: number;
}

export const Pill = ({ children, height, marginTop = 22, fill, color, fontSize }: PillProps) => (
  <Box
    style={{
      marginTop,
      height,
      maxWidth: '100%',
      justifyContent: 'center',
      paddingHorizontal: 26,
      borderRadius: height / 2,
      backgroundColor: fill,
    }}
  >
    <CardText lines={1} style={{ color, fontWeight: '700', fontSize, textAlign: 'center' }}>
      {children}
    </CardText>
  </Box>
);
