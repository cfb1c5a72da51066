/*
 * Lists the subjects or exams in scope with a checkbox for those that still have something left.
 * The ticks are derived on every render from the stored selection and the unfinished subjects, so
 * they match what the plan will use. Taps go through the functions of planSubjects, which keep at
 * least one subject selected.
 */
import { Text, View } from 'react-native';
import { CheckSquare } from '../../../../ui/CheckSquare';
import { Icon } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { Tappable } from '../../../../ui/Tappable';
import { inScope, pendingKeys, selectionOf, toggleAll, toggleSubject } from './planSubjects';
import type { StepProps } from './stepProps';
import { WizardSection } from './WizardSection';

/**
 * A scope without an entry falls back to 'subjects' in the title.
 */
const NOUNS: Partial<Record<string, string>> = { exam: 'exams', both: 'subjects & exams' };

// Not the whole draft: any other choice changes it, and would re-render the list.
type SubjectChoiceProps = Pick<StepProps, 'setDraft' | 'subjects'> &
  Pick<StepProps['draft'], 'scope' | 'selectedSubjects'>;

/** Chooses the subjects of the plan. */
export function SubjectChoice({ scope, selectedSubjects, setDraft, subjects }: SubjectChoiceProps) {
  'use memo';
  // Not the stored keys as they are: if none of them is unfinished any more, selectionOf returns
  // all unfinished subjects, and the list then shows those as ticked.
  const selected = new Set(selectionOf(subjects, { scope, selectedSubjects }));
  // The same comparison as in toggleAll, so the button's label agrees with what a tap does.
  // "Clear" still leaves the first unfinished subject ticked, as an empty selection would count as
  // all.
  const hasAll = selected.size === pendingKeys(subjects, { scope }).length;
  // Works on the current draft rather than the rendered one, so that quick taps build on each
  // other. It takes the key as an argument, which lets all rows share one function.
  const toggle = (key: string) => setDraft((current) => toggleSubject(subjects, current, key));
  return (
    <WizardSection
      title={`Which ${NOUNS[scope] ?? 'subjects'}?`}
      hint="Only the ones you tick go into the plan"
      action={
        <PillButton
          label={hasAll ? 'Clear' : 'Select all'}
          onPress={() => setDraft((current) => toggleAll(subjects, current))}
        />
      }
    >
      <View className="gap-1">
        {inScope(subjects, scope).map(({ key, title, count }) => (
          <SubjectRow
            key={key}
            id={key}
            title={title}
            count={count}
            isTicked={selected.has(key)}
            onToggle={toggle}
          />
        ))}
      </View>
    </WizardSection>
  );
}

interface SubjectRowProps {
  /**
   * The subject's key under another name, since React doesn't pass a prop called key on to the
   * component.
   */
  id: string;
  title: string;
  /** The number of unfinished subtopics. */
  count: number;
  isTicked: boolean;
  onToggle: (id: string) => void;
}

function SubjectRow({ id, title, count, isTicked, onToggle }: SubjectRowProps) {
  'use memo'; // One tap re-renders the whole list.
  // A finished subject stays visible but is disabled. A tap would otherwise add a key that
  // pendingKeys leaves out of every selection.
  const isDone = !count;
  const left = isDone ? 'All done ✓' : `${count} left`;
  return (
    <Tappable
      role="checkbox"
      label={`${title}, ${left}`}
      aria-checked={isTicked}
      disabled={isDone}
      className={`min-h-11 flex-row items-center gap-3 rounded-xl px-2 py-1.5 active:opacity-60 ${
        isTicked ? 'bg-accent/10' : ''
      }`}
      onPress={() => onToggle(id)}
    >
      {isDone ? (
        <View className="size-5 items-center justify-center rounded-full bg-emerald-600">
          <Icon name="check" size={13} color="#ffffff" />
        </View>
      ) : (
        <CheckSquare isOn={isTicked} />
      )}
      <Text
        numberOfLines={1}
        className={`flex-1 text-sm/6 ${
          isTicked ? 'font-semibold text-text-strong' : 'text-secondary'
        }`}
      >
        {title}
      </Text>
      <Text className="text-xs/5 text-secondary">{left}</Text>
    </Tappable>
  );
}
