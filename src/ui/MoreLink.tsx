import { Text } from 'react-native';
import { Tappable } from './Tappable';

/** Shows more of a list, or less. */
export const MoreLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Tappable
    className="min-h-11 items-center justify-center px-3 active:opacity-60"
    onPress={onPress}
  >
    <Text className="text-center text-sm/6 font-semibold text-accent">{label}</Text>
  </Tappable>
);
