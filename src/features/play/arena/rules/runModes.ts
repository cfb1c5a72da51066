import type { Difficulty, Question, QuestionFormat } from '../../../../api/shapes/questions';
import type { ArenaIcon } from '../GameIcon';

// A run asks exam questions one by one, under the rules of its mode. The modes are data, which `runEngine`
// applies.

type RunKind =
  | 'timeAttack'
  | 'lives'
  | 'ladder'
  | 'millionaire'
  | 'timed'
  | 'clockRace'
  | 'streak'
  | 'target'
  | 'boss'
  | 'tower'
  | 'journey'
  | 'treasure'
  | 'conquest'
  | 'mystery'
  | 'risk'
  | 'rescue'
  | 'levels'
  | 'accuracy'
  | 'meta'
  | 'adaptive';

type ScoreMode =
  'points' | 'bestStreak' | 'bossDamage' | 'progress' | 'banked' | 'rescued' | 'accuracy' | 'speed';

export type Lifeline = 'fifty' | 'skip' | 'time';

/** One request for questions. */
interface SupplyEntry {
  /** Any when absent. */
  difficulty?: Difficulty;
  count: number;
  /** The longest question text, in characters. */
  maxChars?: number;
  excludeFormats?: QuestionFormat[];
}

export interface MillionaireTier {
  /** The number of the question, from 1. */
  q: number;
  prize: number;
  difficulty: Difficulty;
  /** This prize is kept, whatever happens later. */
  checkpoint?: true;
}

export interface LadderLevel {
  level: number;
  name: string;
  questions: number;
  difficulty: Difficulty;
}

export interface LevelTier {
  name: string;
  difficulty: Difficulty;
  questions: number;
  /** For each of its questions. */
  seconds: number;
}

export interface RunMode {
  id: string;
  label: string;
  tagline: string;
  accent: string;
  icon: ArenaIcon;
  kind: RunKind;
  /** Null in modes without lives. */
  lives: number | null;
  /** The time for each question; null if it has no clock of its own. */
  questionSeconds: number | null;
  endsOnWrong: boolean;
  supply: SupplyEntry[];
  /** Points when absent. */
  scoreMode?: ScoreMode;
  questionCount?: number;
  /** Seconds. */
  durationChoices?: number[];
  defaultDuration?: number;
  startSeconds?: number;
  /** What an answer adds to the seconds that are left for the whole run. */
  clock?: { onCorrect: number; onWrong: number };
  /** How many right answers in a row win the run. */
  targetStreak?: number;
  boss?: {
    name: string;
    hp: number;
    damage: number;
    streakBonus: number;
    maxStreakBonus: number;
    playerHp: number;
    damageToPlayer: number;
  };
  levels?: LadderLevel[];
  tiers?: MillionaireTier[];
  lifelines?: Lifeline[];
  fallFloors?: number;
  topFloor?: number;
  stages?: number;
  perStage?: number;
  territories?: number;
  perTerritory?: number;
  /** The field of a question that names its territory; its subject when absent. */
  territoryKey?: '_topic';
  banking?: { grow: 'add' | 'double'; step: number; losePotOnWrong: boolean };
  levelTiers?: LevelTier[];
  /** For modes that draw from the player's earlier answers. */
  source?: 'weak' | 'mistakes' | 'fading';
  /** What the player chooses first: the questions then come from there. */
  needsScope?: 'chapter' | 'subject';
  /** Leads to another mode, and is never played itself. */
  meta?: true;
  /** The difficulty follows the player. */
  adaptive?: true;
}

export const EXTRA_TIME_SECONDS = 30;

export const LIFELINE_META: Record<Lifeline, { label: string; hint: string }> = {
  fifty: { label: '50:50', hint: 'Removes two wrong options' },
  skip: { label: 'Skip', hint: 'Move on without losing the run' },
  time: { label: `+${EXTRA_TIME_SECONDS}s`, hint: 'Adds 30 seconds to this question' },
};

const tier = (q: number, prize: number, difficulty: Difficulty): MillionaireTier => ({
  q,
  prize,
  difficulty,
});

export const MILLIONAIRE_TIERS: MillionaireTier[] = [
  tier(1, 100, 'EASY'),
  tier(2, 200, 'EASY'),
  tier(3, 300, 'EASY'),
  tier(4, 500, 'EASY'),
  { ...tier(5, 1000, 'EASY'), checkpoint: true },
  tier(6, 2000, 'MEDIUM'),
  tier(7, 4000, 'MEDIUM'),
  tier(8, 8000, 'MEDIUM'),
  tier(9, 16_000, 'MEDIUM'),
  { ...tier(10, 32_000, 'MEDIUM'), checkpoint: true },
  tier(11, 64_000, 'HARD'),
  tier(12, 125_000, 'HARD'),
  tier(13, 250_000, 'HARD'),
  tier(14, 500_000, 'HARD'),
  tier(15, 1_000_000, 'HARD'),
];

