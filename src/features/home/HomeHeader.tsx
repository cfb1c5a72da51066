/*
 * Draws the top row of the home screen: a gradient tile, the app's name with its tagline and, when
 * a count is given, a bell. The count alone decides on the bell: undefined leaves it out, while 0
 * still draws it, without a badge. A press on the bell opens the Notifications screen.
 */
import { Text, View } from 'react-native';
import { navigateTo } from '../../core/navigation/navigationRef';
import { GradientTile } from '../../ui/GradientTile';
import { Icon } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { useElevation, useThemeColors } from '../../ui/theme';

interface HomeHeaderProps {
  /** Absent for a guest, who has no notifications. */
  unreadCount?: number;
}

/**
 * The count is compared with undefined because 0 must still draw the bell. A plain `unreadCount &&
 * …` would drop the bell at 0 and leave a bare 0 outside a Text, which React Native rejects.
 */
export function HomeHeader({ unreadCount }: HomeHeaderProps) {
  const shadows = useElevation();
  return (
    <View className="flex-row items-center gap-3">
      <GradientTile size={56} radius={18} style={shadows.accent}>
        <Text allowFontScaling={false} className="text-xl font-extrabold text-white">
          CV
        </Text>
      </GradientTile>
      <View className="flex-1">
        <Text
          accessibilityRole="header"
          // In a larger font, the name would break within the word.
          maxFontSizeMultiplier={1.4}
          className="text-2xl/8 font-extrabold text-text-strong"
        >
          Corvanta
        </Text>
        <Text className="text-xs/4 text-secondary">Your all-in-one exam prep platform.</Text>
      </View>
      {unreadCount !== undefined && <NotificationBell unreadCount={unreadCount} />}
    </View>
  );
}

/**
 * The label has the full number while the badge stops at 9: with 12 unread, a screen reader says
 * "Notifications, 12 unread" and the badge shows 9+.
 */
function NotificationBell({ unreadCount }: { unreadCount: number }) {
  const { accent } = useThemeColors();
  const hasUnread = unreadCount > 0;
  return (
    <Tappable
      label={hasUnread ? `Notifications, ${unreadCount} unread` : 'Notifications'}
      className="size-11 items-center justify-center rounded-xl border border-border bg-surface1 active:opacity-60"
      onPress={() => navigateTo('Notifications')}
    >
      <Icon name="bell" size={20} color={accent} />
      {hasUnread && (
        <View className="absolute -right-1.5 -top-1.5 min-w-5 items-center rounded-full bg-red-600 px-1">
          <Text allowFontScaling={false} className="text-xs/5 font-bold text-white">
            {unreadCount > 9 ? '9+' : unreadCount}
          </Text>
        </View>
      )}
    </Tappable>
  );
}
