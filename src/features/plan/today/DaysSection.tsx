import type { ReactNode } from 'react';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { userId } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { useDailyAnswers } from '../../../syllabus/planProgress/useDailyAnswers';
import { LazySection } from '../../../ui/lazySections';
import type { AnswerOf } from '../../../ui/UntilKnown';
import { useRenewed } from './renewal';
import type { TodayAnswers } from './useTodayAnswers';

interface AnsweredDaysProps {
  plan: TodayAnswers['plan'];
  /** Draws how much was answered on each day, the oldest first. */
  children: (answered: AnswerOf<ProfileAnswers['getDailyTestProgress']>) => ReactNode;
}

function AnsweredDays({ plan: { loaded, hasFailed, today }, children }: AnsweredDaysProps) {
  const isGuest = !userId(useCurrentUser());
  // Their number depends on how old the plan is.
  const isPlanSettled = loaded !== null || hasFailed;
  const skip = isGuest || !isPlanSettled;
  const answered = useDailyAnswers(loaded?.plan ?? null, today, { skip });
  useRenewed(answered);
  return children(answered);
}

interface DaysSectionProps extends AnsweredDaysProps {
  minHeight: number;
  eager: boolean;
}

/** A section that asks for the days when it comes near. All such sections share the answers. */
export const DaysSection = ({ minHeight, eager, ...days }: DaysSectionProps) => (
  <LazySection minHeight={minHeight} eager={eager}>
    {() => <AnsweredDays {...days} />}
  </LazySection>
);