const LADDER_LEVELS: LadderLevel[] = [
  { level: 1, name: 'Foundation', questions: 3, difficulty: 'EASY' },
  { level: 2, name: 'Building', questions: 3, difficulty: 'EASY' },
  { level: 3, name: 'Steady', questions: 3, difficulty: 'MEDIUM' },
  { level: 4, name: 'Advanced', questions: 3, difficulty: 'MEDIUM' },
  { level: 5, name: 'Expert', questions: 3, difficulty: 'HARD' },
];

const LEVEL_TIERS: LevelTier[] = [
  { name: 'Easy', difficulty: 'EASY', questions: 3, seconds: 35 },
  { name: 'Medium', difficulty: 'MEDIUM', questions: 3, seconds: 30 },
  { name: 'Hard', difficulty: 'HARD', questions: 3, seconds: 25 },
  { name: 'Expert', difficulty: 'HARD', questions: 3, seconds: 15 },
];

/** Without matching questions: they take longer to read than a run allows. */
const noPairs = (count: number, maxChars: number): SupplyEntry => ({
  count,
  maxChars,
  excludeFormats: ['MATCH'],
});
const graded = (easy: number, medium: number, hard: number, maxChars: number): SupplyEntry[] => [
  { difficulty: 'EASY', count: easy, maxChars },
  { difficulty: 'MEDIUM', count: medium, maxChars },
  { difficulty: 'HARD', count: hard, maxChars },
];

const plain = { lives: null, questionSeconds: null, endsOnWrong: false };
const threeLives = { lives: 3, endsOnWrong: false };
const metaMode = {
  ...plain,
  kind: 'meta',
  meta: true,
  supply: [{ count: 1 }] as SupplyEntry[],
} as const;

