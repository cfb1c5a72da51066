import { ActivityIndicator, Text, View } from 'react-native';
import type { NotificationItem } from '../../../api/shapes/home';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors, withAlpha } from '../../../ui/theme';

interface NotificationRowProps {
  item: NotificationItem;
  age: string;
  /** The tap is being handled. */
  isOpening: boolean;
  onOpen: (item: NotificationItem) => void;
}

export function NotificationRow({ item, age, isOpening, onOpen }: NotificationRowProps) {
  'use memo'; // While it scrolls, a `FlatList` renders all its mounted rows again and again.
  const { border } = useThemeColors();
  const { title, message, isRead } = item;
  return (
    <Tappable
      label={[isRead ? '' : 'Unread', title, message, age].filter(Boolean).join('\n')}
      aria-busy={isOpening}
      className="flex-row gap-3 border-b border-border px-4 py-3 active:bg-surface2"
      style={!isRead && { backgroundColor: withAlpha(tints.indigo, '14') }}
      onPress={() => onOpen(item)}
    >
      <View
        className="mt-1.5 size-2.5 rounded-full"
        style={isRead ? { borderWidth: 2, borderColor: border } : { backgroundColor: tints.indigo }}
      />
      <View className="flex-1">
        <View className="flex-row gap-3">
          <Text className="flex-1 text-base/6 font-bold text-text-strong">{title}</Text>
          {isOpening ? (
            <ActivityIndicator className="self-start" size="small" color={tints.indigo} />
          ) : (
            !isRead && (
              <Text className="text-xs/6 font-bold" style={{ color: tints.indigo }}>
                New
              </Text>
            )
          )}
        </View>
        <Text className="mt-0.5 text-sm/5 text-text">{message}</Text>
        <Text className="mt-1 text-xs text-secondary">{age}</Text>
      </View>
    </Tappable>
  );
}
