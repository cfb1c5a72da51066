import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton } from './BackButton';
import { GradientTile } from './GradientTile';
import type { IconComponent } from './icons';

interface ScreenHeaderProps {
  title: string;
  subtitle?: string;
  /** Drawn in white on a tile. */
  icon?: IconComponent;
  tileColors?: readonly [string, string];
  /** Right after the title: a count. */
  badge?: ReactNode;
  /** Buttons at the right. */
  children?: ReactNode;
  /** Cuts long titles: what follows needs the room. */
  oneLine?: boolean;
  /** Within the screen, while there is a way back in it. */
  onBack?: () => void;
}

/** The top of a full screen, up to the edge of the phone: the way back and what the screen is. */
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
        // Room for two words, fewer where a title is cut: where less is left, the buttons go to a second
        // line. On the phone they would not if this could also shrink.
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
