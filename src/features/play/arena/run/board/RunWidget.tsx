/*
 * Picks the one widget that fits a run. The run's own progress is asked first, then the mode's
 * settings in a fixed order, and the first match wins. Most widgets read the latest run and so
 * already reflect the answer being shown, while the prize ladder and the level strip follow the
 * question's index.
 */
import { Text, View } from 'react-native';
import { useTintInk } from '../../../../../ui/theme';
import type { RunState } from '../../rules/runEngine';
import type { RunMode } from '../../rules/runModes';
import { BossPanel } from './BossPanel';
import { Panel, type AccentColors } from './parts';
import { PrizeLadder } from './PrizeLadder';
import { BoxPanel, TerritoryList, TowerPanel, TreasureGrid } from './progressPanels';
import { DifficultyStrip, LevelStrip, StageStrip, StreakBar } from './strips';

interface RunWidgetProps {
  mode: RunMode;
  /** The current question's index. */
  index: number;
  /** The run, including the answer being shown. */
  latest: RunState;
}

/** The widget for this kind of run; nothing for plain runs. */
export function RunWidget({ mode, index, latest }: RunWidgetProps) {
  // Worked out before the branches because it calls a hook, which must run on each render in the
  // same order.
  const colors = { accent: mode.accent, ink: useTintInk()(mode.accent) };
  const { progress } = latest;
  // Without progress no case matches, and control falls through to the checks on the mode.
  switch (progress?.kind) {
    case 'tower':
      return <TowerPanel progress={progress} colors={colors} topFloor={mode.topFloor ?? 0} />;
    case 'journey':
      // Remounted for each stage, so that it starts scrolled to the current one.
      return <StageStrip key={progress.stage} progress={progress} colors={colors} />;
    case 'treasure':
      return <TreasureGrid progress={progress} colors={colors} />;
    case 'conquest':
      return <TerritoryList progress={progress} colors={colors} />;
    case 'mystery':
      return <BoxPanel progress={progress} colors={colors} />;
  }
  // Order matters from here on: a mode with both a boss and a target streak would get the boss
  // panel alone.
  if (mode.boss) return <BossPanel boss={mode.boss} run={latest} colors={colors} />;
  if (mode.targetStreak) {
    return <StreakBar streak={latest.streak} target={mode.targetStreak} accent={mode.accent} />;
  }
  if (mode.adaptive) return <DifficultyStrip tierIndex={latest.tierIndex} colors={colors} />;
  if (mode.tiers) return <PrizeLadder index={index} colors={colors} />;
  if (mode.levelTiers) return <LevelStrip mode={mode} index={index} colors={colors} />;
  return mode.banking ? <BankPanel run={latest} colors={colors} /> : null;
}

/**
 * Sets the points already secured beside those still at risk; a run without a pot counts as having
 * 0 at stake.
 */
const BankPanel = ({ run, colors }: { run: RunState; colors: AccentColors }) => (
  <Panel>
    <View className="flex-row items-center justify-between">
      <Text className="text-sm text-secondary">
        Banked <Text className="font-bold text-text">{run.score}</Text>
      </Text>
      <Text className="text-sm font-bold" style={{ color: colors.ink }}>
        {`At stake ${run.pot ?? 0}`}
      </Text>
    </View>
  </Panel>
);
