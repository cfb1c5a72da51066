import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useGetAppUsageHistoryQuery, useGetAppUsageSummaryQuery } from '../../../api/appUsageApi';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { Stopwatch } from '../../../ui/icons';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { HowCounted } from './HowCounted';
import { UsageFigures } from './UsageFigures';
import { RANGES, UsageHistory, type UsageRange } from './UsageHistory';

/** How long the user has had the app open, on all devices. */
export function AppUsageScreen() {
  const [range, setRange] = useState<UsageRange>(RANGES[0]);
  const { granularity } = range;
  const history = useGetAppUsageHistoryQuery({ granularity });
  // Only for `refetch`: the figures read the data themselves.
  const summary = useGetAppUsageSummaryQuery(undefined, { selectFromResult: () => ({}) });
  const refreshControl = useRefreshControl([summary.refetch, history.refetch]);
  const paddingBottom = useSpaceBelow();

  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        icon={Stopwatch}
        title="App Usage"
        subtitle="Phone and browser time, combined"
      />
      <ScrollView
        refreshControl={refreshControl}
        contentContainerClassName="gap-4 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
      >
        {/* The figures render every second. The chart is passed in as a child, so that it doesn't. */}
        <UsageFigures
          range={range}
          best={history.currentData?.totals?.best}
          isBestKnown={history.currentData !== undefined}
        >
          <UsageHistory answer={history} range={range} onChange={setRange} />
        </UsageFigures>
        <HowCounted />
      </ScrollView>
    </View>
  );
}
