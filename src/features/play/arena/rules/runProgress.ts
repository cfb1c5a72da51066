/*
 * Keeps the state of runs that are played for something other than points. One function creates
 * the state for the mode's kind, and another passes each answer to the step function for that
 * kind, which returns the next state together with the points earned. Nothing is stored here, so
 * the caller must keep the returned progress and hand it back with the next answer. The goal test
 * and the score only read that state. Randomness comes in as a parameter, so a fixed source makes
 * a run repeatable.
 */
import type { Question } from '../../../../api/shapes/questions';
import { trimmedText } from '../../../../core/fields';
import { replacedAt } from '../../../../core/replacedAt';
import { shuffleArray } from '../../../../core/shuffleArray';
import type { RunMode } from './runModes';

// The progress that some runs have beside points: floors, stages, keys, territories, boxes.

/** Gives numbers from 0 to less than 1. */
export type Random = () => number;

interface Stage {
  index: number;
  name: string;
  /** Right answers that clear it. */
  needed: number;
  cleared: number;
  done: boolean;
}

interface Territory {
  index: number;
  name: string;
  /** Right answers that capture it. */
  needed: number;
  /**
   * Goes down as well as up: a wrong answer takes one away, but never below 0.
   */
  progress: number;
  captured: boolean;
}

interface TreasureCell {
  kind: 'key' | 'coin';
  value: number;
  revealed: boolean;
}

interface BoxReward {
  kind: 'points' | 'multiplier';
  label: string;
  value: number;
}

/**
 * The fields of each kind, without the kind itself. The union below is built from these entries,
 * so a new kind is added here first and then gets its case in the switches.
 */
interface ProgressByKind {
  tower: {
    floor: number;
    bestFloor: number;
    /** Floors lost by the last answer. */
    fell: number;
  };
  journey: {
    /** The position of the current stage; past the end once all are cleared. */
    stage: number;
    stages: Stage[];
  };
  treasure: { cells: TreasureCell[]; keys: number; coins: number };
  conquest: { territories: Territory[]; captured: number };
  mystery: {
    opened: BoxReward[];
    /** For the next right answer. */
    multiplier: number;
    /** What the last answer won; null after a wrong one. */
    lastReward: BoxReward | null;
  };
}

export type ProgressKind = keyof ProgressByKind;
/**
 * Maps each entry to an object tagged with its kind, then indexes by all kinds to get a union. A
 * switch on `kind` therefore narrows to the right fields.
 */
export type RunProgress = {
  [Kind in ProgressKind]: { kind: Kind } & ProgressByKind[Kind];
}[ProgressKind];
export type ProgressOf<Kind extends ProgressKind> = Extract<RunProgress, { kind: Kind }>;

const TREASURE_CELLS = 12;
export const TREASURE_KEYS = 3;
const COINS = [10, 20, 30, 50];

const BOX_REWARDS: BoxReward[] = [
  { kind: 'points', label: '+50', value: 50 },
  { kind: 'points', label: '+100', value: 100 },
  { kind: 'points', label: '+150', value: 150 },
  { kind: 'multiplier', label: '×2 next', value: 2 },
  { kind: 'multiplier', label: '×3 next', value: 3 },
];

/** The distinct subjects or chapters of the questions, at most `limit`. */
function topicsFrom(
  questions: Question[],
  limit = Infinity,
  field: '_mainTopic' | '_topic' = '_mainTopic',
): string[] {
  const names = questions.map((question) => trimmedText(question[field])).filter(Boolean);
  // A Set keeps the order of first appearance, so topics are listed as the questions bring them
  // up, and the limit keeps the earliest ones.
  return [...new Set(names)].slice(0, limit);
}

function treasureMap(random: Random): TreasureCell[] {
  const cells = Array.from({ length: TREASURE_CELLS }, (_, at): TreasureCell => {
    // Negative for the first three cells, which become the keys. The other nine count from 0 and
    // cycle through the coin values: 10, 20, 30, 50, 10 and so on, 230 in total.
    const coin = at - TREASURE_KEYS;
    return coin < 0
      ? { kind: 'key', value: 0, revealed: false }
      : { kind: 'coin', value: COINS[coin % COINS.length]!, revealed: false };
  });
  // Cells are later revealed from first to last, so this order alone decides when the keys turn
  // up.
  return shuffleArray(cells, random);
}

