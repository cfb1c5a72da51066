import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Icon } from './icons';
import { Tappable } from './Tappable';
import { useThemeColors } from './theme';

interface TileSectionProps {
  title: string;
  blurb: string;
  count: number;
  defaultOpen?: boolean;
  /** Draws the tiles. Called only while the section is open. */
  children: () => ReactNode;
}

/** A collapsible group of tiles. */
export function TileSection({
  title,
  blurb,
  count,
  defaultOpen = false,
  children,
}: TileSectionProps) {
  const [isOpen, setOpen] = useState(defaultOpen);
  const { muted } = useThemeColors();
  return (
    <View className="border-b border-border">
      <Tappable
        label={`${title}, ${count}. ${blurb}`}
        aria-expanded={isOpen}
        className="min-h-14 flex-row items-center gap-2 py-2 active:opacity-60"
        onPress={() => setOpen(!isOpen)}
      >
        <Icon name={isOpen ? 'chevron-down' : 'chevron-right'} size={18} color={muted} />
        <View className="flex-1">
          <Text className="text-base/6 font-bold text-text-strong">{title}</Text>
          <Text className="text-xs/5 text-secondary">{blurb}</Text>
        </View>
        <Text className="text-sm font-bold text-secondary">{count}</Text>
      </Tappable>
      {isOpen && (
        <View className="flex-row flex-wrap justify-between gap-y-2 pb-3">{children()}</View>
      )}
    </View>
  );
}
