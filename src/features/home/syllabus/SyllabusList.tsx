/*
 * Turns the tracker's view into rows and draws them: listRows decides which entries show,
 * useIncrementalRows how many of them are drawn, and draw maps each one to its component. Two sets
 * of ticks are in play. The settled ones choose the rows, while the current ones set the boxes and
 * counts, so that a row ticked under a filter can stay in place with its box already checked. Taps
 * go up through onTick, onFold and onPick; the list itself changes no ticks or open rows.
 */
import { Text, View } from 'react-native';
import type { Scope } from '../../../api/shapes/common';
import { useIncrementalRows } from '../../../core/useIncrementalRows';
import { useHeldInPlace } from '../../../core/useHeldInPlace';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import type { Entry, SubjectEntry, SubTopicEntry, TopicEntry } from '../../../syllabus/outline';
import { countTicked, tickStateOf } from '../../../syllabus/progress';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';
import { listRows, type SyllabusRow, type SyllabusView } from './listRows';
import { NoRow, SubjectRow, SubTopicRow, TopicRow } from './SyllabusRows';
import type { TrackerTexts } from './trackerTexts';

interface SyllabusListProps {
  /**
   * The tracker defers this value, so it can lag behind the header for a moment. Its ticks are an
   * empty set while they aren't known, which is why hasCounts comes separately.
   */
  view: SyllabusView & { tab: Scope; subjects: SubjectEntry[] };
  texts: TrackerTexts;
  /** False until the ticks are known. */
  hasCounts: boolean;
  canTick: boolean;
  onTick: (entry: Entry) => void;
  onFold: (entry: SubjectEntry | TopicEntry) => void;
  onPick: (topic: TopicEntry, subTopic: SubTopicEntry) => void;
}

export function SyllabusList({
  view,
  texts,
  hasCounts,
  canTick,
  onTick,
  onFold,
  onPick,
}: SyllabusListProps) {
  'use memo';
  const { tab, subjects, search, filter, ticked } = view;
  // Under a filter, a tick would remove its row at once: the rows stay until the user scrolls.
  const viewKey = `${tab}|${filter}|${search}`;
  const { settled, hold } = useHeldInPlace(ticked, viewKey);
  // Needs the settled ticks: with the current ones, Vedas would leave the "pending" list as soon
  // as it was ticked.
  const rows = listRows(subjects, { ...view, ticked: settled });
  const { tick } = useStableCallbacks({
    tick(entry: Entry) {
      // Holds first, because onTick can change the ticks that the list is filtered by. Under "all"
      // a tick removes no row, so there is nothing to hold.
      if (filter !== 'all') hold();
      onTick(entry);
    },
  });
  // Shares the key of the held ticks. Folding a row is not part of it, so opening a subject leaves
  // the key as it was.
  const { drawn, leftOut, drawMore } = useIncrementalRows(viewKey, rows);

  const propsOf = (entry: Entry, isLast = false) => {
    // Counts units, not rows: a subject counts those of all its chapters, whether they are listed
    // or not.
    const count = countTicked(entry.units, ticked);
    return {
      tick: tickStateOf(entry, count, ticked),
      tickedCount: hasCounts ? count : null,
      canTick,
      isLast,
      onTick: tick,
    };
  };

  const draw = (row: SyllabusRow) => {
    switch (row.kind) {
      case 'subject':
        return (
          <SubjectRow
            key={row.id}
            entry={row.subject}
            isOpen={row.isOpen}
            onFold={onFold}
            {...propsOf(row.subject, row.isLast)}
          />
        );
      case 'topic':
        return (
          <TopicRow
            key={row.id}
            entry={row.topic}
            isOpen={row.isOpen}
            onFold={onFold}
            {...propsOf(row.topic, row.isLast)}
          />
        );
      case 'subTopic':
        return (
          <SubTopicRow
            key={row.id}
            entry={row.subTopic}
            topic={row.topic}
            onPick={onPick}
            {...propsOf(row.subTopic, row.isLast)}
          />
        );
      case 'none':
        // An open chapter without a matching subtopic gets a dash, a subject without chapters the
        // full sentence.
        return (
          <NoRow key={row.id} text={row.isChapter ? '—' : texts.noMatch} isLast={row.isLast} />
        );
    }
  };

  if (!rows.length) {
    return (
      <Text className="py-6 text-center text-sm/5 text-secondary">
        {search !== '' || filter !== 'all' ? texts.noMatch : texts.empty}
      </Text>
    );
  }
  return (
    <View>
      {drawn.map(draw)}
      {leftOut > 0 && <MoreRow count={leftOut} onPress={drawMore} />}
    </View>
  );
}

function MoreRow({ count, onPress }: { count: number; onPress: () => void }) {
  const { muted } = useThemeColors();
  return (
    <Tappable
      label="Show more"
      className="min-h-11 flex-row items-center justify-center gap-1.5 active:opacity-60"
      onPress={onPress}
    >
      <Icon name="chevrons-down" size={16} color={muted} />
      <Text className="text-sm/5 font-semibold text-secondary">{`+${count}`}</Text>
    </Tappable>
  );
}