/** Null for runs without a progress of their own. */
export function initProgress(
  mode: RunMode,
  questions: Question[],
  random: Random = Math.random,
): RunProgress | null {
  switch (mode.kind) {
    case 'tower':
      return { kind: 'tower', floor: 0, bestFloor: 0, fell: 0 };
    case 'journey': {
      const { stages = 0, perStage = 0 } = mode;
      // May hold fewer names than there are stages; with two topics and three stages, the last one
      // is called "Stage 3".
      const names = topicsFrom(questions, stages);
      return {
        kind: 'journey',
        stage: 0,
        stages: Array.from({ length: stages }, (_, index) => ({
          index,
          name: names[index] ?? `Stage ${index + 1}`,
          needed: perStage,
          cleared: 0,
          done: false,
        })),
      };
    }
    case 'treasure':
      return { kind: 'treasure', cells: treasureMap(random), keys: 0, coins: 0 };
    // Unlike stages, territories get no filler names: with fewer topics than the mode allows, the
    // map is simply smaller.
    case 'conquest':
      return {
        kind: 'conquest',
        territories: topicsFrom(questions, mode.territories, mode.territoryKey).map(
          (name, index) => ({
            index,
            name,
            needed: mode.perTerritory ?? 0,
            progress: 0,
            captured: false,
          }),
        ),
        captured: 0,
      };
    case 'mystery':
      return { kind: 'mystery', opened: [], multiplier: 1, lastReward: null };
    default:
      return null;
  }
}

interface Advance {
  progress: RunProgress;
  points: number;
}

function climb(
  { floor: from, bestFloor }: ProgressOf<'tower'>,
  isCorrect: boolean,
  fallFloors = 1,
): Advance {
  // The ground floor stops a fall. From floor 1 with `fallFloors` 3 the run lands on 0, and `fell`
  // below is 1, the floors really lost, not 3.
  const floor = isCorrect ? from + 1 : Math.max(0, from - fallFloors);
  const fell = Math.max(0, from - floor);
  const best = Math.max(bestFloor, floor);
  return { progress: { kind: 'tower', floor, bestFloor: best, fell }, points: 0 };
}

const CORRECT_POINTS = 100;
const STAGE_POINTS = 250;

function travel(progress: ProgressOf<'journey'>, isCorrect: boolean): Advance {
  const current = progress.stages[progress.stage];
  // There is no current stage once all are cleared; the same progress object then comes back, as
  // it does after a wrong answer.
  if (!current || !isCorrect) return { progress, points: 0 };
  const cleared = current.cleared + 1;
  const done = cleared >= current.needed;
  // Moves on only when this answer completes the stage. If 3 are needed, the third right answer
  // earns 100 + 250 = 350 and the next answer counts for the following stage.
  const stage = progress.stage + (done ? 1 : 0);
  const stages = replacedAt(progress.stages, progress.stage, { ...current, cleared, done });
  return {
    progress: { kind: 'journey', stage, stages },
    points: CORRECT_POINTS + (done ? STAGE_POINTS : 0),
  };
}

function dig(progress: ProgressOf<'treasure'>, isCorrect: boolean): Advance {
  const at = progress.cells.findIndex(({ revealed }) => !revealed);
  const cell = progress.cells[at];
  // With every cell revealed the index is -1, which finds no cell, so further answers change
  // nothing. A wrong answer leaves the next cell hidden for the next right one.
  if (!isCorrect || !cell) return { progress, points: 0 };
  // Keys have the value 0, so finding one raises the key count but adds neither coins nor points.
  return {
    progress: {
      kind: 'treasure',
      cells: replacedAt(progress.cells, at, { ...cell, revealed: true }),
      keys: progress.keys + (cell.kind === 'key' ? 1 : 0),
      coins: progress.coins + cell.value,
    },
    points: cell.value,
  };
}

