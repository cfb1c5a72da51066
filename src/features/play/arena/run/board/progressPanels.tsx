/*
 * Panels for the kinds of run that keep progress of their own: a tower, a treasure grid,
 * territories and mystery boxes. Each takes the progress record of its kind plus the accent colors
 * and only draws it, so all the counting has to be done beforehand. Where symbols or short figures
 * carry the meaning, a spoken label wraps them. Territories draw one dot per needed answer and
 * fill as many as were given: 2 of 3 makes two filled dots.
 */
import { Text, View } from 'react-native';
import { displayText } from '../../../../../core/displayText';
import { pluralize } from '../../../../../core/pluralize';
import { percentOf } from '../../../../../core/percent';
import { Bar } from '../../../../../ui/Bar';
import { Icon } from '../../../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../../../ui/theme';
import { GameIcon } from '../../GameIcon';
import { TREASURE_KEYS, type ProgressKind, type ProgressOf } from '../../rules/runProgress';
import { Panel, WithSpokenLabel, type AccentColors } from './parts';

/**
 * The kind ties a panel to the matching progress record, so handing a treasure panel the tower's
 * progress fails the type check.
 */
interface PanelProps<Kind extends ProgressKind> {
  progress: ProgressOf<Kind>;
  colors: AccentColors;
}

interface TowerPanelProps extends PanelProps<'tower'> {
  /**
   * Comes from the mode, as the progress record is not read for the tower's height.
   */
  topFloor: number;
}

/**
 * The bar measures the current floor, not the best one, so it shrinks after a fall. Floor 6 of 8
 * fills 75 percent; the cap keeps a floor above the top from overfilling it.
 */
export function TowerPanel({ progress, colors, topFloor }: TowerPanelProps) {
  const red = useTintInk()(tints.rose);
  // The number of floors lost, zero when there was no fall, and the note is then left out.
  const { floor, bestFloor, fell } = progress;
  return (
    <Panel>
      <View className="flex-row flex-wrap items-center gap-x-2">
        <Text className="text-sm font-bold" style={{ color: colors.ink }}>
          {`Floor ${floor}`}
        </Text>
        {/* On the same line: one of its own would push the options down. */}
        {fell > 0 && (
          <Text className="text-xs font-semibold" style={{ color: red }}>
            {`fell ${pluralize(fell, 'floor')}`}
          </Text>
        )}
        <Text className="ml-auto text-xs text-secondary">{`best ${bestFloor} · top ${topFloor}`}</Text>
      </View>
      <Bar percent={Math.min(100, percentOf(floor, topFloor))} height={8} color={colors.accent} />
    </Panel>
  );
}

/**
 * Cells are 14.5% wide, so six fit in a row: they take 87% and the rest is spread between them,
 * while a seventh would need 101.5% and wraps. A screen reader gets the number of open cells as
 * one label instead of going through the grid cell by cell.
 */
export function TreasureGrid({ progress, colors }: PanelProps<'treasure'>) {
  const { cells, keys, coins } = progress;
  return (
    <Panel>
      <View className="flex-row items-center justify-between">
        <WithSpokenLabel spokenLabel={`${keys} of ${TREASURE_KEYS} keys`}>
          <Text className="text-sm font-bold" style={{ color: colors.ink }}>
            {`${keys} / ${TREASURE_KEYS} keys`}
          </Text>
        </WithSpokenLabel>
        <Text className="text-sm font-semibold text-secondary">{pluralize(coins, 'coin')}</Text>
      </View>
      <WithSpokenLabel
        spokenLabel={`${cells.filter(({ revealed }) => revealed).length} of ${cells.length} cells open`}
        className="flex-row flex-wrap justify-between gap-y-1.5"
      >
        {cells.map(({ kind, value, revealed }, at) => {
          // A key counts as one only after its cell is opened. Testing the kind alone would give
          // away the closed cells that hold keys; until then they show a question mark like the
          // others.
          const isKey = revealed && kind === 'key';
          return (
            <View
              key={at}
              className={`aspect-square w-[14.5%] items-center justify-center rounded-lg border ${revealed ? 'border-transparent bg-surface2' : 'border-border'}`}
              style={
                isKey && {
                  borderColor: colors.accent,
                  backgroundColor: withAlpha(colors.accent, '22'),
                }
              }
            >
              {isKey ? (
                <Icon name="key" size={16} color={colors.ink} />
              ) : (
                <Text className={`text-sm font-bold ${revealed ? 'text-text' : 'text-secondary'}`}>
                  {revealed ? value : '?'}
                </Text>
              )}
            </View>
          );
        })}
      </WithSpokenLabel>
    </Panel>
  );
}

/** Renders nothing if the questions name neither subject nor chapter. */
export const TerritoryList = ({ progress, colors }: PanelProps<'conquest'>) =>
  progress.territories.length > 0 && (
    <Panel>
      {progress.territories.map(({ index, name, needed, progress: answers, captured }) => (
        <WithSpokenLabel
          key={index}
          spokenLabel={`${displayText(name)}, ${captured ? 'captured' : `${answers} of ${needed}`}`}
          className="flex-row items-center gap-2"
        >
          <Text
            numberOfLines={1}
            className="flex-1 text-[13px]/5 font-semibold text-text"
            style={captured && { color: colors.ink }}
          >
            {(captured ? '✓ ' : '') + displayText(name)}
          </Text>
          <View className="flex-row gap-1">
            {Array.from({ length: needed }, (_, at) => (
              <View
                key={at}
                className="size-2.5 rounded-full bg-border dark:bg-neutral-700"
                style={at < answers && { backgroundColor: colors.accent }}
              />
            ))}
          </View>
        </WithSpokenLabel>
      ))}
    </Panel>
  );

/**
 * Sums up the boxes in one line: how many were opened, the last reward and a running multiplier.
 * It keeps that single line in each state, so its height doesn't jump between questions.
 */
export function BoxPanel({ progress, colors }: PanelProps<'mystery'>) {
  // Before the first reward a dash takes the label's place. The multiplier is mentioned only above
  // 1, as 1 changes nothing: 2 adds "×2 live" after the reward.
  const { opened, lastReward, multiplier } = progress;
  return (
    <Panel>
      <View className="flex-row items-center gap-1.5">
        <GameIcon name="Package" size={16} color={colors.accent} />
        <Text className="flex-1 text-sm font-bold" style={{ color: colors.ink }}>
          {`${opened.length} opened`}
        </Text>
        <Text className="text-sm font-semibold text-text">
          {lastReward?.label ?? '—'}
          {multiplier > 1 && (
            <Text className="font-bold" style={{ color: colors.ink }}>
              {`  ×${multiplier} live`}
            </Text>
          )}
        </Text>
      </View>
    </Panel>
  );
}
