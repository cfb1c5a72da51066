import type { QuestionFormat } from '../../../../api/shapes/questions';
import type { ArenaIcon } from '../GameIcon';

// The quick games. Unlike a run, each turns questions of one format into rounds, which have a board of their
// own.

export type GameKind = 'intruder' | 'timeline' | 'pairup' | 'truefalse' | 'typeit';

export interface QuestionGame {
  id: GameKind;
  label: string;
  tagline: string;
  format: QuestionFormat;
  accent: string;
  icon: ArenaIcon;
  /** The rounds of one play. */
  rounds: number;
  /** Questions to request per round: not every one fits the game. */
  overdraw: number;
  roundSeconds: number;
}

export const GAMES: QuestionGame[] = [
  {
    id: 'intruder',
    label: 'Odd One Out',
    tagline: "Spot the item that doesn't belong",
    format: 'ODD_ONE_OUT',
    accent: '#f43f5e',
    icon: 'Crosshair',
    rounds: 10,
    overdraw: 1.6,
    roundSeconds: 15,
  },
  {
    id: 'timeline',
    label: 'Timeline',
    tagline: 'Put the events in the right order',
    format: 'CHRONOLOGY',
    accent: '#8b5cf6',
    icon: 'ArrowUpDown',
    rounds: 8,
    overdraw: 3,
    roundSeconds: 45,
  },
  {
    id: 'pairup',
    label: 'Pair Up',
    tagline: 'Match यादी-I to यादी-II',
    format: 'MATCH',
    accent: '#0ea5e9',
    icon: 'Link2',
    rounds: 8,
    overdraw: 4,
    roundSeconds: 60,
  },
  {
    id: 'truefalse',
    label: 'True or False',
    tagline: 'Judge each statement on its own',
    format: 'STATEMENT',
    accent: '#10b981',
    icon: 'Scale',
    rounds: 8,
    overdraw: 5,
    roundSeconds: 40,
  },
  {
    id: 'typeit',
    label: 'Type It',
    tagline: 'No options — recall and type the answer',
    format: 'FILL_BLANK',
    accent: '#f59e0b',
    icon: 'Keyboard',
    rounds: 8,
    overdraw: 1.8,
    roundSeconds: 45,
  },
];

export const getGame = (id: string | undefined): QuestionGame | null =>
  GAMES.find((game) => game.id === id) ?? null;

/** How many questions to request for one play. */
export const questionsToRequest = ({ rounds, overdraw }: QuestionGame): number =>
  Math.ceil(rounds * overdraw);
