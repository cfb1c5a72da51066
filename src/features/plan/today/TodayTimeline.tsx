import { startTransition, useState } from 'react';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { listOf, recordsOf } from '../../../core/fields';
import { plannedDaysOf } from '../../../syllabus/plan/plannedDays';
import { useSavedPlannedDays } from '../../../syllabus/plan/savedPlannedDays';
import { buildCompletionIndex } from '../../../syllabus/plan/planUnits';
import { buildRevisionDays } from '../../../syllabus/plan/revisionDays';
import { studiedByDay } from '../../../syllabus/plan/studyHistory';
import { featherIcon } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import { buildDayTimeline } from './dayTimeline';
import { TimelineStripCard } from './TimelineStripCard';
import type { TodayPlan } from './todayPlan';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';

const head = { icon: featherIcon('calendar'), tint: tints.indigo, title: 'Your timeline' };

const STEP = 21;
const MAX_PAST_DAYS = 120;
const MAX_FUTURE_DAYS = 180;

export interface TodayTimelineProps {
  /** The answer counts of each day, the oldest first. */
  answered: AnswerOf<ProfileAnswers['getDailyTestProgress']>;
  planAnswer: AnswerOf<unknown>;
  /** Null without a plan, and until it has loaded. */
  plan: TodayPlan | null;
  today: string;
  onOpenPlanner: () => void;
}

export function TodayTimeline({
  answered,
  planAnswer,
  plan,
  today,
  onOpenPlanner,
}: TodayTimelineProps) {
  'use memo'; // A plan can have thousands of chapters.
  const [pastDays, setPastDays] = useState(14);
  const [futureDays, setFutureDays] = useState(STEP);
  const savedDays = useSavedPlannedDays(plan?.plan, plan?.ticks, today);
  const rows = recordsOf(answered.currentData?.data);
  const days = buildDayTimeline({
    plan: plan?.plan,
    studiedSet: plan?.studied,
    plannedDays: plan && plannedDaysOf(plan.plan, plan.studied, savedDays, today),
    studiedOn: plan
      ? studiedByDay(listOf(plan.plan.items), buildCompletionIndex(plan.ticks))
      : undefined,
    reportDays: rows.map(({ date, totalQuestions }) => ({ date, count: totalQuestions || 0 })),
    today,
    pastDays,
    futureDays,
  });
  const revisions = plan ? buildRevisionDays(plan.plan, plan.studied) : [];
  const showPast = () =>
    startTransition(() => setPastDays((count) => Math.min(MAX_PAST_DAYS, count + STEP)));
  const showFuture = () =>
    startTransition(() => setFutureDays((count) => Math.min(MAX_FUTURE_DAYS, count + STEP)));

  return (
    <WhenKnown answers={[planAnswer, answered]} head={head} minHeight={160}>
      {() => (
        <TimelineStripCard
          head={head}
          days={days}
          studied={plan?.studied}
          revisions={revisions}
          countedFrom={rows[0]?.date ?? ''}
          onShowPast={pastDays < MAX_PAST_DAYS ? showPast : undefined}
          onShowFuture={futureDays < MAX_FUTURE_DAYS ? showFuture : undefined}
          onOpenPlanner={onOpenPlanner}
        />
      )}
    </WhenKnown>
  );
}
