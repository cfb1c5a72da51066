import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from './BackButton';
import { GradientTile } from './GradientTile';
import type { IconComponent } from './icons';

interface ScreenHeaderProps {
  title: string;
  subtitle?: string;
  /** Drawn in white on a coloured tile. */
  icon?: IconComponent;
  tileColors?: readonly [string, string];
  /** Stands right after the title, such as a count. */
  badge?: ReactNode;
  /** Buttons at the right. */
  children?: ReactNode;
  /** Cuts a long title off, for a header whose buttons need the room. */
  oneLine?: boolean;
  /** Replaces the return to the previous screen, for a step back within this one. */
  onBack?: () => void;
}

/** The top of a full screen, which also fills the phone's status bar. */
export function ScreenHeader({
  title,
  subtitle,
  icon: Icon,
  tileColors,
  badge,
  children,
  oneLine = false,
  onBack,
}: ScreenHeaderProps) {
  const insets = useSafeAreaInsets();
  const { fontScale } = useWindowDimensions();
  const numberOfLines = oneLine ? 1 : undefined;
  return (
    <View
      className="flex-row flex-wrap items-center gap-x-1.5 gap-y-1 px-3 pb-3"
      style={{ paddingTop: insets.top + 8 }}
    >
      <BackButton onPress={onBack} />
      {Icon && (
        <GradientTile size={40} radius={12} colors={tileColors}>
          <Icon size={18} color="#ffffff" />
        </GradientTile>
      )}
      <View
        className="min-h-7 grow justify-center"
        // Room for about two words of the title: if less is left, the buttons wrap to a second line. Phones wrap them
        // only if this view can't shrink.
        style={{ flexBasis: (!subtitle ? 124 : oneLine ? 144 : 153) * fontScale }}
      >
        <View className="flex-row flex-wrap items-center gap-1.5">
          <Text
            accessibilityRole="header"
            numberOfLines={numberOfLines}
            className="shrink text-lg/6 font-bold text-text-strong"
          >
            {title}
          </Text>
          {badge}
        </View>
        {subtitle ? (
          <Text numberOfLines={numberOfLines} className="text-xs text-secondary">
            {subtitle}
          </Text>
        ) : null}
      </View>
      {children ? <View className="ml-auto flex-row items-center gap-1.5">{children}</View> : null}
    </View>
  );
}
