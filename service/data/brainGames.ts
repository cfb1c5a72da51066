import { findBrainMode } from '../../src/features/play/brain/rules/catalogue';
import {
  brainSummary,
  createBrainRun,
  currentProblem,
  submitBrainAnswer,
  tickBrainClock,
} from '../../src/features/play/brain/rules/run';
import { HOUR_MS, addDays, dayOf, iso, startOf } from '../days';
import type { Random } from '../random';
import type { User } from '../state';

/** What is played, the favourites first, and how many days ago it was given up. */
const GAMES: [engineId: string, modeId: string, givenUp?: number][] = [
  ['calc', 'sprint'],
  ['analytic', 'direction'],
  ['calc', 'times'],
  ['logic', 'series'],
  ['analytic', 'coding'],
  ['scan', 'odd'],
  ['span', 'digits'],
  ['grid', 'recall'],
  ['logic', 'oddnum'],
  ['calc', 'bonds', 60],
  ['switch', 'stroop', 95],
];
const DAYS = 170;

/** Played on every other evening of half a year, with results as the rules of the games give them. */
export function addBrainGames(user: User, now: number, random: Random): void {
  const { tzOffset, brainResults } = user;
  const today = dayOf(now, tzOffset);
  const reached = new Map<string, number>();
  for (let day = DAYS; day > 0; day--) {
    if (random() < 0.5) continue;
    const games = GAMES.filter(([, , givenUp = 0]) => day > givenUp);
    let at = startOf(addDays(today, -day), tzOffset) + (19 + 3 * random()) * HOUR_MS;
    for (let left = 1 + Math.floor(4 * random()); left > 0; left--) {
      const [engineId, modeId] = games[Math.floor(games.length * random() ** 1.6)]!;
      const level = 1 + (reached.get(modeId) ?? 0);
      const result = play(engineId, modeId, level, random);
      if (result.cleared) reached.set(modeId, level);
      at += (result.elapsedSeconds + 20) * 1000;
      brainResults.push({ ...result, playedAt: iso(at) });
    }
  }
}

/** One attempt of somebody who knows most answers and now and then thinks for too long. */
function play(engineId: string, modeId: string, level: number, random: Random) {
  let run = createBrainRun({ mode: findBrainMode(engineId, modeId)!, level });
  for (let problem = currentProblem(run); problem; problem = currentProblem(run)) {
    const { index } = run;
    const seconds = run.params.seconds * (0.25 + 0.5 * random());
    for (let second = 1; second < seconds; second++) run = tickBrainClock(run);
    const isKnown = random() < 0.8;
    if (isKnown) run = submitBrainAnswer(run, problem.answer);
    else while (run.index === index) run = tickBrainClock(run);
  }
  return brainSummary(run);
}
