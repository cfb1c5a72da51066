/*
 * Draws a single amber row with a text and a button that starts the review. While the count is
 * undefined, the row has the same layout with a dash and a disabled button, so little moves when
 * the number arrives.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { Icon } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';

interface ReviewBannerProps {
  /** Undefined until all bookmarks are loaded. */
  count: number | undefined;
  /**
   * Called only by the button, and thus not before `count` is known. A count of 0 would still be
   * drawn; leaving the banner out is up to the parent.
   */
  onReview: () => void;
}

/** Suggests to review bookmarks that are some days old. */
export function ReviewBanner({ count, onReview }: ReviewBannerProps) {
  const ink = useTintInk()(tints.amber);
  return (
    <View
      className="flex-row flex-wrap items-center gap-x-2 rounded-2xl px-3 py-1"
      style={{ backgroundColor: withAlpha(tints.amber, '1f') }}
    >
      <Icon name="clock" size={16} color={ink} />
      <Text className="shrink grow basis-36 py-1 text-sm/6 font-semibold text-text">
        {count === undefined ? '– bookmarks' : pluralize(count, 'bookmark')} saved 3 or more days
        ago
      </Text>
      <View className="ml-auto">
        <PillButton
          label="Review Now"
          tint={tints.amber}
          isFilled
          disabled={count === undefined}
          onPress={onReview}
        />
      </View>
    </View>
  );
}
