import type { BrainModeProgress } from '../../src/api/shapes/brain';
import { percentOf } from '../../src/core/percent';
import {
  BRAIN_SKILLS,
  findBrainMode,
  modesInSkill,
} from '../../src/features/play/brain/rules/catalogue';
import { sumOf } from '../figures';
import type { User } from '../state';

const RECENT = 10;

type Results = User['brainResults'];

/** The best stars of each level, by engine and mode. */
export function brainProgress(results: Results): Record<string, BrainModeProgress> {
  const progress: Record<string, BrainModeProgress> = {};
  for (const { engineId, modeId, level, stars } of results) {
    if (stars < 1) continue;
    const mode = (progress[`${engineId}:${modeId}`] ??= { stars: {}, highest: 0 });
    mode.stars[level] = Math.max(stars, mode.stars[level] ?? 0);
    mode.highest = Math.max(level, mode.highest);
  }
  return progress;
}

export function brainProfile(results: Results) {
  const skills = BRAIN_SKILLS.map(({ id: skillId, label }) => {
    const own = results.filter(
      ({ engineId, modeId }) => findBrainMode(engineId, modeId)?.skillId === skillId,
    );
    const solved = sumOf(own, (result) => result.solved);
    const mistakes = sumOf(own, (result) => result.mistakes);
    return {
      skillId,
      label,
      modes: modesInSkill(skillId).length,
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
