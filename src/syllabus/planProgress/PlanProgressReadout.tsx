import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTintInk } from '../../ui/theme';
import type { PlanProgressPoint } from './progressSeries';
import { colors, type Measure } from './progressValues';
import { readoutOf } from './readout';
import { Swatch } from '../../ui/chart/Swatch';

/** Arrow keys, and the actions of screen readers. */
const STEPS: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  decrement: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  increment: 1,
};

interface PlanProgressReadoutProps {
  points: PlanProgressPoint[];
  measure: Measure;
  planWord: string;
  /** The index of the selected point. */
  active: number;
  onStep: (index: number) => void;
}

/**
 * The figures of the selected day. A slider, so that people who can't drag across the chart can step
 * from day to day.
 */
export function PlanProgressReadout(props: PlanProgressReadoutProps) {
  const { points, measure, planWord, active, onStep } = props;
  const inkOf = useTintInk();
  // The readout never shrinks: the chart below must not move under the finger.
  const [tallest, setTallest] = useState(0);
  const { day, figures, difference, isBehind, remark } = readoutOf(
    points[active]!,
    measure,
    planWord,
  );
  const spoken = [day, ...figures.map(({ word, value }) => `${word} ${value}`), difference, remark];

  function step(by = 0) {
    const next = active + by;
    if (by && next >= 0 && next < points.length) onStep(next);
  }
  // React Native's types lack `onKeyDown`, which its browser version supports.
  const keyHandlers = {
    onKeyDown(event: KeyboardEvent) {
      if (!STEPS[event.key]) return;
      event.preventDefault();
      step(STEPS[event.key]);
    },
  } as object;

  return (
    <View
      accessible
      role="slider"
      tabIndex={0}
      aria-label="Day"
      aria-valuemin={0}
      aria-valuemax={points.length - 1}
      aria-valuenow={active}
      aria-valuetext={spoken.filter(Boolean).join(', ')}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => step(STEPS[nativeEvent.actionName])}
      {...keyHandlers}
      style={{ minHeight: tallest }}
      onLayout={({ nativeEvent }) => setTallest(Math.max(tallest, nativeEvent.layout.height))}
    >
      <View className="flex-row items-baseline justify-between gap-2">
        <Text className="shrink text-sm/6 font-bold text-text-strong">{day}</Text>
        {difference && (
          <Text
            className="shrink-0 text-xs/6 font-bold"
            style={{ color: inkOf(isBehind ? colors.behind : colors.done) }}
          >
            {difference}
          </Text>
        )}
      </View>
      <View className="flex-row flex-wrap gap-x-3">
        {figures.map((figure) => (
          <Swatch key={figure.word} {...figure} />
        ))}
      </View>
      {(measure.view === 'daily' || measure.metric === 'questions') && (
        <Text className="min-h-5 text-xs/5 text-secondary">{remark}</Text>
      )}
    </View>
  );
}
