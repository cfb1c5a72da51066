/*
 * Draws one contact channel as a pressable row, with an icon tile beside a title and its value.
 * The row knows nothing of URLs: it is announced as a link, but what a press does is up to the
 * action it's given.
 */
import { Pressable, Text, View } from 'react-native';
import type { IconComponent } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';

interface SupportChannelRowProps {
  icon: IconComponent;
  /**
   * Colours both the icon tile and the value, so it has to be readable as text on the row's
   * surface.
   */
  tint: string;
  title: string;
  value: string;
  action: () => void;
}

export function SupportChannelRow({ icon, tint, title, value, action }: SupportChannelRowProps) {
  return (
    <Pressable
      accessibilityRole="link"
      className="flex-row items-center gap-3 rounded-2xl border border-border bg-surface1 p-3.5 active:opacity-60"
      onPress={action}
    >
      <IconTile icon={icon} tint={tint} size={44} radius={22} />
      <View className="flex-1">
        <Text className="text-sm font-bold text-text-strong">{title}</Text>
        <Text className="text-sm font-semibold" style={{ color: tint }}>
          {value}
        </Text>
      </View>
    </Pressable>
  );
}
