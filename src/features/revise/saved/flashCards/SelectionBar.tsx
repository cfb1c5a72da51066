/*
 * Two bars for a list of flash cards: one shows the count and turns selecting on or off, the other
 * selects or removes several cards. Neither keeps state. They derive their labels from the counts
 * they are given and report the wanted new state to the parent, which holds the selection.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { featherIcon, Icon } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';

const SelectIcon = featherIcon('check-square');
const NoneIcon = featherIcon('square');
const CancelIcon = featherIcon('x');
const BinIcon = featherIcon('trash-2');

interface CountBarProps {
  shown: number;
  total: number;
  /**
   * Separate from the counts, since a filter can match every card: the badge then shows although
   * `shown` equals `total`.
   */
  isFiltered: boolean;
  isSelecting: boolean;
  /**
   * Receives the state to switch to, not the current one.
   */
  onSelecting: (isSelecting: boolean) => void;
}

/** Shows the number of cards, and switches the selection of several cards on and off. */
export function CountBar({ shown, total, isFiltered, isSelecting, onSelecting }: CountBarProps) {
  const inkOf = useTintInk();
  // With 12 of 40 cards shown, the text reads "12 of 40 flashcards"; with all 40 shown, the part
  // before the total is dropped.
  const all = pluralize(total, 'flashcard');
  return (
    <View className="flex-row flex-wrap items-center gap-x-2">
      <Icon name="layers" size={14} color={inkOf(tints.indigo)} />
      <Text className="shrink text-sm/6 font-semibold text-text">
        {shown === total ? all : `${shown} of ${all}`}
      </Text>
      {isFiltered && (
        <View
          className="rounded-full px-2 py-0.5"
          style={{ backgroundColor: withAlpha(tints.indigo, '1f') }}
        >
          <Text className="text-xs/5 font-bold" style={{ color: inkOf(tints.indigo) }}>
            Filtered
          </Text>
        </View>
      )}
      <View className="ml-auto">
        <PillButton
          label={isSelecting ? 'Cancel' : 'Select'}
          icon={isSelecting ? CancelIcon : SelectIcon}
          tint={isSelecting ? tints.rose : tints.indigo}
          onPress={() => onSelecting(!isSelecting)}
        />
      </View>
    </View>
  );
}

interface SelectionBarProps {
  /** The number of selected cards among those shown. */
  selected: number;
  shown: number;
  /**
   * False disables Remove even when cards are selected.
   */
  canRemove: boolean;
  onSelectAll: (isSelected: boolean) => void;
  onRemove: () => void;
}

export function SelectionBar({
  selected,
  shown,
  canRemove,
  onSelectAll,
  onRemove,
}: SelectionBarProps) {
  // Comparing counts is enough because `selected` leaves out cards that aren't shown. With 3 of 5
  // selected, the button reads "Select all (5)" and passes true; with 5 of 5 it reads "Deselect
  // all" and passes false. The icon shows the present state, while the label names the action.
  const hasAll = selected === shown;
  return (
    <View className="flex-row flex-wrap items-center justify-between gap-x-2">
      <PillButton
        label={hasAll ? 'Deselect all' : `Select all (${shown})`}
        icon={hasAll ? SelectIcon : NoneIcon}
        tint={tints.rose}
        onPress={() => onSelectAll(!hasAll)}
      />
      <PillButton
        label={`Remove (${selected})`}
        icon={BinIcon}
        tint={tints.rose}
        isFilled
        disabled={!canRemove || selected === 0}
        onPress={onRemove}
      />
    </View>
  );
}
