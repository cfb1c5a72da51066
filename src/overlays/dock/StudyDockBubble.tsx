/*
 * Draws a round button with a count badge that brings the hidden dock back. It keeps no state: the
 * parent passes the count and clears the hidden flag on press.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../core/pluralize';
import { Icon } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { useThemeColors } from '../../ui/theme';
import { useButtonsBottom } from '../floatingBottom';

interface StudyDockBubbleProps {
  count: number;
  onPress: () => void;
}

/** The hidden dock, in the corner opposite the capture button. */
export function StudyDockBubble({ count, onPress }: StudyDockBubbleProps) {
  // Follows the narration player, the offline notice and a screen's high bar, so the bubble moves
  // up when one of them needs the room.
  const bottom = useButtonsBottom();
  const colors = useThemeColors();
  return (
    <Tappable
      label={`Show Study Dock — ${pluralize(count, 'item')}`}
      className="absolute left-4 size-11 items-center justify-center rounded-full border-2 border-accent bg-surface1 active:opacity-70"
      style={{ bottom, zIndex: 215, elevation: 7 }}
      onPress={onPress}
    >
      <Icon name="layout" size={18} color={colors.accent} />
      <View className="absolute -top-1.5 -right-1.5 h-4 min-w-4 items-center justify-center rounded-full bg-accent px-1">
        <Text className="text-[10px]/4 font-bold text-white">{count}</Text>
      </View>
    </Tappable>
  );
}
