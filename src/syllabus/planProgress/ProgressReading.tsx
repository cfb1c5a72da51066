/*
 * Keeps which day is selected and gives it to both the figures and the chart, so that they
 * describe the same day. Dragging on the chart and stepping through the readout end in the same
 * `read` call, which stores the index together with the current choice. The next render works out
 * the active index from that. The captions below depend on the range and the measure, not on the
 * selected day.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Choice } from './choice';
import { PlanProgressChart } from './PlanProgressChart';
import { PlanProgressReadout } from './PlanProgressReadout';
import { ProgressLegend } from './ProgressLegend';
import type { PlanProgressHeld } from './planProgress';
import { countActive, planWord } from './progressValues';
import { rangeDate } from './shownRange';

/** The chart, and the figures of the day that a finger points at. */
export function ProgressReading({
  progress,
  choice,
}: {
  progress: PlanProgressHeld;
  choice: Choice;
}) {
  'use memo'; // Drawn with every step of the finger.
  // An index of -1 means that no day was picked yet. The choice is compared by identity, so a new
  // choice object makes the stored index stale without an effect to reset it; the parent must pass
  // the same object for as long as nothing changes.
  const [scrubbed, setScrubbed] = useState({ choice, index: -1 });
  const { points } = progress;
  const last = points.length - 1;
  const today = points.findIndex(({ isToday }) => isToday);
  // Whatever else is chosen, the reading is back at today.
  const isScrubbed = scrubbed.choice === choice && scrubbed.index >= 0;
  // The points can become fewer under the same choice, so a stored 12 among 10 points reads as 9.
  // Where no point is today, the last one is shown.
  const active = isScrubbed ? Math.min(scrubbed.index, last) : today >= 0 ? today : last;
  const read = (index: number) => setScrubbed({ choice, index });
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
        onStep={read}
      />
      <PlanProgressChart
        points={points}
        today={progress.today}
        measure={choice}
        active={active}
        onScrub={read}
      />
      <Captions progress={progress} choice={choice} />
    </>
  );
}

function Captions({ progress, choice }: { progress: PlanProgressHeld; choice: Choice }) {
  'use memo';
  const { today, days } = progress;
  const { from, to, isFull, overrunDays } = progress.range;
  // A shorter range cuts the chart but not the totals, so its caption says that they cover the
  // whole plan.
  const span = isFull
    ? `the plan's own timeline, all ${days.length} days`
    : `${days.length} days · totals below cover the whole plan`;
  const overrun = isFull && overrunDays > 0 ? ` · deadline passed ${overrunDays}d ago` : '';
  const { active, total } = countActive(days, choice);
  const idle = total - active;
  return (
    <View className="gap-0.5">
      <Text className="text-center text-xs/5 text-secondary">
        Drag across the chart to read any day
      </Text>
      <Text className="text-center text-xs/5 text-secondary">
        {`${rangeDate(from, today)} → ${rangeDate(to, today)} · ${span}${overrun}`}
      </Text>
      {choice.view === 'daily' && total > 0 && (
        <Text className="text-center text-xs/5 text-secondary">
          Studied on <Text className="font-bold text-text-strong">{active}</Text> of{' '}
          <Text className="font-bold text-text-strong">{total}</Text> days so far
          {idle > 0 ? ` · ${idle} with nothing recorded` : ' · no gaps'}
        </Text>
      )}
    </View>
  );
}
