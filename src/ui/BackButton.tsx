import { useNavigation } from '@react-navigation/native';
import { Pressable } from 'react-native';
import { Icon } from './icons';
import { tints } from './theme';

/** Leads back to the screen before this one, or where the screen says. */
export function BackButton({ onPress }: { onPress?: () => void }) {
  const navigation = useNavigation();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Go back"
      // As large as a finger, and no more room taken than the arrow needs.
      className="-m-2.5 size-11 items-center justify-center active:opacity-60"
      onPress={onPress ?? (() => navigation.goBack())}
    >
      <Icon name="chevron-left" size={24} color={tints.indigo} />
    </Pressable>
  );
}
