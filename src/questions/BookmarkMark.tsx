import { View } from 'react-native';
import { DrawnIcon } from '../ui/icons';

/** Beside a question that the user has saved. */
export function BookmarkMark() {
  return (
    <View role="img" aria-label="Saved">
      <DrawnIcon isFilled path="M6 3h12v18l-6-4.5L6 21Z" size={16} color="#eab308" />
    </View>
  );
}
