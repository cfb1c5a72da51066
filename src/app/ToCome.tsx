import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import { Icon } from '../ui/icons';
import { useThemeColors } from '../ui/theme';
import { PlainScreen } from './PlainScreen';

/** The one stand-in for screens that are still to come; it says which. */
export function toCome(name: string): ComponentType {
  return function ToCome() {
    const colors = useThemeColors();
    return (
      <PlainScreen>
        <View className="items-center px-8">
          <View className="mb-4 size-16 items-center justify-center rounded-2xl bg-surface2">
            <Icon name="tool" size={28} color={colors.accent} />
          </View>
          <Text
            accessibilityRole="header"
            className="text-center text-xl font-bold text-text-strong"
          >
            {name}
          </Text>
          <Text className="mt-2 text-center text-base text-muted">
            This part of the app is still to come.
          </Text>
        </View>
      </PlainScreen>
    );
  };
}
