/*
 * Lets the reader choose card types, a source of questions and subjects in a draft, and passes the
 * draft on when the sheet closes. The props hold the filters in force; the draft is copied from
 * them at each opening, and the chips and the count show the draft. A tap goes through `choose`,
 * which replaces one part of the draft. `close` compares the draft with the props and calls
 * `onApply` only if they differ, so opening and closing the sheet doesn't disturb the feed.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { pluralize } from '../../../core/pluralize';
import type { FeedSubject } from '../../../api/shapes/feed';
import { FilterChip, FilterSection, FilterSheet } from '../../../ui/FilterSheet';
import { tapFeedback } from '../../../ui/haptics';
import { featherIcon, GraduationCap, type IconComponent } from '../../../ui/icons';
import { TextButton } from '../../../ui/TextButton';
import {
  activeFilterCount,
  FEED_GROUPS,
  FEED_PYQ_SOURCES,
  NO_FILTERS,
  type FeedFilters,
  type FeedGroupId,
} from './feedFilters';

/**
 * The Record type makes a group without an icon a type error. The icons are made once, outside the
 * components, so their identity is stable between renders.
 */
const GROUP_ICONS: Record<FeedGroupId, IconComponent> = {
  study: featherIcon('book-open'),
  mcq: featherIcon('help-circle'),
  flashcard: featherIcon('zap'),
};
const SubjectIcon = featherIcon('book');

interface FeedFilterSheetProps extends FeedFilters {
  visible: boolean;
  onClose: () => void;
  onApply: (filters: FeedFilters) => void;
  subjectOptions: readonly FeedSubject[];
  subjectsLoading: boolean;
  /** Why the subjects couldn't be loaded. */
  subjectsError?: string;
  onRetrySubjects: () => void;
}

/**
 * Ignores order, because taking an entry off and putting it back moves it to the end: ['study',
 * 'mcq'] becomes ['mcq', 'study'], which is the same choice. It relies on lists without
 * duplicates, which `toggled` doesn't introduce.
 */
const isSameSet = (a: readonly string[], b: readonly string[]) =>
  a.length === b.length && a.every((entry) => b.includes(entry));

/**
 * Returns a new list and leaves the old one alone, since that one may be the parent's own array:
 * the draft starts with the arrays from the props.
 */
const toggled = <Entry,>(list: Entry[], entry: Entry) =>
  list.includes(entry) ? list.filter((other) => other !== entry) : [...list, entry];

/** Closing the sheet applies the choice, by whichever way it is closed. */
export function FeedFilterSheet(props: FeedFilterSheetProps) {
  const { visible, onClose, onApply, groups, subjects, pyq } = props;
  const [draft, setDraft] = useState<FeedFilters>({ groups, subjects, pyq });
  // Remembers the last `visible`, so that the change can be noticed during render. React then
  // renders again with the new draft before anything is painted; an effect could first show the
  // old choice.
  const [wasVisible, setWasVisible] = useState(visible);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    // Copies on opening but not on closing, so the chips don't change while the sheet goes away.
    if (visible) setDraft({ groups, subjects, pyq });
  }

  function choose(part: Partial<FeedFilters>) {
    tapFeedback();
    setDraft({ ...draft, ...part });
  }

  function close() {
    const isSame =
      isSameSet(draft.groups, groups) && isSameSet(draft.subjects, subjects) && draft.pyq === pyq;
    // Compares with the filters in force now. A choice that was taken back leaves no difference,
    // and `onApply` isn't called.
    if (!isSame) onApply(draft);
    onClose();
  }

  return (
    <FilterSheet
      visible={visible}
      onClose={close}
      title="Filter your feed"
      ctaLabel="Show my feed"
      activeCount={activeFilterCount(draft.groups, draft.subjects, draft.pyq)}
      onReset={() => setDraft(NO_FILTERS)}
    >
      <FilterSection title="Card types" hint="What kind of card the feed deals you">
        {FEED_GROUPS.map(({ id, label, hint }) => {
          // The last active type can't be switched off, so `groups` never becomes empty through
          // the chips.
          const isActive = draft.groups.includes(id);
          return (
            <FilterChip
              key={id}
              label={label}
              icon={GROUP_ICONS[id]}
              accessibilityLabel={`${label} — ${hint}`}
              active={isActive}
              disabled={isActive && draft.groups.length === 1}
              onPress={() => choose({ groups: toggled(draft.groups, id) })}
            />
          );
        })}
      </FilterSection>
      {draft.groups.includes('mcq') && (
        <FilterSection
          title="Questions"
          hint="Practice questions, or the ones really asked in a paper"
        >
          {FEED_PYQ_SOURCES.map(({ value, label, hint }) => (
            <FilterChip
              key={value}
              label={label}
              icon={GROUP_ICONS.mcq}
              accessibilityLabel={`${label} — ${hint}`}
              active={draft.pyq === value}
              onPress={() => choose({ pyq: value })}
            />
          ))}
        </FilterSection>
      )}
      <SubjectSection
        {...props}
        chosen={draft.subjects}
        onChoose={(chosen) => choose({ subjects: chosen })}
      />
    </FilterSheet>
  );
}

