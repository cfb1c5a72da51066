import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { IconComponent } from './icons';
import { Tappable } from './Tappable';
import { tints, useElevation, useThemeColors, withAlpha } from './theme';

interface SectionTabsProps {
  sections: readonly { key: string; label: string; icon: IconComponent }[];
  /** The key of the shown section. */
  open: string | undefined;
  onPress: (key: string) => void;
}

/** A tab's sections, side by side at the top of the screen. The bar stays in place while a section scrolls. */
export function SectionTabs({ sections, open, onPress }: SectionTabsProps) {
  const { top } = useSafeAreaInsets();
  const { accent, muted } = useThemeColors();
  return (
    <View
      role="tablist"
      className="z-10 flex-row gap-1 bg-surface1 px-1.5 pb-1"
      style={[useElevation().sm, { paddingTop: top + 4 }]}
    >
      {sections.map(({ key, label, icon: SectionIcon }) => {
        const isOpen = key === open;
        return (
          <Tappable
            key={key}
            role="tab"
            aria-selected={isOpen}
            className="h-11 flex-1 flex-row items-center justify-center gap-1 rounded-xl active:opacity-60"
            style={isOpen && { backgroundColor: withAlpha(tints.indigo, '1a') }}
            onPress={() => onPress(key)}
          >
            <SectionIcon size={15} color={isOpen ? accent : muted} />
            <Text
              numberOfLines={1}
              // Larger names wouldn't fit side by side.
              maxFontSizeMultiplier={1.1}
              className={`shrink text-[13px] font-semibold ${isOpen ? 'text-accent' : 'text-secondary'}`}
            >
              {label}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}