const TERRITORY_POINTS = 50;
const CAPTURE_POINTS = 200;

function conquer(progress: ProgressOf<'conquest'>, isCorrect: boolean, topic: string): Advance {
  // Captured territories are passed over, so they can't be lost again, and more answers on their
  // topic earn nothing.
  const at = progress.territories.findIndex(
    ({ name, captured }) => !captured && name === topic.trim(),
  );
  const territory = progress.territories[at];
  if (!territory) return { progress, points: 0 };
  const answers = Math.max(0, territory.progress + (isCorrect ? 1 : -1));
  const captured = answers >= territory.needed;
  const territories = replacedAt(progress.territories, at, {
    ...territory,
    progress: answers,
    captured,
  });
  // Counted afresh from the updated list, so the total can't drift from the flags.
  const count = territories.filter((one) => one.captured).length;
  return {
    progress: { kind: 'conquest', territories, captured: count },
    points: isCorrect ? (captured ? CAPTURE_POINTS : TERRITORY_POINTS) : 0,
  };
}

function openBox(progress: ProgressOf<'mystery'>, isCorrect: boolean, random: Random): Advance {
  // The multiplier stays as it was: a ×3 won earlier survives wrong answers until the next right
  // one uses it.
  if (!isCorrect) return { progress: { ...progress, lastReward: null }, points: 0 };
  // A random number below 1 keeps the index within the list, which is why the result needs no
  // check for undefined.
  const reward = BOX_REWARDS[Math.floor(random() * BOX_REWARDS.length)]!;
  const isMultiplier = reward.kind === 'multiplier';
  // The points use the multiplier from before this box, and the box's own bonus isn't multiplied.
  // Holding ×3, a "+50" box earns 300 + 50 = 350 and resets the multiplier to 1; a "×2 next" box
  // earns 300 and makes the next right answer start from 200.
  return {
    progress: {
      kind: 'mystery',
      opened: [...progress.opened, reward],
      multiplier: isMultiplier ? reward.value : 1,
      lastReward: reward,
    },
    points: CORRECT_POINTS * progress.multiplier + (isMultiplier ? 0 : reward.value),
  };
}

/** The progress after an answer, and the points that it earns. `topic` is the question's. */
export function advanceProgress(
  mode: RunMode,
  progress: RunProgress,
  { isCorrect, topic }: { isCorrect: boolean; topic: string },
  random: Random = Math.random,
): Advance {
  switch (progress.kind) {
    case 'tower':
      return climb(progress, isCorrect, mode.fallFloors);
    case 'journey':
      return travel(progress, isCorrect);
    case 'treasure':
      return dig(progress, isCorrect);
    case 'conquest':
      return conquer(progress, isCorrect, topic);
    case 'mystery':
      return openBox(progress, isCorrect, random);
  }
}

/** Always false for mystery boxes, which go on until the questions run out. */
export function isGoalReached({ topFloor = Infinity }: RunMode, progress: RunProgress): boolean {
  switch (progress.kind) {
    case 'tower':
      // Without a `topFloor` the limit is Infinity, so the goal is never met.
      return progress.floor >= topFloor;
    case 'journey':
      return progress.stage >= progress.stages.length;
    case 'treasure':
      return progress.keys >= TREASURE_KEYS;
    case 'conquest':
      // The first test matters for an empty map, where 0 captured of 0 territories would otherwise
      // count as a win.
      return progress.captured > 0 && progress.captured === progress.territories.length;
    case 'mystery':
      return false;
  }
}

/** The score of a run that is measured by its progress; `fallback` for all others. */
export function progressScore(progress: RunProgress | null, fallback: number): number {
  switch (progress?.kind) {
    case 'tower':
      // The highest floor, not the current one, so a late fall doesn't lower the score.
      return progress.bestFloor;
    case 'treasure':
      return progress.coins;
    case 'conquest':
      return progress.captured;
    default:
      return fallback;
  }
}
