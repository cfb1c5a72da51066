/*
 * Draws the bar above the feed: the title on the left, and on the right the position, the text
 * size and the buttons for filters and refresh. It keeps no state: the values come from the feed
 * screen, and presses go back to it.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { ContentFont } from '../../../questions/contentFont';
import { FontSizeStepper } from '../../../questions/FontSizeStepper';
import { Sparkles } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { tints, useThemeColors } from '../../../ui/theme';

interface FeedHeaderProps {
  /** Position in the deck, such as "3 / 15+". */
  position: ReactNode;
  /**
   * Spread whole into the stepper, which both shows and changes the size.
   */
  font: ContentFont;
  /**
   * With 0, the icon is muted, its label plain and the badge absent. With 2, the icon is indigo,
   * the label ends in ", 2 active" and the badge shows 2. The badge tests `> 0`, because a bare 0
   * would be rendered as a child.
   */
  filterCount: number;
  onFilter: () => void;
  onRefresh: () => void;
  /** A new deck is being loaded. */
  isDealing: boolean;
}

/**
 * The badge has a fixed size, so its number ignores the system's text scale; the spoken label
 * carries the same count.
 */
export function FeedHeader(props: FeedHeaderProps) {
  const { position, font, filterCount, onFilter, onRefresh, isDealing } = props;
  const { muted } = useThemeColors();
  return (
    // Wraps, because with large text the buttons need a second line.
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
        <IconButton
          icon="sliders"
          label={`Filter your feed${filterCount ? `, ${filterCount} active` : ''}`}
          size={18}
          tint={filterCount ? tints.indigo : muted}
          onPress={onFilter}
        >
          {filterCount > 0 && (
            <View className="absolute top-1 right-1 size-4 items-center justify-center rounded-full bg-accent">
              <Text allowFontScaling={false} className="text-[10px]/4 font-bold text-white">
                {filterCount}
              </Text>
            </View>
          )}
        </IconButton>
        <IconButton
          icon="refresh-cw"
          label="Refresh your feed"
          disabled={isDealing}
          size={18}
          tint={muted}
          className="-mr-3"
          onPress={onRefresh}
        />
      </View>
    </View>
  );
}
