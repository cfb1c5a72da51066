import { useState } from 'react';
import { Text } from 'react-native';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { DueButtons } from '../../../syllabus/planActions/DueButtons';
import { useRowsInPlace } from '../../../syllabus/planActions/useRowsInPlace';
import type { PlanActions, PlanBusy } from '../../../syllabus/planActions/usePlanActions';
import { featherIcon } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import { RevisionToday } from '../syllabusPlanner/record/RevisionPlan';
import { DueUnits } from './DueUnits';
import { TodayCard } from './TodayCard';
import type { TodayPlan } from './todayPlan';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';
import { WideButton } from '../../../ui/WideButton';

interface StudyTodayCardProps {
  answer: AnswerOf<unknown>;
  /** Null without a plan, and until it has loaded. */
  plan: TodayPlan | null;
  /** The current ticks; the lists follow a moment later. */
  studied: StudiedSet;
  actions: PlanActions;
  busy: PlanBusy;
  onOpenPlanner: () => void;
}

const head = { icon: featherIcon('book-open'), tint: tints.indigo, title: 'Study today' };

/** The chapters planned for today, and the overdue ones. */
export function StudyTodayCard({ answer, onOpenPlanner, ...known }: StudyTodayCardProps) {
  'use memo';
  return (
    // The card is usually higher than `minHeight`: what lies below stays out of sight until it has loaded.
    <WhenKnown isFirst answers={[answer]} head={head} minHeight={400}>
      {() => (
        <TodayCard {...head} link="Full plan" onOpen={onOpenPlanner}>
          <Due {...known} onOpenPlanner={onOpenPlanner} />
        </TodayCard>
      )}
    </WhenKnown>
  );
}

function Due({ studied, busy, onOpenPlanner, ...props }: Omit<StudyTodayCardProps, 'answer'>) {
  'use memo';
  // The lists render `settled`, which stays as it was after a tick; everything else renders `plan`.
  const { plan } = props;
  const { settled, actions } = useRowsInPlace(plan, plan?.plan, props.actions);
  // Kept here, the state outlasts a day without any rows.
  const [isUnfolded, setUnfolded] = useState(false);
  if (!plan || !settled) {
    return (
      <>
        <Note>No syllabus plan yet — build one to get a day-by-day schedule.</Note>
        <WideButton isFilled label="Create a plan" onPress={onOpenPlanner} />
      </>
    );
  }
  const due = dueOf(plan);
  const listed = dueOf(settled);
  return (
    <>
      {settled.revision && <RevisionToday revision={settled.revision} />}
      {listed.length > 0 && (
        <>
          <DueButtons
            items={due}
            hasRevision={plan.revision !== null}
            actions={actions}
            busy={busy}
          />
          <DueUnits
            items={listed}
            missed={settled.stats.overdueItems.length}
            left={plan.stats.overdueItems.length}
            studied={studied}
            actions={actions}
            isUnfolded={isUnfolded}
            onUnfold={() => setUnfolded(true)}
          />
        </>
      )}
      {!listed.length && !settled.revision && <Note>{emptyText(settled)}</Note>}
    </>
  );
}

function emptyText({ stats, studyToday }: TodayPlan): string {
  if (!stats.remainingUnits) return '🎉 Every subtopic in your plan is done.';
  return studyToday.total
    ? 'All done for today.'
    : "Nothing scheduled for today — you're all caught up. ✅";
}

const dueOf = ({ stats }: TodayPlan) => [...stats.overdueItems, ...stats.todayItems];

const Note = ({ children }: { children: string }) => (
  <Text className="py-2 text-sm/5 text-secondary">{children}</Text>
);
