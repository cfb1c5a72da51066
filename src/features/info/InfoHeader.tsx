import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from '../../ui/BackButton';

/** The bar over a page: the way back, and beside it what the page is. */
export function InfoHeader({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  return (
    <View
      className="flex-row items-center gap-2 border-b border-border px-4 pb-3"
      style={{ paddingTop: insets.top + 8 }}
    >
      <BackButton />
      {children}
    </View>
  );
}
