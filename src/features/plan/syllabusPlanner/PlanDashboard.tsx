import { useState } from 'react';
import type { SyllabusPlan } from '../../../api/shapes/study';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { useRowsInPlace } from '../../../syllabus/planActions/useRowsInPlace';
import { LazyFrame, LazySection } from '../../../ui/lazySections';
import { SameHeight } from '../../../ui/SameHeight';
import { BehindWarning, CaughtUp } from './dashboard/BehindWarning';
import { MissedCard } from './dashboard/MissedCard';
import { PlanFooter } from './dashboard/PlanFooter';
import { PlanTiles } from './dashboard/PlanTiles';
import { StatusCard } from './dashboard/StatusCard';
import { SubjectsCard } from './dashboard/SubjectsCard';
import { SyllabusChangeBanner } from './dashboard/SyllabusChangeBanner';
import { ChaptersTodayCard } from './dashboard/ChaptersTodayCard';
import type { PlanFigures } from './planFigures';
import type { PlannerActions, PlannerBusy } from './plannerActions';
import { PlanTimelineCard } from './PlanTimelineCard';
import { PlanTrackRecord } from './PlanTrackRecord';

interface PlanDashboardProps {
  plan: SyllabusPlan;
  /** Debounced: they follow the ticks a moment later, and a ticked row stays in place meanwhile. */
  figures: PlanFigures;
  /** The current ticks. */
  studied: StudiedSet;
  /** False if there is no change, or the user has ignored it. */
  showsSyllabusChange: boolean;
  actions: PlannerActions;
  busy: PlannerBusy;
}

const isBehind = ({ stats, noRoomFor, isComplete }: PlanFigures) =>
  (stats.status === 'behind' || noRoomFor !== null) && !isComplete;

const MISSED_STEP = 25;
const ROW_HEIGHT = 52;

export function PlanDashboard({
  plan,
  figures,
  studied,
  showsSyllabusChange,
  busy,
  ...props
}: PlanDashboardProps) {
  'use memo'; // A tick re-renders only the cards that list chapters.
  const { stats, sync, isComplete } = figures;
  // Keeps the rows in place after a tick. The warning above them stays too: else they would move up once the last
  // missed chapter is ticked.
  const { settled, actions } = useRowsInPlace(figures, plan, props.actions);
  // Kept here because the card unmounts while nothing is missed, as after a rebalance.
  const [missedShown, setMissedShown] = useState(MISSED_STEP);
  const missed = settled.stats.overdueItems;
  const isCaughtUp = !isBehind(figures);

  return (
    <LazyFrame className="gap-3">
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
      {isBehind(settled) && (
        // Keeps the height, so that the rows below don't move under the finger.
        <SameHeight instead={isCaughtUp && <CaughtUp isLate={figures.isLate} />}>
          <BehindWarning
            plan={plan}
            standing={isCaughtUp ? settled : figures}
            isUpdating={busy.isUpdating}
            actions={actions}
          />
        </SameHeight>
      )}
      {missed.length > 0 && (
        <LazySection minHeight={ROW_HEIGHT * (1 + Math.min(missedShown, missed.length))}>
          {() => (
            <MissedCard
              items={missed}
              left={stats.overdueItems.length}
              shown={missedShown}
              step={MISSED_STEP}
              studied={studied}
              actions={actions}
              onShowMore={() => setMissedShown(missedShown + MISSED_STEP)}
            />
          )}
        </LazySection>
      )}
      <LazySection minHeight={300}>
        {() => (
          <ChaptersTodayCard
            plan={plan}
            figures={figures}
            settled={settled}
            studied={studied}
            actions={actions}
            busy={busy}
          />
        )}
      </LazySection>
      <LazySection minHeight={1300}>
        {() => <PlanTrackRecord plan={plan} figures={figures} />}
      </LazySection>
      <LazySection minHeight={400}>{() => <SubjectsCard figures={figures} />}</LazySection>
      <LazySection minHeight={1400}>
        {() => (
          <PlanTimelineCard plan={plan} figures={figures} studied={studied} actions={actions} />
        )}
      </LazySection>
      <PlanFooter
        plan={plan}
        today={figures.today}
        canRebalance={!busy.isUpdating && !isComplete && stats.canRebalance}
        actions={actions}
      />
    </LazyFrame>
  );
}
