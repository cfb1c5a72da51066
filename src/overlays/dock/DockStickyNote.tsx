/*
 * Draws one sticky note in the dock: a head line with buttons to collapse and unpin it, and below
 * that the body and checklist unless it is collapsed. Whether it is collapsed, pinned or ticked is
 * read from `note`, and each press only calls back, so nothing changes on screen until the caller
 * passes a changed note.
 */
import { Text, View } from 'react-native';
import type { StickyNote } from '../../api/shapes/notes';
import { listOf, textOf, trimmedText } from '../../core/fields';
import { withoutLoneSurrogates } from '../../core/withoutLoneSurrogates';
import { CheckLine } from '../../ui/CheckLine';
import { IconButton } from '../../ui/IconButton';
import { stickySurface } from '../../ui/stickySurface';
import { useIsDark } from '../../ui/theme';
import { DockPinButton } from './DockPinButton';

/**
 * The title wins, then the first 22 units of the body, then a fixed name. The cut can split a
 * character of two units, such as an emoji at units 22 and 23, so the half that is left is
 * removed.
 */
const stickyNoteHead = ({ title, body }: StickyNote): string =>
  trimmedText(title) || withoutLoneSurrogates(trimmedText(body).slice(0, 22)) || 'Sticky note';

interface DockStickyNoteProps {
  note: StickyNote;
  onToggleCollapse: () => void;
  onTogglePin: () => void;
  /**
   * Gets the position in the note's `checklist`, not an id, as an item may have none. The list
   * must therefore be passed in its stored order.
   */
  onToggleItem: (index: number) => void;
}

export function DockStickyNote({
  note,
  onToggleCollapse,
  onTogglePin,
  onToggleItem,
}: DockStickyNoteProps) {
  // The note's own colour and the dark setting together decide every colour below, including the
  // tints of the buttons.
  const colors = stickySurface(note.color, useIsDark());
  const { body, checklist, isCollapsed, isPinned } = note;
  return (
    <View
      className={`rounded-lg border pb-1 pl-2 ${isPinned ? '' : 'opacity-50'}`}
      style={{ backgroundColor: colors.bg, borderColor: colors.border }}
    >
      <View className="-mr-2 flex-row items-center">
        <Text
          numberOfLines={1}
          className="flex-1 text-xs/5 font-bold"
          style={{ color: colors.text }}
        >
          {stickyNoteHead(note)}
        </Text>
        <IconButton
          size={16}
          icon={isCollapsed ? 'chevron-down' : 'chevron-up'}
          label={isCollapsed ? 'Expand note' : 'Collapse note'}
          tint={colors.muted}
          onPress={onToggleCollapse}
        />
        <DockPinButton what="note" isPinned={isPinned} tint={colors.muted} onPress={onTogglePin} />
      </View>
      {!isCollapsed && (
        <View className="pr-2">
          {trimmedText(body) !== '' && (
            <Text className="pb-1 text-xs/5" style={{ color: colors.text }}>
              {body}
            </Text>
          )}
          {listOf(checklist).map(({ _id, text, done }, index) => (
            <View key={_id || index} className="flex-row">
              <CheckLine
                text={textOf(text)}
                isDone={done}
                colors={colors}
                onToggle={() => onToggleItem(index)}
              />
            </View>
          ))}
        </View>
      )}
    </View>
  );
}
