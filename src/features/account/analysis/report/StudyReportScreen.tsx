/*
 * Puts the study report on a screen of its own, with a header and pull-to-refresh. The route may
 * carry a day to open, which is handed to `StudyReportBody`. A pull travels the other way, through
 * the body's ref to its `refetch`.
 */
import { useRoute, type RouteProp } from '@react-navigation/native';
import { useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { useSpaceBelow } from '../../../../overlays/floatingBottom';
import { featherIcon } from '../../../../ui/icons';
import { LazyScrollProvider, useLazyScroll } from '../../../../ui/lazySections';
import { ScreenHeader } from '../../../../ui/ScreenHeader';
import { useRefreshControl } from '../../../../ui/useRefreshControl';
import { StudyReportBody, type StudyReportHandle } from './StudyReportBody';

const Calendar = featherIcon('calendar');

type ReportRoute = RouteProp<{ StudyReport: { initialDate?: string } | undefined }, 'StudyReport'>;

export function StudyReportScreen() {
  // The route can be opened without any params. The body then gets no day and uses the last
  // choice.
  const { initialDate } = useRoute<ReportRoute>().params ?? {};
  const report = useRef<StudyReportHandle>(null);
  // All three belong to the same `ScrollView`: the ref and the scroll handler go on it, and the
  // context goes around it, for the lazy frames inside the body.
  const { ref, onScroll, lazyCtx } = useLazyScroll();
  const paddingBottom = useSpaceBelow();
  // The ref is read at the time of the pull, because it is still null during the first render.
  const refreshControl = useRefreshControl(() => report.current?.refetch());
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        icon={Calendar}
        title="Study Report"
        subtitle="Your study history — what you studied and when"
      />
      <LazyScrollProvider value={lazyCtx}>
        <ScrollView
          ref={ref}
          onScroll={onScroll}
          scrollEventThrottle={64}
          refreshControl={refreshControl}
          contentContainerClassName="px-4 pt-3"
          contentContainerStyle={{ paddingBottom }}
        >
          <StudyReportBody isAlone ref={report} initialDate={initialDate} />
        </ScrollView>
      </LazyScrollProvider>
    </View>
  );
}
