import type { BrainMode } from '../../src/api/shapes/brain';
import { percentOf } from '../../src/core/percent';
import { sumOf } from '../figures';
import type { User } from '../state';

const SKILLS = [
  { skillId: 'analytical', label: 'Analytical Reasoning', engineId: 'analytic', modes: 4 },
  { skillId: 'reasoning', label: 'Logical Reasoning', engineId: 'logic', modes: 3 },
  { skillId: 'math', label: 'Mathematical Ability', engineId: 'calc', modes: 5 },
  { skillId: 'attention', label: 'Attention & Focus', engineId: 'scan', modes: 5 },
  { skillId: 'memory', label: 'Memory & Working Memory', engineId: 'span', modes: 6 },
  { skillId: 'flexibility', label: 'Cognitive Flexibility', engineId: 'switch', modes: 3 },
  { skillId: 'spatial', label: 'Spatial Memory', engineId: 'grid', modes: 4 },
  { skillId: 'association', label: 'Association', engineId: 'pairs', modes: 3 },
];
const RECENT = 10;

type Results = User['brainResults'];

/** The best stars of each level, by engine and mode. */
export function brainProgress(results: Results): Record<string, BrainMode> {
  const progress: Record<string, BrainMode> = {};
  for (const { engineId, modeId, level, stars } of results) {
    if (stars < 1) continue;
    const mode = (progress[`${engineId}:${modeId}`] ??= { stars: {}, highest: 0 });
    mode.stars[level] = Math.max(stars, mode.stars[level] ?? 0);
    mode.highest = Math.max(level, mode.highest);
  }
  return progress;
}

export function brainProfile(results: Results) {
  const skills = SKILLS.map(({ engineId, ...skill }) => {
    const own = results.filter((result) => result.engineId === engineId);
    const solved = sumOf(own, (result) => result.solved);
    const mistakes = sumOf(own, (result) => result.mistakes);
    return {
      ...skill,
      ...totalsOf(own),
      accuracy: solved + mistakes ? percentOf(solved, solved + mistakes) : null,
      lastPlayedAt: own.at(-1)?.playedAt ?? null,
    };
  });
  return {
    skills,
    totals: totalsOf(results),
    recent: results
      .slice(-RECENT)
      .reverse()
      .map(({ engineId, modeId, level, cleared, stars, playedAt }) => ({
        engineId,
        modeId,
        level,
        cleared,
        stars,
        playedAt,
      })),
  };
}

function totalsOf(results: Results) {
  const levels = Object.values(brainProgress(results)).flatMap(({ stars }) => Object.values(stars));
  const seconds = sumOf(results, ({ elapsedSeconds }) => elapsedSeconds);
  return {
    sessions: results.length,
    levelsCleared: levels.length,
    stars: sumOf(levels, (stars) => stars),
    minutes: Math.floor(seconds / 60),
  };
}
