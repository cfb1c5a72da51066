/*
 * Gives habits their colour, emerald for good and rose for bad: as choices with labels, and for a
 * given habit.
 */
import type { Habit } from '../../../api/shapes/organisers';
import { isBad } from '../../../organisers/habits';
import { tints } from '../../../ui/theme';

export const habitTypes = [
  { value: 'good', label: 'Good habit', tint: tints.emerald },
  { value: 'bad', label: 'Bad habit', tint: tints.rose },
] as const;

export const tintOf = (habit: Pick<Habit, 'habitType'>): string =>
  isBad(habit) ? tints.rose : tints.emerald;
