import type { ReactNode } from 'react';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { useDailyAnswers } from '../../../syllabus/planProgress/useDailyAnswers';
import { LazySection } from '../../../ui/lazySections';
import type { AnswerOf } from '../../../ui/WhenLoaded';
import { useRefetchWithPage } from './pageRefetch';
import type { TodaysPlan } from './useTodayAnswers';

interface AnsweredDaysProps {
  plan: TodaysPlan;
  /** Renders the answer counts of each day, the oldest first. */
  children: (answered: AnswerOf<ProfileAnswers['getDailyTestProgress']>) => ReactNode;
}

function AnsweredDays({ plan: { loaded, hasFailed, today }, children }: AnsweredDaysProps) {
  const isGuest = !useCurrentUserId();
  // The number of days to request depends on the plan's start.
  const isPlanSettled = loaded !== null || hasFailed;
  const skip = isGuest || !isPlanSettled;
  const answered = useDailyAnswers(loaded?.plan ?? null, today, { skip });
  useRefetchWithPage(answered);
  return children(answered);
}

interface DaysSectionProps extends AnsweredDaysProps {
  minHeight: number;
  eager: boolean;
}

/**
 * A section that fetches the answered days when it comes near the viewport. All such sections share the
 * answer.
 */
export const DaysSection = ({ minHeight, eager, ...days }: DaysSectionProps) => (
  <LazySection minHeight={minHeight} eager={eager}>
    {() => <AnsweredDays {...days} />}
  </LazySection>
);
