import { useDeferredValue, useState } from 'react';
import { Text } from 'react-native';
import { useSyllabus } from '../../../syllabus/useSyllabus';
import type { CategoryTree } from '../../../api/shapes/auth';
import type { Scope } from '../../../api/shapes/common';
import { useToggleStudyProgressMutation } from '../../../api/studyProgressApi';
import { userId } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import {
  outlineOf,
  rowIdsOf,
  unitsOf,
  type SubjectEntry,
  type SubTopicEntry,
  type TopicEntry,
} from '../../../syllabus/outline';
import { countTicked, type Ticked } from '../../../syllabus/progress';
import { StudyModePicker } from '../../../syllabus/StudyModePicker';
import { useTicked } from '../../../syllabus/useTicked';
import { SearchField } from '../../../ui/SearchField';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { SyllabusList } from './SyllabusList';
import { FilterRow, ScopeTabs } from './TrackerControls';
import { TrackerHeader } from './TrackerHeader';
import { useTrackerSettings, type TrackerSettings } from './trackerSettings';
import { trackerTexts } from './trackerTexts';

const NO_TICKS: Ticked = new Set();

/** The syllabus of the chosen exam as a checklist. Without a syllabus it shows nothing. */
export function SyllabusTracker({ language = 'english' }: { language?: string }) {
  const syllabus = useSyllabus();
  // Not in the card, which would fetch the ticks only after the syllabus.
  const ticked = useTicked();
  // Not `data`, which is the last exam's until the new exam's has loaded.
  const { categories } = syllabus;
  if (!categories?.subject.length && !categories?.exam.length) return null;
  return <TrackerCard language={language} categories={categories} ticked={ticked} />;
}

/**
 * Slow with thousands of entries. A hook of its own, because the compiler memoises a hook's result, but may
 * recompute the same code within a large component.
 */
function useOutline(tab: Scope, categories: CategoryTree['categories']) {
  'use memo';
  const subjects = outlineOf(tab, categories[tab]);
  return { subjects, units: unitsOf(subjects), rowIds: rowIdsOf(subjects) };
}

interface TrackerCardProps {
  language: string;
  categories: CategoryTree['categories'];
  /** Null until it is known. */
  ticked: Ticked | null;
}

function TrackerCard({ language, categories, ticked }: TrackerCardProps) {
  'use memo'; // A syllabus can have thousands of entries.
  const user = useCurrentUser();
  const isGuest = !userId(user);
  const texts = trackerTexts(language);
  const [search, setSearch] = useState('');
  const [picked, setPicked] = useState<{ topic: TopicEntry; subTopic: SubTopicEntry }>();
  const [toggle] = useToggleStudyProgressMutation();

  const settings = useTrackerSettings(user?.selectedExam?.dataName || 'default', categories);
  const { tab, openRows, setSettings } = settings;
  const { subjects, units, rowIds } = useOutline(tab, categories);
  // Until the ticks are known, every figure would be wrong, and a flip could remove a tick.
  const isKnown = ticked !== null;
  const filter = isKnown ? settings.filter : 'all';
  // Deferred: typing and tapping respond before the long list is drawn again.
  const view = useDeferredValue({
    tab,
    subjects,
    search,
    filter,
    openRows,
    ticked: ticked ?? NO_TICKS,
  });

  const change = (changed: Partial<TrackerSettings>) =>
    setSettings((held) => ({ ...held, ...changed }));
  const fold = ({ rowId }: SubjectEntry | TopicEntry) =>
    setSettings((held) => {
      const next = new Set(held.openRows);
      if (!next.delete(rowId)) next.add(rowId);
      return { ...held, openRows: next };
    });

  return (
    <SurfaceCard className="gap-3 p-4">
      <TrackerHeader
        texts={texts}
        progress={
          !isGuest && ticked && units.length
            ? { ticked: countTicked(units, ticked), total: units.length }
            : null
        }
      />
      {categories.subject.length > 0 && categories.exam.length > 0 && (
        <ScopeTabs
          texts={texts}
          open={tab}
          onOpen={(scope) => {
            change({ tab: scope });
            setSearch('');
          }}
        />
      )}
      <SearchField placeholder={texts.search} text={search} onChange={setSearch} />
      <FilterRow
        texts={texts}
        filter={filter}
        isDisabled={!isKnown}
        onFilter={(chosen) => change({ filter: chosen })}
        onCloseAll={
          rowIds.some((id) => openRows.has(id))
            ? () =>
                change({ openRows: new Set([...openRows].filter((id) => !rowIds.includes(id))) })
            : undefined
        }
      />
      {isGuest && (
        <Text className="rounded-xl bg-amber-500/10 px-3 py-2 text-sm/5 font-semibold text-amber-700 dark:text-amber-400">
          {texts.guest}
        </Text>
      )}
      <SyllabusList
        view={view}
        texts={texts}
        hasCounts={isKnown}
        canTick={!isGuest && isKnown}
        onTick={({ mark }) => void toggle(mark)}
        onFold={fold}
        onPick={(topic, subTopic) => setPicked({ topic, subTopic })}
      />
      <StudyModePicker
        item={picked?.subTopic.subTopic ?? null}
        collectionName={picked?.topic.mark.mainTopic}
        topicTitle={picked?.topic.mark.topic ?? undefined}
        subTopics={picked?.topic.children.map(({ subTopic }) => subTopic)}
        onClose={() => setPicked(undefined)}
      />
    </SurfaceCard>
  );
}
