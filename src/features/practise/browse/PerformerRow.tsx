/*
 * Draws one tappable row of a ranking from ready-made stats: name, badge, accuracy, bars and
 * counts. Two separate judgements colour it: accuracy decides the edge and the accuracy figures,
 * while progress decides the badge. Parts that need a total are left out when it is 0, and the
 * spoken label is put together from the same values as the visible text.
 */
import { Text, View } from 'react-native';
import { joined } from '../../../core/fields';
import { percentText } from '../../../core/percent';
import type { ItemStats } from '../../../syllabus/itemStats';
import { Bar } from '../../../ui/Bar';
import { Tappable } from '../../../ui/Tappable';
import { tints, useIsDark, withAlpha } from '../../../ui/theme';
import { MASTERY_TONE_COLORS, type MasteryTone } from './mastery';

/**
 * Must run from high to low, because the first match wins: 69.9 fails 70, passes 40 and gets
 * amber.
 */
const LEVELS = [
  { from: 70, border: '#22c55e', tone: 'good' },
  { from: 40, border: '#f59e0b', tone: 'warn' },
  { from: 0, border: '#ef4444', tone: 'danger' },
] as const;
const UNTOUCHED = { border: 'rgba(120,120,120,0.45)', tone: 'neutral' } as const;

/**
 * Attempts are checked first, or a row never tried, with accuracy 0, would get the red of a bad
 * one. The last level also catches an accuracy that matches none, such as NaN.
 */
const levelOf = ({ attempted, acc }: ItemStats) =>
  attempted ? (LEVELS.find(({ from }) => acc >= from) ?? LEVELS[2]) : UNTOUCHED;

/**
 * Looks at progress alone: 20 of 30 questions at 70% gives a green edge beside a badge in the
 * danger tone.
 */
function badgeOf({ isCompleted, attempted }: ItemStats): { label: string; tone: MasteryTone } {
  if (isCompleted) return { label: 'Done', tone: 'good' };
  return attempted
    ? { label: 'In Progress', tone: 'danger' }
    : { label: 'Not started', tone: 'neutral' };
}

interface PerformerRowProps {
  name: string;
  subtitle?: string;
  stats: ItemStats;
  onPress: () => void;
}

/** One row of the ranking. */
export function PerformerRow({ name, subtitle, stats, onPress }: PerformerRowProps) {
  'use memo'; // Otherwise, all mounted rows are drawn again while the list scrolls.
  const isDark = useIsDark();
  const inkOf = (tone: MasteryTone) => ({
    color: MASTERY_TONE_COLORS[tone][isDark ? 'dark' : 'light'],
  });
  const { acc, correct, attempted, total, wrong, undone, isCompleted, completionPct } = stats;
  const accuracy = percentText(acc);
  const { border, tone } = levelOf(stats);
  const badge = badgeOf(stats);
  // Parts that don't apply are false or undefined and are filtered out before joining. A row
  // called "Rights" with 30 questions and no attempts reads "Rights, Not started, 0 of 30
  // answered".
  const spoken = [
    name,
    subtitle,
    badge.label,
    attempted > 0 && `Accuracy ${accuracy}`,
    total > 0 && `${attempted} of ${total} answered`,
    attempted > 0 && `${correct} right, ${wrong} wrong`,
  ];

  return (
    <Tappable
      label={joined(spoken.filter(Boolean), ', ')}
      className="mb-3 gap-1.5 rounded-2xl border border-l-4 border-border bg-surface1 p-3 active:opacity-80"
      style={{ borderLeftColor: border }}
      onPress={onPress}
    >
      {/* Wraps, because a large font leaves the name no room beside the badge. */}
      <View className="flex-row flex-wrap items-center gap-x-2">
        <Text className="grow basis-28 text-sm/6 font-bold text-text-strong" numberOfLines={1}>
          {name}
        </Text>
        <Text
          className="shrink-0 rounded-full px-2 text-xs/5 font-semibold"
          style={{
            ...inkOf(badge.tone),
            backgroundColor: withAlpha(MASTERY_TONE_COLORS[badge.tone].dot, '1f'),
          }}
        >
          {badge.label}
        </Text>
        <Text className="ml-auto shrink-0 text-base/6 font-bold" style={inkOf(tone)}>
          {attempted ? accuracy : '—'}
        </Text>
      </View>
      {subtitle ? (
        <Text className="text-xs/5 text-neutral-600 dark:text-neutral-400" numberOfLines={1}>
          {subtitle}
        </Text>
      ) : null}
      <Measure
        label="Accuracy"
        value={accuracy}
        ink={inkOf(tone)}
        percent={acc}
        color={MASTERY_TONE_COLORS[tone].dot}
      />
      {total > 0 && (
        <Measure
          label="Completion"
          value={`${attempted}/${total}`}
          percent={completionPct}
          color={isCompleted ? tints.emerald : tints.indigo}
        />
      )}
      <Text className="text-xs/5 text-neutral-600 dark:text-neutral-400">
        <Text style={inkOf('good')}>{`✓ ${correct} Right`}</Text>
        {' · '}
        <Text style={inkOf('danger')}>{`✗ ${wrong} Wrong`}</Text>
        {total > 0 && ` · ${undone} Left · ${total} total`}
      </Text>
    </Tappable>
  );
}

interface MeasureProps {
  label: string;
  value: string;
  /**
   * Overrides the default text colour of the value; the completion row goes without it.
   */
  ink?: { color: string };
  /**
   * Sets the length of the bar only; `value` is text that the caller has already formatted.
   */
  percent: number;
  color: string;
}

function Measure({ label, value, ink, percent, color }: MeasureProps) {
  // A fragment, so the label line and the bar are direct children of the row and get its gap. The
  // bar's negative margin takes part of that back, to keep it close to its label.
  return (
    <>
      <View className="flex-row justify-between">
        <Text className="text-xs/5 text-neutral-600 dark:text-neutral-400">{label}</Text>
        <Text className="text-xs/5 font-semibold text-text" style={ink}>
          {value}
        </Text>
      </View>
      <Bar className="-mt-1" percent={percent} height={6} color={color} />
    </>
  );
}
