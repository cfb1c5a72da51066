import { ActivityIndicator, Pressable, View } from 'react-native';
import { BOOKMARK_PATH } from '../../../../questions/BookmarkMark';
import { DrawnIcon, Icon } from '../../../../ui/icons';
import { useThemeColors } from '../../../../ui/theme';

const TICKED_BOOKMARK = `${BOOKMARK_PATH}M9 9.5l2.2 2.2L15 7.8`;

interface CardActionButtonsProps {
  isSaved: boolean;
  /** Each is missing on a card that can't be saved or shared. */
  onSave?: () => void;
  onShare?: () => void;
  /** Whether this card or another one is being shared. */
  sharing?: 'this' | 'other';
}

export function CardActionButtons({ isSaved, onSave, onShare, sharing }: CardActionButtonsProps) {
  const { muted, accent } = useThemeColors();
  const shape = 'size-11 items-center justify-center active:opacity-60';
  return (
    <View className="flex-row">
      {onSave && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isSaved ? 'Remove from Revision' : 'Save to Revision'}
          // A browser knows no selected buttons.
          accessibilityState={{ selected: isSaved }}
          className={shape}
          onPress={onSave}
        >
          <DrawnIcon
            path={isSaved ? TICKED_BOOKMARK : BOOKMARK_PATH}
            size={17}
            color={isSaved ? accent : muted}
          />
        </Pressable>
      )}
      {onShare && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Share this card as an image"
          aria-disabled={Boolean(sharing)}
          aria-busy={sharing === 'this'}
          disabled={Boolean(sharing)}
          className={`${shape} ${sharing === 'other' ? 'opacity-40' : ''}`}
          onPress={onShare}
        >
          {sharing === 'this' ? (
            <ActivityIndicator accessibilityLabel="Sharing" size="small" color={accent} />
          ) : (
            <Icon name="share-2" size={17} color={muted} />
          )}
        </Pressable>
      )}
    </View>
  );
}
