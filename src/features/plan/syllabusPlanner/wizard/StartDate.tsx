/*
 * Lets the user choose when a plan begins, by stepping one day at a time or jumping to a preset.
 * The component holds no state: the parent passes start and today as date strings and gets the new
 * start through onChange. Both the line under the date and the closing note come from textsOf, so
 * they change together with start.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { addDays, dateWithYearIfFar, daysBetween, formatYMD, maxYMD } from '../../../../core/dates';
import { FilterChip } from '../../../../ui/FilterSheet';
import { StepButton } from './NumberStepper';
import { Note, WizardSection } from './WizardSection';

/**
 * The two limits are enforced differently: the earlier button clamps with maxYMD, while the later
 * button passes the current start again once the next day would exceed the limit.
 */
const MAX_DAYS_BACK = 730;
const MAX_DAYS_AHEAD = 365;

/**
 * A month is a fixed 30 days here, so with today at 2027-03-10 the last preset gives 2027-02-08.
 */
const STARTS = [
  { label: 'Today', daysAgo: 0 },
  { label: '1 wk ago', daysAgo: 7 },
  { label: '1 mo ago', daysAgo: 30 },
];

/** The start date relative to today, and what it means for the plan. */
function textsOf(start: string, today: string) {
  // Positive when the start lies in the future. For today 2027-03-10, a start of 2027-03-13 gives
  // 3, and one of 2027-03-03 gives -7, which is negated again for the texts.
  const ahead = daysBetween(today, start);
  if (ahead > 0) {
    return {
      when: `in ${pluralize(ahead, 'day')}`,
      note: `Nothing is scheduled until ${dateWithYearIfFar(start, today)}.`,
    };
  }
  return ahead < 0
    ? {
        when: `${pluralize(-ahead, 'day')} ago`,
        note: `Backdated ${pluralize(-ahead, 'day')} — those days get their share of the syllabus too, so you can see what you should have covered and what you missed.`,
      }
    : { when: 'today', note: 'Your plan begins today.' };
}

interface StartDateProps {
  start: string;
  today: string;
  onChange: (start: string) => void;
}

export function StartDate({ start, today, onChange }: StartDateProps) {
  'use memo';
  const { when, note } = textsOf(start, today);
  // Compared below as a string, which works because year, month and day come in that order and are
  // padded with zeros.
  const next = addDays(start, 1);
  return (
    <WizardSection title="Start date">
      <View className="flex-row items-center justify-between gap-2">
        <StepButton
          icon="chevron-left"
          label="Earlier day"
          onPress={() => onChange(maxYMD(addDays(start, -1), addDays(today, -MAX_DAYS_BACK)))}
        />
        <View aria-live="polite" collapsable={false} className="shrink items-center">
          <Text className="text-center text-lg/7 font-bold text-text-strong">
            {formatYMD(start, 'long')}
          </Text>
          <Note>{when}</Note>
        </View>
        <StepButton
          icon="chevron-right"
          label="Later day"
          onPress={() => onChange(next > addDays(today, MAX_DAYS_AHEAD) ? start : next)}
        />
      </View>
      <View className="flex-row flex-wrap gap-2">
        {STARTS.map(({ label, daysAgo }) => {
          // A chip is active on an exact match, so stepping to a day between the presets leaves
          // them all inactive.
          const day = addDays(today, -daysAgo);
          return (
            <FilterChip
              key={label}
              label={label}
              active={day === start}
              onPress={() => onChange(day)}
            />
          );
        })}
      </View>
      <Note>{note}</Note>
    </WizardSection>
  );
}
