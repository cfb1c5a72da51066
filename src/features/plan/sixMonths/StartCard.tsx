/*
 * Lets the user choose an end and a goal, shows the date that this leads to, and starts the run.
 * The end is a number of months, an exam or a picked date, and the single state `end` says which
 * of them counts. The other choices are kept but ignored. Limits are worked out anew from `now` on
 * each render, so a press on the start button sends an end that fits the current limits. The start
 * itself goes through the draft's `save` inside `sixMonths.oneAtATime`.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useGetExamCountdownsQuery } from '../../../api/countdownApi';
import type { ExamCountdown } from '../../../api/shapes/organisers';
import { DAY_MS } from '../../../core/dates';
import { recordsOf } from '../../../core/fields';
import { useUnsavedTextGuard } from '../../../core/navigation/leaveGuard';
import { track } from '../../../core/telemetry/analytics';
import { useDraft } from '../../../core/useDraft';
import { useNow } from '../../../core/useNow';
import { clampBetween } from '../../../core/clampBetween';
import { FilterChip } from '../../../ui/FilterSheet';
import { CalendarClock, featherIcon, Hourglass, Icon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TextField } from '../../../ui/TextField';
import { tints } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { EndDatePicker } from './EndDatePicker';
import {
  addCalendarMonths,
  EARLIEST_END_MS,
  LATEST_END_MS,
  longDate,
  longDateTime,
  MAX_DAYS,
  MINUTE_MS,
  MIN_DAYS,
} from './runs';
import type { SixMonths } from './useSixMonths';

const Play = featherIcon('play');
const CalendarIcon = featherIcon('calendar');

/** The exams that a run can end on, the next one first. */
function examOptionsOf(countdowns: ExamCountdown[], now: number): ExamCountdown[] {
  // A fraction of days, negative for an exam in the past. A date that can't be parsed gives NaN,
  // which fails both comparisons below, so such an exam is dropped.
  const daysTo = ({ examDateTime }: ExamCountdown) => (Date.parse(examDateTime) - now) / DAY_MS;
  return countdowns
    .filter((exam) => daysTo(exam) >= MIN_DAYS && daysTo(exam) <= MAX_DAYS)
    .sort((a, b) => daysTo(a) - daysTo(b));
}

