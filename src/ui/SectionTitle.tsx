import { Text, View } from 'react-native';

/** Stands above a group of tiles. */
export const SectionTitle = ({ children }: { children: string }) => (
  <View className="flex-row items-center gap-3">
    <Text
      accessibilityRole="header"
      className="text-xs font-bold uppercase tracking-wider text-muted"
    >
      {children}
    </Text>
    <View className="h-px flex-1 bg-border" />
  </View>
);
