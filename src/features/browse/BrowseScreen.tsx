/*
 * Walks the user through the syllabus and wires the grid to progress, pins, sharing and practice.
 * The path in state and the loaded categories together give the open level; its items pass through
 * listedItems into ItemGrid. A tapped card either lengthens the path or, at the deepest level,
 * becomes the picked item that StudyModePicker is given. Ticks, pins and figures travel as one
 * object, which is null for a guest.
 */
import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { useGetCategoriesQuery } from '../../api/authApi';
import { useToggleStudyProgressMutation } from '../../api/studyProgressApi';
import type { BrowseParams } from '../../core/navigation/navigationRef';
import { useRetry } from '../../core/requests/useRetry';
import { userId } from '../../core/session/authSlice';
import { useDataName, useHeldUser } from '../../core/session/useHeldUser';
import { StudyModePicker } from '../../syllabus/StudyModePicker';
import { usePins } from '../../syllabus/usePins';
import { useTicked } from '../../syllabus/useTicked';
import { DEFAULT_BROWSE_FILTERS } from './browseFilters';
import { ItemGrid } from './ItemGrid';
import { readLastStudied } from './lastStudied';
import { targetOf } from './launchTarget';
import { listedItems } from './listedItems';
import { openLevel, type BrowseItem, type BrowsePath } from './openLevel';
import { useFigures } from './useFigures';
import { useItemShare } from './useItemShare';
import { useLaunch } from './useLaunch';
import { useRefreshes } from './useRefreshes';

/** The syllabus, three levels deep, with the user's own progress on every card. */
export function BrowseScreen() {
  const { params } = useRoute() as { params: BrowseParams };
  // The route may come without params, and any section other than 'exam' counts as subjects.
  const scope = params?.section === 'exam' ? 'exam' : 'subject';
  const isGuest = !userId(useHeldUser());

  const syllabus = useGetCategoriesQuery(useDataName());
  useRetry(syllabus);
  // Empty at the top level; it holds titles, which openLevel looks up in the categories, so the
  // open level is worked out anew at each drawing and is not stored.
  const [path, setPath] = useState<BrowsePath>({});
  const [picked, setPicked] = useState<BrowseItem>();
  const [filters] = useState(DEFAULT_BROWSE_FILTERS);
  // Never `data`, which is that of the last exam until the new one's has come.
  const open = openLevel(scope, syllabus.currentData?.categories, path);

  // One refresh serves both the figures and the grid: its time is also the `now` by which the
  // cards tell ages.
  const refresh = useRefreshes();
  const { figures } = useFigures(open, refresh);
  const ticked = useTicked();
  const pins = usePins(scope);
  const [toggleTick] = useToggleStudyProgressMutation();
  // Null as a whole means a guest; for a signed-in user the single parts can still be null, which
  // the grid reads as not known yet.
  const own = isGuest ? null : { ticked, pinned: pins.pinned, figures };
  const launch = useLaunch();
  const { share, stage } = useItemShare(open);

  // Titles are gathered step by step: from {} a tap on "A" gives { main: 'A' }, a tap on "B" there
  // gives { main: 'A', topic: 'B' }, and a tap one level deeper leaves the path alone and sets the
  // picked item.
  function openItem(item: BrowseItem) {
    if (open.level === 'section') setPath({ main: item.title });
    else if (open.level === 'main') setPath({ ...path, topic: item.title });
    else setPicked(item);
  }

  return (
    <View className="flex-1 bg-bg">
      <ItemGrid
        open={open}
        items={listedItems(open.items, filters, own)}
        own={own}
        lens={filters.cardLens}
        showsStatus={filters.modeFilter !== 'all'}
        highlight={null}
        lastStudied={readLastStudied(scope)}
        now={refresh.at}
        emptyText="Nothing here yet."
        isRefreshing={false}
        onRefresh={refresh.refresh}
        onOpen={openItem}
        onTick={({ mark }) => void toggleTick(mark)}
        onPin={({ key, title }) => pins.toggle(key, title)}
        onShare={share}
        onPractise={(item) => launch.choose(targetOf(open, item, figures))}
      />
      <StudyModePicker
        item={picked?.subTopic}
        collectionName={open.main?.mainTopic}
        topicTitle={open.topic?.topicTitle}
        subTopics={open.topic?.subTopics}
        onClose={() => setPicked(undefined)}
      />
      {launch.modal}
      {stage}
    </View>
  );
}
