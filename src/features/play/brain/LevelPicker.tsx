/*
 * Shows the levels of one game: a header with the star total, a button that starts the next level,
 * and below it the tiers, stages and notes. Progress comes in as a prop and everything shown is
 * computed from it. The selection belongs to the parent, and TierChips and StageList change it
 * through onSelect. While progress is missing, only the start button works, above a loading
 * message or an error with a retry.
 */
import { startTransition, useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import type { BrainModeProgress } from '../../../api/shapes/brain';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { Bar } from '../../../ui/Bar';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { tints, useTintInk } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { brainIcons } from './brainIcons';
import { FilledStar } from './starsAndLives';
import { LEVELS_PER_MODE, type BrainGame } from './rules/catalogue';
import { paramsFor } from './rules/levels';
import { clearedCount, nextLevel, totalStars } from './rules/progress';
import { StageList } from './StageList';
import { TierChips } from './TierChips';

/** Which tier and stage the picker shows. */
export interface PickerSelection {
  /**
   * Index of the tier, compared with the index of each tier chip.
   */
  tier: number;
  /** Null when every stage is closed. */
  stage: number | null;
}

export interface PickerProps {
  mode: BrainGame;
  /**
   * Needed even while the request is missing, because the start button takes its level from it.
   */
  progress: BrainModeProgress;
  /** The request for the user's progress, while it isn't known. */
  missing: { isError: boolean; refetch: () => unknown } | null;
  /**
   * Held by the parent: a press on a tier or stage changes nothing on screen until the parent
   * passes the new selection back.
   */
  selection: PickerSelection;
  onSelect: (selection: PickerSelection) => void;
  /**
   * Called with the number of the level, counted from 1, by the start button and by the level
   * cells alike.
   */
  onStart: (level: number) => void;
}

/** The thousand levels of a game, by tier and stage. */
export function LevelPicker(props: PickerProps) {
  const { mode, progress, missing, onStart } = props;
  const inkOf = useTintInk();
  const paddingBottom = useSpaceBelow();
  // Called before it is known whether progress is missing, so the delay runs out during loading
  // too and isn't added after it.
  const hasStages = useDeferredMount();
  const stars = totalStars(progress);
  const next = nextLevel(progress);
  // Used only once progress is known. Until then the button says "Play Level" with the number, so
  // that it doesn't claim that the user is starting or continuing.
  const start = stars ? `Continue — Level ${next}` : 'Start — Level 1';
  return (
    <>
      <ScreenHeader
        title={mode.label}
        subtitle={mode.tagline}
        icon={brainIcons[mode.icon]}
        tileColors={[mode.accent, mode.accent]}
      >
        {!missing && (
          <View
            accessible
            accessibilityLabel={pluralize(stars, 'star')}
            className="flex-row items-center gap-1"
          >
            <FilledStar size={18} />
            <Text className="text-base/6 font-bold" style={{ color: inkOf(tints.amber) }}>
              {stars}
            </Text>
          </View>
        )}
      </ScreenHeader>
      <ScrollView
        contentContainerClassName="gap-4 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
      >
        <WideButton
          label={missing ? `Play Level ${next}` : start}
          tint={mode.accent}
          isFilled
          onPress={() => onStart(next)}
        />
        {!missing && <Strip mode={mode} cleared={clearedCount(progress)} stars={stars} />}
        {missing?.isError && (
          <LoadFailed title="Couldn't load your levels" onRetry={() => void missing.refetch()} />
        )}
        {missing && !missing.isError && <Loading message="Loading your levels…" />}
        {hasStages && !missing && (
          <>
            <TierChips {...props} />
            <StageList {...props} />
            <Notes mode={mode} level={next} />
          </>
        )}
      </ScrollView>
    </>
  );
}

/** Delays the tiers and stages, which are most of the work: the button above them appears first. */
function useDeferredMount(): boolean {
  // Turns true once and stays so until the picker unmounts, so later changes of progress or
  // selection don't hide the lists again.
  const [isOpen, setOpen] = useState(false);
  // An effect runs after the first commit, and a transition has low priority, so React can
  // interrupt drawing the lists to handle a press on the start button.
  useEffect(() => startTransition(() => setOpen(true)), []);
  return isOpen;
}

/**
 * The bar measures cleared levels and not stars: 250 of 1000 levels fill 25% whether they earned
 * one star each or three. The star total counts three for each level.
 */
const Strip = ({ mode, cleared, stars }: { mode: BrainGame; cleared: number; stars: number }) => (
  <View className="gap-1.5">
    <View className="flex-row flex-wrap justify-between gap-x-3">
      {[`${cleared} / ${LEVELS_PER_MODE} levels`, `${stars} / ${3 * LEVELS_PER_MODE} stars`].map(
        (text) => (
          <Text key={text} className="text-sm/5 font-semibold text-secondary">
            {text}
          </Text>
        ),
      )}
    </View>
    <Bar percent={(cleared / LEVELS_PER_MODE) * 100} height={5} color={mode.accent} />
  </View>
);

/**
 * The second line describes the next level, which is the one that the start button plays, and not
 * the stage that happens to be open.
 */
function Notes({ mode, level }: { mode: BrainGame; level: number }) {
  // The rules depend on both game and level. The last level leaves a single life, hence the
  // singular below.
  const { target, seconds, lives } = paramsFor(mode, level);
  return (
    <View className="gap-2">
      {[
        "Warm-up drills, generated fresh every time. Separate from your question practice — these don't affect your revision schedule.",
        `Level ${level}: ${target} to solve · ${seconds}s per problem · ${lives} ${lives === 1 ? 'life' : 'lives'}`,
      ].map((text) => (
        <Text key={text} className="text-center text-xs/5 text-secondary">
          {text}
        </Text>
      ))}
    </View>
  );
}
