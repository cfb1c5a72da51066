/*
 * Shows the open level or a ranking of topics or subtopics as one list with tabs, a hide switch
 * and a footer for loading, failure or more. Both sources are turned into the same kind of rows
 * and the same loading state, so the list needn't know which one it draws. Tab, hide switch and
 * sort belong to the parent, which also has to supply performers that fit the chosen tab and sort.
 */
import { FlatList, Text, View, type FlatListProps } from 'react-native';
import type { Scope } from '../../../api/shapes/common';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { FilterChip } from '../../../ui/FilterSheet';
import { featherIcon } from '../../../ui/icons';
import { listScroll } from '../../../ui/listScroll';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { Tappable } from '../../../ui/Tappable';
import { WideButton } from '../../../ui/WideButton';
import type { PerfSort } from './browseFilters';
import { levelRows, performerRows, type Section } from './chartRows';
import type { BrowseLaunchTarget } from './launchTarget';
import type { BrowseItem, OpenLevel } from './openLevel';
import { PerformerRow } from './PerformerRow';
import type { Figures } from './useFigures';
import type { Performers } from './usePerformers';

/**
 * 'level' uses items and figures; the two sections use performers instead.
 */
export type ChartTab = 'level' | Section;

export interface BrowseChartProps {
  /**
   * Its level decides whether there are tabs, and its main entry and topic are part of the list's
   * key.
   */
  open: OpenLevel;
  /** The entries of the level, as the grid lists them. */
  items: BrowseItem[];
  figures: Pick<Figures, 'figures' | 'failure'>;
  sort: PerfSort;
  tab: ChartTab;
  onTab: (tab: ChartTab) => void;
  /** The ranking for the other tabs. */
  performers: Performers;
  /** Hides the entries that were never attempted. */
  hidesUnattempted: boolean;
  onHideUnattempted: (hidesUnattempted: boolean) => void;
  refreshControl: FlatListProps<unknown>['refreshControl'];
  /** Asks for the figures again. */
  onRetry: () => void;
  /**
   * Called for rows of the level, while onPractise is called for rows that carry a launch target.
   */
  onOpen: (item: BrowseItem) => void;
  onPractise: (target: BrowseLaunchTarget) => void;
}

/**
 * Made once outside the component: an icon type created during rendering would be remounted each
 * time.
 */
const HideIcon = featherIcon('eye-off');

/** The open level, or all topics or subtopics of the syllabus, ranked by the user's answers. */
export function BrowseChart({
  open,
  items,
  figures: { figures, failure },
  sort,
  tab,
  onTab,
  performers,
  hidesUnattempted,
  onHideUnattempted,
  refreshControl,
  onRetry,
  onOpen,
  onPractise,
}: BrowseChartProps) {
  'use memo'; // Ranks hundreds of rows.
  // Space below the last row, so that it can be scrolled clear of what floats at the bottom.
  const paddingBottom = useDockClearance();

  // Without figures the level has no rows, rather than rows with zeros. performerRows gets no
  // sort, so the performers must already have been asked for in the right order.
  const ranked =
    tab === 'level'
      ? figures && levelRows(items, figures, sort)
      : performerRows(performers.rows, tab);
  // Hiding works on loaded rows only. If the first 20 are all unattempted and more can be loaded,
  // the list is empty but offers "Load more" instead of "No data yet."
  const rows = (ranked ?? [])
    .filter(({ stats }) => !hidesUnattempted || stats.attempted > 0)
    .map(({ opens, ...row }) => ({
      ...row,
      // `opens` holds either an item or a target; which one it is decides between going deeper and
      // practising.
      onPress: () => ('item' in opens ? onOpen(opens.item) : onPractise(opens.target)),
    }));
  // Gives the level the fields that the list reads from performers. Once there are figures, a
  // failed later request is kept quiet so that the rows stay undisturbed. The level comes whole,
  // so hasMore is false and the footer may call performers.loadMore directly.
  const level = {
    isLoading: !figures && !failure,
    failure: figures ? null : failure,
    retry: onRetry,
    hasMore: false,
  };
  // The footer shows one state at a time: loading comes before a failure, and a failure before the
  // button for more.
  const load = tab === 'level' ? level : performers;

  return (
    <FlatList
      // A new level or sort order starts at the top of the list.
      key={[open.main?.mainTopic, open.topic?.topicTitle, sort].join('|')}
      data={rows}
      keyExtractor={({ id }) => id}
      renderItem={({ item: { id, ...row } }) => <PerformerRow {...row} />}
      initialNumToRender={8}
      maxToRenderPerBatch={8}
      updateCellsBatchingPeriod={50}
      windowSize={5}
      removeClippedSubviews
      className="flex-1"
      contentContainerStyle={{ flexGrow: 1, paddingHorizontal: 12, paddingBottom }}
      renderScrollComponent={listScroll}
      refreshControl={refreshControl}
      ListHeaderComponent={
        <View className="gap-2 py-3">
          {open.level === 'top' && <Tabs scope={open.scope} open={tab} onOpen={onTab} />}
          <View className="flex-row">
            <FilterChip
              label={hidesUnattempted ? 'Attempted only' : 'Hide unattempted'}
              icon={HideIcon}
              active={hidesUnattempted}
              onPress={() => onHideUnattempted(!hidesUnattempted)}
            />
          </View>
        </View>
      }
      ListEmptyComponent={
        load.isLoading || load.failure || load.hasMore ? null : (
          <Text className="py-10 text-center text-sm/6 text-neutral-600 dark:text-neutral-400">
            No data yet.
          </Text>
        )
      }
      ListFooterComponent={
        load.isLoading ? (
          <Loading />
        ) : load.failure ? (
          <LoadFailed message={load.failure} onRetry={load.retry} />
        ) : load.hasMore ? (
          <WideButton label="Load more" onPress={performers.loadMore} />
        ) : null
      }
    />
  );
}

interface TabsProps {
  scope: Scope;
  open: ChartTab;
  onOpen: (tab: ChartTab) => void;
}

/**
 * Keeps no state: a press reports the tab and the mark moves when the parent passes it back as
 * `open`. The first label follows the scope, 'Exams' for 'exam' and 'Subjects' otherwise.
 */
function Tabs({ scope, open, onOpen }: TabsProps) {
  const tabs: [ChartTab, string][] = [
    ['level', scope === 'exam' ? 'Exams' : 'Subjects'],
    ['topics', 'All Topics'],
    ['subtopics', 'All Subtopics'],
  ];
  return (
    <View accessibilityRole="tablist" className="flex-row flex-wrap gap-1.5">
      {tabs.map(([tab, label]) => (
        <Tappable
          key={tab}
          role="tab"
          aria-selected={tab === open}
          className={`min-h-11 shrink grow items-center justify-center rounded-xl px-2 active:opacity-80 ${tab === open ? 'bg-accent' : 'bg-surface2'}`}
          onPress={() => onOpen(tab)}
        >
          <Text
            className={`text-center text-sm/6 font-bold ${tab === open ? 'text-white' : 'text-text'}`}
          >
            {label}
          </Text>
        </Tappable>
      ))}
    </View>
  );
}
