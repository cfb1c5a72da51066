/*
 * Shows a boss fight as two stacked meters, the boss above and the player below, each with a
 * figure or hearts and a bar. Current values come from the run, which must already include the
 * answer being shown for the damage note to match it. The component only reads them and reports
 * nothing back.
 */
import { Text, View } from 'react-native';
import { percentOf } from '../../../../../core/percent';
import { Bar } from '../../../../../ui/Bar';
import { Icon } from '../../../../../ui/icons';
import { tints, useTintInk } from '../../../../../ui/theme';
import { GameIcon } from '../../GameIcon';
import type { RunState } from '../../rules/runEngine';
import type { RunMode } from '../../rules/runModes';
import { Hearts, Panel, WithSpokenLabel, type AccentColors } from './parts';

interface BossPanelProps {
  boss: NonNullable<RunMode['boss']>;
  run: RunState;
  colors: AccentColors;
}

/** The hit points of the boss and of the player. */
export function BossPanel({ boss, run, colors: { accent, ink } }: BossPanelProps) {
  // The player's side is green throughout, the boss's side takes the mode's accent, so the two
  // bars can't be confused.
  const green = useTintInk()(tints.emerald);
  // The run may carry no hit points, and zero then stands in for them. The boss's maximum is read
  // from the run, but the player's comes from the mode's boss settings: 2 left of 3 gives two
  // filled hearts and a bar at about two thirds.
  const bossHp = run.bossHp ?? 0;
  const bossMaxHp = run.bossMaxHp ?? 0;
  const playerHp = run.playerHp ?? 0;
  return (
    <Panel>
      <View className="flex-row flex-wrap items-center gap-x-1.5">
        <GameIcon name="Swords" size={16} color={accent} />
        <Text className="text-sm font-bold" style={{ color: ink }}>
          {boss.name}
        </Text>
        {/* On the same line: one of its own would push the options down. */}
        {run.lastHit > 0 && (
          <Text className="text-xs font-semibold" style={{ color: ink }}>
            {`−${run.lastHit} damage`}
          </Text>
        )}
        <WithSpokenLabel
          className="ml-auto"
          spokenLabel={`${bossHp} of ${bossMaxHp} hit points left`}
        >
          <Text className="text-sm font-bold text-text">{`${bossHp} / ${bossMaxHp}`}</Text>
        </WithSpokenLabel>
      </View>
      <Bar percent={percentOf(bossHp, bossMaxHp)} height={8} color={accent} />
      <View className="flex-row items-center gap-1.5">
        <Icon name="shield" size={16} color={green} />
        <Text className="flex-1 text-sm font-bold" style={{ color: green }}>
          You
        </Text>
        <Hearts left={playerHp} of={boss.playerHp} color={tints.emerald} />
      </View>
      <Bar percent={percentOf(playerHp, boss.playerHp)} height={8} color={tints.emerald} />
    </Panel>
  );
}
