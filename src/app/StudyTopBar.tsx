import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DrawnIcon, featherIcon, GraduationCap, type IconComponent } from '../ui/icons';
import { tints, useElevation, useThemeColors, withAlpha } from '../ui/theme';

const OpenBook = featherIcon('book-open');
const MarkedBook: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M5 19.5V4.5A2.5 2.5 0 0 1 7.5 2H20v20H7.5a2.5 2.5 0 0 1 0-5H20M10 2v8l3-2 3 2V2"
  />
);
const icons: Record<string, IconComponent> = {
  Today: featherIcon('target'),
  Exam: GraduationCap,
  Ebooks: MarkedBook,
};

/** The sections of the Study tab. The library's own bar takes longer to open than a section. */
export function StudyTopBar({ state, descriptors, navigation }: MaterialTopTabBarProps) {
  const { top } = useSafeAreaInsets();
  const { accent, muted } = useThemeColors();
  return (
    <View
      role="tablist"
      className="z-10 flex-row gap-1 bg-surface1 px-1.5 pb-1"
      style={[useElevation().sm, { paddingTop: top + 4 }]}
    >
      {state.routes.map(({ key, name, params }, index) => {
        const isOpen = index === state.index;
        const SectionIcon = icons[name] ?? OpenBook;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={isOpen}
            className="h-11 flex-1 flex-row items-center justify-center gap-1 rounded-xl active:opacity-60"
            style={isOpen && { backgroundColor: withAlpha(tints.indigo, '1a') }}
            onPress={() => {
              const press = { type: 'tabPress', target: key, canPreventDefault: true } as const;
              if (navigation.emit(press).defaultPrevented || isOpen) return;
              // Without them it would forget what it was opened for.
              navigation.navigate(name, params);
            }}
          >
            <SectionIcon size={15} color={isOpen ? accent : muted} />
            <Text
              numberOfLines={1}
              // Larger names wouldn't fit side by side.
              maxFontSizeMultiplier={1.1}
              className={`shrink text-[13px] font-semibold ${isOpen ? 'text-accent' : 'text-muted'}`}
            >
              {descriptors[key]!.options.title ?? name}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}
