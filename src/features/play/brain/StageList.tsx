/*
 * Lists the stages of the selected tier as rows that fold open to their levels. What is locked,
 * next or starred is worked out from progress at each render, and nothing is stored here. A press
 * on a row reports a new selection to the parent, which passes it back down and so opens or closes
 * the row. A press on a level starts it.
 */
import { Text, View } from 'react-native';
import { Icon } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors, withAlpha } from '../../../ui/theme';
import type { PickerProps } from './LevelPicker';
import { FilledStar, Stars } from './starsAndLives';
import { levelsInStage, stagesInTier, type BrainStage } from './rules/levels';
import { isStageUnlocked, isUnlocked, nextLevel, stageStars, starsAt } from './rules/progress';

/** The stages of the chosen tier, at most one of them open. */
export function StageList(props: PickerProps) {
  // The other props aren't used here but go on to Levels, which needs the game and onStart.
  const { progress, selection, onSelect } = props;
  return (
    <SurfaceCard level="sm" className="overflow-hidden">
      {stagesInTier(selection.tier).map((stage, at) => {
        // Stage indexes run on across the tiers, which is why the index alone is enough here,
        // without the tier.
        const isUnlockedStage = isStageUnlocked(progress, stage.index);
        // A locked stage stays closed even if the selection names it. Since the selection holds a
        // single stage, opening one row closes the one before it. Pressing the open row sends
        // null, which closes them all and keeps the tier.
        const isOpen = isUnlockedStage && stage.index === selection.stage;
        return (
          <View key={stage.index} className={at ? 'border-t border-border' : ''}>
            <StageRow
              stage={stage}
              progress={progress}
              isOpen={isOpen}
              isLocked={!isUnlockedStage}
              onPress={() => onSelect({ ...selection, stage: isOpen ? null : stage.index })}
            />
            {isOpen && <Levels {...props} stage={stage} />}
          </View>
        );
      })}
    </SurfaceCard>
  );
}

interface StageRowProps extends Pick<PickerProps, 'progress'> {
  stage: BrainStage;
  isOpen: boolean;
  /**
   * Disables the row and swaps its arrow for a lock.
   */
  isLocked: boolean;
  onPress: () => void;
}

/**
 * The heading of one stage. It only reports presses: the list above decides whether a press opens
 * or closes it.
 */
function StageRow({ stage, progress, isOpen, isLocked, onPress }: StageRowProps) {
  const { muted } = useThemeColors();
  // Stars earned in this stage and the most it can give, shown for locked stages as well.
  const { earned, max } = stageStars(progress, stage.index);
  return (
    <Tappable
      aria-expanded={isOpen}
      disabled={isLocked}
      className="min-h-14 flex-row items-center gap-2.5 px-3 py-1.5 active:opacity-60 disabled:opacity-45"
      onPress={onPress}
    >
      <Icon
        name={isLocked ? 'lock' : isOpen ? 'chevron-down' : 'chevron-right'}
        size={18}
        color={muted}
      />
      <View className="flex-1">
        <Text maxFontSizeMultiplier={1.3} className="text-base/6 font-bold text-text-strong">
          {stage.number}. {stage.name}
        </Text>
        <Text className="text-xs/4 text-secondary">
          Levels {stage.from}–{stage.to}
        </Text>
      </View>
      <FilledStar size={14} />
      <Text className="text-sm/5 font-semibold text-text">
        {earned}/{max}
      </Text>
    </Tappable>
  );
}

/**
 * The cells of an open stage, five to a line, so a stage of ten levels takes two lines. This is
 * mounted only while its row is open, which spares the work for all the other stages.
 */
function Levels({ mode, progress, onStart, stage }: PickerProps & { stage: BrainStage }) {
  const { border, muted } = useThemeColors();
  // Found once for the whole stage. It may lie in another stage, and then no cell here is
  // highlighted.
  const next = nextLevel(progress);
  return (
    <View className="flex-row flex-wrap gap-y-2 px-2 pb-3">
      {levelsInStage(stage.index).map((level) => {
        // Cleared levels remain open and can be played again. A locked cell shows a lock instead
        // of its number, so its label has to name the level for a screen reader.
        const isOpen = isUnlocked(progress, level);
        // Only an open cell gets its colours from this: the game's accent for the next level, the
        // plain border for the others.
        const isNext = level === next;
        return (
          <View key={level} className="w-1/5 px-1">
            <Tappable
              label={
                isOpen
                  ? `Level ${level}, ${starsAt(progress, level)} of 3 stars`
                  : `Level ${level}, locked`
              }
              disabled={!isOpen}
              className={`min-h-13 items-center justify-center gap-0.5 rounded-xl border ${isOpen ? 'active:opacity-60' : 'border-transparent bg-surface2 opacity-50'}`}
              style={
                isOpen && {
                  borderColor: isNext ? mode.accent : border,
                  backgroundColor: isNext ? withAlpha(mode.accent, '1a') : undefined,
                }
              }
              vibrates
              onPress={() => onStart(level)}
            >
              {isOpen ? (
                <>
                  <Text
                    // Larger text would cut off four digits.
                    maxFontSizeMultiplier={1.1}
                    className="text-base/5 font-bold text-text-strong"
                  >
                    {level}
                  </Text>
                  <Stars earned={starsAt(progress, level)} size={10} />
                </>
              ) : (
                <Icon name="lock" size={16} color={muted} />
              )}
            </Tappable>
          </View>
        );
      })}
    </View>
  );
}
