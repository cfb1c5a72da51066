import { Text, View } from 'react-native';
import { featherIcon, Icon } from '../../../ui/icons';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';

const BellIcon = featherIcon('bell');

interface NotificationsHeaderProps {
  unreadCount: number;
  isMarkingAll: boolean;
  onMarkAll: () => void;
}

export function NotificationsHeader({
  unreadCount,
  isMarkingAll,
  onMarkAll,
}: NotificationsHeaderProps) {
  return (
    <ScreenHeader
      title="Notifications"
      icon={BellIcon}
      badge={
        unreadCount > 0 && (
          <View className="min-w-6 items-center rounded-full bg-red-600 px-1.5 py-0.5">
            <Text
              accessibilityLabel={`${unreadCount} unread`}
              className="text-xs font-bold text-white"
            >
              {unreadCount}
            </Text>
          </View>
        )
      }
    >
      {unreadCount > 0 && (
        <Tappable
          label="Mark all read"
          busy={isMarkingAll}
          className="-my-1 min-h-11 flex-row items-center gap-1 active:opacity-60 disabled:opacity-60"
          onPress={onMarkAll}
        >
          <View className="flex-row">
            <Icon name="check" size={14} color={tints.indigo} />
            <Icon name="check" size={14} color={tints.indigo} className="-ml-2.5" />
          </View>
          <Text className="text-xs font-bold" style={{ color: tints.indigo }}>
            Mark all read
          </Text>
        </Tappable>
      )}
    </ScreenHeader>
  );
}
