/*
 * Renders the wizard step that settles what is studied, from when and how fast. Questions that
 * offer no real choice are left out: the scope if the syllabus has one kind, and the subject list
 * if it would hold a single entry. Everything reads the same draft, so a change of scope or
 * subjects also updates the amount left to study.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { FilterChip } from '../../../../ui/FilterSheet';
import { featherIcon, GraduationCap } from '../../../../ui/icons';
import { PaceChoice } from './PaceChoice';
import { inScope, pendingKeys, plannedSubjects, normaliseDraft } from './planSubjects';
import { StartDate } from './StartDate';
import type { StepProps } from './stepProps';
import { SubjectChoice } from './SubjectChoice';
import { WizardSection } from './WizardSection';

/**
 * The literal types from "as const" let a scope from this list go straight into the draft.
 */
const SCOPES = [
  { scope: 'subject', label: 'Subjects', icon: featherIcon('book-open') },
  { scope: 'exam', label: 'Exams', icon: GraduationCap },
  { scope: 'both', label: 'Both', icon: featherIcon('layers') },
] as const;

/** Chooses the subjects, the start date and the pace. */
export function TimelineStep({ draft, setDraft, choose, subjects, today }: StepProps) {
  'use memo';
  // Finished subjects count here as well, so the scope choice doesn't vanish when the last exam is
  // done. Changing the scope needs normaliseDraft, because the stored selection may have nothing
  // in the new scope; all its unfinished subjects are then selected.
  const hasBoth = new Set(subjects.map(({ scope }) => scope)).size > 1;
  return (
    <>
      {hasBoth && (
        <WizardSection title="What are you planning?">
          <View className="flex-row flex-wrap gap-2">
            {SCOPES.map(({ scope, label, icon }) => (
              <FilterChip
                key={scope}
                label={label}
                icon={icon}
                active={scope === draft.scope}
                onPress={() =>
                  setDraft((current) => normaliseDraft(subjects, { ...current, scope }))
                }
              />
            ))}
          </View>
        </WizardSection>
      )}
      {inScope(subjects, draft.scope).length > 1 && (
        <SubjectChoice
          scope={draft.scope}
          selectedSubjects={draft.selectedSubjects}
          setDraft={setDraft}
          subjects={subjects}
        />
      )}
      <LeftToStudy draft={draft} subjects={subjects} />
      <StartDate
        start={draft.startDate}
        today={today}
        onChange={(startDate) => choose({ startDate })}
      />
      <PaceChoice draft={draft} choose={choose} subjects={subjects} today={today} />
    </>
  );
}

/**
 * Sums up what the current selection leaves to do. With two unfinished subjects and one of them
 * ticked, "(1/2)" appears; with both ticked, it is hidden.
 */
function LeftToStudy({ draft, subjects }: Pick<StepProps, 'draft' | 'subjects'>) {
  const planned = plannedSubjects(subjects, draft);
  const pending = pendingKeys(subjects, draft);
  // Counts subtopics even when the draft weights chapters by size, so this number can differ from
  // the load that endDateOf uses.
  const count = planned.reduce((sum, subject) => sum + subject.count, 0);
  return (
    <View className="flex-row flex-wrap items-center justify-between gap-x-3 px-1">
      <Text className="text-sm/6 text-text">
        Left to study
        {planned.length < pending.length && (
          <Text className="font-semibold text-accent dark:text-accent-hover">
            {` (${planned.length}/${pending.length})`}
          </Text>
        )}
      </Text>
      <Text className="text-sm/6 font-bold text-text-strong">{pluralize(count, 'subtopic')}</Text>
    </View>
  );
}
