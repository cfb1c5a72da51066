import type { Ref } from 'react';
import { Text, View } from 'react-native';

interface SectionTitleProps {
  ref?: Ref<View>;
  children: string;
}

/** Stands above a group of tiles or cards. */
export const SectionTitle = ({ ref, children }: SectionTitleProps) => (
  <View ref={ref} className="flex-row items-center gap-3">
    <Text
      accessibilityRole="header"
      className="text-xs font-bold uppercase tracking-wider text-muted"
    >
      {children}
    </Text>
    <View className="h-px flex-1 bg-border" />
  </View>
);
