/*
 * Draws the save and share buttons of a card in a row. It keeps no state: a tap just calls
 * `onSave` or `onShare`, and the look changes when the parent passes new props. A button without a
 * handler is left out, so a card that can be neither saved nor shared gets an empty row.
 */
import { View } from 'react-native';
import { BOOKMARK_PATH } from '../../../../questions/BookmarkMark';
import { DrawnIcon } from '../../../../ui/icons';
import { IconButton } from '../../../../ui/IconButton';
import { Tappable } from '../../../../ui/Tappable';
import { useThemeColors } from '../../../../ui/theme';

/**
 * The tick is a subpath of its own: it starts with an absolute `M`, so its place doesn't depend on
 * where the bookmark's outline ends.
 */
const TICKED_BOOKMARK = `${BOOKMARK_PATH}M9 9.5l2.2 2.2L15 7.8`;

interface CardActionButtonsProps {
  isSaved: boolean;
  /** Missing if the card can't be saved. Likewise `onShare`. */
  onSave?: () => void;
  /**
   * While another card is being shared, the button stays visible but is disabled.
   */
  onShare?: () => void;
  /** Whether this card or another one is being shared. */
  sharing?: 'this' | 'other';
}

export function CardActionButtons({ isSaved, onSave, onShare, sharing }: CardActionButtonsProps) {
  const { muted, accent } = useThemeColors();
  return (
    <View className="flex-row">
      {onSave && (
        <Tappable
          label={isSaved ? 'Remove from Revision' : 'Save to Revision'}
          // For phones: in a browser, a button can't be selected.
          accessibilityState={{ selected: isSaved }}
          className="size-11 items-center justify-center active:opacity-60"
          onPress={onSave}
        >
          <DrawnIcon
            path={isSaved ? TICKED_BOOKMARK : BOOKMARK_PATH}
            size={17}
            color={isSaved ? accent : muted}
          />
        </Tappable>
      )}
      {onShare && (
        <IconButton
          icon="share-2"
          label="Share this card as an image"
          busy={sharing === 'this'}
          disabled={sharing === 'other'}
          size={17}
          tint={muted}
          onPress={onShare}
        />
      )}
    </View>
  );
}
