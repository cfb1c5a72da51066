import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { ContentFont } from '../../../questions/contentFont';
import { FontSizeStepper } from '../../../questions/FontSizeStepper';
import { Icon, Sparkles } from '../../../ui/icons';
import { tints, useThemeColors } from '../../../ui/theme';

interface FeedHeaderProps {
  /** Which card of how many. */
  position: ReactNode;
  font: ContentFont;
  filterCount: number;
  onFilter: () => void;
  onRefresh: () => void;
  /** A new deck is on its way already. */
  isDealing: boolean;
}

export function FeedHeader(props: FeedHeaderProps) {
  const { position, font, filterCount, onFilter, onRefresh, isDealing } = props;
  const { muted } = useThemeColors();
  return (
    // With large texts the buttons go to a second line.
    <View className="min-h-11 flex-row flex-wrap items-center justify-between gap-x-1 px-3">
      <View className="flex-row items-center gap-1.5">
        <Sparkles size={18} color={tints.indigo} />
        <Text accessibilityRole="header" className="text-lg/6 font-bold text-text-strong">
          Feed
        </Text>
      </View>
      <View className="ml-auto flex-row items-center">
        {position}
        <FontSizeStepper {...font} compact />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Filter your feed${filterCount ? `, ${filterCount} active` : ''}`}
          className="size-11 items-center justify-center active:opacity-60"
          onPress={onFilter}
        >
          <Icon name="sliders" size={18} color={filterCount ? tints.indigo : muted} />
          {filterCount > 0 && (
            <View className="absolute top-1 right-1 size-4 items-center justify-center rounded-full bg-accent">
              <Text allowFontScaling={false} className="text-[10px]/4 font-bold text-white">
                {filterCount}
              </Text>
            </View>
          )}
        </Pressable>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Refresh your feed"
          aria-disabled={isDealing}
          disabled={isDealing}
          className="-mr-3 size-11 items-center justify-center active:opacity-60"
          style={isDealing && { opacity: 0.4 }}
          onPress={onRefresh}
        >
          <Icon name="refresh-cw" size={18} color={muted} />
        </Pressable>
      </View>
    </View>
  );
}
