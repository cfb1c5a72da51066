import { Pressable, Text } from 'react-native';

/** Shows more of a list, or less. */
export const MoreLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable
    accessibilityRole="button"
    className="min-h-11 items-center justify-center px-3 active:opacity-60"
    onPress={onPress}
  >
    <Text className="text-center text-sm/6 font-semibold text-accent">{label}</Text>
  </Pressable>
);