interface SubjectSectionProps extends Pick<
  FeedFilterSheetProps,
  'subjectOptions' | 'subjectsLoading' | 'subjectsError' | 'onRetrySubjects'
> {
  chosen: string[];
  onChoose: (chosen: string[]) => void;
}

/**
 * Options that are already loaded stay visible during a reload or after a failed one. The loading
 * text, the error and the empty text appear only while the list is empty, in that order of
 * precedence.
 */
function SubjectSection(props: SubjectSectionProps) {
  const { subjectOptions, subjectsLoading, subjectsError, onRetrySubjects, chosen, onChoose } =
    props;
  // Exam papers get their own heading after the subjects. Both kinds are chosen by
  // `collectionName` and end up in the same `chosen` list.
  const papers = subjectOptions.filter(({ type }) => type === 'exam');
  const subjects = subjectOptions.filter(({ type }) => type !== 'exam');

  // A count of 0 is left out of both the chip and its spoken label, so an empty subject reads as
  // its name alone.
  const chip = ({ collectionName, name, type, questionCount }: FeedSubject) => (
    <FilterChip
      key={`${type} ${collectionName}`}
      label={displayText(name)}
      icon={type === 'exam' ? GraduationCap : SubjectIcon}
      count={questionCount || undefined}
      accessibilityLabel={joined(
        [displayText(name), questionCount ? pluralize(questionCount, 'question') : ''],
        ', ',
      )}
      active={chosen.includes(collectionName)}
      onPress={() => onChoose(toggled(chosen, collectionName))}
    />
  );

  return (
    <FilterSection
      title="Subject"
      hint={
        chosen.length
          ? `Drawing from ${chosen.length} of ${subjectOptions.length}`
          : 'Everything in this exam. Pick one or more to narrow it.'
      }
      action={
        chosen.length > 0 && (
          <TextButton className="-my-3" label="All subjects" onPress={() => onChoose([])} />
        )
      }
    >
      {subjectOptions.length === 0 && subjectsLoading && <Note text="Loading subjects…" />}
      {subjectOptions.length === 0 && !subjectsLoading && (
        <View className="w-full">
          <Note text={subjectsError ?? 'This exam has no subjects loaded yet.'} />
          {subjectsError && (
            <View className="mt-3">
              <TextButton className="-my-3" label="Try again" onPress={onRetrySubjects} />
            </View>
          )}
        </View>
      )}
      {subjects.map(chip)}
      {papers.length > 0 && (
        <Text className="mt-2 w-full text-xs/5 font-bold text-secondary">Exam papers</Text>
      )}
      {papers.map(chip)}
    </FilterSection>
  );
}

const Note = ({ text }: { text: string }) => (
  <Text className="text-sm/6 text-secondary">{text}</Text>
);
