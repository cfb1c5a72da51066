import { applied } from './problems/arithmetic';
import { ODD_NUMBER_RULES } from './problems/logic';
import { nBackLetters } from './problems/memory';
import type { BrainProblem, TypedProblem } from './problems/problem';
import type { BrainRun } from './run';

// Some problems ask for something that the user can't know, or have more right answers than one. The
// problems of a seed stay as they are: what is missing is added when a level begins.

/** A problem as it is played. */
export type FairProblem = BrainProblem & {
  /** What the letter on show is compared with, where that was never shown. */
  reminder?: string;
};

/** Every number that alone lacks a property which all others have. */
function loneNumbers(cells: readonly string[]): number[] {
  const lone = ODD_NUMBER_RULES.flatMap(({ holds }) => {
    const lacking = cells.flatMap((cell, at) => (holds(Number(cell)) ? [] : [at]));
    return lacking.length === 1 ? lacking : [];
  });
  return [...new Set(lone)].sort((one, other) => one - other);
}

/** The run with problems that can be solved. `seed` is the one that it was made from. */
export function madeFair(run: BrainRun, seed: string): BrainRun {
  const [first] = run.problems;
  const steps = (first?.kind === 'truefalse' && first.nBack) || 0;
  const hidden = steps ? nBackLetters(run.params, seed, steps) : [];
  const problems = run.problems.map((problem, at): FairProblem => {
    if (at < hidden.length) return { ...problem, reminder: `${steps} back: ${hidden[at]}` };
    return run.engineId === 'logic' && run.modeId === 'oddnum' && problem.kind === 'choice'
      ? { ...problem, acceptIndexes: loneNumbers(problem.cells ?? []) }
      : problem;
  });
  return { ...run, problems };
}

/** Products with 0 come out right for every number. */
function fits({ prompt }: TypedProblem, typed: number): boolean {
  const [sum, result] = prompt.replace(/[()]/g, '').replace('?', String(typed)).split(' = ');
  const [first, ...steps] = sum!.split(' ');
  let value = Number(first);
  // What stands in parentheses always comes first.
  for (let at = 0; at < steps.length; at += 2) {
    value = applied(value, steps[at] === '×' ? '*' : steps[at]!, Number(steps[at + 1]));
  }
  return value === Number(result);
}

/** The answer that a typed number stands for: any that makes the equation true is the right one. */
export const typedAnswer = (problem: BrainProblem, missing: boolean, typed: number): number =>
  problem.kind === 'type' && missing && fits(problem, typed) ? problem.answer : typed;
