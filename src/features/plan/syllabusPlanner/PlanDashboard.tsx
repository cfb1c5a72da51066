import { useDeferredValue, useState } from 'react';
import { View } from 'react-native';
import type { SyllabusPlan } from '../../../api/shapes/study';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { BehindWarning } from './dashboard/BehindWarning';
import { MissedCard } from './dashboard/MissedCard';
import { PlanFooter } from './dashboard/PlanFooter';
import { PlanTiles } from './dashboard/PlanTiles';
import { StatusCard } from './dashboard/StatusCard';
import { SubjectsCard } from './dashboard/SubjectsCard';
import { SyllabusChangeBanner } from './dashboard/SyllabusChangeBanner';
import { TodayCard } from './dashboard/TodayCard';
import type { PlanFigures } from './planFigures';
import type { PlannerActions, PlannerBusy } from './plannerActions';
import { PlanTimelineCard } from './PlanTimelineCard';
import { PlanTrackRecord } from './PlanTrackRecord';

export interface PlanDashboardProps {
  plan: SyllabusPlan;
  /** They follow the ticks a moment later: a ticked row stays where it is meanwhile. */
  figures: PlanFigures;
  /** What is ticked at this moment. */
  studied: StudiedSet;
  /** False once the user has ignored this very change. */
  showsSyllabusChange: boolean;
  actions: PlannerActions;
  busy: PlannerBusy;
}

const MISSED_STEP = 25;

export function PlanDashboard({
  plan,
  figures,
  studied,
  showsSyllabusChange,
  actions,
  busy,
}: PlanDashboardProps) {
  'use memo'; // A tick draws only the cards again that list chapters.
  const { stats, sync, isComplete, today, timeline, subjects } = figures;
  // Here, so that it outlives the card: a plan that was brought up to date may have nothing missed.
  const [missedShown, setMissedShown] = useState(MISSED_STEP);
  // What lies below the first screenful is drawn after the first paint.
  const showsAll = useDeferredValue(true, false);
  const isBehind = stats.status === 'behind' || figures.noRoomFor !== null;

  return (
    <View className="gap-3">
      <PlanTiles plan={plan} standing={figures} />
      <StatusCard stats={stats} isLate={figures.isLate} isComplete={isComplete} />
      {showsSyllabusChange && (
        <SyllabusChangeBanner
          sync={sync}
          requiredPerDay={stats.requiredPerDay}
          isUpdating={busy.isUpdating}
          actions={actions}
        />
      )}
      {isBehind && !isComplete && (
        <BehindWarning standing={figures} isUpdating={busy.isUpdating} actions={actions} />
      )}
      {showsAll && (
        <>
          {stats.overdueItems.length > 0 && (
            <MissedCard
              items={stats.overdueItems}
              shown={missedShown}
              step={MISSED_STEP}
              studied={studied}
              actions={actions}
              onShowMore={() => setMissedShown(missedShown + MISSED_STEP)}
            />
          )}
          <TodayCard
            plan={plan}
            figures={figures}
            studied={studied}
            actions={actions}
            busy={busy}
          />
          <PlanTrackRecord plan={plan} figures={figures} />
          {subjects.length > 0 && <SubjectsCard subjects={subjects} />}
          {timeline.length > 0 && (
            <PlanTimelineCard
              plan={plan}
              days={timeline}
              today={today}
              studied={studied}
              actions={actions}
            />
          )}
          <PlanFooter
            plan={plan}
            canRebalance={!busy.isUpdating && !isComplete}
            actions={actions}
          />
        </>
      )}
    </View>
  );
}
