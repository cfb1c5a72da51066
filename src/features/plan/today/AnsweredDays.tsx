import type { ReactNode } from 'react';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { userId } from '../../../core/session/authSlice';
import { useHeldUser } from '../../../core/session/useHeldUser';
import { useDailyAnswers } from '../../../syllabus/planProgress/useDailyAnswers';
import type { AnswerOf } from '../../../ui/UntilKnown';
import { useRenewed } from './renewal';
import type { TodayAnswers } from './useTodayAnswers';

interface AnsweredDaysProps {
  plan: TodayAnswers['plan'];
  /** Draws how much was answered on each day, the oldest first. */
  children: (answered: AnswerOf<ProfileAnswers['getDailyTestProgress']>) => ReactNode;
}

/** Asks for the days when a card that shows them comes near. All such cards share the answers. */
export function AnsweredDays({ plan: { held, hasFailed, today }, children }: AnsweredDaysProps) {
  const isGuest = !userId(useHeldUser());
  // Their number depends on how old the plan is.
  const isPlanSettled = held !== null || hasFailed;
  const skip = isGuest || !isPlanSettled;
  const answered = useDailyAnswers(held?.plan ?? null, today, { skip });
  useRenewed(answered);
  return children(answered);
}
