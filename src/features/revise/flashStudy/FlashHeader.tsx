import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { percentOf } from '../../../core/percent';
import type { ContentFont } from '../../../questions/contentFont';
import { FontSizeStepper } from '../../../questions/FontSizeStepper';
import { BackButton } from '../../../ui/BackButton';
import { Icon } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';
import type { DeckFilter } from './deckView';
import { CARD_FONT } from './flashSettings';

interface FlashHeaderProps {
  /** Undefined until the cards are loaded. */
  deck?: {
    title: string;
    /** From 1; 0 in an empty deck. */
    position: number;
    count: number;
    onOpenList: () => void;
    onRestart: () => void;
  };
  children?: ReactNode;
}

/** The back button, and the position in the deck. */
export function FlashHeader({ deck, children }: FlashHeaderProps) {
  const insets = useSafeAreaInsets();
  const { accent } = useThemeColors();
  return (
    <View className="border-b border-border bg-surface1" style={{ paddingTop: insets.top }}>
      <View className="min-h-12 flex-row items-center pr-1 pl-4">
        <BackButton />
        {deck && (
          <IconButton icon="menu" label="All cards" className="ml-2" onPress={deck.onOpenList} />
        )}
        <View className={`flex-1 ${deck ? 'px-1' : 'px-4'}`}>
          <View className="flex-row items-center gap-1.5">
            <Icon name="zap" size={15} color={accent} />
            <Text
              accessibilityRole="header"
              numberOfLines={1}
              className="shrink text-base/6 font-bold text-text-strong"
            >
              Flash Study
            </Text>
          </View>
          {deck && (
            <View className="flex-row">
              <Text numberOfLines={1} className="shrink text-xs/5 text-secondary">
                {deck.title}
              </Text>
              {/* A long title is shortened, the position never. */}
              <Text className="shrink-0 text-xs/5 text-secondary tabular-nums">
                {`${deck.title && ' · '}${deck.position} / ${deck.count}`}
              </Text>
            </View>
          )}
        </View>
        {deck && (
          <IconButton icon="rotate-ccw" label="Back to the first card" onPress={deck.onRestart} />
        )}
      </View>
      {deck && (
        <View className="h-1 bg-surface2">
          <View
            className="h-full bg-accent"
            style={{ width: `${percentOf(deck.position, deck.count)}%` }}
          />
        </View>
      )}
      {children}
    </View>
  );
}

interface FlashFiltersProps {
  total: number;
  /** Undefined while unknown. */
  saved?: number;
  filter: DeckFilter;
  onFilter: (filter: DeckFilter) => void;
  font: ContentFont;
}

/** Chooses which cards of the deck are shown, and their text size. */
export function FlashFilters({ total, saved, filter, onFilter, font }: FlashFiltersProps) {
  const chips: [DeckFilter, string][] = [
    ['all', `All (${total})`],
    ['bookmarked', saved === undefined ? 'Bookmarked' : `Bookmarked (${saved})`],
  ];
  return (
    <View className="flex-row flex-wrap items-center justify-between gap-x-1.5 px-2.5">
      <View role="group" aria-label="Cards" className="shrink flex-row gap-1">
        {chips.map(([value, label]) => (
          <Tappable
            key={value}
            label={label}
            selected={value === filter}
            className="min-h-11 shrink justify-center active:opacity-60"
            onPress={() => onFilter(value)}
          >
            <View
              className={`min-h-8 justify-center rounded-full border px-2 ${value === filter ? 'border-accent bg-accent' : 'border-border bg-surface2'}`}
            >
              <Text
                maxFontSizeMultiplier={1.2}
                className={`text-[11px]/4 font-semibold ${value === filter ? 'text-white' : 'text-text'}`}
              >
                {label}
              </Text>
            </View>
          </Tappable>
        ))}
      </View>
      <FontSizeStepper {...font} {...CARD_FONT} compact />
    </View>
  );
}