/** The order matters: it decides which game is today's, and which of two equal records counts. */
export const RUN_MODES: RunMode[] = [
  {
    id: 'sprint',
    label: 'Quiz Sprint',
    tagline: 'Answer as many as you can before the clock runs out',
    icon: 'Timer',
    accent: '#0ea5e9',
    ...plain,
    kind: 'timeAttack',
    supply: [noPairs(60, 240)],
    durationChoices: [60, 120],
    defaultDuration: 60,
  },
  {
    id: 'survival',
    label: 'Survival Quiz',
    tagline: 'Three lives — every wrong answer costs one',
    icon: 'Heart',
    accent: '#10b981',
    ...threeLives,
    kind: 'lives',
    questionSeconds: 25,
    supply: [noPairs(50, 320)],
  },
  {
    id: 'suddendeath',
    label: 'Sudden Death',
    tagline: 'One wrong answer ends the run — how far can you get?',
    icon: 'Skull',
    accent: '#f43f5e',
    kind: 'lives',
    lives: 1,
    questionSeconds: 20,
    endsOnWrong: true,
    supply: [noPairs(50, 320)],
  },
  {
    id: 'ladder',
    label: 'Knowledge Ladder',
    tagline: 'Climb five levels — each one harder than the last',
    icon: 'TrendingUp',
    accent: '#8b5cf6',
    ...threeLives,
    kind: 'ladder',
    questionSeconds: 30,
    supply: graded(14, 14, 8, 320),
    levels: LADDER_LEVELS,
  },
  {
    id: 'millionaire',
    label: 'Millionaire Challenge',
    tagline: '15 questions, rising difficulty, checkpoints and lifelines',
    icon: 'Crown',
    accent: '#f59e0b',
    kind: 'millionaire',
    lives: 1,
    questionSeconds: 45,
    endsOnWrong: true,
    supply: graded(12, 12, 12, 320),
    tiers: MILLIONAIRE_TIERS,
    lifelines: ['fifty', 'skip', 'time'],
  },
  {
    id: 'timeattack',
    label: 'Time Attack',
    tagline: 'Every question on a short fuse — 10 seconds each',
    icon: 'Zap',
    accent: '#ef4444',
    ...plain,
    kind: 'timed',
    questionSeconds: 10,
    scoreMode: 'points',
    questionCount: 20,
    supply: [noPairs(20, 240)],
  },
  {
    id: 'beattheclock',
    label: 'Beat the Clock',
    tagline: 'Start with 45s — every correct answer buys you more time',
    icon: 'TimerReset',
    accent: '#06b6d4',
    ...plain,
    kind: 'clockRace',
    scoreMode: 'points',
    supply: [noPairs(60, 240)],
    startSeconds: 45,
    clock: { onCorrect: 6, onWrong: -3 },
  },
  {
    id: 'streak',
    label: 'Streak Master',
    tagline: 'Your score is your longest run of correct answers',
    icon: 'Flame',
    accent: '#a855f7',
    ...threeLives,
    kind: 'streak',
    questionSeconds: 20,
    scoreMode: 'bestStreak',
    supply: [noPairs(40, 320)],
  },
  {
    id: 'perfect10',
    label: 'Perfect 10',
    tagline: 'Ten in a row, no mistakes — one slip resets the count',
    icon: 'Target',
    accent: '#22c55e',
    ...threeLives,
    kind: 'target',
    questionSeconds: 25,
    scoreMode: 'points',
    supply: [noPairs(40, 320)],
    targetStreak: 10,
  },
  {
    id: 'boss',
    label: 'Boss Battle',
    tagline: 'Every correct answer lands a hit — every wrong one costs you',
    icon: 'Swords',
    accent: '#e11d48',
    ...plain,
    kind: 'boss',
    questionSeconds: 30,
    scoreMode: 'bossDamage',
    supply: [noPairs(40, 320)],
    boss: {
      name: 'The Examiner',
      hp: 100,
      damage: 12,
      streakBonus: 3,
      maxStreakBonus: 15,
      playerHp: 5,
      damageToPlayer: 1,
    },
  },
  {
    id: 'tower',
    label: 'Tower Climb',
    tagline: 'Every correct answer takes you one floor higher',
    icon: 'Building2',
    accent: '#14b8a6',
    ...threeLives,
    kind: 'tower',
    questionSeconds: 25,
    scoreMode: 'progress',
    supply: [noPairs(45, 320)],
    fallFloors: 2,
    topFloor: 25,
  },
  {
    id: 'journey',
    label: 'Quiz Journey',
    tagline: 'Travel through five subjects — clear each stage to move on',
    icon: 'Map',
    accent: '#6366f1',
    ...threeLives,
    kind: 'journey',
    questionSeconds: 30,
    scoreMode: 'points',
    supply: [noPairs(45, 320)],
    stages: 5,
    perStage: 3,
  },
  {
    id: 'treasure',
    label: 'Treasure Hunt',
    tagline: 'Each correct answer opens a cell — find all three keys',
    icon: 'Gem',
    accent: '#d97706',
    ...threeLives,
    kind: 'treasure',
    questionSeconds: 30,
    scoreMode: 'progress',
    supply: [noPairs(40, 320)],
  },
  {
    id: 'conquest',
    label: 'Topic Conquest',
    tagline: 'Capture every subject on the map by mastering its questions',
    icon: 'Flag',
    accent: '#7c3aed',
    ...threeLives,
    kind: 'conquest',
    questionSeconds: 30,
    scoreMode: 'progress',
    supply: [noPairs(50, 320)],
    territories: 5,
    perTerritory: 3,
  },
  {
    id: 'mystery',
    label: 'Mystery Box',
    tagline: 'Every correct answer opens a box — points or a multiplier',
    icon: 'Package',
    accent: '#db2777',
    ...threeLives,
    kind: 'mystery',
    questionSeconds: 30,
    scoreMode: 'points',
    supply: [noPairs(40, 320)],
  },
  {
    id: 'risk',
    label: 'Risk or Continue',
    tagline: 'Bank your points, or push on and risk them',
    icon: 'HandCoins',
    accent: '#0d9488',
    ...plain,
    kind: 'risk',
    questionSeconds: 30,
    scoreMode: 'banked',
    supply: [noPairs(40, 320)],
    banking: { grow: 'add', step: 100, losePotOnWrong: true },
  },
  {
    id: 'double',
    label: 'Double or Nothing',
    tagline: 'Every correct answer doubles the stake — cash out before you slip',
    icon: 'Dices',
    accent: '#c026d3',
    ...plain,
    kind: 'risk',
    questionSeconds: 30,
    scoreMode: 'banked',
    supply: [noPairs(40, 320)],
    banking: { grow: 'double', step: 100, losePotOnWrong: true },
  },
  {
    id: 'weakness',
    label: 'Weakness Hunter',
    tagline: 'Only questions from the chapters you keep getting wrong',
    icon: 'Crosshair',
    accent: '#ea580c',
    ...threeLives,
    kind: 'lives',
    questionSeconds: 30,
    scoreMode: 'points',
    supply: [{ count: 25 }],
    source: 'weak',
  },
  {
    id: 'rescue',
    label: 'Revision Rescue',
    tagline: "Questions you've answered wrong before come back for another go",
    icon: 'LifeBuoy',
    accent: '#0891b2',
    ...threeLives,
    kind: 'rescue',
    questionSeconds: 30,
    scoreMode: 'rescued',
    supply: [{ count: 25 }],
    source: 'mistakes',
  },
  {
    id: 'levels',
    label: 'Level Challenge',
    tagline: 'Easy → Medium → Hard → Expert, clearing each to advance',
    icon: 'Layers',
    accent: '#4f46e5',
    ...threeLives,
    kind: 'levels',
    questionSeconds: null,
    scoreMode: 'points',
    supply: graded(8, 8, 14, 320),
    levelTiers: LEVEL_TIERS,
  },
  {
    id: 'accuracy',
    label: 'Accuracy Master',
    tagline: 'Take your time — only your accuracy counts',
    icon: 'Crosshair',
    accent: '#059669',
    ...plain,
    kind: 'accuracy',
    questionSeconds: 60,
    scoreMode: 'accuracy',
    questionCount: 20,
    supply: [{ count: 20, maxChars: 400 }],
  },
  {
    id: 'speed',
    label: 'Speed Master',
    tagline: "The faster a correct answer lands, the more it's worth",
    icon: 'Gauge',
    accent: '#f97316',
    ...plain,
    kind: 'timed',
    questionSeconds: 20,
    scoreMode: 'speed',
    questionCount: 20,
    supply: [noPairs(20, 240)],
  },
  {
    id: 'marathon',
    label: 'Exam Marathon',
    tagline: "100 questions, three lives — a full exam's worth of stamina",
    icon: 'Footprints',
    accent: '#65a30d',
    ...threeLives,
    kind: 'lives',
    questionSeconds: 45,
    scoreMode: 'points',
    questionCount: 100,
    supply: [{ count: 100, maxChars: 400 }],
  },
  {
    id: 'chapter',
    label: 'Chapter Champion',
    tagline: 'Pick one chapter and clear a run drawn only from it',
    icon: 'BookMarked',
    accent: '#0284c7',
    ...threeLives,
    kind: 'lives',
    questionSeconds: 35,
    scoreMode: 'points',
    questionCount: 15,
    supply: [{ count: 15, maxChars: 400 }],
    needsScope: 'chapter',
  },
  {
    id: 'subject',
    label: 'Subject Champion',
    tagline: 'Pick a subject and capture every chapter in it',
    icon: 'GraduationCap',
    accent: '#9333ea',
    ...threeLives,
    kind: 'conquest',
    questionSeconds: 35,
    scoreMode: 'progress',
    supply: [{ count: 60, maxChars: 400 }],
    needsScope: 'subject',
    territoryKey: '_topic',
    territories: 6,
    perTerritory: 3,
  },
  {
    id: 'daily',
    label: 'Daily Challenge',
    tagline: "A different Arena game every day — today's is picked for you",
    icon: 'CalendarCheck',
    accent: '#be123c',
    ...metaMode,
  },
  {
    id: 'weekly',
    label: 'Weekly Challenge',
    tagline: 'Every run you finish this week adds to one running total',
    icon: 'CalendarRange',
    accent: '#1d4ed8',
    ...metaMode,
  },
  {
    id: 'comeback',
    label: 'Comeback Challenge',
    tagline: 'Your own record is the target — beat it',
    icon: 'Undo2',
    accent: '#a16207',
    ...metaMode,
  },
  {
    id: 'recall',
    label: 'Memory Recall',
    tagline: 'Questions you got right a while ago — do you still know them?',
    icon: 'Brain',
    accent: '#15803d',
    ...threeLives,
    kind: 'lives',
    questionSeconds: 35,
    scoreMode: 'points',
    questionCount: 20,
    supply: [{ count: 20 }],
    source: 'fading',
  },
  {
    id: 'adaptive',
    label: 'Adaptive Challenge',
    tagline: 'The difficulty follows you — two right steps up, two wrong steps down',
    icon: 'Waves',
    accent: '#7e22ce',
    ...threeLives,
    kind: 'adaptive',
    questionSeconds: 35,
    scoreMode: 'points',
    questionCount: 20,
    supply: graded(12, 12, 12, 400),
    adaptive: true,
  },
];

