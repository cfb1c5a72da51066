/*
 * Renders the wizard step that decides how a plan moves through its subjects and how it measures
 * their size. The values shown come from the shared draft, and plain choices go back through
 * choose with just the field that changes. The subject order is different: it depends on the
 * current list, so SubjectOrder gets setDraft and computes the new order from the latest draft.
 */
import { Text, View } from 'react-native';
import { FilterChip } from '../../../../ui/FilterSheet';
import { Tappable } from '../../../../ui/Tappable';
import { PLAN_MODES } from '../planModes';
import { ChoiceCard } from './ChoiceCard';
import type { StepProps } from './stepProps';
import { SubjectOrder } from './SubjectOrder';
import { Note, WizardSection } from './WizardSection';

/** Chooses the order of the subjects, and whether chapters are weighted by size. */
export function StyleStep({ draft, setDraft, choose, subjects }: StepProps) {
  'use memo';
  // The mode also controls what else is shown: windowSize can be changed here only while the mode
  // is 'hybrid'. SubjectOrder below reads the mode as well, for its hint.
  const { mode, windowSize, weighting } = draft;
  return (
    <>
      <WizardSection title="How do you want to move through the subjects?">
        {PLAN_MODES.map(({ value, ...texts }) => (
          <ChoiceCard
            key={value}
            {...texts}
            badge={value === 'hybrid' ? 'RECOMMENDED' : undefined}
            isChosen={value === mode}
            onPress={() => choose({ mode: value })}
          />
        ))}
        {mode === 'hybrid' && (
          <View
            role="group"
            aria-label="Subjects side by side"
            className="flex-row items-center gap-2"
          >
            <Text className="flex-1 text-sm/6 font-semibold text-text">Subjects side by side</Text>
            {[2, 3, 4].map((size) => (
              <FilterChip
                key={size}
                label={String(size)}
                active={size === windowSize}
                onPress={() => choose({ windowSize: size })}
              />
            ))}
          </View>
        )}
      </WizardSection>
      <SubjectOrder draft={draft} setDraft={setDraft} subjects={subjects} />
      <WizardSection>
        <BalanceSwitch
          isOn={weighting === 'balanced'}
          onChange={(isOn) => choose({ weighting: isOn ? 'balanced' : 'count' })}
        />
      </WizardSection>
    </>
  );
}

interface BalanceSwitchProps {
  isOn: boolean;
  /**
   * Receives the state to change to, not the current one. StyleStep translates it into 'balanced'
   * or 'count'.
   */
  onChange: (isOn: boolean) => void;
}

/**
 * The switch can move the finish date too: in pace mode, endDateOf adds up the weights of the
 * subjects when balanced, but their subtopic counts otherwise. The whole row is one control, so
 * the track and knob at its end are just drawn and handle no taps.
 */
function BalanceSwitch({ isOn, onChange }: BalanceSwitchProps) {
  return (
    <Tappable
      role="switch"
      label="Balance days by chapter size"
      aria-checked={isOn}
      className="min-h-11 flex-row items-center gap-3 active:opacity-70"
      onPress={() => onChange(!isOn)}
    >
      <View className="flex-1">
        <Text className="text-sm/6 font-bold text-text-strong">Balance days by chapter size</Text>
        <Note>
          {isOn
            ? 'A 90-question chapter counts for more than a 5-question one, so every day carries a similar load.'
            : 'Every subtopic counts as one, so you get a fixed number of subtopics per day.'}
        </Note>
      </View>
      <View
        className={`h-7 w-12 justify-center rounded-full px-1 ${
          isOn ? 'items-end bg-accent' : 'items-start bg-neutral-400 dark:bg-neutral-600'
        }`}
      >
        <View className="size-5 rounded-full bg-white" />
      </View>
    </Tappable>
  );
}
