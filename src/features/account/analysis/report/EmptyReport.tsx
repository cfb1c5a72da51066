import { View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { DAILY_QUIZ } from '../../../../core/navigation/navigationRef';
import { openFromList } from '../../../../core/navigation/returnToList';
import { useOpenSyllabus } from '../../../../syllabus/useOpenSyllabus';
import { EmptyState } from '../../../../ui/EmptyState';
import { featherIcon } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { WideButton } from '../../../../ui/WideButton';

const Calendar = featherIcon('calendar');

function titleFor(period: ReportPeriod, isLatest: boolean): string {
  if (!isLatest) return `No study activity this ${period}`;
  return `No study activity yet ${period === 'day' ? 'today' : `this ${period}`}`;
}

/** Replaces the sections of a period without any activity. */
export function EmptyReport({ period, isLatest }: { period: ReportPeriod; isLatest: boolean }) {
  const openSyllabus = useOpenSyllabus();
  return (
    <SurfaceCard level="flat" className="p-4">
      <EmptyState
        icon={Calendar}
        title={titleFor(period, isLatest)}
        message="Practice questions, take a test or start the focus timer — it all shows up here."
      />
      <View className="flex-row flex-wrap gap-2">
        <WideButton isFilled className="grow" label="Start practicing" onPress={openSyllabus} />
        <WideButton
          className="grow"
          label="Daily quiz"
          onPress={() => openFromList(...DAILY_QUIZ)}
        />
      </View>
    </SurfaceCard>
  );
}
