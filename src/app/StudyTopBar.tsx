import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useElevation } from '../ui/theme';

/** The sections of the Study tab. The library's own bar takes longer to open than a section. */
export function StudyTopBar({ state, descriptors, navigation }: MaterialTopTabBarProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View
      role="tablist"
      className="z-10 flex-row bg-surface1"
      style={[useElevation().sm, { paddingTop: top }]}
    >
      {state.routes.map(({ key, name, params }, index) => {
        const isOpen = index === state.index;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={isOpen}
            className={`h-12 flex-1 items-center justify-center border-y-2 border-t-transparent active:opacity-60 ${isOpen ? 'border-b-accent' : 'border-b-transparent'}`}
            onPress={() => {
              const press = { type: 'tabPress', target: key, canPreventDefault: true } as const;
              if (navigation.emit(press).defaultPrevented || isOpen) return;
              // Without them it would forget what it was opened for.
              navigation.navigate(name, params);
            }}
          >
            <Text
              numberOfLines={1}
              className={`text-[13px] font-semibold ${isOpen ? 'text-accent' : 'text-muted'}`}
            >
              {descriptors[key]!.options.title ?? name}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}
