import { Text, View } from 'react-native';
import { BookmarkIcon } from '../../../questions/BookmarkMark';
import { featherIcon, type IconComponent } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';

const ShareIcon = featherIcon('share-2');
const SearchIcon = featherIcon('search');
const ImageIcon = featherIcon('image');
const AnswerIcon = featherIcon('file-plus');
const ShuffleIcon = featherIcon('shuffle');

interface CardActionsProps {
  /** False in an empty deck. */
  hasCard: boolean;
  /** Undefined while unknown. */
  isSaved: boolean | undefined;
  /** `isSaved` is being loaded. */
  isLoading: boolean;
  isSharing: boolean;
  isShuffled: boolean;
  onSave: () => void;
  onShare: () => void;
  onSearch: () => void;
  onShareImage: (withAnswer: boolean) => void;
  onShuffle: () => void;
}

/** The buttons for the current card. */
export function CardActions({
  hasCard,
  isSaved = false,
  isLoading,
  isSharing,
  isShuffled,
  onSave,
  onShare,
  onSearch,
  onShareImage,
  onShuffle,
}: CardActionsProps) {
  const isOff = !hasCard;
  return (
    <View className="flex-row px-1.5 pt-1">
      <FlashActionButton
        icon={({ size }) => <BookmarkIcon isSaved={isSaved} size={size} />}
        label={isSaved ? 'Saved' : 'Save'}
        isActive={isSaved}
        isBusy={isLoading}
        isOff={isOff}
        onPress={onSave}
      />
      <FlashActionButton icon={ShareIcon} label="Share" isOff={isOff} onPress={onShare} />
      <FlashActionButton icon={SearchIcon} label="Search" isOff={isOff} onPress={onSearch} />
      <FlashActionButton
        icon={ImageIcon}
        label={isSharing ? '…' : 'Image'}
        name="Share as image"
        isOff={isOff || isSharing}
        onPress={() => onShareImage(false)}
      />
      <FlashActionButton
        icon={AnswerIcon}
        label={isSharing ? '…' : '+Ans'}
        name="Share as image with the answer"
        isOff={isOff || isSharing}
        onPress={() => onShareImage(true)}
      />
      <FlashActionButton
        icon={ShuffleIcon}
        label="Shuffle"
        isActive={isShuffled}
        isOff={isOff}
        onPress={onShuffle}
      />
    </View>
  );
}

interface FlashActionButtonProps {
  icon: IconComponent;
  label: string;
  /** For screen readers, if the label can be a mere symbol. */
  name?: string;
  /** True for a switch that is on. */
  isActive?: boolean;
  isOff?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}

/** The buttons share the width of the card equally. */
function FlashActionButton({
  icon: ActionIcon,
  label,
  name = label,
  isActive,
  isOff = false,
  isBusy = false,
  onPress,
}: FlashActionButtonProps) {
  const { accent, muted } = useThemeColors();
  return (
    <Tappable
      label={name}
      selected={isActive}
      aria-busy={isBusy}
      disabled={isOff}
      className={`min-h-12 flex-1 items-center justify-center gap-0.5 rounded-xl ${isActive ? 'bg-accent/15' : ''} active:opacity-60 disabled:opacity-40`}
      onPress={onPress}
    >
      <ActionIcon size={18} color={isActive ? accent : muted} />
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.2}
        className={`text-[11px]/4 font-semibold ${isActive ? 'text-accent' : 'text-secondary'}`}
      >
        {label}
      </Text>
    </Tappable>
  );
}
