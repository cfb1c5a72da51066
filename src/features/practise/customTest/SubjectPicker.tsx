/*
 * Shows the syllabus as two groups of checkboxes, subjects and exams, from which the user picks
 * what a custom test covers. The choice belongs to the parent: `subjects` comes in as a list of
 * names, and taps go out through `onToggle`, `onAll` and `onClear`. From the state of the
 * syllabus, `SubjectPicker` first settles what the list is (rows, an empty notice, an error or
 * nothing yet), then hands it to `LatePart` with flags that describe that state. An empty choice
 * stands for all subjects.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { CategoryMain } from '../../../api/shapes/auth';
import { displayText } from '../../../core/displayText';
import { failureMessage } from '../../../core/requests/failureMessage';
import { CheckSquare } from '../../../ui/CheckSquare';
import { LatePart } from '../../../ui/LatePart';
import { LoadFailed } from '../../../ui/LoadFailed';
import { PillButton } from '../../../ui/PillButton';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import type { useSyllabus } from '../../../syllabus/useSyllabus';

interface SubjectCheckRowProps {
  name: string;
  isChosen: boolean;
  onToggle: (name: string) => void;
}

/**
 * `onToggle` gets the raw name, not the displayed one, because the choice is compared with
 * `mainTopic` as the syllabus spells it.
 */
function SubjectCheckRow({ name, isChosen, onToggle }: SubjectCheckRowProps) {
  'use memo'; // Otherwise, one tap draws the whole list again.
  return (
    <Tappable
      role="checkbox"
      label={displayText(name)}
      aria-checked={isChosen}
      className={`min-h-11 flex-row items-center gap-3 rounded-xl px-3 py-2 active:opacity-60 ${
        isChosen ? 'bg-amber-500/15' : ''
      }`}
      onPress={() => onToggle(name)}
    >
      <CheckSquare isOn={isChosen} look="border-amber-600 bg-amber-600" />
      <Text
        className={`flex-1 text-sm/6 ${
          isChosen ? 'font-semibold text-amber-700 dark:text-amber-300' : 'text-text'
        }`}
      >
        {displayText(name)}
      </Text>
    </Tappable>
  );
}

interface SubjectGroupProps {
  title: string;
  entries: CategoryMain[];
  /**
   * A set, so that each row's check is a lookup and not a search through the chosen names.
   */
  chosen: ReadonlySet<string>;
  onToggle: (name: string) => void;
}

/**
 * Gives `false` for an empty list, which React draws as nothing, so no heading stands without
 * rows. The choice is kept by name alone: a name that is in both groups is checked in both.
 */
const SubjectGroup = ({ title, entries, chosen, onToggle }: SubjectGroupProps) =>
  entries.length > 0 && (
    <View role="group" aria-label={title} className="gap-0.5">
      <Text className="px-3 py-1 text-xs/5 font-bold text-secondary">{title}</Text>
      {entries.map(({ mainTopic }, index) => (
        <SubjectCheckRow
          key={index}
          name={mainTopic}
          isChosen={chosen.has(mainTopic)}
          onToggle={onToggle}
        />
      ))}
    </View>
  );

interface SubjectPickerProps {
  syllabus: ReturnType<typeof useSyllabus>;
  /** Names, some of which the syllabus may no longer have. */
  subjects: string[];
  onToggle: (name: string) => void;
  /**
   * Gets the names of both groups in one list, subjects first. A name that is both a subject and
   * an exam comes twice.
   */
  onAll: (names: string[]) => void;
  onClear: () => void;
}

export function SubjectPicker({
  syllabus,
  subjects,
  onToggle,
  onAll,
  onClear,
}: SubjectPickerProps) {
  'use memo';
  // Not `data`, which is the last exam's until the new exam's has loaded.
  const { categories } = syllabus;
  // Empty while nothing has loaded and also when the syllabus has no entries. The branches below
  // therefore test `categories` first, to tell the two cases apart.
  const all = categories ? [...categories.subject, ...categories.exam] : [];
  // Names that the syllabus no longer has match no row, but the badge still counts them: with
  // three names held and one of them gone, it says 3.
  const chosen = new Set(subjects);

  let list: ReactNode;
  if (!categories) {
    // While loading there is no error, so `list` stays falsy and `isKnown` is false. After a
    // failure the message itself is the list. `hasFailed` is true in both cases, so only the two
    // flags together tell loading from failure.
    list = syllabus.error && (
      <LoadFailed
        title="Couldn't load subjects"
        message={failureMessage(syllabus.error)}
        onRetry={() => void syllabus.refetch()}
      />
    );
  } else if (!all.length) {
    list = <Text className="px-3 py-2 text-sm/6 text-secondary">No subjects available.</Text>;
  } else {
    // Both groups get the same set and the same handler, so a tap in either one changes the same
    // choice.
    const rows = { chosen, onToggle };
    list = (
      <>
        <SubjectGroup title="Subjects" entries={categories.subject} {...rows} />
        <SubjectGroup title="Exams" entries={categories.exam} {...rows} />
      </>
    );
  }

  return (
    <View className="gap-2">
      {/* Must not wrap: the list would move under the finger when the badge appears. */}
      <View className="flex-row items-center gap-2">
        <Text accessibilityRole="header" className="shrink text-sm/5 font-bold text-text-strong">
          Subjects & Exams
        </Text>
        {subjects.length > 0 && (
          <Text
            accessibilityLabel={`${subjects.length} chosen`}
            className="min-w-6 shrink-0 rounded-full bg-amber-500 px-1.5 text-center text-xs/5 font-bold text-neutral-900"
          >
            {subjects.length}
          </Text>
        )}
        <View className="ml-auto flex-row gap-1">
          <PillButton
            label="All"
            tint={tints.amber}
            // Before the subjects have loaded, "All" would clear the choice.
            disabled={!all.length}
            onPress={() => onAll(all.map(({ mainTopic }) => mainTopic))}
          />
          <PillButton label="Clear" tint={tints.slate} onPress={onClear} />
        </View>
      </View>
      <LatePart
        name="customTest.subjects"
        isKnown={Boolean(list)}
        hasFailed={!categories}
        firstHeight={540}
      >
        <View className="grow gap-2 rounded-2xl border border-border bg-surface1 p-1.5">
          {list}
        </View>
      </LatePart>
      <Text className="text-xs/5 text-secondary">Nothing checked = all subjects included</Text>
    </View>
  );
}
