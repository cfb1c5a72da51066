import { View } from 'react-native';
import { DrawnIcon } from '../ui/icons';
import { useThemeColors } from '../ui/theme';

export const BOOKMARK_PATH = 'M6 3h12v18l-6-4.5L6 21Z';

/** Hollow while the question isn't saved. */
export function BookmarkIcon({ isSaved, size }: { isSaved: boolean; size: number }) {
  const { muted } = useThemeColors();
  const color = isSaved ? '#eab308' : muted;
  return <DrawnIcon path={BOOKMARK_PATH} isFilled={isSaved} size={size} color={color} />;
}

/** Marks a question that the user has saved. */
export function BookmarkMark() {
  return (
    <View role="img" aria-label="Saved" collapsable={false}>
      <BookmarkIcon isSaved size={16} />
    </View>
  );
}
