/*
 * Draws one game's tile from the progress it is given, without reading or storing records itself.
 * The star total and the number of cleared levels feed both the visible texts and the spoken
 * label, so the two agree. Without stars, the wording depends on whether the progress is complete.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import type { BrainModeProgress } from '../../../api/shapes/brain';
import { Bar } from '../../../ui/Bar';
import { IconTile } from '../../../ui/IconTile';
import { tints, useTintInk } from '../../../ui/theme';
import { brainIcons } from './brainIcons';
import { FilledStar } from './starsAndLives';
import { LEVELS_PER_MODE, type BrainGame } from './rules/catalogue';
import { clearedCount, totalStars } from './rules/progress';
import { cardLook } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';

interface BrainModeTileProps {
  mode: BrainGame;
  /** False while there may be more stars than in `progress`. */
  isKnown: boolean;
  progress: BrainModeProgress;
  onPress: () => void;
}

/** A game with the user's progress. Two fit in a row. */
export function BrainModeTile({ mode, isKnown, progress, onPress }: BrainModeTileProps) {
  const inkOf = useTintInk();
  // The label's minimum width grows with the user's text size: 70 at normal size, 105 at a scale
  // of 1.5.
  const { fontScale } = useWindowDimensions();
  // The markup compares this with 0 instead of using it as a condition directly: React Native
  // rejects a bare 0 outside a `Text`.
  const stars = totalStars(progress);
  // Levels, not stars: 2 stars in level 1 and 3 in level 2 make 5 stars but 2 levels. For the bar,
  // 12 of 1000 levels are 1.2 percent.
  const cleared = clearedCount(progress);
  const { label, tagline, accent, icon } = mode;
  // The dash avoids a false "Not started" while stars may still come from the service.
  const none = isKnown ? 'Not started' : '–';
  // Read out after the name and tagline, for example "2 stars, 1 of 1000 levels".
  const reached = stars
    ? `${pluralize(stars, 'star')}, ${cleared} of ${LEVELS_PER_MODE} levels`
    : none;
  return (
    <Tappable
      label={`${label}. ${tagline}. ${reached}`}
      className={`${cardLook} w-[49%] gap-1 p-2 active:opacity-60`}
      onPress={onPress}
    >
      <View className="min-h-10 flex-row flex-wrap items-center gap-x-2 gap-y-1">
        <IconTile
          icon={brainIcons[icon]}
          tint={accent}
          ink={inkOf(accent)}
          size={32}
          iconSize={18}
        />
        <View
          className="grow"
          // Room for a long word: with less, the label wraps below the icon.
          style={{ flexBasis: 70 * fontScale }}
        >
          <Text numberOfLines={2} className="text-sm/5 font-bold text-text-strong">
            {label}
          </Text>
        </View>
      </View>
      <View className="grow">
        <Text numberOfLines={2} className="text-[11px]/4 text-secondary">
          {tagline}
        </Text>
      </View>
      <View className="flex-row flex-wrap items-center gap-x-1">
        {stars > 0 && <FilledStar size={13} />}
        <Text
          className={`grow text-xs/5 ${stars ? 'font-bold' : 'text-secondary'}`}
          style={stars > 0 && { color: inkOf(tints.amber) }}
        >
          {stars || none}
        </Text>
        {cleared > 0 && (
          <Text className="text-xs/5 text-secondary">
            {cleared}/{LEVELS_PER_MODE}
          </Text>
        )}
      </View>
      <Bar percent={Math.min(100, (cleared / LEVELS_PER_MODE) * 100)} height={4} color={accent} />
    </Tappable>
  );
}
