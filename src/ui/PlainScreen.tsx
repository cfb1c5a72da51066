import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from './BackButton';

/** Centres its content, with a back button where there is a screen to go back to. */
export function PlainScreen({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const insets = useSafeAreaInsets();
  // A tab can't be closed, so it has no back button.
  const isTab = navigation.getParent() !== undefined;
  return (
    <View className="flex-1 bg-bg" style={{ paddingTop: insets.top + 8 }}>
      {!isTab && navigation.canGoBack() && (
        <View className="self-start p-3">
          <BackButton />
        </View>
      )}
      <View className="flex-1 justify-center">{children}</View>
    </View>
  );
}
