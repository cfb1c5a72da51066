import Feather from '@expo/vector-icons/Feather';
import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

export type IconName = ComponentProps<typeof Feather>['name'];

// Loads the font before the first screen is drawn: until it is there, icons are empty and have no width, and must be
// drawn twice.
Feather.loadFont().catch(() => {});

/** Screen readers skip icons: a text beside the icon, or the label of its button, must say what it means. */
export function Icon(props: ComponentProps<typeof Feather>) {
  return <Feather aria-hidden {...props} />;
}

/** The type of an `icon` prop: the component that gets it chooses size and colour. */
export type IconComponent = (props: { size: number; color: string }) => ReactNode;

export const featherIcon = (name: IconName): IconComponent =>
  function FeatherIcon({ size, color }) {
    return <Icon name={name} size={size} color={color} />;
  };

/** For a placeholder of content that needs a connection. */
export const OfflineIcon = featherIcon('cloud-off');

interface DrawnIconProps {
  /** An SVG path in a box of 24 by 24. */
  path: string;
  size: number;
  color: string;
  /** Fills the path; by default, only its lines are drawn. */
  isFilled?: boolean;
}

const line = {
  fill: 'none',
  strokeWidth: 2,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

/** An icon that the icon font lacks. */
export function DrawnIcon({ path, size, color, isFilled }: DrawnIconProps) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
      <Path d={path} {...(isFilled ? { fill: color } : { ...line, stroke: color })} />
    </Svg>
  );
}

/** A dot that shows a colour, where an icon is expected. */
export const Dot: IconComponent = ({ size, color }) => (
  <View className="rounded-full" style={{ width: size, height: size, backgroundColor: color }} />
);

const drawnIcon = (path: string): IconComponent =>
  function PathIcon(look) {
    return <DrawnIcon {...look} path={path} />;
  };

export const Sparkles = drawnIcon(
  'M10 4q1 7 8 8-7 1-8 8-1-7-8-8 7-1 8-8ZM19 2.5v5M16.5 5h5M19 16.5v5M16.5 19h5',
);
export const Brain = drawnIcon(
  'M12 5.5a3 3 0 0 0-6 0 3.5 3.5 0 0 0-2.5 5 3.6 3.6 0 0 0 1.5 6 3.5 3.5 0 0 0 7 1.5ZM12 5.5a3 3 0 0 1 6 0 3.5 3.5 0 0 1 2.5 5 3.6 3.6 0 0 1-1.5 6 3.5 3.5 0 0 1-7 1.5',
);
export const GraduationCap = drawnIcon(
  'M12 4.5 1.5 9.5l10.5 5 10.5-5ZM6 12v5c3 2.7 9 2.7 12 0v-5M22.5 9.5v6',
);
export const Trophy = drawnIcon(
  'M7 3h10v7a5 5 0 0 1-10 0ZM7 5H3q0 5 4 6M17 5h4q0 5-4 6M12 15v6M8 21h8',
);
export const LightBulb = drawnIcon(
  'M9 17.5c0-2-3.5-3.6-3.5-8a6.5 6.5 0 0 1 13 0c0 4.4-3.5 6-3.5 8ZM10 21.5h4',
);
export const History = drawnIcon('M3 4v5h5M3.5 9a9 9 0 1 1-.5 3M12 7.5V12l3 2');
export const Hourglass = drawnIcon(
  'M5 2.5h14M5 21.5h14M7 2.5V6c0 3 5 4 5 6s-5 3-5 6v3.5M17 2.5V6c0 3-5 4-5 6s5 3 5 6v3.5',
);
export const Stopwatch = drawnIcon('M9.5 2h5M12 9.5v4M12 21.5a8 8 0 1 0 0-16 8 8 0 0 0 0 16Z');
export const StickyNote = drawnIcon(
  'M5 3h14a2 2 0 0 1 2 2v9l-7 7H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2ZM14 21v-5a2 2 0 0 1 2-2h5',
);
export const CalendarClock = drawnIcon(
  'M21 9V6a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v13a2 2 0 0 0 2 2h5M16 2v4M8 2v4M3 10h7M17.5 22a5 5 0 1 0 0-10 5 5 0 0 0 0 10ZM17.5 14.5V17l1.5 1',
);
export const Flame = drawnIcon(
  'M12 2.5c.6 3.6 6.5 6 6.5 12a6.5 6.5 0 0 1-13 0c0-2 .9-3.6 2-4.7.3 1.6 1.2 2.7 2.5 2.7 2.6 0 .6-5.4 2-10Z',
);
export const AlarmClock = drawnIcon(
  'M12 21a8 8 0 1 0 0-16 8 8 0 0 0 0 16ZM12 9v4l2.5 2M5 3 2 6M19 3l3 3M6.5 18.5l-2 2.5M17.5 18.5l2 2.5',
);
export const CalendarCheck = drawnIcon(
  'M5 4h14a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2ZM16 2v4M8 2v4M3 10h18M9 15.5l2 2 4-4',
);
export const Highlighter = drawnIcon(
  'M9 11 17 3l5 5-8 8M9 11l-3 3v3l2 2h3l3-3M9 11l5 5M6.5 17.5 3 21h5l1.5-2',
);
