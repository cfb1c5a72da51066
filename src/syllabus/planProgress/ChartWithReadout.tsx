/*
 * Keeps the selected day for the chart and its readout, so that a finger on the one and a step in
 * the other move the same selection. Both get `active`, an index into `points`, and report a new
 * one through `select`. The selection lives here and not higher up, so moving it doesn't re-render
 * the totals below the chart.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { rangeDates } from '../../core/dates';
import { nounFor } from '../../core/pluralize';
import type { Choice } from './choice';
import { PlanProgressChart } from './PlanProgressChart';
import { PlanProgressReadout } from './PlanProgressReadout';
import { ProgressLegend } from './ProgressLegend';
import type { PlanMeasurement } from './planProgress';
import { countActive, planWord } from './progressValues';

/** The chart with its legend, captions and the figures of the selected day. */
export function ChartWithReadout({
  progress,
  choice,
}: {
  progress: PlanMeasurement;
  choice: Choice;
}) {
  'use memo'; // Re-renders with every move of the finger.
  // The index is stored with the choice under which it was made. -1 means that no day has been
  // picked yet.
  const [scrubbed, setScrubbed] = useState({ choice, index: -1 });
  const { points } = progress;
  const last = points.length - 1;
  const today = points.findIndex(({ isToday }) => isToday);
  // Any change of the choice moves the selection back to today.
  const isScrubbed = scrubbed.choice === choice && scrubbed.index >= 0;
  // The picked day, else today, else the last day if today isn't in the range. With 10 points and
  // today at 4, this gives 4 at first and 9 after a drag to the end. Should the points shrink to 6
  // under the same choice, the 9 becomes 5.
  const active = isScrubbed ? Math.min(scrubbed.index, last) : today >= 0 ? today : last;
  // Stores the `choice` object itself, as it is compared by identity: a new object with equal
  // fields also resets the selection.
  const select = (index: number) => setScrubbed({ choice, index });
  const word = planWord(choice, progress);

  return (
    <>
      <ProgressLegend measure={choice} planWord={word} />
      <PlanProgressReadout
        key={`${choice.metric} ${choice.view}`}
        points={points}
        measure={choice}
        planWord={word}
        active={active}
        onStep={select}
      />
      <PlanProgressChart
        points={points}
        today={progress.today}
        measure={choice}
        active={active}
        onScrub={select}
      />
      <Captions progress={progress} choice={choice} />
    </>
  );
}

/**
 * The captions take their figures from `days` and not from the selected day, so they stay the same
 * during a drag.
 */
function Captions({ progress, choice }: { progress: PlanMeasurement; choice: Choice }) {
  'use memo';
  const { today, days } = progress;
  const { from, to, isFull, overrunDays } = progress.range;
  const span = isFull
    ? `the plan's own timeline, all ${days.length} days`
    : `${days.length} days · totals below cover the whole plan`;
  // Shown only with the plan's full timeline: a shorter range doesn't claim to reach the deadline.
  const overrun = isFull && overrunDays > 0 ? ` · deadline passed ${overrunDays}d ago` : '';
  const { active, total } = countActive(days, choice, today);
  // The counted days without activity. With 5 counted and 3 active, the caption says "Studied on 3
  // of 5 days so far · 2 with nothing recorded".
  const idle = total - active;
  return (
    <View className="gap-0.5">
      <Text className="text-center text-xs/5 text-secondary">
        Drag across the chart to read any day
      </Text>
      <Text className="text-center text-xs/5 text-secondary">
        {`${rangeDates(from, to, today).join(' → ')} · ${span}${overrun}`}
      </Text>
      {choice.view === 'daily' && total > 0 && (
        <Text className="text-center text-xs/5 text-secondary">
          Studied on <Text className="font-bold text-text-strong">{active}</Text> of{' '}
          <Text className="font-bold text-text-strong">{total}</Text>
          {` ${nounFor(total, 'day')} so far`}
          {idle > 0 ? ` · ${idle} with nothing recorded` : ' · no gaps'}
        </Text>
      )}
    </View>
  );
}
