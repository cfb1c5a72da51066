/*
 * Draws the top of the notifications page: the way back, a bell, the title and, while something is
 * unread, the count with a button that marks everything read. It holds no state of its own. The
 * caller supplies the count and the progress of the request, and the header follows these props.
 */
import { Pressable, Text, View } from 'react-native';
import { BackButton } from '../../ui/BackButton';
import { GradientTile } from '../../ui/GradientTile';
import { Icon } from '../../ui/icons';
import { tints } from '../../ui/theme';

interface NotificationsHeaderProps {
  /**
   * At 0 both the badge and the button disappear, so the button can't be pressed with nothing to
   * mark.
   */
  unreadCount: number;
  /**
   * Disables and dims the button while the request runs, which keeps a second press from sending
   * it again. It has no visible effect once unreadCount is 0, because the button is gone by then.
   */
  isMarkingAll: boolean;
  onMarkAll: () => void;
}

/**
 * The double tick is two single ones, the second pulled left over the first. The button's negative
 * vertical margin lets it have a tall touch area without making the row higher by as much.
 */
export function NotificationsHeader({
  unreadCount,
  isMarkingAll,
  onMarkAll,
}: NotificationsHeaderProps) {
  return (
    // With large system text the button goes to a second line.
    <View className="flex-row flex-wrap items-center gap-x-1.5 gap-y-1 px-3 pb-3">
      <BackButton />
      <GradientTile size={36} radius={11}>
        <Icon name="bell" size={18} color="#ffffff" />
      </GradientTile>
      <Text accessibilityRole="header" className="text-lg font-bold text-text-strong">
        Notifications
      </Text>
      {unreadCount > 0 && (
        <>
          <View className="min-w-6 items-center rounded-full bg-red-600 px-1.5 py-0.5">
            <Text
              accessibilityLabel={`${unreadCount} unread`}
              className="text-xs font-bold text-white"
            >
              {unreadCount}
            </Text>
          </View>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Mark all read"
            aria-busy={isMarkingAll}
            disabled={isMarkingAll}
            className="-my-1 ml-auto min-h-11 flex-row items-center gap-1 active:opacity-60 disabled:opacity-60"
            onPress={onMarkAll}
          >
            <View className="flex-row">
              <Icon name="check" size={14} color={tints.indigo} />
              <Icon name="check" size={14} color={tints.indigo} className="-ml-2.5" />
            </View>
            <Text className="text-xs font-bold" style={{ color: tints.indigo }}>
              Mark all read
            </Text>
          </Pressable>
        </>
      )}
    </View>
  );
}
