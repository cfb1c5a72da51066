import { useNavigation } from '@react-navigation/native';
import { IconButton } from './IconButton';
import { tints } from './theme';

/** Leads back to the screen before this one, or where the screen says. */
export function BackButton({ onPress }: { onPress?: () => void }) {
  const navigation = useNavigation();
  return (
    <IconButton
      icon="chevron-left"
      label="Go back"
      size={24}
      tint={tints.indigo}
      // It takes no more room than the arrow needs.
      className="-m-2.5"
      onPress={onPress ?? (() => navigation.goBack())}
    />
  );
}
