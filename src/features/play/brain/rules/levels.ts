import { clampBetween } from '../../../../core/clampBetween';
import {
  CURVE_LEVELS,
  LEVELS_PER_MODE,
  LEVELS_PER_STAGE,
  LEVELS_PER_TIER,
  STAGES_PER_TIER,
  TIER_COUNT,
  type BrainGame,
} from './catalogue';
import type {
  AnswerKind,
  BrainMode,
  CurveName,
  CurveSpec,
  Operator,
  OperatorStep,
} from './catalogueTypes';

// What a level of a game asks for, and how its thousand levels are cut into stages and tiers.

/** The parameters of a level: the value of each of the game's curves, and what follows from the level. */
export type LevelParams = Partial<Record<CurveName, number>> & {
  level: number;
  /** The time for each problem. */
  seconds: number;
  /** How many problems have to be solved. */
  target: number;
  ops: readonly Operator[];
  opsTier: number;
  lives: number;
  missing: boolean;
  answer: AnswerKind;
  engineId?: string;
  modeId?: string;
  /** Three stars need a time no longer than this. */
  parSeconds: number;
};

const LIVES_LADDER = [
  { from: 1, lives: 3 },
  { from: 501, lives: 2 },
  { from: 801, lives: 1 },
];
/**
 * The time for three stars, as a share of the time that all problems have: up to level 200, and at level 1000.
 */
const PAR_FACTOR = { ramp: 0.55, top: 0.42 };
const DEFAULT_STEPS: readonly OperatorStep[] = [[0, ['+']]];

export function clampLevel(value: unknown): number {
  const level = Math.round(Number(value));
  return Number.isFinite(level) ? clampBetween(level, 1, LEVELS_PER_MODE) : 1;
}

/** From 0 at level 1 to 1 at level 200. */
const progressOf = (level: unknown): number =>
  Math.min(1, (clampLevel(level) - 1) / (CURVE_LEVELS - 1));

/** From 0 at level 200 to 1 at level 1000. */
const ascentOf = (level: unknown): number =>
  Math.max(0, (clampLevel(level) - CURVE_LEVELS) / (LEVELS_PER_MODE - CURVE_LEVELS));

const livesFor = (level: unknown): number =>
  LIVES_LADDER.findLast(({ from }) => from <= clampLevel(level))!.lives;

/** The operators in play at a position of the curves, and which step of the schedule that is. */
function opsFor(mode: Pick<BrainMode, 'ops'> | null, position: number) {
  const steps = mode?.ops ?? DEFAULT_STEPS;
  const step = steps.findLastIndex(([from]) => position >= from);
  return { ops: steps[step]![1], step };
}

function valueAt({ from, to, top = to, ease }: CurveSpec, level: number): number {
  const ascent = ascentOf(level);
  if (ascent > 0 && top !== to) return Math.round(to + (top - to) * ascent);
  if (from === to) return from;
  const position = progressOf(level);
  return Math.round(
    ease === 'exp' ? from * (to / from) ** position : from + (to - from) * position,
  );
}

export function paramsFor(mode: BrainGame | null, wantedLevel: unknown): LevelParams {
  const level = clampLevel(wantedLevel);
  const { ops, step } = opsFor(mode, progressOf(level));
  const values: Partial<Record<CurveName, number>> = Object.fromEntries(
    Object.entries(mode?.curve ?? {}).map(([name, curve]) => [name, valueAt(curve, level)]),
  );
  for (const name of ['max', 'terms'] as const) {
    if (values[name] !== undefined) values[name] = Math.max(2, values[name]);
  }
  const seconds = Math.max(3, values.seconds ?? 15);
  const target = Math.max(3, values.target ?? 8);
  const factor = PAR_FACTOR.ramp + (PAR_FACTOR.top - PAR_FACTOR.ramp) * ascentOf(level);
  return {
    ...values,
    level,
    seconds,
    target,
    ops,
    opsTier: step,
    lives: livesFor(level),
    missing: mode?.missing ?? false,
    answer: mode?.answer ?? 'type',
    engineId: mode?.engineId,
    modeId: mode?.id,
    parSeconds: Math.max(10, Math.round(seconds * target * factor)),
  };
}

