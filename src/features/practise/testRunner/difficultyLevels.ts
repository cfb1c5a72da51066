import { textOf } from '../../../core/fields';
import { tints } from '../../../ui/theme';

export const difficultyLevels: { label: string; color: string; names?: string[] }[] = [
  { label: 'Easy', color: tints.emerald, names: ['EASY'] },
  { label: 'Medium', color: tints.amber, names: ['MEDIUM', 'MODERATE'] },
  { label: 'Hard', color: tints.rose, names: ['HARD'] },
  { label: 'Other', color: '#71717a' },
];

/** The level of a difficulty, whatever the paper calls it; undefined for a question without one. */
export function levelOf(difficulty: unknown) {
  const name = textOf(difficulty).trim().toUpperCase();
  return name ? difficultyLevels.find(({ names }) => !names || names.includes(name)) : undefined;
}
