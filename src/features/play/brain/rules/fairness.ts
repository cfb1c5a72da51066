import { calculate } from './problems/arithmetic';
import { ODD_NUMBER_RULES } from './problems/logic';
import { nBackLetters } from './problems/memory';
import type { BrainProblem, TypedProblem } from './problems/problem';
import type { BrainRun } from './run';

// Some generated problems ask for something that was never shown, or have several right answers. A seed must
// always give the same problems, so these are corrected only when a level starts.

/** A problem as it is played. */
export type FairProblem = BrainProblem & {
  /** The letter to compare the current one with, if it was never shown. */
  reminder?: string;
};

/** The indexes of all numbers that lack a property which every other number has. */
function loneNumbers(cells: readonly string[]): number[] {
  const lone = ODD_NUMBER_RULES.flatMap(({ holds }) => {
    const lacking = cells.flatMap((cell, at) => (holds(Number(cell)) ? [] : [at]));
    return lacking.length === 1 ? lacking : [];
  });
  return [...new Set(lone)].sort((one, other) => one - other);
}

/** The run, with all its problems solvable. `seed` is the one that the problems were made from. */
export function makeFair(run: BrainRun, seed: string): BrainRun {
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

/** Whether a typed number makes the equation true. In a product with 0, any number does. */
function fits({ prompt }: TypedProblem, typed: number): boolean {
  const [sum, result] = prompt.replace(/[()]/g, '').replace('?', String(typed)).split(' = ');
  const [first, ...steps] = sum!.split(' ');
  let value = Number(first);
  // Parentheses only enclose what comes first anyway: the steps can be calculated from left to right.
  for (let at = 0; at < steps.length; at += 2) {
    value = calculate(value, steps[at] === '×' ? '*' : steps[at]!, Number(steps[at + 1]));
  }
  return value === Number(result);
}

/** Turns any number that makes the equation true into the right answer. */
export const typedAnswer = (problem: BrainProblem, missing: boolean, typed: number): number =>
  problem.kind === 'type' && missing && fits(problem, typed) ? problem.answer : typed;
