import { useNavigation } from '@react-navigation/native';
import { IconButton } from './IconButton';
import { tints } from './theme';

/** Goes back to the previous screen, unless `onPress` replaces that. */
export function BackButton({ onPress }: { onPress?: () => void }) {
  const navigation = useNavigation();
  return (
    <IconButton
      icon="chevron-left"
      label="Go back"
      size={24}
      tint={tints.indigo}
      // In the layout, the button takes only the arrow's size.
      className="-m-2.5"
      onPress={onPress ?? (() => navigation.goBack())}
    />
  );
}
