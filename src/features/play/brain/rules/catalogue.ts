/*
 * Flattens the modes of all engines into one list, where each game also carries its engine's id
 * and skill, since a mode alone has neither. The lookups search that list and so return games that
 * `levelPlay.ts` can start. The counts fix how `levels.ts` cuts a game's levels into stages and
 * tiers.
 */
import { BRAIN_ENGINES } from './engines';

/**
 * These counts are separate literals that must agree: 10 stages of 10 levels make a tier of 100,
 * and 10 tiers make 1000. The name lists in `levels.ts` are indexed by stage and tier, so they
 * must keep the same lengths.
 */
export const LEVELS_PER_MODE = 1000;
export const LEVELS_PER_STAGE = 10;
export const STAGES_PER_TIER = 10;
export const TIER_COUNT = 10;
export const LEVELS_PER_TIER = 100;
/** The level at which every curve reaches its `to`; from here on it climbs to its `top`. */
export const CURVE_LEVELS = 200;

interface BrainSkill {
  id: string;
  label: string;
  blurb: string;
  accent: string;
}

/** In display order. */
export const BRAIN_SKILLS: readonly BrainSkill[] = [
  {
    id: 'analytical',
    label: 'Analytical Reasoning',
    blurb: "Decode it, place it, work out who's who",
    accent: '#0891b2',
  },
  {
    id: 'reasoning',
    label: 'Logical Reasoning',
    blurb: 'Spot the rule, then use it',
    accent: '#6366f1',
  },
  {
    id: 'math',
    label: 'Mathematical Ability',
    blurb: 'Mental arithmetic under a clock',
    accent: '#0ea5e9',
  },
  {
    id: 'attention',
    label: 'Attention & Focus',
    blurb: 'Find the signal in the noise, fast',
    accent: '#14b8a6',
  },
  {
    id: 'memory',
    label: 'Memory & Working Memory',
    blurb: 'Hold it in your head, then give it back',
    accent: '#f43f5e',
  },
  {
    id: 'flexibility',
    label: 'Cognitive Flexibility',
    blurb: 'Hold a rule, then drop it for another',
    accent: '#a855f7',
  },
  {
    id: 'spatial',
    label: 'Spatial Memory',
    blurb: 'Where things were, not what they were',
    accent: '#f97316',
  },
  { id: 'association', label: 'Association', blurb: 'What belongs with what', accent: '#84cc16' },
];

/** Every game, with its engine and skill. */
export const BRAIN_MODES = BRAIN_ENGINES.flatMap(({ id: engineId, skillId, modes }) =>
  modes.map((mode) => ({ ...mode, engineId, skillId })),
);
/** A game together with its engine and skill. */
export type BrainGame = (typeof BRAIN_MODES)[number];

/**
 * Both ids have to match, as another engine may use the same mode id.
 */
export const findBrainMode = (engineId: string, modeId: string): BrainGame | null =>
  BRAIN_MODES.find((mode) => mode.engineId === engineId && mode.id === modeId) ?? null;

/**
 * Empty for an unknown skill.
 */
export const modesInSkill = (skillId: string): BrainGame[] =>
  BRAIN_MODES.filter((mode) => mode.skillId === skillId);
