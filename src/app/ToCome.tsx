import { useNavigation } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from '../ui/BackButton';
import { Icon } from '../ui/icons';
import { useThemeColors } from '../ui/theme';

/** The one stand-in for screens that are still to come; it says which. */
export function toCome(name: string): ComponentType {
  return function ToCome() {
    const navigation = useNavigation();
    const insets = useSafeAreaInsets();
    const colors = useThemeColors();
    // Inside the tabs there is nothing to close.
    const isTab = navigation.getParent() !== undefined;
    return (
      <View className="flex-1 bg-bg" style={{ paddingTop: insets.top + 8 }}>
        {!isTab && navigation.canGoBack() && (
          <View className="self-start p-3">
            <BackButton />
          </View>
        )}
        <View className="flex-1 items-center justify-center px-8">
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
      </View>
    );
  };
}
