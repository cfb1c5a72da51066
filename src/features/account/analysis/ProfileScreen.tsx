/*
 * Shows the current user's profile and analysis, or a request to log in. The screen component
 * decides what to mount; the page below it loads the overall stats once and shares that answer
 * between the profile card and the analysis sections. The lazy scroll context joins the scroll
 * view to the lazy parts in it, so that those further down can wait until they are near. Pulling
 * down fetches the stats again and, through a ref, the report.
 */
import {
  useNavigation,
  useRoute,
  type NavigationProp,
  type RouteProp,
} from '@react-navigation/native';
import { useDeferredValue, useLayoutEffect, useRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGetUserStatsQuery } from '../../../api/profileApi';
import { useDeferredUntilFocused } from '../../../core/navigation/useDeferredUntilFocused';
import { useCurrentUserId, useOwnerKey } from '../../../core/session/useCurrentUser';
import { useAfterFirstPaint } from '../../../core/useAfterFirstPaint';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { GrowingPart } from '../../../ui/GrowingPart';
import { GovDisclaimer } from '../../../ui/GovDisclaimer';
import { LazyScrollProvider, LazySection, useLazyScroll } from '../../../ui/lazySections';
import { SkeletonCard } from '../../../ui/Skeleton';
import { WhenLoaded } from '../../../ui/WhenLoaded';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { AnalysisSections } from './AnalysisSections';
import { useLoadedSubjects } from './cards/useHeatmap';
import { DeleteAccountPanel } from './DeleteAccountPanel';
import { LogoutButton } from './LogoutButton';
import { Overview, useOverviewHeight } from './Overview';
import { ProfileCard } from './ProfileCard';
import type { StudyReportHandle } from './report/StudyReportBody';

/** The current user's profile and analysis. Another user or exam remounts the page, so that none of its state stays. */
export function ProfileScreen() {
  const id = useCurrentUserId();
  const key = useOwnerKey();
  // The page is drawn only after the tab has reacted to the tap.
  const isOpen = useDeferredUntilFocused();
  // Stands after the hooks, since React needs the same hooks in the same order on each render,
  // with or without a user.
  if (!id) return <LoginRequired />;
  return isOpen ? <AnalysisPage key={key} id={id} /> : <View className="flex-1 bg-bg" />;
}

const LoginRequired = () => (
  <View className="flex-1 items-center justify-center bg-bg px-6">
    <Text className="text-lg/7 font-bold text-text-strong">Login Required</Text>
    <Text className="text-center text-sm/6 text-secondary">Please login to view your profile.</Text>
  </View>
);

type Routes = { Profile: { isFromTop?: boolean } | undefined };

/**
 * Mounted only with an id, so the queries in it need no case for a missing user.
 */
function AnalysisPage({ id }: { id: string }) {
  'use memo'; // Otherwise, each answer would redraw every card.
  const { bottom } = useSafeAreaInsets();
  // Room below the last section, so that it can be scrolled clear of the system's inset and of
  // what floats at the bottom.
  const paddingBottom = bottom + useDockClearance();
  const { ref, onScroll, lazyCtx } = useLazyScroll();
  const navigation = useNavigation<NavigationProp<Routes>>();
  const isFromTop = useRoute<RouteProp<Routes>>().params?.isFromTop;
  // A layout effect, so that the jump is asked for before the frame is painted. Clearing the param
  // runs the effect once more, and that run ends at the check.
  useLayoutEffect(() => {
    if (!isFromTop) return;
    lazyCtx.scrollTo(0);
    // Cleared once used: otherwise a second link would change nothing.
    navigation.setParams({ isFromTop: undefined });
  }, [isFromTop, lazyCtx, navigation]);

  const answer = useGetUserStatsQuery(id);
  // Only the data is deferred, so that React can draw the figures at low priority; flags such as
  // `isLoading` stay current. For a moment the answer may therefore have data while this copy has
  // none, and the skeleton below covers that gap as well as the first load.
  const overview = { ...answer, currentData: useDeferredValue(answer.currentData) };
  const overviewHeight = useOverviewHeight();
  // Undefined until they are loaded. The overview doesn't wait for them.
  const subjects = useLoadedSubjects(id);
  const isPainted = useAfterFirstPaint();
  const report = useRef<StudyReportHandle>(null);
  // The report is reached through a function, so that the ref is read at the time of the pull.
  // While no report is mounted it is null, and just the stats are fetched again.
  const refreshControl = useRefreshControl([answer.refetch, () => report.current?.refetch()]);
  return (
    <LazyScrollProvider value={lazyCtx}>
      <ScrollView
        ref={ref}
        className="bg-bg"
        onScroll={onScroll}
        scrollEventThrottle={64}
        refreshControl={refreshControl}
        contentContainerClassName="gap-3 px-4 pt-2"
        contentContainerStyle={{ paddingBottom }}
      >
        <LogoutButton />
        <ProfileCard>
          <GrowingPart
            name="analysis.overview"
            firstHeight={overviewHeight}
            isKnown={!!overview.currentData}
          >
            {answer.isLoading || (answer.currentData && !overview.currentData) ? (
              <SkeletonCard lines={5} />
            ) : (
              <WhenLoaded answers={[overview]}>
                {() => <Overview stats={overview.currentData?.stats} subjects={subjects} />}
              </WhenLoaded>
            )}
          </GrowingPart>
        </ProfileCard>
        <AnalysisSections
          userId={id}
          overview={overview}
          isEnabled={isPainted}
          reportRef={report}
        />
        <LazySection minHeight={210}>{() => <DeleteAccountPanel />}</LazySection>
        <LazySection minHeight={560}>{() => <GovDisclaimer />}</LazySection>
      </ScrollView>
    </LazyScrollProvider>
  );
}