/** How long an answer is shown, in milliseconds; null: until the player goes on. */
export const REVEAL_MS: Record<string, number | null> = {
  sprint: 450,
  survival: 900,
  suddendeath: 1300,
  ladder: null,
  millionaire: null,
  timeattack: 450,
  beattheclock: 400,
  streak: 800,
  perfect10: null,
  boss: 1100,
  tower: 900,
  journey: null,
  treasure: 1200,
  conquest: 1000,
  mystery: 1200,
  risk: null,
  double: null,
  weakness: 900,
  rescue: 1000,
  levels: null,
  accuracy: null,
  speed: 350,
  marathon: 700,
  chapter: 900,
  subject: 1000,
  daily: 700,
  weekly: 700,
  comeback: 700,
  recall: 1000,
  adaptive: 900,
};

export interface RunGroup {
  id: string;
  label: string;
  blurb: string;
  /** The ids of its modes, in display order. */
  ids: string[];
}

export const RUN_GROUPS: RunGroup[] = [
  {
    id: 'featured',
    label: 'Featured',
    blurb: 'Picked for you, or measured over time',
    ids: ['daily', 'weekly', 'comeback'],
  },
  {
    id: 'quick',
    label: 'Quick play',
    blurb: 'Short, fast, clock-driven',
    ids: ['sprint', 'timeattack', 'beattheclock', 'speed'],
  },
  {
    id: 'survival',
    label: 'Survival',
    blurb: 'Keep going until you slip',
    ids: ['survival', 'suddendeath', 'perfect10', 'streak', 'boss'],
  },
  {
    id: 'climb',
    label: 'Climb & conquer',
    blurb: 'Work up through levels and maps',
    ids: ['ladder', 'tower', 'journey', 'levels', 'millionaire', 'conquest', 'subject'],
  },
  {
    id: 'reward',
    label: 'Rewards & risk',
    blurb: 'Collect, gamble, push your luck',
    ids: ['treasure', 'mystery', 'risk', 'double'],
  },
  {
    id: 'targeted',
    label: 'Targeted practice',
    blurb: 'Aimed at what you actually need',
    ids: ['weakness', 'rescue', 'recall', 'adaptive', 'chapter', 'accuracy', 'marathon'],
  },
];

