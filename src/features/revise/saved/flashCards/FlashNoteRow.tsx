import { View } from 'react-native';
import { displayText } from '../../../../core/displayText';
import { keepFocusOut } from '../../../../platform/passFocus';
import { Icon } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { tints } from '../../../../ui/theme';
import { itemIdOf } from '../useBookmarkedRows';
import { FlashNoteCard, type FlashNoteCardProps } from './FlashNoteCard';
import { cardOf } from './flashNotes';

interface FlashNoteRowProps extends FlashNoteCardProps {
  /** Null unless the user is selecting cards. */
  isSelected: boolean | null;
  onSelect: (id: string) => void;
}

/** A card of the list. While the user is selecting cards, a tap anywhere selects it. */
export function FlashNoteRow({ isSelected, onSelect, ...card }: FlashNoteRowProps) {
  const isSelecting = isSelected !== null;
  return (
    <View className="flex-row items-start gap-2 px-3">
      {isSelecting && (
        <View className="pt-3">
          <Icon
            name={isSelected ? 'check-square' : 'square'}
            size={22}
            color={isSelected ? tints.indigo : tints.slate}
          />
        </View>
      )}
      <View
        // `keepFocusInFront` notices a card that becomes hidden, but not one that is hidden when it is first drawn.
        ref={isSelecting ? keepFocusOut : null}
        className="flex-1"
        aria-hidden={isSelecting}
        importantForAccessibility={isSelecting ? 'no-hide-descendants' : 'auto'}
      >
        <FlashNoteCard {...card} />
      </View>
      {isSelecting && (
        // Covers the card and its buttons.
        <Tappable
          role="checkbox"
          label={displayText(cardOf(card.entry).concept) || 'No concept text'}
          aria-checked={isSelected}
          className="absolute inset-0"
          onPress={() => onSelect(itemIdOf(card.entry))}
        />
      )}
    </View>
  );
}
