/*
 * Lets the player narrow a run to one subject or one chapter before it starts. The scopes come
 * from a query; while there are none, a loading or a failure message stands in their place. The
 * loaded subjects then go to one of two lists, which both report a tap through the same callback:
 * a subject sends its collection name alone, a chapter adds its title as the topic.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { useGetGameScopesQuery } from '../../../../api/arenaApi';
import type { QuizAnswers } from '../../../../api/shapes/quiz';
import { displayText } from '../../../../core/displayText';
import { recordsOf } from '../../../../core/fields';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { useIncrementalRows } from '../../../../core/useIncrementalRows';
import { FilterChip } from '../../../../ui/FilterSheet';
import { Icon } from '../../../../ui/icons';
import { LoadFailed } from '../../../../ui/LoadFailed';
import { Loading } from '../../../../ui/Loading';
import type { RunMode } from '../rules/runModes';
import type { RunScope } from './runSupply';
import { cardLook } from '../../../../ui/SurfaceCard';
import { Tappable } from '../../../../ui/Tappable';

type Subject = NonNullable<QuizAnswers['getGameScopes']['subjects']>[number];

interface ScopeChoiceProps {
  of: NonNullable<RunMode['needsScope']>;
  mode: RunMode;
  onChoose: (scope: RunScope) => void;
}

/** The subjects or the chapters of the exam: a tap on one starts the run. */
export function ScopeChoice({ of, mode, onChoose }: ScopeChoiceProps) {
  const { currentData, error, isFetching, refetch } = useGetGameScopesQuery();
  // Data is checked before the fetching state, so a list that has already loaded stays on screen
  // during a refetch. The failure message appears only when there is no data and no request under
  // way.
  if (!currentData) {
    return isFetching ? (
      <Loading message="Loading subjects…" color={mode.accent} />
    ) : (
      <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />
    );
  }
  const subjects = recordsOf(currentData.subjects);
  if (!subjects.length) {
    return (
      <Text className="py-8 text-center text-base/6 text-secondary">
        No subjects found for your selected exam.
      </Text>
    );
  }
  // Picked as a component and rendered as an element, not called as a function: the chapter list
  // uses a hook, which needs a component of its own to belong to.
  const Choice = of === 'subject' ? Subjects : Chapters;
  return <Choice subjects={subjects} accent={mode.accent} onChoose={onChoose} />;
}

interface ChoiceProps {
  subjects: Subject[];
  accent: string;
  onChoose: (scope: RunScope) => void;
}

const Subjects = ({ subjects, onChoose }: ChoiceProps) =>
  subjects.map(({ collectionName, label, chapters }) => (
    <Tappable
      key={collectionName}
      className={`${cardLook} min-h-14 flex-row items-center gap-3 px-4 py-2 active:opacity-60`}
      onPress={() => onChoose({ collectionName })}
    >
      <Text className="flex-1 text-base/6 font-semibold text-text-strong">
        {displayText(label)}
      </Text>
      <Text className="text-sm/6 text-secondary">
        {pluralize(recordsOf(chapters).length, 'chapter')}
      </Text>
      <Icon name="chevron-right" size={18} color="#737373" />
    </Tappable>
  ));

function Chapters({ subjects, accent, onChoose }: ChoiceProps) {
  // One flat list across all subjects, so that rows are drawn bit by bit over the whole screen and
  // not per subject. Each row keeps a reference to its subject for the grouping below.
  const chapters = subjects.flatMap((subject) =>
    recordsOf(subject.chapters).map(({ title }) => ({ subject, title })),
  );
  const { drawn } = useIncrementalRows('chapters', chapters, Infinity);
  return subjects.map((subject) => {
    // Compares by identity, so the rows must hold the very objects of this array; copies would
    // match nothing. If subjects have 3 and 2 chapters and the first 4 rows are drawn, the groups
    // show 3 and 1.
    const own = drawn.filter((chapter) => chapter.subject === subject);
    // A subject without drawn chapters gets no heading either.
    if (!own.length) return null;
    const { collectionName, label } = subject;
    return (
      <View key={collectionName} className="gap-2">
        <Text accessibilityRole="header" className="text-sm/6 font-bold text-secondary">
          {displayText(label)}
        </Text>
        <View className="flex-row flex-wrap gap-2">
          {own.map(({ title }) => (
            <FilterChip
              key={title}
              label={displayText(title)}
              tint={accent}
              onPress={() => onChoose({ collectionName, topic: title })}
            />
          ))}
        </View>
      </View>
    );
  });
}
