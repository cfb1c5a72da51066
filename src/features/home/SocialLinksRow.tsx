import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { Uniwind } from 'uniwind';
import { tryStore } from '../../core/kv';
import { DrawnIcon, Icon } from '../../ui/icons';
import { openExternalLink } from '../../ui/openExternalLink';
import { Tappable } from '../../ui/Tappable';
import { saveTheme, tints, useIsDark, withAlpha } from '../../ui/theme';
import { SOCIAL_ITEMS, socialColor, type SocialItem } from './socialItems';

interface CircleButtonProps {
  label: string;
  color: string;
  size: number;
  onPress: () => void;
  children: ReactNode;
}

/** A coloured icon on a circle in a light shade of its colour. */
function CircleButton({ label, color, size, onPress, children }: CircleButtonProps) {
  return (
    <Tappable
      label={label}
      // Hardly wider at the sides: on narrow phones, the circles of a row are close together.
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
    </Tappable>
  );
}

export function SocialButton({ item, size }: { item: SocialItem; size: number }) {
  const color = socialColor(item, useIsDark());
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

function ThemeToggle({ size }: { size: number }) {
  const isDark = useIsDark();
  const color = isDark ? '#facc15' : tints.indigo;

  function toggle() {
    const next = isDark ? 'light' : 'dark';
    Uniwind.setTheme(next);
    // Without room in the store the choice lasts until the app closes.
    tryStore(() => saveTheme(next));
  }

  return (
    <CircleButton label="Toggle theme" color={color} size={size} onPress={toggle}>
      <Icon name={isDark ? 'sun' : 'moon'} size={size / 2} color={color} />
    </CircleButton>
  );
}

const SIZE = 36;
const PAGE_MARGINS = 32;

export function SocialLinksRow() {
  const { width } = useWindowDimensions();
  // Smaller on the narrowest phones, where the circles would touch each other.
  const size = Math.min(SIZE, (width - PAGE_MARGINS) / (SOCIAL_ITEMS.length + 1) - 4);
  return (
    <View className="flex-row justify-between">
      {SOCIAL_ITEMS.map((item) => (
        <SocialButton key={item.key} item={item} size={size} />
      ))}
      <ThemeToggle size={size} />
    </View>
  );
}
