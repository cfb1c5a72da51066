/*
 * Lets the user pick weekly off days and a number of revision days at the end of the plan. Each
 * tap goes out through choose as a partial change of the draft, and the new draft comes back
 * through the props. The preview appears below once the generated plan has one.
 */
import { View } from 'react-native';
import { WEEKDAYS, weekdayName } from '../../../../core/dates';
import { FilterChip } from '../../../../ui/FilterSheet';
import { tints } from '../../../../ui/theme';
import { NumberStepper } from './NumberStepper';
import { PlanPreview } from './PlanPreview';
import type { StepProps } from './stepProps';
import { Note, WizardSection } from './WizardSection';

/**
 * Leaves at least one weekday to study on; with all seven off, no chapter could be scheduled.
 */
const MAX_OFF_DAYS = 6;

/**
 * Returns a new array for a change and leaves the given one as it is, since that belongs to the
 * draft.
 */
function toggleOffDay(offDays: number[], day: number): number[] {
  if (offDays.includes(day)) return offDays.filter((other) => other !== day);
  // With six days off, a tap on the seventh returns the same array, so its chip stays inactive
  // until another day is freed.
  return offDays.length < MAX_OFF_DAYS ? [...offDays, day] : offDays;
}

/** Chooses off days and revision days, and previews the resulting plan. */
export function AvailabilityStep({ draft, choose, generated, today }: StepProps) {
  'use memo';
  const { offDays, bufferDays } = draft;
  return (
    <>
      <WizardSection title="Weekly off days">
        <View className="flex-row flex-wrap gap-2">
          {WEEKDAYS.map((day) => (
            <FilterChip
              key={day}
              label={weekdayName(day)}
              tint={tints.rose}
              active={offDays.includes(day)}
              onPress={() => choose({ offDays: toggleOffDay(offDays, day) })}
            />
          ))}
        </View>
        <Note>Nothing is scheduled on off days.</Note>
      </WizardSection>
      <WizardSection title="Revision buffer">
        <NumberStepper
          value={bufferDays}
          min={0}
          max={30}
          noun="day"
          suffix=" at the end"
          onChange={(value) => choose({ bufferDays: value })}
        />
        <Note>
          Study days reserved at the end for revision — no new topics are scheduled there.
        </Note>
      </WizardSection>
      {generated?.preview && (
        <PlanPreview settings={generated.settings} preview={generated.preview} today={today} />
      )}
    </>
  );
}
