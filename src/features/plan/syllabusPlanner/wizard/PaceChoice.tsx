/*
 * Lets the user fix either the number of days or the daily load, and shows the finish date that
 * results. Two cards switch planMode, which decides which stepper is shown. Each control sends its
 * one changed field through choose, and the date is worked out from a deferred copy of the draft.
 * The steppers and chips follow the current draft at once, while the date may lag a moment behind.
 */
import { useDeferredValue } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { daysBetween, formatYMD } from '../../../../core/dates';
import { FilterChip } from '../../../../ui/FilterSheet';
import { GrowingRow } from '../../../../ui/GrowingRow';
import { ChoiceCard } from './ChoiceCard';
import { endDateOf } from './draftPlan';
import { NumberStepper } from './NumberStepper';
import type { StepProps } from './stepProps';
import { WizardSection } from './WizardSection';

/**
 * Shortcuts within the stepper's range of 1 to 730. A chip is active just on an exact match, so
 * stepping from 30 to 35 leaves none active.
 */
const SPANS = [30, 60, 90, 120, 180, 365];

type PaceChoiceProps = Pick<StepProps, 'draft' | 'choose' | 'subjects' | 'today'>;

/** Sets either the plan's length or its daily load; the other follows from it. */
export function PaceChoice({ draft, choose, subjects, today }: PaceChoiceProps) {
  'use memo';
  // Here weighting decides no more than the noun: subtopics if they are counted, effort units
  // otherwise.
  const { planMode, days, pace, weighting } = draft;
  const isByPace = planMode === 'pace';
  // Deferred, so that a tap shows at once: the end date may mean counting through years of days.
  const end = <EndDate draft={useDeferredValue(draft)} subjects={subjects} today={today} />;
  return (
    <>
      <WizardSection title="How do you want to set the pace?">
        <GrowingRow>
          <ChoiceCard
            label="Finish in N days"
            hint="We compute the daily load"
            isChosen={!isByPace}
            onPress={() => choose({ planMode: 'days' })}
          />
          <ChoiceCard
            label="N per day"
            hint="We compute the finish date"
            isChosen={isByPace}
            onPress={() => choose({ planMode: 'pace' })}
          />
        </GrowingRow>
      </WizardSection>
      {isByPace ? (
        <WizardSection title="I can study this much per day">
          <NumberStepper
            value={pace}
            min={1}
            max={15}
            noun={weighting === 'count' ? 'subtopic' : 'effort unit'}
            onChange={(value) => choose({ pace: value })}
          />
          {end}
        </WizardSection>
      ) : (
        <WizardSection title="Finish the syllabus in">
          <NumberStepper
            value={days}
            min={1}
            max={730}
            step={5}
            noun="day"
            onChange={(value) => choose({ days: value })}
          />
          <View className="flex-row flex-wrap gap-2">
            {SPANS.map((span) => (
              <FilterChip
                key={span}
                label={`${span}d`}
                active={span === days}
                onPress={() => choose({ days: span })}
              />
            ))}
          </View>
          {end}
        </WizardSection>
      )}
    </>
  );
}

/**
 * A component of its own, so the costly date is computed in its own render. While a tap is being
 * shown it still gets the previous draft, and with unchanged props it has nothing to compute.
 */
function EndDate({ draft, subjects, today }: Omit<PaceChoiceProps, 'choose'>) {
  'use memo';
  const endDate = endDateOf(draft, { subjects, today });
  // Read from the deferred draft and not passed by the parent, so the wording fits the date next
  // to it. Otherwise "Projected finish" could stand for a moment beside a date computed for a
  // fixed number of days.
  const isByPace = draft.planMode === 'pace';
  return (
    <Text className="text-center text-sm/6 text-secondary">
      {isByPace ? 'Projected finish: ' : 'Target date: '}
      <Text className="font-bold text-text-strong">{formatYMD(endDate, 'long')}</Text>
      {isByPace && ` (${pluralize(daysBetween(today, endDate), 'day')} from now)`}
    </Text>
  );
}
