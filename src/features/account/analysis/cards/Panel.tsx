/*
 * Draws an icon and a title on a faint tint of one colour, with optional content between the title
 * and the smaller text.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { IconComponent } from '../../../../ui/icons';
import { useTintInk, withAlpha } from '../../../../ui/theme';

interface PanelProps {
  /**
   * A component rather than an element, because the panel itself sets its size and colour.
   */
  icon: IconComponent;
  color: string;
  title: string;
  /**
   * Undefined and an empty string both leave the line out.
   */
  text?: string;
  children?: ReactNode;
}

/** A coloured box for a conclusion from a card's figures. */
export function Panel({ icon: PanelIcon, color, title, text, children }: PanelProps) {
  // The icon takes the ink made from `color`, while the background takes `color` itself with a low
  // alpha.
  const ink = useTintInk()(color);
  return (
    <View
      className="flex-row gap-2.5 rounded-xl p-3"
      style={{ backgroundColor: withAlpha(color, '14') }}
    >
      <View className="pt-0.5">
        <PanelIcon size={16} color={ink} />
      </View>
      <View className="flex-1 gap-1">
        <Text className="text-sm/5 font-bold text-text-strong">{title}</Text>
        {children}
        {text ? <Text className="text-xs/5 text-secondary">{text}</Text> : null}
      </View>
    </View>
  );
}
