/*
 * Shows the tiers as a line of chips that scrolls sideways, each with its name and its count of
 * cleared levels. Choosing a chip reports a tier together with the stage to open in it, so that
 * the stage list never keeps a stage of the tier just left. Locked tiers can't be pressed and show
 * the level they start at.
 */
import { Text, View } from 'react-native';
import { ChipLine } from '../../../ui/ChipLine';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors, useTintInk, withAlpha } from '../../../ui/theme';
import { useScrollToChosen } from '../../../ui/useScrollToChosen';
import type { PickerProps } from './LevelPicker';
import { allTiers, stageOf, tierOf, type BrainTier } from './rules/levels';
import { isTierUnlocked, nextLevel, tierStars } from './rules/progress';

export function TierChips({ mode, progress, selection, onSelect }: PickerProps) {
  const inkOf = useTintInk();
  const { border, muted, surface1, textStrong } = useThemeColors();
  // Only the chosen chip reports its layout, so the line can be scrolled to it when it would lie
  // outside the screen.
  const { line, showChosen } = useScrollToChosen();

  function choose(tier: BrainTier) {
    const next = nextLevel(progress);
    const isNext = tier.index === tierOf(next).index;
    // The tier with the next level opens at that level's stage, any other at its first. With all
    // 1000 levels cleared, Infinity opens at the stage of level 1000, but Ascent at the one that
    // begins with level 101.
    onSelect({ tier: tier.index, stage: isNext ? stageOf(next).index : tier.stageFrom });
  }

  return (
    <ChipLine {...line}>
      <View className="flex-row gap-2">
        {allTiers().map((tier) => {
          // Being open and being chosen are separate: this one governs the lock, the press and the
          // second line, the other the colours.
          const isOpen = isTierUnlocked(progress, tier.index);
          const isChosen = tier.index === selection.tier;
          // Counts levels and not stars, unlike the stage rows.
          const { cleared, levels } = tierStars(progress, tier.index);
          return (
            <Tappable
              key={tier.index}
              selected={isChosen}
              disabled={!isOpen}
              className="min-h-12 items-center justify-center rounded-[22px] border px-4 py-1 active:opacity-60 disabled:opacity-40"
              style={{
                borderColor: isChosen ? mode.accent : border,
                backgroundColor: isChosen ? withAlpha(mode.accent, '1a') : surface1,
              }}
              onLayout={isChosen ? showChosen : undefined}
              vibrates
              onPress={() => choose(tier)}
            >
              <View className="flex-row items-center gap-1">
                {!isOpen && <Icon name="lock" size={12} color={muted} />}
                <Text
                  className="text-sm/5 font-bold"
                  style={{ color: isChosen ? inkOf(mode.accent) : textStrong }}
                >
                  {tier.name}
                </Text>
              </View>
              <Text className="text-xs/4 text-secondary">
                {isOpen ? `${cleared}/${levels}` : `L${tier.from}+`}
              </Text>
            </Tappable>
          );
        })}
      </View>
    </ChipLine>
  );
}
