import { Text } from 'react-native';
import type { Habit } from '../api/shapes/organisers';
import { isBad } from './habits';

/** Stands above ticks, if one is a bad habit's. */
export const BadHabitNote = ({ habits }: { habits: Habit[] }) =>
  habits.some(isBad) ? (
    <Text className="text-xs/5 text-secondary">A tick on a bad habit means you resisted it.</Text>
  ) : null;