export interface BrainStage {
  index: number;
  /** From 1. */
  number: number;
  name: string;
  /** Its first and its last level. */
  from: number;
  to: number;
  tierIndex: number;
}

export interface BrainTier {
  index: number;
  number: number;
  name: string;
  from: number;
  to: number;
  /** The index of its first stage. */
  stageFrom: number;
}

const stageAt = (index: number): BrainStage => ({
  index,
  number: index + 1,
  name: STAGE_NAMES[index]!,
  from: index * LEVELS_PER_STAGE + 1,
  to: (index + 1) * LEVELS_PER_STAGE,
  tierIndex: Math.floor(index / STAGES_PER_TIER),
});

const tierAt = (index: number): BrainTier => ({
  index,
  number: index + 1,
  name: TIER_NAMES[index]!,
  from: index * LEVELS_PER_TIER + 1,
  to: (index + 1) * LEVELS_PER_TIER,
  stageFrom: index * STAGES_PER_TIER,
});

const listOf = <Entry>(length: number, make: (index: number) => Entry) =>
  Array.from({ length }, (_, index) => make(index));

export const stageOf = (level: unknown): BrainStage =>
  stageAt(Math.floor((clampLevel(level) - 1) / LEVELS_PER_STAGE));

export const tierOf = (level: unknown): BrainTier =>
  tierAt(Math.floor((clampLevel(level) - 1) / LEVELS_PER_TIER));

export const allTiers = (): BrainTier[] => listOf(TIER_COUNT, tierAt);

export function stagesInTier(tierIndex: number): BrainStage[] {
  const { stageFrom } = tierAt(clampBetween(Math.round(tierIndex), 0, TIER_COUNT - 1));
  return listOf(STAGES_PER_TIER, (index) => stageAt(stageFrom + index));
}

export const levelsInStage = (stageIndex: number): number[] =>
  listOf(LEVELS_PER_STAGE, (index) => stageIndex * LEVELS_PER_STAGE + 1 + index);

// prettier-ignore
const TIER_NAMES = [
  'Foundation', 'Ascent', 'Forge', 'Storm', 'Crown', 'Legion', 'Cosmos', 'Shadow', 'Myth', 'Infinity',
];

/** One line for each tier. */
// prettier-ignore
const STAGE_NAMES = [
  'Warm Up', 'Foundation', 'Steady', 'Fluent', 'Brisk', 'Sharp', 'Quick', 'Nimble', 'Rapid', 'Swift',
  'Keen', 'Fierce', 'Blazing', 'Relentless', 'Precise', 'Masterful', 'Elite', 'Ruthless', 'Peerless', 'Legendary',
  'Ironclad', 'Unyielding', 'Tempered', 'Honed', 'Adamant', 'Flawless', 'Untiring', 'Exacting', 'Surgical', 'Immaculate',
  'Thunder', 'Lightning', 'Firestorm', 'Whirlwind', 'Avalanche', 'Earthquake', 'Maelstrom', 'Inferno', 'Tempest', 'Cataclysm',
  'Ascendant', 'Sovereign', 'Imperial', 'Regal', 'Exalted', 'Paramount', 'Supreme', 'Unrivalled', 'Dominant', 'Absolute',
  'Vanguard', 'Sentinel', 'Warden', 'Paragon', 'Champion', 'Conqueror', 'Vanquisher', 'Overlord', 'Archon', 'Titan',
  'Astral', 'Lunar', 'Solar', 'Stellar', 'Nebular', 'Galactic', 'Quasar', 'Pulsar', 'Nova', 'Supernova',
  'Ethereal', 'Spectral', 'Phantom', 'Wraith', 'Eidolon', 'Revenant', 'Umbral', 'Veiled', 'Abyssal', 'Oblivion',
  'Mythic', 'Fabled', 'Storied', 'Timeless', 'Ageless', 'Eternal', 'Undying', 'Immortal', 'Everlasting', 'Infinite',
  'Primordial', 'Genesis', 'Zenith', 'Apotheosis', 'Transcendent', 'Omniscient', 'Omnipotent', 'Singularity', 'Ultimate', 'Ascension',
];