export const getRunMode = (id: string | undefined): RunMode | null =>
  RUN_MODES.find((mode) => mode.id === id) ?? null;

export const runsInGroup = (groupId: string): RunMode[] =>
  RUN_GROUPS.find(({ id }) => id === groupId)?.ids.flatMap((id) => getRunMode(id) ?? []) ?? [];

const sumOf = <Entry>(entries: Entry[], count: (entry: Entry) => number): number =>
  entries.reduce((sum, entry) => sum + count(entry), 0);

/** The steps of a mode whose difficulty rises; undefined for the others. */
const gradesOf = ({ tiers, levels, levelTiers }: RunMode) =>
  tiers?.map(({ difficulty }) => ({ difficulty, questions: 1 })) ?? levels ?? levelTiers;

/** Whether the difficulty rises in fixed steps: such a run needs all of its questions. */
export const isGraded = (mode: RunMode): boolean => gradesOf(mode) !== undefined;

const MIN_QUESTIONS = 5;
const MIN_ANSWERED_QUESTIONS = 3;

/** The fewest questions with which a run can start; most runs have many more. */
export function questionsNeeded(mode: RunMode): number {
  const grades = gradesOf(mode);
  if (grades) return sumOf(grades, ({ questions }) => questions);
  return mode.source ? MIN_ANSWERED_QUESTIONS : MIN_QUESTIONS;
}

export type Pools = Partial<Record<Difficulty | 'ANY', Question[]>>;

/** Fallbacks when a difficulty has run out of questions. */
const NEXT_BEST: Record<Difficulty, (keyof Pools)[]> = {
  EASY: ['EASY', 'MEDIUM', 'HARD', 'ANY'],
  MEDIUM: ['MEDIUM', 'HARD', 'EASY', 'ANY'],
  HARD: ['HARD', 'MEDIUM', 'EASY', 'ANY'],
};

/** The questions of a run in the order in which it asks them; fewer when the pools run out. */
export function assembleRunQuestions(mode: RunMode, pools: Pools): Question[] {
  const { EASY = [], MEDIUM = [], HARD = [], ANY = [] } = pools;
  if (mode.adaptive) return [...EASY, ...MEDIUM, ...HARD, ...ANY];
  const grades = gradesOf(mode);
  if (!grades) return ANY;

  const left = { EASY: [...EASY], MEDIUM: [...MEDIUM], HARD: [...HARD], ANY: [...ANY] };
  return grades
    .flatMap(({ difficulty, questions }) => Array<Difficulty>(questions).fill(difficulty))
    .flatMap((difficulty) => {
      const pool = NEXT_BEST[difficulty].find((name) => left[name]!.length > 0);
      return pool ? [left[pool]!.shift()!] : [];
    });
}
