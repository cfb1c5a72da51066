import { memo } from 'react';
import { Pressable, Text, View, type GestureResponderEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { acceptPress } from '../core/acceptPress';
import { pressBySpace } from '../platform/pressBySpace';
import type { IconComponent } from '../ui/icons';
import { useThemeColors } from '../ui/theme';

const HEIGHT = 60;
const ICON_SIZE = 25;

interface TabButton {
  name: string;
  label: string;
  icon: IconComponent;
  /** There is something new in the tab. */
  hasDot?: boolean;
  /** Lets a browser open the tab in a new window. */
  href?: string;
}

/** With a modifier key or the middle mouse button, the browser opens the link itself. */
const isForBrowser = (event: GestureResponderEvent) => {
  const { metaKey, ctrlKey, shiftKey, altKey, button } = event as unknown as MouseEvent;
  return metaKey || ctrlKey || shiftKey || altKey || Boolean(button);
};

interface ButtonProps extends TabButton {
  isOpen: boolean;
  onPress: (name: string) => void;
}

/** Memoised: a change of tabs re-renders only the two buttons involved. */
const Button = memo(function Button({ icon: TabIcon, isOpen, onPress, ...tab }: ButtonProps) {
  const colors = useThemeColors();
  const color = isOpen ? colors.accent : colors.muted;
  return (
    <Pressable
      role="tab"
      {...pressBySpace('tab')}
      aria-selected={isOpen}
      {...{ href: tab.href }}
      android_ripple={{ borderless: true }}
      className="flex-1 items-center p-[5px]"
      onPress={(event) => {
        if (tab.href && isForBrowser(event)) return;
        event.preventDefault();
        if (acceptPress(event)) onPress(tab.name);
      }}
    >
      <View className="h-7 items-center justify-center">
        <TabIcon size={ICON_SIZE} color={color} />
        {tab.hasDot && (
          <View className="absolute -right-2 top-px h-2.5 w-2.5 rounded-full bg-danger" />
        )}
      </View>
      {/* Six larger labels would fit neither the width nor the height. */}
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        className="text-[11px] font-medium"
        style={{ color }}
      >
        {tab.label}
      </Text>
    </Pressable>
  );
});

interface Props {
  tabs: TabButton[];
  open: string;
  onPress: (name: string) => void;
}

export function TabBar({ tabs, open, onPress }: Props) {
  const { bottom, left, right } = useSafeAreaInsets();
  return (
    <View
      role="tablist"
      className="flex-row border-t border-border bg-surface1 pt-1"
      style={{
        height: HEIGHT + bottom,
        paddingBottom: bottom,
        paddingHorizontal: Math.max(left, right),
      }}
    >
      {tabs.map((tab) => (
        <Button {...tab} key={tab.name} isOpen={tab.name === open} onPress={onPress} />
      ))}
    </View>
  );
}
