import Feather from '@expo/vector-icons/Feather';
import type { ComponentProps, ReactNode } from 'react';
import Svg, { Path } from 'react-native-svg';

export type IconName = ComponentProps<typeof Feather>['name'];

/** Screen readers pass it over: the text beside it or the button around it says what it means. */
export function Icon(props: ComponentProps<typeof Feather>) {
  return <Feather aria-hidden {...props} />;
}

/** What components take as an `icon`: they choose its size and colour. */
export type IconComponent = (props: { size: number; color: string }) => ReactNode;

export const featherIcon = (name: IconName): IconComponent =>
  function FeatherIcon({ size, color }) {
    return <Icon name={name} size={size} color={color} />;
  };

// Drawn here: the icon font that has sparkles is twenty times the size of the one in use.
export const Sparkles: IconComponent = ({ size, color }) => (
  <Svg
    aria-hidden
    width={size}
    height={size}
    viewBox="0 0 24 24"
    stroke={color}
    strokeLinejoin="round"
  >
    <Path d="M10 4q1 7 8 8-7 1-8 8-1-7-8-8 7-1 8-8Z" fill="none" strokeWidth={2} />
    <Path d="M19 2.5v5M16.5 5h5M19 16.5v5M16.5 19h5" strokeLinecap="round" strokeWidth={2} />
  </Svg>
);