/** Sets up a run: its end and its goal. */
export function StartCard({ sixMonths }: { sixMonths: SixMonths }) {
  const { history, allowedMonths, defaultMonths, isBusy, isStarting } = sixMonths;
  // `useNow` is up to a minute behind, so the earliest end is set a minute later.
  const now = useNow();
  // The goal is stored as the draft's `title`.
  const form = useDraft('newChallenge', { title: '' });
  const { title: goal } = form.words;
  useUnsavedTextGuard(form);
  /** Null means the service's default. */
  const [chosenMonths, setChosenMonths] = useState<number | null>(null);
  // Until a chip is pressed, this follows the default, also when that changes with a later answer.
  const months = chosenMonths ?? defaultMonths;
  // Holds one of two words or the id of an exam. If that exam leaves the list, `exam` is undefined
  // and the card falls back to months, in its chips as well as in the request.
  const [end, setEnd] = useState<'months' | 'date' | ExamCountdown['_id']>('months');
  /** The date that was picked last; kept while something else is chosen. */
  const [picked, setPicked] = useState<number | null>(null);
  // The latest end needs no spare minute: a `now` that lags behind only makes it earlier.
  const [min, max] = [now + EARLIEST_END_MS + MINUTE_MS, now + LATEST_END_MS];
  // The earliest end moves on with time: move the picked date along.
  const pickedEnd = end === 'date' && picked !== null ? clampBetween(picked, min, max) : null;

  const countdowns = useGetExamCountdownsQuery();
  // Days are counted from the moment the countdowns arrived, not from `now`, so an exam close to a
  // limit doesn't vanish from the chips while the card stays open.
  const exams = examOptionsOf(
    recordsOf(countdowns.currentData?.data),
    countdowns.fulfilledTimeStamp ?? now,
  );
  const exam = exams.find(({ _id: id }) => id === end);

  // Only a picked end is shown with its time. For months the date is worked out here just for
  // display, since the request carries the number of months.
  const endText = pickedEnd
    ? longDateTime(pickedEnd)
    : longDate(exam ? exam.examDateTime : addCalendarMonths(now, months));

  // A second press on the chip goes back to months. The first press starts from the date that the
  // months lead to, and later ones bring back the date picked before.
  function pickDate() {
    if (end === 'date') return setEnd('months');
    setEnd('date');
    setPicked(picked ?? addCalendarMonths(now, months));
  }
  const startRun = () => {
    // Either a number or the exam's date as text; `new Date` below takes both. Undefined means
    // that months count.
    const endAt = pickedEnd ?? exam?.examDateTime;
    // Carries `months` or `endAt`, never both. An empty goal becomes the exam's name: with the
    // exam "Mains" chosen and nothing typed, the goal is "Mains". With months or a picked date it
    // stays empty.
    const body =
      endAt === undefined
        ? { months, goal }
        : { endAt: new Date(endAt).toISOString(), goal: goal || (exam?.name ?? '') };
    void sixMonths.oneAtATime(async () => {
      const isStarted = await form.save(() => sixMonths.start(body), {
        refusedText: 'Something went wrong',
        until: sixMonths.untilListed,
      });
      // A start that didn't succeed must not be counted as one.
      if (!isStarted) return;
      // `aligned` and `custom` can't both be true, as `end` holds one choice. Twelve months give
      // 12, false and false; a picked date gives null, false and true.
      track('six_month_challenge_start', {
        months: endAt === undefined ? months : null,
        aligned: exam !== undefined,
        custom: pickedEnd !== null,
      });
    });
  };

  return (
    <SurfaceCard className="gap-3.5 p-4">
      <View className="items-center gap-1.5">
        <IconTile icon={Hourglass} tint={tints.violet} size={52} />
        <Text
          accessibilityRole="header"
          className="text-center text-lg/7 font-bold text-text-strong"
        >
          {history.length ? 'Or set up a different one' : 'Start your challenge'}
        </Text>
        <Text className="text-center text-sm/6 text-secondary">
          Press start and the clock runs without pausing. It is a promise to yourself with a visible
          deadline.
        </Text>
      </View>
      <Heading text="How long" />
      <View className="flex-row flex-wrap gap-2">
        {allowedMonths.map((count) => (
          <FilterChip
            key={count}
            label={`${count} months`}
            active={count === months && !exam && end !== 'date'}
            tint={tints.violet}
            onPress={() => {
              // Both are needed: without the second call, an exam or a picked date would still
              // decide the end.
              setChosenMonths(count);
              setEnd('months');
            }}
          />
        ))}
        {exams.map(({ _id: id, name }) => (
          <FilterChip
            key={id}
            label={`Until ${name}`}
            icon={CalendarClock}
            active={id === end}
            tint={tints.violet}
            onPress={() => setEnd(id === end ? 'months' : id)}
          />
        ))}
        <FilterChip
          label="Pick a date"
          icon={CalendarIcon}
          active={end === 'date'}
          tint={tints.violet}
          onPress={pickDate}
        />
      </View>
      {pickedEnd !== null && (
        <>
          <Heading text="End on" />
          <EndDatePicker value={pickedEnd} now={now} min={min} max={max} onChange={setPicked} />
        </>
      )}
      <Heading text="What is it for? (optional)" />
      <TextField
        accessibilityLabel="What is it for? (optional)"
        placeholder="MPSC Rajyaseva 2027"
        maxLength={140}
        editable={!form.isSaving}
        value={goal}
        onChangeText={(title) => form.write({ title })}
      />
      <View className="flex-row items-center gap-2.5 rounded-xl bg-surface2 px-3 py-2.5">
        <Icon name="calendar" size={16} color={tints.violet} />
        <Text className="shrink text-sm/6 text-text">
          Starting now would end on <Text className="font-bold">{endText}</Text>
        </Text>
      </View>
      <WideButton
        icon={Play}
        label={isStarting ? 'Starting…' : 'Start now'}
        tint={tints.violet}
        isFilled
        busy={isStarting}
        disabled={isBusy}
        onPress={startRun}
      />
    </SurfaceCard>
  );
}

const Heading = ({ text }: { text: string }) => (
  <Text accessibilityRole="header" className="-mb-1.5 text-xs/5 font-bold text-secondary uppercase">
    {text}
  </Text>
);
