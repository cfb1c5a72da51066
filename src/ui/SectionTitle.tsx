import type { Ref } from 'react';
import { Text, View } from 'react-native';
import type { IconComponent } from './icons';
import { tints, useTintInk, withAlpha } from './theme';

interface SectionTitleProps {
  ref?: Ref<View>;
  children: string;
  icon?: IconComponent;
  /** How many there are, in a pill. */
  count?: number;
  tint?: string;
}

/** The heading of a group of tiles or cards. */
export function SectionTitle({ ref, children, icon: Icon, count, tint }: SectionTitleProps) {
  const inkOf = useTintInk();
  const ink = tint && { color: inkOf(tint) };
  return (
    <View ref={ref} className="flex-row items-center gap-2">
      {Icon && <Icon size={14} color={tint ?? tints.slate} />}
      <Text
        accessibilityRole="header"
        className="shrink text-xs/5 font-bold tracking-wider text-secondary uppercase"
        style={ink}
      >
        {children}
      </Text>
      {count !== undefined && (
        <View
          className="rounded-full px-2"
          style={{ backgroundColor: withAlpha(tint ?? tints.slate, '26') }}
        >
          <Text className="text-xs/5 font-bold text-secondary" style={ink}>
            {count}
          </Text>
        </View>
      )}
      <View className="ml-1 h-px flex-1 bg-border" />
    </View>
  );
}
