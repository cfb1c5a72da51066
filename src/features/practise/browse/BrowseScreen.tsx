import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { useSyllabus } from '../../../syllabus/useSyllabus';
import { useToggleStudyProgressMutation } from '../../../api/studyProgressApi';
import { studyProgressKey } from '../../../api/studyProgressKey';
import { navigateTo, type BrowseParams } from '../../../core/navigation/navigationRef';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { StudyModePicker } from '../../../syllabus/StudyModePicker';
import { usePins } from '../../../syllabus/usePins';
import { useTicked } from '../../../syllabus/useTicked';
import { Loading } from '../../../ui/Loading';
import { ActiveChips } from './ActiveChips';
import { BrowseChart, type ChartTab } from './BrowseChart';
import { activeFilterChips, DEFAULT_BROWSE_FILTERS } from './browseFilters';
import { BrowseFilterSheet } from './BrowseFilterSheet';
import { BrowseHeader } from './BrowseHeader';
import { SignInLine, TreeFailed } from './BrowseNotices';
import { ItemGrid } from './ItemGrid';
import { useLastStudied } from './lastStudied';
import { targetOf } from './launchTarget';
import { LensLegend } from './LensLegend';
import { donePercent } from './levelCounts';
import { writtenTitle, type BrowseItem } from './openLevel';
import { useBrowsePath } from './useBrowsePath';
import { useBrowseSettings } from './useBrowseSettings';
import { useFigures } from './useFigures';
import { useItemShare } from './useItemShare';
import { useLaunch } from './useLaunch';
import { useListing } from './useListing';
import { useListPosition } from './useListPosition';
import { usePerformers } from './usePerformers';
import { usePullToRefresh } from './usePullToRefresh';
import { useRefreshes } from './useRefreshes';

/** The syllabus, three levels deep, with the user's own progress on every card. */
export function BrowseScreen() {
  const { params } = useRoute() as { params?: BrowseParams };
  const scope = params?.section === 'exam' ? 'exam' : 'subject';
  const isGuest = !useCurrentUserId();

  const syllabus = useSyllabus();
  // Not `data`, which is the last exam's until the new exam's has loaded.
  const { categories } = syllabus;

  const { filters, change, view, toggleView, showCards } = useBrowseSettings();
  const [isFiltering, setFiltering] = useState(false);
  // Closes the sheet at a sign-out: if it were only hidden, it would reopen at the next sign-in.
  if (isGuest && isFiltering) setFiltering(false);
  const [chartTab, setChartTab] = useState<ChartTab>('level');
  const [hidesUnattempted, setHidesUnattempted] = useState(false);
  const path = useBrowsePath({
    scope,
    categories,
    onMove(link) {
      setChartTab('level');
      // A filter could hide the card to which another screen's link leads.
      change(link ? { filter: 'all', modeFilter: 'all' } : { modeFilter: 'all' });
      if (link?.highlight) showCards();
    },
  });
  const { open } = path;
  // Kept here, not in the grid, which unmounts while the chart is shown.
  const list = useListPosition(open);

  const refresh = useRefreshes();
  const refreshControl = usePullToRefresh(refresh.refresh);
  const ticked = useTicked();
  const figures = useFigures(open, refresh, ticked);
  const pins = usePins(scope);
  const [toggleTick] = useToggleStudyProgressMutation();
  const { lastStudied, noteOpened } = useLastStudied(scope);
  const launch = useLaunch();
  const { share, stage } = useItemShare(open);

  const { own, listed, progress, status, bands, sum } = useListing({
    items: open.items,
    filters,
    isGuest,
    ticked,
    pinned: pins.pinned,
    figures: figures.figures,
    now: refresh.at,
  });
  const chips = isGuest ? [] : activeFilterChips(filters);
  const isChart = !isGuest && view === 'chart';
  const section = isChart && chartTab !== 'level' ? chartTab : null;
  const performers = usePerformers(section, filters.perfSort, refresh);
  const reset = () => change(DEFAULT_BROWSE_FILTERS);

  function openItem(item: BrowseItem) {
    noteOpened(item);
    // A chapter without subtopics has only its questions, which guests can't practise.
    if (item.mark.level !== 'topic' || item.childCount) path.enter(item);
    else if (isGuest) navigateTo('Login');
    else launch.choose(targetOf(open, item, figures.figures));
  }

  let body;
  if (!categories) {
    body = syllabus.error ? (
      <TreeFailed
        scope={scope}
        isRetrying={syllabus.isFetching}
        onRetry={() => void syllabus.refetch()}
      />
    ) : (
      <Loading />
    );
  } else if (isChart) {
    body = (
      <BrowseChart
        open={open}
        items={listed}
        figures={figures}
        sort={filters.perfSort}
        tab={chartTab}
        onTab={setChartTab}
        performers={performers}
        hidesUnattempted={hidesUnattempted}
        onHideUnattempted={setHidesUnattempted}
        refreshControl={refreshControl}
        onRetry={refresh.refresh}
        onOpen={openItem}
        onPractise={launch.choose}
      />
    );
  } else {
    body = (
      <ItemGrid
        key={list.path}
        position={list.position}
        open={open}
        items={listed}
        filters={filters}
        own={own}
        reservesHeight={!isGuest && figures.needRoom}
        highlight={path.highlight}
        lastStudied={lastStudied}
        now={refresh.at}
        refreshControl={refreshControl}
        onOpen={openItem}
        onTick={({ mark }) => void toggleTick(mark)}
        onPin={({ mark }) => pins.toggle(studyProgressKey(mark), writtenTitle(mark))}
        onShare={share}
        onPractise={(item) => launch.choose(targetOf(open, item, figures.figures))}
      />
    );
  }

  return (
    <View className="flex-1 bg-bg pt-2">
      <BrowseHeader
        open={open}
        hasLoaded={categories !== undefined}
        isGuest={isGuest}
        ticked={progress && progress.ticked}
        percent={isGuest ? 0 : categories ? donePercent(progress) : null}
        sum={sum}
        filterCount={chips.length}
        isChart={isChart}
        onBack={path.goUp}
        onFilter={() => setFiltering(true)}
        onToggleView={toggleView}
      />
      {chips.length > 0 && (
        <ActiveChips
          chips={chips}
          onClear={(axis) => change({ [axis]: DEFAULT_BROWSE_FILTERS[axis] })}
          onClearAll={reset}
        />
      )}
      {!isGuest && filters.cardLens !== 'mastery' && open.items.length > 0 && (
        <View className="px-3 pb-2">
          <LensLegend lens={filters.cardLens} counts={bands} showTitle />
        </View>
      )}
      {isGuest && <SignInLine />}
      {body}
      <BrowseFilterSheet
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        state={filters}
        onChange={change}
        onReset={reset}
        progressCounts={progress}
        modeCounts={status}
        lensCounts={bands}
        resultCount={listed.length}
      />
      <StudyModePicker
        item={path.picked}
        collectionName={open.main?.mainTopic}
        topicTitle={open.topic?.topicTitle}
        subTopics={open.topic?.subTopics}
        onClose={path.closePicker}
      />
      {launch.modal}
      {stage}
    </View>
  );
}
