import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { useUniwind } from 'uniwind';
import { DrawnIcon } from '../../ui/icons';
import { openExternalLink } from '../../ui/openExternalLink';
import { withAlpha } from '../../ui/theme';
import { socialColor, type SocialItem } from './socialItems';

interface CircleButtonProps {
  label: string;
  color: string;
  size: number;
  onPress: () => void;
  children: ReactNode;
}

/** An icon in its colour on a circle of a light shade of it. */
export function CircleButton({ label, color, size, onPress, children }: CircleButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      // Little at the sides: on narrow phones the circles of a row stand close together.
      hitSlop={{ top: 4, bottom: 4, left: 2, right: 2 }}
      className="items-center justify-center rounded-full border active:opacity-70"
      style={{
        width: size,
        height: size,
        backgroundColor: withAlpha(color, '33'),
        borderColor: withAlpha(color, '80'),
      }}
      onPress={onPress}
    >
      {children}
    </Pressable>
  );
}

export function SocialButton({ item, size }: { item: SocialItem; size: number }) {
  const color = socialColor(item, useUniwind().theme === 'dark');
  return (
    <CircleButton
      label={item.label}
      color={color}
      size={size}
      onPress={() => void openExternalLink(item.url)}
    >
      <DrawnIcon path={item.path} size={size / 2} color={color} isFilled />
    </CircleButton>
  );
}
