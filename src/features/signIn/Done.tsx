/*
 * Shows a green tick above a centred title and message. It has no button and no state, so the
 * parent decides when it appears and what follows.
 */
import { Text, View } from 'react-native';
import { Icon } from '../../ui/icons';
import { tints } from '../../ui/theme';

/** Takes the place of a form that has done its work. */
export function Done({ title, message }: { title: string; message: string }) {
  // The role marks the block as a status message for screen readers.
  return (
    <View role="status" className="items-center gap-1 py-4">
      <View className="mb-3 size-16 items-center justify-center rounded-full bg-emerald-500/15">
        <Icon name="check" size={32} color={tints.emerald} />
      </View>
      <Text accessibilityRole="header" className="text-center text-lg font-bold text-text-strong">
        {title}
      </Text>
      <Text className="text-center text-sm/6 text-muted">{message}</Text>
    </View>
  );
}
